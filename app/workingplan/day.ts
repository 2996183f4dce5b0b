/*
 * Takes one person's day from the week into an editable copy and brings it back. `openDay` asks
 * the server for the day anew and opens the edit page on entities made from the answer. The
 * handlers for ticking, adding, deleting and naming work on that copy alone. Only
 * `ACT_WorkingPlanNewEditSave` sends it, after which either the answered week is shown or the week
 * is loaded again, and the pages close.
 */
import { toJson } from "../../model/json";
import { noRecord, type WorkingPlanSaveErrorType } from "../../model/workingPlan";
import { refusalText, Told } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { toast, warn } from "../runtime/messages";
import { create } from "../runtime/objects";
import { running, sending } from "../runtime/running";
import { server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { warnAt } from "../runtime/validation";
import {
  type PlannedDay,
  type WorkingPlanDateResponse,
  WorkingPlanType,
  WorkingPlanUserListResponse,
  type WorkingPlanViewModel,
} from "./views";
import { asked, dateOf, load, OCH_WorkingPlanRefresh, show, wantedOf } from "./week";

/**
 * Opens a copy: what is not saved is forgotten with the page. It is the server's, since somebody else may have changed
 * the day after the week was loaded.
 */
export async function openDay(
  view: WorkingPlanViewModel,
  { PlanDate }: WorkingPlanDateResponse,
  { Person }: PlannedDay,
): Promise<void> {
  // The day itself goes out as `FirstDayOfWeek`, so the answer is searched for the matching
  // `PlanDate` instead of taking its first day. With a single person asked for, `Users[0]` is that
  // person.
  const { Days } = await server.workingPlan.week({ FirstDayOfWeek: PlanDate, People: [Person] });
  const day = Days.find((other) => other.PlanDate === PlanDate)?.Users[0];
  // Where it can't be changed any more, the week as it is now says so.
  if (!day?.isUpdatable) return load(view);
  const { isAllDay, Description, Locations } = day;
  // Each location becomes an entity of its own, which gives the form something to bind to and the
  // delete handler an identity to compare.
  await open("Kalto_QDXMobile.WorkingPlan_NewEdit", {
    WorkingPlanViewModel: view,
    WorkingPlanUserListResponse: create(WorkingPlanUserListResponse, {
      Person,
      PlanDate: dateOf(PlanDate),
      isAllDay,
      Description,
      Locations: Locations.map((location) => create(WorkingPlanType, location)),
    }),
  });
}

/** Somebody who is at one place all day has no others. */
export function OCH_WorkingPlanAllDay(day: WorkingPlanUserListResponse): void {
  // Three locations become the first one, and an empty list stays empty. Clearing the tick later
  // does not bring the dropped ones back.
  if (day.isAllDay) day.Locations = day.Locations.slice(0, 1);
}

export function ACT_WorkingPlanCreateItem(day: WorkingPlanUserListResponse): void {
  // The list is readonly, so a new array is assigned. The name starts as `noRecord`, which the
  // save counts as not chosen yet.
  day.Locations = [...day.Locations, create(WorkingPlanType, { Name: noRecord })];
}

export function ACT_WorkingPlanDeleteItem(day: WorkingPlanUserListResponse, location: WorkingPlanType): void {
  // Compared by identity: of two locations with the same name and hours, only the tapped one goes.
  day.Locations = day.Locations.filter((other) => other !== location);
}

export function OCH_WorkingPlanType(location: WorkingPlanType, Name: string): Promise<void> {
  location.Name = Name;
  return leavePages();
}

export async function ACT_WorkingPlanNewEditSave(
  day: WorkingPlanUserListResponse,
  view: WorkingPlanViewModel,
): Promise<void> {
  const { Person, PlanDate, isAllDay, Description, Locations } = day;
  // Taken before the request, because `view` can change while it is under way. `asked` turns the
  // date into text, so two wishes can later be compared as JSON by value, not by object.
  const Shown = asked(wantedOf(view));
  const answer = await sending(
    server.workingPlan.save({
      Shown,
      Person,
      PlanDate: formatDay(PlanDate),
      isAllDay,
      Description,
      Locations: Locations.map(({ Name, StartTime, EndTime }) => ({ Name, StartTime, EndTime })),
    }),
  );
  if (answer.isSuccess) {
    // Its user may have turned the page meanwhile, or have set a filter.
    if (toJson(asked(wantedOf(view))) === toJson(Shown)) show(view, answer.Week);
    else await OCH_WorkingPlanRefresh(view);
    // The week tells it to whoever sees that.
    const flow = running();
    if (flow?.isAway()) toast(flow.fromAfar(saved));
    return closePages([day, ...Locations]);
  }
  // The first location without a real name. It matters for the `AllDay` refusal only, whose text
  // then appears at that location's `Name`; every other refusal is a general warning.
  const missing = Locations.find(({ Name }) => !Name || Name === noRecord);
  // Throwing skips `closePages`, so a refused day stays open with everything the user entered.
  throw new Told(refusalText(refusals, answer.ErrorType), (text) =>
    missing && answer.ErrorType === "AllDay" ? warnAt(missing, ["Name"], text) : warn(text),
  );
}

const saved: Wording = ["Gün kaydedildi.", "The day has been saved."];

/**
 * Keyed by the whole error type: a new refusal does not compile until it has a wording here.
 */
const refusals: Record<WorkingPlanSaveErrorType, Wording> = {
  AllDay: ["Lütfen lokasyon ekleyiniz.", "Please add location."],
  RemoteWorking: ["Uzaktan çalışma 3 günden fazla olamaz.", 'You cannot select "Remote Working" more than 3.'],
  HourBetweenError: ["Bitiş saati başlangıç saatinden küçük olamaz.", "End time cannot be lower than start time."],
  OrderError: ["Lütfen saat aralıklarını ardışık sırayla seçiniz.", "Please select hours in order."],
  Hour: [
    "Aynı saat aralığında iki farklı lokasyon girişi yapılmamalıdır.",
    "Same time ranges cannot be selected between two different locations.",
  ],
};
