import "./ideaPages";
import "./overtimePages";
