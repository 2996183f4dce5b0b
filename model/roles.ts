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

/*
 * Below: who may use the features that are not for all employees. The app shows each to these people alone and the
 * server lets nobody else in. Said in two places, a change to one gives people buttons that the server refuses.
 */

/** Who may ask the assistant. */
export const assistantUsers: readonly Role[] = ["Administrator", "SuperAdmin", "AssistantUser", "AssistantAdmin"];
/** Who may apply for open positions within the group. */
export const applicants: readonly Role[] = ["BlueCollar", "WhiteCollar"];
/** Who may read the appraisals of their own work. */
export const appraised: readonly Role[] = ["PerformanceUser"];
/** Who may book meeting rooms. */
export const bookers: readonly Role[] = ["VIP", "WhiteCollar", "MeetingUser"];
/** Who may enter expenses. */
export const claimants: readonly Role[] = ["ExpenseEntryUser"];
/** Who is granted coupons. */
export const couponOwners: readonly Role[] = ["BlueCollar", "WhiteCollar"];
/** Who may hand coupons over at the Tilvan site. */
export const tilvanCouponStaff: readonly Role[] = ["BenefitTilvanAdmin"];
/** Who may hand coupons over at the main site. */
export const couponStaff: readonly Role[] = ["BenefitAdmin", ...tilvanCouponStaff];
/** Who may learn on the platform Davizi. */
export const daviziLearners: readonly Role[] = ["DaviziUser"];
/** Who may let somebody else decide in their place. */
export const delegators: readonly Role[] = ["VIP", "WhiteCollar"];
/** Who chooses which foreman decides on their leave. */
export const foremanChoosers: readonly Role[] = ["BlueCollar"];
/** Who may learn at the academy of the group company Grivo. */
export const grivoLearners: readonly Role[] = ["GrivoAcademyUser"];
/** Who may send ideas to the programme Dravix. */
export const ideaWriters: readonly Role[] = ["DravixUser"];
/** Who may write to the customer communication centre. */
export const noticeWriters: readonly Role[] = ["BlueCollar", "WhiteCollar"];
/** Who may find the group's other apps. */
export const outsideAppUsers: readonly Role[] = ["VIP", "WhiteCollar"];
/** Who may ask for approval of their overtime. */
export const overtimeWorkers: readonly Role[] = ["OvertimeUser"];
/** Who takes part in office planning, if they have a working model. */
export const officePlanners: readonly Role[] = ["LunvikUser"];
/** Who may open the pages of office planning: there, those who take no part in it learn that they can't go on. */
export const planners: readonly Role[] = [...employees, ...officePlanners];
/** Who may report breaches of ethics. */
export const reporters: readonly Role[] = ["EthicalFeedbackUser"];
/** Who is offered the research samples. */
export const sampleUsers: readonly Role[] = ["SampleUser"];
/** Who may read and comment on research samples. */
export const researchers: readonly Role[] = ["VIP", ...sampleUsers];
/** Who may answer surveys. */
export const respondents: readonly Role[] = [...employees, "SurveyUser"];
/** Who may reward and thank colleagues. */
export const rewardManagers: readonly Role[] = ["GrivoInstantRewardManager"];
/** Who may use the company's shuttles. Nobody else gets the drivers' names and numbers. */
export const riders: readonly Role[] = ["ShuttleUser"];
/** Who may see their sales bonus. */
export const sellers: readonly Role[] = ["SalesBonusUser"];
/** Who has a shift plan. */
export const shiftWorkers: readonly Role[] = ["BlueCollar"];
/** Who may book a transfer with Brenvo. */
export const transferRiders: readonly Role[] = ["BrenvoTransferUser"];
/** Who may see the working plan of the unit QDX, and change their own days of it. */
export const unitPlanners: readonly Role[] = ["QDXAdmin", "QDXUser"];
/** Who may accept or reject the weekly shift plan of the group company Fendro. */
export const weeklyShiftWorkers: readonly Role[] = ["FendroBlueCollar"];
