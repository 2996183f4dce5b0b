import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import type { Pair } from "../runtime/action";
import { demoScore } from "./demoScores";

export interface MonthScore {
  /** From 1 to 12. */
  month: number;
  items: readonly (readonly [what: Pair, points: number])[];
}

/** The points that somebody has earned in a year, by months. */
export const scoreOf = fromCompany("bonus scores", {
  demo: ({ now }, person: Row<Employee>, year: number): MonthScore[] => demoScore(person, year, now()),
});
