import "./leavePages";
import "./newLeavePages";
import "./requestLists";
