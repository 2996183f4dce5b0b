import { parseDate, startOf } from "../../model/dates";
import { type WorkingPlanType, workingPlanTypesDirectorAndAbove } from "../../model/officePlan";
import { formatDay } from "../runtime/format";
import { inform, withProgress } from "../runtime/messages";
import { change, create, refresh, sortBy } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { server } from "../runtime/server";
import { closePages } from "../runtime/stack";
import { type Losing, mayLose, stayHere } from "../runtime/unsent";
import { LunvikPlanDate, LunvikProfile, type LunvikViewModel, LunvikWorkingPlan } from "./views";

/** The shown week. It is loaded at its first showing, and again when there is something newer. */
export async function OCH_LunvikRefresh(view: LunvikViewModel): Promise<LunvikViewModel | undefined> {
  return !view.Refresh || (await load(view, view.FirstDayOfWeek)) ? view : undefined;
}

/** Days have passed or opened since. A week that is over gives way to the one that begins. */
export function OCH_LunvikNewDay(view: LunvikViewModel): void {
  if (view.HasChanges || !view.FirstDayOfWeek) return;
  const isOver = view.FirstDayOfWeek < startOf("week", new Date());
  change(view, { Refresh: true, ...(isOver && { FirstDayOfWeek: undefined, IsNext: false }) });
  refresh(view);
}

export const OCH_LunvikPageLeft = (view: LunvikViewModel) => showWeekOf(view, later(view.FirstDayOfWeek, -7));
export const OCH_LunvikPageRight = (view: LunvikViewModel) => showWeekOf(view, later(view.FirstDayOfWeek, 7));

export const OCH_LunvikDateVisible = (view: LunvikViewModel) =>
  change(view, { DateVisibility: true, SearchDate: view.TeamPlanDate });

/** Goes to the chosen day: within the shown week only the team's day moves. */
export async function OCH_LunvikDateInvisible(view: LunvikViewModel): Promise<void> {
  const { SearchDate: day } = view;
  view.DateVisibility = false;
  if (day) await showTeamOn(view, day);
}

export const OCH_LunvikTeamPlanDateLeft = (view: LunvikViewModel) => showTeamOn(view, later(view.TeamPlanDate, -1));
export const OCH_LunvikTeamPlanDateRight = (view: LunvikViewModel) => showTeamOn(view, later(view.TeamPlanDate, 1));

async function showTeamOn(view: LunvikViewModel, day: Date): Promise<void> {
  if (isSameWeek(day, view.FirstDayOfWeek ?? day)) view.TeamPlanDate = day;
  else await showWeekOf(view, day);
}

export const DS_LunvikProfile = ({ Profiles }: LunvikViewModel) =>
  Profiles.find(({ UserType }) => UserType === "_1User");

/** The plans of the chosen people for the team's day. */
export const DS_LunvikSelectedProfile = (view: LunvikViewModel) =>
  plansOn(view, view.TeamPlanDate).filter(({ profile }) => profile.Selected);

/** What the team plans for a day, chosen or not; nothing for a day of another week. */
export function plansOn({ Plans, Profiles }: LunvikViewModel, day: Date | undefined) {
  const place = Plans.findIndex(({ LunvikWorkingPlan_LunvikPlanDate: date }) => isSameDay(date?.PlanDate, day));
  if (place < 0) return [];
  const isHoliday = Plans[place]?.LunvikWorkingPlan_LunvikPlanDate?.Lock === "Holiday";
  return sortBy(
    sortBy(Profiles.filter(isColleague), ({ FullName }) => FullName),
    ({ WorkingModelType }) => WorkingModelType,
  ).map((profile) => ({ profile, PlanType: profile.PlanTypes[place] ?? "", isHoliday }));
}

/**
 * After another choice for a day: sets the same type in the directors' list, clears dining hall and shuttle, and
 * opens them. `OCH_LunvikPlanTypeDirectorAndAbove` does the same for directors, who choose from a shorter list.
 */
export const OCH_LunvikPlanType = (view: LunvikViewModel, plan: LunvikWorkingPlan) => settle(view, plan, plan.PlanType);
export const OCH_LunvikPlanTypeDirectorAndAbove = (view: LunvikViewModel, plan: LunvikWorkingPlan) =>
  settle(view, plan, plan.PlanTypeDirectorAndAbove);

function settle(view: LunvikViewModel, plan: LunvikWorkingPlan, PlanType: WorkingPlanType | ""): void {
  const { LunvikWorkingPlan_LunvikPlanDate: day } = plan;
  const PlanTypeDirectorAndAbove = directorsType(PlanType);
  change(plan, { PlanType, PlanTypeDirectorAndAbove, DiningHall: PlanType === "Office", Shuttle: false });
  if (day) change(day, { isExpandable: !!PlanTypeDirectorAndAbove, isOnClick: true });
  view.HasChanges = true;
  // The server's remarks on the day were about the former choice.
  const about = formatDay(day?.PlanDate);
  view.Remarks = view.Remarks.filter(({ Days }) => !Days.includes(about));
}

const directorsType = (type: WorkingPlanType | "") =>
  type && type in workingPlanTypesDirectorAndAbove ? (type as keyof typeof workingPlanTypesDirectorAndAbove) : "";

/** The question before a week is left that was changed and not sent. */
export const choicesLost: Losing = {
  text: [
    "Bu haftadaki seçimlerinizi henüz göndermediniz. Ayrılırsanız kaybolacaklar.",
    "You haven't sent your choices for this week yet. They will be lost if you leave.",
  ],
  stay: stayHere,
};

/** Loads another week. One whose load fails leaves the shown one as it is. */
async function showWeekOf(view: LunvikViewModel, day: Date): Promise<void> {
  if (!(await mayLose(view.HasChanges, choicesLost))) return;
  await load(view, day, true);
}

/** False when the server has no plan for the user: then no page is left that could show one. */
async function load(view: LunvikViewModel, day: Date | undefined, covers = false): Promise<boolean> {
  const ask = () => server.officePlan.week({ Day: day && formatDay(day), IsNext: view.IsNext });
  const order = ++last;
  const week = await (covers ? withProgress("", "loads", ask) : ask());
  if (!week) {
    // A user who has gone back meanwhile stays there.
    if (stack.peek().some(({ name }) => name === "Kalto_Lunvik.Lunvik_Overview")) closePages("all");
    void inform(["Verileriniz alınırken bir sorun oluştu.", "An error has occurred while retrieving your data."]);
    return false;
  }
  if (order < view.Shown) return true;
  view.Shown = order;
  // It came by itself, and its user has begun to choose meanwhile.
  if (!covers && day && view.HasChanges) {
    view.Refresh = false;
    return true;
  }
  const FirstDayOfWeek = day ?? dateOf(week.FirstDayOfWeek);
  const Plans = week.Days.map(({ PlanDate, lock: Lock, PlanType, DiningHall, Shuttle }, place) => {
    const PlanTypeDirectorAndAbove = directorsType(PlanType);
    const rate = week.Rates[place];
    return create(LunvikWorkingPlan, {
      PlanType,
      PlanTypeDirectorAndAbove,
      DiningHall,
      Shuttle,
      LunvikWorkingPlan_LunvikPlanDate: create(LunvikPlanDate, {
        PlanDate: dateOf(PlanDate),
        Lock,
        isExpandable: !!PlanTypeDirectorAndAbove,
        ...rate,
      }),
    });
  });
  // Whom the user has chosen to see stays chosen; at first it is everybody.
  const known = new Map(view.Profiles.map(({ EmployeeNumber, Selected }) => [EmployeeNumber, Selected]));
  const Profiles = week.People.map((person) =>
    create(LunvikProfile, {
      ...person,
      Selected: known.get(person.EmployeeNumber) ?? person.UserType !== "_1User",
    }),
  );
  change(view, {
    FirstDayOfWeek,
    // The same week comes anew after some hours away.
    TeamPlanDate: isSameWeek(view.TeamPlanDate, FirstDayOfWeek) ? view.TeamPlanDate : FirstDayOfWeek,
    Plans,
    Profiles,
    Status: week.Status,
    HasTask: week.HasTask,
    LunvikViewModel_LunvikProfileBuilding: week.Building,
    Refresh: false,
    HasChanges: false,
    Remarks: [],
    ButtonVisibility: week.Days.some(({ lock }) => !lock),
  });
  return true;
}

let last = 0;

const isColleague = ({ UserType }: LunvikProfile) => UserType !== "_1User";
const later = (day = new Date(), days: number) => startOf("day", day, days);
const dateOf = (text: string) => parseDate(text, "dd.MM.yyyy");
const isSameWeek = (a: Date | undefined, b: Date | undefined) =>
  !!a && !!b && isSameDay(startOf("week", a), startOf("week", b));
const isSameDay = (a: Date | undefined, b: Date | undefined) => formatDay(a) === formatDay(b);
