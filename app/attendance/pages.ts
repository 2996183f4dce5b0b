import "./leavePages";
import "./newLeavePages";
import "./requestLists";
import "./shiftPages";
import "./workingHoursPages";
