import "./choicePages";
import "./overviewPage";
import "./sendPages";
