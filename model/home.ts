import { Entity, number, stored } from "./entity";

/** What a quick-access tile may start, with the captions under which one chooses it. */
export const applications = {
  Shuttle: ["Servis", "Shuttle"],
  TimeOffRequest: ["İzin Talebi", "Vacation Request"],
  PayLetter: ["Ücret Mektubu", "Pay Letter"],
  SaleBonusPoints: ["Prim", "Sale Bonus Points"],
  InternalAds: ["İç İlanlar", "Internal Ads"],
  WorkingHours: ["Çalışma Saatleri", "Working Hours"],
  BelongingTracking: ["Ayniyat Takibi", "Benefit Tracking"],
  MeetingRoom: ["Toplantı Odaları", "Meeting Rooms"],
  DiningHall: ["Yemekhane", "Dining Hall"],
  Campuses: ["Yerleşkeler", "Campuses"],
  Payslip: ["Bordro", "Payslip"],
  WorkPermissionLetter: ["Çalışma Belgesi", "Work Letter"],
  ShiftPlanning: ["Vardiya", "Shift Plan"],
  BonusLetter: ["Prim Mektubu", "Bonus Letter"],
  Mirt: ["MIRT", "MIRT"],
  HandoverBenefits: ["Ayniyat Teslim", "Handover Benefits"],
  Dravix: ["Dravix", "Dravix"],
  Overtime: ["Fazla Mesai", "Overtime"],
  BrenvoTransfer: ["Brenvo Özel Transfer", "Brenvo Private Transfer"],
  ChatBot: ["ChatBot", "ChatBot"],
  Lunvik: ["Lunvik", "Lunvik"],
  Davizi: ["Davizi", "Davizi"],
  QDXWorkingPlan: ["QDX Çalışma Planı", "QDX Working Plan"],
  CustomerContactCenter: ["Müşteri İletişim Merkezi", "Customer Contact Center"],
  EthicalFeedback: ["Etik Bildirim", "Ethical Feedback"],
  SalesBonusScore: ["Saha Satış Prim Puanı", "Sales Bonus Score"],
  GrivoAcademy: ["Grivo Akademi", "Grivo Academy"],
  TarvenAcademy: ["Tarven Akademi", "Tarven Academy"],
  ExpenseEntry: ["Masraf Girişi", "Expense Entry"],
  ExternalApps: ["Dış Uygulamalar", "External Apps"],
  BlueCollarPerformance: ["Mavi Yaka Performans", "Blue Collar Performance"],
  SAPHR: ["SAPHR", "SAPHR"],
  Zelta: ["ZELTA", "ZELTA"],
  Morpa: ["MORPA", "MORPA"],
  Tolvik: ["Tolvik", "Tolvik"],
  Quendor: ["Quendor", "Quendor"],
  KaltoPlus: ["Kalto Plus", "Kalto Plus"],
} as const;
export type Application = keyof typeof applications;

/** A quick-access tile: one of the user's own, or a choice for one. */
export class QuickAccessApp extends Entity {
  static stored = stored<QuickAccessApp>("Kalto_Web.QuickAccessApp", "both", { writes: ["Application", "Index"] });
  Application: Application | "" = "";
  /** `Mobile` is the user's own, `Config` a choice. */
  Platform: "Web" | "Mobile" | "Config" = "Mobile";
  /** The place among the user's tiles, from 1 on. */
  Index = number();
}

/** A phone that gets push messages. */
export class Device extends Entity {
  static stored = stored<Device>("PushNotifications.Device", "down");
  Status: "Active" | "Inactive" = "Active";
  DeviceType: "Android" | "iOS" | "" = "";
}

/** What a push message is about; by it the app knows what to open. */
export type PushAction = "Announcement" | "Campaign" | "LeaveRequestTask" | "Disaster" | "";

/** What a message in the inbox is about. */
export const messageTypes = {
  Announcement: ["Duyuru", "Announcement"],
  Campaign: ["Kampanya", "Campaign"],
  Notification: ["Bildirim", "Notification"],
} as const;
export type MessageType = keyof typeof messageTypes;
