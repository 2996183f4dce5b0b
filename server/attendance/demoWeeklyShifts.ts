import type { Company } from "../company/demoCompany";
import type { Db } from "../runtime/db";
import { ask, weekOf } from "./weeklyShifts";

/** Mehmet has said yes to this week, and nothing yet to the next. */
export function seedWeeklyShifts(db: Db, { users, day }: Company): void {
  ask(db, users.mehmet.account.id, weekOf(db, day(0)), day(-7, 9), "Accepted");
  ask(db, users.mehmet.account.id, weekOf(db, day(7)), day(0), "Pending");
}
