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
  | "CampaignAdmin"
  | "DravixUser"
  | "ExpenseEntryUser"
  | "FendroBlueCollar"
  | "QDXAdmin"
  | "QDXUser"
  | "SalesBonusUser"
  | "ShuttleUser";

/** The usual answer to "who may do this?". */
export const employees: readonly Role[] = ["BlueCollar", "VIP", "WhiteCollar"];
