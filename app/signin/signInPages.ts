import "./Login";
import "./LoginKeycloakWebView";
import "./OTPLogin";
