import { date, Entity, number, one, stored } from "./entity";

/** What announcements and campaigns have in common; named as the company's news system names it. */
abstract class NewsItem extends Entity {
  /** The item's identity on the server; a cached row is found by it. */
  _GUID = "";
  /** The server's stamp of the version that the row holds. */
  _changedDate = date();
  /** The inbox message that belongs to the item. */
  MessageGUID = "";
  TitleTr = "";
  TitleEng = "";
  TextTr = "";
  TextEng = "";
  NotificationTextTr = "";
  NotificationTextEng = "";
  StartDate = date();
  EndDate = date();
  /** Lists show what is `Published`. */
  Status: "Draft" | "Published" | "Withdrawn" | "" = "";
  IsMultiLang = false;
  ImageBase64 = "";
  HasRedirectionLink = false;
  RedirectionLink = "";
}

/** An announcement as this phone keeps it, to be read without a network. */
export class AnnouncementCacheMobile extends NewsItem {
  static stored = stored<AnnouncementCacheMobile>("Kalto_Announcement.AnnouncementCacheMobile", "device");
  /** Shows a video in place of the picture. */
  HasVideo = false;
  VideoLink = "";
}

/** A campaign as this phone keeps it. */
export class CampaignCacheMobile extends NewsItem {
  static stored = stored<CampaignCacheMobile>("Kalto_Campaign.CampaignCacheMobile", "device");
  Category: CampaignCategory | "" = "";
  NumberOfLikes = 0;
  /** The place among the campaigns, first to last. */
  RowNumber = 0;
}

/** The keys are spelt as the news system spells them. */
export const campaignCategories = {
  Fuel: ["Akaryakıt", "Fuel"],
  Shopping: ["Alışveriş", "Shopping"],
  Education: ["Eğitim", "Education"],
  Entertainment: ["Eğlence", "Entertainment"],
  Electroincs: ["Elektronik", "Electronics"],
  Automotive: ["Otomotiv", "Automotive"],
  Health: ["Sağlık", "Health"],
  Tourism: ["Turizm", "Tourism"],
} as const;
export type CampaignCategory = keyof typeof campaignCategories;

/** What the company sets for the lists of news; one row. */
export class Configuration extends Entity {
  static stored = stored<Configuration>("Kalto_Web.Configuration", "down", { few: true });
  /** The most announcements that a list shows. */
  AnnouncementCount = number();
}

/** Whether the user likes a campaign. */
export class CampaignLikeCacheMobile extends Entity {
  static stored = stored<CampaignLikeCacheMobile>("Kalto_Campaign.CampaignLikeCacheMobile", "device");
  IsLiked = false;
  CampaignLikeCacheMobile_CampaignCacheMobile = one(() => CampaignCacheMobile);
}

/** What the phone does with an item of a refresh; the first that is true decides. */
export interface UpdateType {
  isNew: boolean;
  isUpdated: boolean;
  isDeleted: boolean;
}

/** An announcement as the company keeps it; its file is its video. */
export class Announcement extends AnnouncementCacheMobile {
  static stored = stored<Announcement>("Kalto_Announcement.Announcement", "server", {
    lookups: ["_GUID", "EndDate"],
  });
}

/** A campaign as the company keeps it. */
export class Campaign extends CampaignCacheMobile {
  static stored = stored<Campaign>("Kalto_Campaign.Campaign", "server", { lookups: ["_GUID", "EndDate"] });
  /** When anything but its likes last changed. */
  ContentDate = date();
}
