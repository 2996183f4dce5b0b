import "./samplePages";
import "./scanPages";
