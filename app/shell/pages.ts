import "./UserAgreement";
import "./VersionDetails";
import "./Tutorial_View";
import "./LanguageSelectionCurrentUser";
import "./Typography";
import "./ConnectionStats";
