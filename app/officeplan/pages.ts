import "./choicePages";
import "./planPage";
import "./sendPages";
