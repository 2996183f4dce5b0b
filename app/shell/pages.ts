import "./UserAgreement";
import "./VersionDetails";
import "./LanguageSelectionCurrentUser";
import "./Typography";
import "./ConnectionStats";
