import { date, Entity, one, stored } from "../../model/entity";
import type { TallyPlanType } from "../../model/officePlan";
import { Employee } from "./company";

/** A day on which somebody was expected at the office but did not pass its doors. */
export class MissingDay extends Entity {
  static stored = stored<MissingDay>("Kalto_Lunvik.MissingDay", "server");
  Person = one(() => Employee);
  Day = date();
  /** Where they were; empty until they have said it. */
  PlanType: TallyPlanType | "" = "";
}
