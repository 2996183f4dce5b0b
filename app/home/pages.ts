import "./Apps";
import "./ExternalApps_Overview";
import "./GlobalEvent_Overview";
import "./Home_Search";
import "./Notifications_Inbox";
import "./QuickAccessApp";
import "./SpecialDaysMobile_Overview";
import "./webPages";
