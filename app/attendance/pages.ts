import "./leavePages";
import "./newLeavePages";
import "./requestListPages";
import "./shiftPages";
import "./workingHoursPages";
