import "./bookingPages";
import "./overviewPage";
