import "./couponPages";
import "./handoverPages";
import "./scanPages";
