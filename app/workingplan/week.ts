import { parseDate, startOf } from "../../model/dates";
import { noRecord, type PlannedLocation } from "../../model/workingPlan";
import { formatDay } from "../runtime/format";
import { change, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { type PlannedDay, type WorkingPlanResponse, WorkingPlanViewModel } from "./views";

export async function NAV_WorkingPlanOverview(): Promise<void> {
  const view = create(WorkingPlanViewModel);
  await load(view);
  await open("Kalto_QDXMobile.WorkingPlan_Overview", { WorkingPlanViewModel: view });
}

export const OCH_WorkingPlanPageLeft = (view: WorkingPlanViewModel) => turn(view, -7);
export const OCH_WorkingPlanPageRight = (view: WorkingPlanViewModel) => turn(view, 7);

/** Shows the week of a new day. */
export const OCH_WorkingPlanNewDay = (view: WorkingPlanViewModel) => load(view, { FirstDayOfWeek: undefined });

/** Refreshes the week for a user who comes back to the page. When that fails, the old one stays. */
export async function OCH_WorkingPlanRefresh(view: WorkingPlanViewModel): Promise<void> {
  await load(view).catch((error) => console.error("An error occured refreshing working plan.", error));
}

/** What a week depends on. */
type Shown = NonNullable<WorkingPlanViewModel["Wanted"]>;

/** What the user wants to see, though it may still be on its way. */
export const wantedOf = ({ Wanted, FirstDayOfWeek, People, Types }: WorkingPlanViewModel): Shown =>
  Wanted ?? { FirstDayOfWeek, People, Types };

/** Shows another week, or other parts of it. When it can't be loaded, everything stays as it is. */
export async function load(view: WorkingPlanViewModel, other: Shown = {}): Promise<void> {
  const wanted = { ...wantedOf(view), ...other };
  view.Wanted = wanted;
  try {
    const week = await server.workingPlan.week(asked(wanted));
    // Otherwise another week has been asked for or shown meanwhile.
    if (view.Wanted === wanted) show(view, week);
  } finally {
    if (view.Wanted === wanted) view.Wanted = undefined;
  }
}

/** Shows the week that was wanted. */
export function show(view: WorkingPlanViewModel, week: WorkingPlanResponse): void {
  const FirstDayOfWeek = dateOf(week.FirstDayOfWeek);
  const shown = { ...wantedOf(view), FirstDayOfWeek, WorkingPlanViewModel_WorkingPlanResponse: week };
  change(view, { ...shown, Wanted: undefined });
}

export const asked = ({ FirstDayOfWeek, People, Types }: Shown) => ({
  FirstDayOfWeek: FirstDayOfWeek && formatDay(FirstDayOfWeek),
  People: People && [...People],
  Types: Types && [...Types],
});

export const dateOf = (day: string) => parseDate(day, "dd.MM.yyyy");

/** A location as the week shows it. */
export function lineOf({ isAllDay }: PlannedDay, { Name, StartTime, EndTime }: PlannedLocation): Wording {
  if (isAllDay) return Name === noRecord ? Name : [`Tüm gün, ${Name}`, `All Day, ${Name}`];
  return StartTime ? `${StartTime}-${EndTime} ${Name}` : Name;
}

const turn = (view: WorkingPlanViewModel, days: number) =>
  load(view, { FirstDayOfWeek: startOf("day", wantedOf(view).FirstDayOfWeek ?? new Date(), days) });
