import { date, Entity } from "../../model/entity";
import type { Answer } from "../runtime/server";

export type WorkingPlanResponse = Answer<"workingPlan", "week">;
export type WorkingPlanDateResponse = WorkingPlanResponse["Days"][number];
/** Somebody's day as the week shows it. */
export type PlannedDay = WorkingPlanDateResponse["Users"][number];

/** The shown week. */
export class WorkingPlanViewModel extends Entity {
  FirstDayOfWeek = date();
  WorkingPlanViewModel_WorkingPlanResponse?: WorkingPlanResponse = undefined;
  /** The ids of the people and the names of the locations that the filter lets through; everything without it. */
  People?: readonly string[] = undefined;
  Types?: readonly string[] = undefined;
  /** The day and the filter of the week that is on its way: of several, only the last one is shown. */
  Wanted?: Partial<Pick<WorkingPlanViewModel, "FirstDayOfWeek" | "People" | "Types">> = undefined;
}

/** What is chosen on the filter page. It counts once the user applies it. */
export class WorkingPlanFilter extends Entity {
  Search = "";
  SearchDate = date();
  People: readonly Tick[] = [];
  Types: readonly Tick[] = [];
}

export class Tick extends Entity {
  Value = "";
  Name = "";
  Selected = false;
}

/** Somebody's day while it is being changed. The week keeps its own until the server has taken the new one. */
export class WorkingPlanUserListResponse extends Entity {
  Person = "";
  PlanDate = date();
  isAllDay = false;
  Description = "";
  Locations: readonly WorkingPlanType[] = [];
}

/** One of its locations. */
export class WorkingPlanType extends Entity {
  Name = "";
  StartTime = "";
  EndTime = "";
}
