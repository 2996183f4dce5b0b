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

/** From today on. */
export const DS_ShiftPlanViewModel = () => loadPlan(new Date(), setting("Kalto_Web.ShiftPlanDaysToRetrieve"));

/** Begins with the week that the server names, and brings the others to choose from. */
export async function DS_GetFendroShiftResponse(): Promise<SelectWeeksforMobile> {
  const week = await server.weeklyShifts.week().catch(saying(failed));
  return create(SelectWeeksforMobile, { SelectWeeksforMobile_Week: byId(Week, week.Week) });
}

/**
 * With its week: another one may be chosen while it is on its way, and people answer what they see. Of the week
 * that the server names, the business calls it `DS_FendroShiftPlanViewModel`.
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

/** What the user says to a week; nothing when nobody has asked. */
export const DS_GetFendroShiftPlanStatus = (week: Week | undefined) =>
  sortBy(
    find(Response, ({ Response_Week, Status }) => Response_Week === week && Status !== "Deactive"),
    ({ RequestDate }) => RequestDate,
    "down",
  ).at(0);

export async function ACT_ShiftConfirm(response: Response): Promise<void> {
  await answer(response, "Accepted");
  await open("Kalto_Mobile.ShiftPlan_ConfirmationPage");
}

export async function ACT_ShiftReject(response: Response): Promise<void> {
  await answer(response, "Denied");
  await open("Kalto_Mobile.ShiftPlan_RejectionPage");
}

async function answer(response: Response, Status: "Accepted" | "Denied"): Promise<void> {
  change(response, { Status, ResponseDate: new Date() });
  await commit(response);
  await synchronise([response]);
}

/** So many days after the first. */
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
