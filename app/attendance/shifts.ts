import { startOf } from "../../model/dates";
import { Entity, one } from "../../model/entity";
import { Response, Week } from "../../model/shifts";
import { saying } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { byId, change, commit, create, find, sortBy } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";
import { setting } from "../runtime/session";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";

/** A stretch of the user's shift plan. */
export interface ShiftPlan extends Answer<"workingHours", "shiftPlan"> {
  StartDate: Date;
  EndDate: Date;
}

/** The week whose plan is shown. */
export class SelectWeeksforMobile extends Entity {
  SelectWeeksforMobile_Week = one(() => Week);
}

/** The plan from today on. */
export const DS_ShiftPlanViewModel = () => loadPlan(new Date(), setting("Kalto_Web.ShiftPlanDaysToRetrieve"));

/** Begins with the week that the server names, and brings the others to choose from. */
export async function DS_GetFendroShiftResponse(): Promise<SelectWeeksforMobile> {
  const week = await server.weeklyShifts.week().catch(saying(failed));
  return create(SelectWeeksforMobile, { SelectWeeksforMobile_Week: byId(Week, week.Week) });
}

/**
 * The plan of the chosen week, together with the week: the user may choose another one before the plan comes, and
 * must answer the plan on the screen. For the first week, the business calls this `DS_FendroShiftPlanViewModel`.
 */
export const DS_FendroShiftPlan_FilteredbyWeek = async ({ SelectWeeksforMobile_Week: week }: SelectWeeksforMobile) => ({
  ...(await loadPlan(week?.BeginDate ?? new Date(), lastOfWeek)),
  week,
});

/** The weeks to choose from with their days, the newest first. */
export const weeks = () =>
  sortBy(find(Week), ({ BeginDate }) => BeginDate, "down").map((week) => {
    const { BeginDate = new Date() } = week;
    return [week, `${formatDay(BeginDate)} - ${formatDay(startOf("day", BeginDate, lastOfWeek))}`] as const;
  });

/** The user's answer to the plan of a week; nothing when nobody has asked for one. */
export const DS_GetFendroShiftPlanStatus = (week: Week | undefined) =>
  sortBy(
    find(Response, ({ Response_Week, Status }) => Response_Week === week && Status !== "Deactive"),
    ({ RequestDate }) => RequestDate,
    "down",
  ).at(0);

export async function ACT_ShiftConfirm(response: Response, view: SelectWeeksforMobile): Promise<void> {
  await answer(response, "Accepted");
  await open("Kalto_Mobile.ShiftPlan_ConfirmationPage", {}, { over: view });
}

export async function ACT_ShiftReject(response: Response, view: SelectWeeksforMobile): Promise<void> {
  await answer(response, "Denied");
  await open("Kalto_Mobile.ShiftPlan_RejectionPage", {}, { over: view });
}

async function answer(response: Response, Status: "Accepted" | "Denied"): Promise<void> {
  change(response, { Status, ResponseDate: new Date() });
  await commit(response);
  await synchronise([response]);
}

/** The last day of a week, counted from the first. */
const lastOfWeek = 6;

async function loadPlan(StartDate: Date, days: number): Promise<ShiftPlan> {
  const EndDate = startOf("day", StartDate, days);
  const period = { BeginDate: formatDay(StartDate), EndDate: formatDay(EndDate) };
  return { StartDate, EndDate, ...(await server.workingHours.shiftPlan(period).catch(saying(failed))) };
}

const failed = [
  "Vardiya planınız alınırken bir hata oluştu. Lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
  "An error occurred retrieving your shift plan. Please try again or try again later.",
] as const;
