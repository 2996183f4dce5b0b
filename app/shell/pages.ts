import "./agreementPage";
import "./versionPage";
import "./languagePage";
import "./typographyPage";
import "./connectionPage";
