import type { Row } from "../../model/entity";
import type { Pair } from "../runtime/action";
import type { Employee } from "./company";
import { demoShifts } from "./demoShifts";
import { fromCompany } from "./fromCompany";

export interface Shift {
  name: Pair;
  from: Date;
  to: Date;
}

/** Somebody's shifts from one day to another, even where they have leave; none on their days off. */
export const shiftsOf = fromCompany("shifts", {
  demo: (_, person: Row<Employee>, from: Date, to: Date): Shift[] => demoShifts(person, from, to),
});
