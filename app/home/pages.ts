import "./appsPage";
import "./externalAppsPage";
import "./globalEventPage";
import "./searchPage";
import "./inboxPage";
import "./quickAccessPage";
import "./specialDaysPage";
import "./webPages";
