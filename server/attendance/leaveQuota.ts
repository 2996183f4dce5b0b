import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import { daysTaken } from "../company/leaveRequests";
import type { Session } from "../runtime/action";
import { demoQuota } from "./demoQuota";

/** How many days of annual leave somebody has in a year. */
const quotaOf = fromCompany("days of annual leave", {
  demo: (_, person: Row<Employee>, year: Date): number => demoQuota(person, year),
});

/** The same; undefined while nobody can tell: people then ask for leave all the same, and their managers decide. */
export const knownQuota = async (session: Session, person: Row<Employee>, year: Date): Promise<number | undefined> =>
  quotaOf.isConnected(session) ? quotaOf(session, person, year) : undefined;

/** How many of them are left; undefined while nobody can tell. */
export async function daysLeft(session: Session, person: Row<Employee>): Promise<number | undefined> {
  const year = session.now();
  const quota = await knownQuota(session, person, year);
  return quota === undefined ? undefined : quota - daysTaken(session.db, person, year);
}
