import { date, Entity, number } from "../../model/entity";
import type { Answer } from "../runtime/server";

type LeaveTypeResponse = Answer<"leave", "types">;
export type LeaveType = LeaveTypeResponse["LeaveTypes"][number];
export type LeaveSubType = LeaveType["LeaveSubTypes"][number];
export type Reason = LeaveSubType["Reasons"][number];
export type LeaveTypeManager = LeaveTypeResponse["LeaveTypeManagers"][number];
export type LeaveRequestSearchItem = Answer<"leave", "search">[number];
export type LeaveRequestReturnMessage = Answer<"leave", "create">;

/** One counter of the leave pages. */
export class MyRequestsDashboardItem extends Entity {
  Value = number();
}

/** A request for leave on its way through the pages that ask for it. */
export class NewLeaveRequestViewModel extends Entity {
  /** What can be chosen, and what was. */
  LeaveTypeResponse: LeaveTypeResponse = { LeaveTypes: [], LeaveTypeManagers: [] };
  LeaveType?: LeaveType = undefined;
  LeaveSubType?: LeaveSubType = undefined;
  ZHRPTS_SUBTXT?: Reason = undefined;
  StartDate = date();
  EndDate = date();
  /** Only leave by the hour has times. */
  StartTime = date();
  EndTime = date();
  Comment = "";
}

/** A list of requests, with the one whose actions are shown. */
export class LeaveRequestActionListViewModel extends Entity {
  ShowActions = false;
  LeaveRequestSearchItem?: LeaveRequestSearchItem = undefined;
}
