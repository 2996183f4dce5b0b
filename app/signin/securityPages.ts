import "./AutoLogout";
import "./ResetCode";
import "./Profile_SetPIN";
