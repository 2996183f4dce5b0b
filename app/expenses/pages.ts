import "./headerPages";
import "./linePage";
import "./overviewPages";
