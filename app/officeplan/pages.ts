import "./aboutPage";
import "./choicePages";
import "./planPage";
import "./sendPages";
import "./tallyPages";
