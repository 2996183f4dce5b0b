import "./askPinPage";
import "./autoLogoutPage";
import "./resetCodePage";
import "./setPinPage";
