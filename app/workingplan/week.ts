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
  await load(view).catch((error) => console.warn("An error occured refreshing working plan.", error));
}

/** What the shown week depends on. */
type Shown = Partial<Pick<WorkingPlanViewModel, "FirstDayOfWeek" | "People" | "Types">>;

/** Shows another week, or other parts of it. When it can't be loaded, everything stays as it is. */
export async function load(view: WorkingPlanViewModel, other: Shown = {}): Promise<void> {
  const { FirstDayOfWeek, People, Types } = view;
  const shown = { FirstDayOfWeek, People, Types, ...other };
  const place = ++view.Asked;
  const week = await server.workingPlan.week(asked(shown));
  // Otherwise another week has been asked for or shown meanwhile.
  if (place === view.Asked) show(view, week, shown);
}

export function show(view: WorkingPlanViewModel, week: WorkingPlanResponse, shown: Shown = {}): void {
  view.Asked++;
  const FirstDayOfWeek = dateOf(week.FirstDayOfWeek);
  change(view, { ...shown, FirstDayOfWeek, WorkingPlanViewModel_WorkingPlanResponse: week });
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
  load(view, { FirstDayOfWeek: startOf("day", view.FirstDayOfWeek ?? new Date(), days) });
