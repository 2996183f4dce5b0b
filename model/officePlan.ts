/*
 * Office planning: where people work, day by day. What app and server must judge alike stands here.
 */

/** What a day of the weekly plan can be. */
export const workingPlanTypes = {
  Office: ["Ofis", "Office"],
  Remote: ["Uzaktan", "Remote"],
  OnLeave: ["İzinli", "On Leave"],
  Attendant: ["Görevli", "Attendant"],
} as const;
export type WorkingPlanType = keyof typeof workingPlanTypes;

/** What a day is for everybody, whatever they have planned. */
export const publicHoliday = ["Resmî tatil", "Public holiday"] as const;

/** What directors choose from: they don't work from home. */
export const workingPlanTypesDirectorAndAbove = {
  Office: ["Ofis", "Office"],
  OnLeave: ["İzinli", "OnLeave"],
  Attendant: ["Görevli", "Attendant"],
} as const;
export type WorkingPlanTypeDirectorAndAbove = keyof typeof workingPlanTypesDirectorAndAbove;

/** What somebody may have done on a day on which they were expected at the office and did not come. */
export const tallyPlanTypes = {
  Remote: workingPlanTypes.Remote,
  OnLeave: workingPlanTypes.OnLeave,
  Attendant: workingPlanTypes.Attendant,
} as const;
export type TallyPlanType = keyof typeof tallyPlanTypes;

/** What somebody is to the user; lists are in the order of these names. */
export type LunvikUserType = "_1User" | "_2Manager" | "_3Teammate" | "_4Employee";

/** Why a day of the user's plan can't be changed now. `Closed` are weeks whose planning has not begun, or is over. */
export type PlanLock = "" | "Past" | "Closed" | "Holiday" | "OnLeave" | "InProgress";

/**
 * Where the plan of a week stands. `Automatic` is one that the company has made in the user's place. After `Unchanged`,
 * a change that was rejected, the plan before it holds.
 */
export type PlanStatus = "Open" | "InProgress" | "Approved" | "Rejected" | "Unchanged" | "Automatic";

/** What the server finds in a plan before it is sent; it travels in the user's language. */
export interface LunvikSendValidationResponse<Text = string> {
  /** With one of these, the manager decides on the plan. */
  Warnings: readonly PlanRemark<Text>[];
  Infos: readonly PlanRemark<Text>[];
  Errors: readonly PlanError<Text>[];
  /** The end of the week that is a day of leave, if the other end is a remote day. */
  OnLeaveCheck: "MondayOnLeave" | "FridayOnLeave" | "";
  /** Whether the errors may be passed over. */
  isAllowed: boolean;
}

export interface PlanRemark<Text = string> {
  Value: Text;
  /** The days that it is about, as dd.MM.yyyy. It stands at the first: those that can still be changed lead. */
  Days: readonly string[];
}

export interface PlanError<Text = string> extends PlanRemark<Text> {
  ErrorType: "Monday" | "Friday" | "Both";
}

/** Whether the errors of a plan keep it from being sent. Those that don't are not shown either. */
export function errorsBlock(
  {
    Errors,
    OnLeaveCheck,
    isAllowed,
  }: Pick<LunvikSendValidationResponse<unknown>, "Errors" | "OnLeaveCheck" | "isAllowed">,
  WorkingModelType: string | undefined,
): boolean {
  if (!Errors.length) return false;
  if (Errors.some(({ ErrorType }) => ErrorType === "Both") || OnLeaveCheck) return true;
  return WorkingModelType !== "Remote" && !isAllowed;
}
