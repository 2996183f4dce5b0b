import "./loginPage";
import "./providerPage";
import "./smsPage";
