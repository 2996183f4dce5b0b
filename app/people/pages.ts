import "./cardPages";
import "./profilePages";
import "./Profile_Settings";
import "./searchPages";
import "./sitePages";
import "./feedbackPages";
