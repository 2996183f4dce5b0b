import "./cancelPages";
import "./pendingPages";
import "./registrationPages";
import "./requestPages";
import "./searchPages";
