import { date, Entity, number } from "../../model/entity";
import type { LunchTime } from "../../model/overtime";
import type { Answer } from "../runtime/server";

export type OverTimeGetFormDataResponse = Answer<"overtime", "formData">;
export type OverTimeType = OverTimeGetFormDataResponse["OverTimeTypes"][number];
export type Reason = OverTimeGetFormDataResponse["Reasons"][number];
type Chief = OverTimeGetFormDataResponse["Chiefs"][number];
export type DravixCategory = Answer<"ideas", "categories">["ListLocs"][number];

/** One request for overtime. All copies of the form's page share it. */
export class OverTimeStartFlowViewModel extends Entity {
  /** What can be chosen, and what was. */
  OverTimeTypes: readonly OverTimeType[] = [];
  Reasons: readonly Reason[] = [];
  OverTimeType?: OverTimeType = undefined;
  ChosenReason?: Reason = undefined;
  Chief?: Chief = undefined;
  Employee?: Answer<"overtime", "currentEmployee"> = undefined;
  Date = date();
  /** Both are chosen from `times`. */
  StartTimeMobile = "";
  EndTimeMobile = "";
  /** Hours; empty until both times are chosen. */
  TotalTime = number();
  LunchTime: LunchTime | "" = "";
  Reason = "";
}

/** One idea. All copies of the form's page share it, and its pictures belong to it. */
export class DravixViewModel extends Entity {
  Categories: readonly DravixCategory[] = [];
  DravixCategory?: DravixCategory = undefined;
  Description = "";
  Earning = "";
  /** Whether the sheet to add a picture is open. */
  ButtonTriggerStatus = false;
}
