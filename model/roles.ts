/** What a user may do. Every employee has one of the first three; the others open single features. */
export type Role =
  | "BlueCollar"
  | "WhiteCollar"
  | "VIP"
  | "Anonymous"
  | "Administrator"
  | "SuperAdmin"
  | "AssistantUser"
  | "AssistantAdmin"
  | "BenefitAdmin"
  | "BenefitTilvanAdmin"
  | "BrenvoTransferUser"
  | "CampaignAdmin"
  | "DaviziUser"
  | "DravixUser"
  | "EthicalFeedbackUser"
  | "ExpenseEntryUser"
  | "FendroBlueCollar"
  | "GrivoAcademyUser"
  | "GrivoInstantRewardManager"
  | "LunvikUser"
  | "MeetingUser"
  | "OvertimeUser"
  | "PerformanceUser"
  | "QDXAdmin"
  | "QDXUser"
  | "SalesBonusUser"
  | "SampleUser"
  | "ShuttleUser"
  | "SurveyUser";

/** The usual answer to "who may do this?". */
export const employees: readonly Role[] = ["BlueCollar", "VIP", "WhiteCollar"];
