import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import { demoPunches } from "./demoPunches";

/** That somebody came ("P10") or left ("P20"). */
export interface Punch {
  EventType: "P10" | "P20";
  at: Date;
}

/** When somebody came and left on a day. */
export const punchesOf = fromCompany("clock-ins", {
  demo: ({ db, now }, person: Row<Employee>, day: Date): Punch[] => demoPunches(db, person, day, now()),
});
