import "./dayPages";
import "./filterPage";
import "./weekPage";
