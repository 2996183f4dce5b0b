import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import type { Pair } from "../runtime/action";
import { demoPunches, demoShifts } from "./demoShifts";

export interface Shift {
  name: Pair;
  from: Date;
  to: Date;
}

/** That somebody came ("P10") or left ("P20"). */
export interface Punch {
  EventType: "P10" | "P20";
  at: Date;
}

type Person = Row<Employee>;

/** Somebody's shifts from one day to another, even where they have leave; none on their days off. */
export const shiftsOf = fromCompany("shifts", {
  demo: (_, person: Person, from: Date, to: Date): Shift[] => demoShifts(person, from, to),
});

/** When somebody came and left on a day. */
export const punchesOf = fromCompany("clock-ins", {
  demo: ({ db, now }, person: Person, day: Date): Punch[] => demoPunches(db, person, day, now()),
});
