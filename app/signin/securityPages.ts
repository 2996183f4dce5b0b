import "./Profile_AskPIN";
import "./AutoLogout";
import "./ResetCode";
import "./Profile_SetPIN";
