import "./searchPages";
import "./Profile_View";
import "./Profile_Settings";
