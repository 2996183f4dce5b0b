import { Language } from "./account";
import { date, Entity, one, stored } from "./entity";

/** A text of the company in one language, such as the user agreement; HTML. */
export class Content extends Entity {
  static stored = stored<Content>("Kalto_Web.Content", "down", { few: true });
  ContentType: "User_Agreement" | "" = "";
  Content = "";
  Content_Language = one(() => Language);
}

/** The package that this phone has last told its user about. */
export class MobileVersion extends Entity {
  static stored = stored<MobileVersion>("Kalto_Web.MobileVersion", "device");
  Version = "";
}

/** What the server announces about a newer version. */
export interface VersionDetails {
  UpdateLevel: "Major" | "Minor" | "";
  PackageNo: string;
  Version: string;
  DescriptionTr: string;
  DescriptionEn: string;
}

/** One signed-in start, counted. */
export class Statistics_Login extends Entity {
  static stored = stored<Statistics_Login>("Kalto_Dashboard.Statistics_Login", "up", { isQuiet: true });
  DeviceType: "iOS" | "Android" | "Web" = "iOS";
  FullName = "";
  FirmCode = "";
  Pnr = "";
  UserType = "";
  FilterDate = date();
  /** The day as text, yyyy-MM-dd; the feature records hold a moment under the same name. */
  LoginDate = "";
  Firm = "";
}

/** One launch of a feature, counted. */
export class Statistics_Module extends Entity {
  static stored = stored<Statistics_Module>("Kalto_Dashboard.Statistics_Module", "up", { isQuiet: true });
  Module = "";
  LoginDate = date();
  Firm = "";
  UserType = "";
  FirmCode = "";
}

/** This phone's address for push notifications. */
export class DeviceRegistration extends Entity {
  static stored = stored<DeviceRegistration>("PushNotifications.DeviceRegistration", "up", { isQuiet: true });
  DeviceID = "";
  DeviceType: "Android" | "iOS" | "" = "";
  RegistrationID = "";
}

/** One push message, as it reaches the flows that handle it. */
export class Notification extends Entity {
  /** The same for both ways on which a message comes, so that it is told once. An earlier server gave none. */
  Key = "";
  Identifier = "";
  Title = "";
  Subtitle = "";
  Body = "";
  Actions = "";
}
