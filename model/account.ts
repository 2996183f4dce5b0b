import { DiningHallLocation } from "./cafeteria";
import { date, Entity, one, stored } from "./entity";
import { Picture } from "./file";

/** A language of the app. */
export class Language extends Entity {
  static stored = stored<Language>("System.Language", "down", { few: true });
  Code: LanguageCode = "tr_TR";
}

export const languageCodes = ["tr_TR", "en_US"] as const;
export type LanguageCode = (typeof languageCodes)[number];

/**
 * The side of a text that somebody reads. Much of what a company writes has no English side: the Turkish one stands in for
 * it. A blank keeps it empty.
 */
export const sideOf = ([turkish, english]: readonly [string, string], language: LanguageCode): string =>
  (language === "en_US" && english) || turkish;

/** The signed-in user's account. A phone holds only its own user's. */
export class Account extends Entity {
  static stored = stored<Account>("Administration.Account", "down", {
    lookups: ["Name", "Email"],
    kept: { Email: ({ Email }) => addressOf(Email) },
  });
  Name = "";
  Email = "";
  FullName = "";
  User_Language = one(() => Language);
}

/**
 * An e-mail address as accounts have it: identity providers write it in whatever case, and directories with blanks. The
 * Turkish capital İ becomes an i and a dot of its own, and providers send the i alone.
 */
export const addressOf = (email: string): string => email.trim().toLowerCase().replaceAll("\u0307", "");

/** The user's picture. Every profile has one, which is without contents until the user gives it some. */
export class ProfilePicture extends Picture {
  static stored = stored<ProfilePicture>("Kalto_Web.ProfilePicture", "both", {
    writes: ["Name", "HasContents", "Size", "changedDate", "DefaultProfilePicture", "IsChanged"],
  });
  DefaultProfilePicture = true;
  /** Whether it was replaced on the phone and its size not checked since. */
  IsChanged = false;
}

/** Who the signed-in user is at work, and what they chose in the app. */
export class Profile extends Entity {
  static stored = stored<Profile>("Kalto_Web.Profile", "both", {
    writes: [
      "AgreedToUserAgreement",
      "ShowTutorial",
      "PIN",
      "FaceID",
      "AnnouncementNotifications",
      "CampaignNotifications",
      "AppNotifications",
    ],
  });
  EmployeeNumber = "";
  FullName = "";
  FirmCode = "";
  Title = "";
  DirectorLevel = "";
  EmploymentDate = date();
  GSM = "";
  Mail = "";
  AgreedToUserAgreement = false;
  ShowTutorial = true;
  ShowFendroShiftPopup = false;
  PIN = false;
  FaceID = false;
  AnnouncementNotifications = true;
  CampaignNotifications = true;
  AppNotifications = true;
  Profile_Account = one(() => Account);
  Profile_ProfilePicture = one(() => ProfilePicture);
  /** The cafeteria whose menu the user reads. Stored rows have the attribute in this spelling. */
  Profile_DinningHallLocation = one(() => DiningHallLocation);
}

/** Whether somebody of this `DirectorLevel` is a director or above. */
export const isDirectorOrAbove = (level: string | undefined): boolean =>
  level !== undefined && directorLevels.includes(level);

/** `DirektorAlt` is missing on purpose: despite the name, it is below a director. */
export const directorLevels: readonly string[] = ["Direktor", "DirektorUst"];
