import type { Row } from "../../model/entity";
import { Employee } from "../company/company";
import { fromCompany, orNothing } from "../company/fromCompany";
import { daysTaken, leavesOf } from "../company/leaveRequests";
import { changingDetails } from "../company/task";
import { days } from "../company/words";
import type { Session } from "../runtime/action";
import { demoQuota } from "./demoQuota";

/**
 * The days of annual leave that somebody has in a year, less those taken outside this app; leave that was approved here is
 * taken off after that. Undefined while nobody knows them, as for a year that is not open yet.
 */
export const quotaOf = fromCompany("days of annual leave", {
  demo: (_, person: Row<Employee>, year: Date): number | undefined => demoQuota(person, year),
});

/** The same; undefined while nobody can tell: people then ask for leave all the same, and their managers decide. */
export async function knownQuota(session: Session, person: Row<Employee>, year: Date): Promise<number | undefined> {
  if (!quotaOf.isConnected(session)) return undefined;
  // JSON has no undefined, only null.
  const quota = (await quotaOf(session, person, year)) ?? undefined;
  if (quota !== undefined && !Number.isFinite(quota)) throw new Error("The days of annual leave are no number");
  return quota;
}

/** How many of them are left; undefined while nobody can tell, also where asking fails. */
export async function daysLeft(session: Session, person: Row<Employee>): Promise<number | undefined> {
  const year = session.now();
  const quota = await orNothing(session, "days of annual leave", knownQuota(session, person, year));
  // In the first year of service there are none yet, though leave for later in the year may be approved.
  return quota === undefined ? undefined : Math.max(0, quota - daysTaken(session.db, person, year));
}

/** What each year of the request would have left, whatever was approved or cancelled since it was sent. */
changingDetails.leave = async (session, task) => {
  const person = session.db.get(Employee, task.Requester);
  const asked = person && leavesOf(session.db, person.id).find((leave) => leave.task.id === task.id);
  if (!asked) return [];
  const { StartDate, EndDate } = asked;
  const isInOneYear = StartDate.getFullYear() === EndDate.getFullYear();
  const lines = (isInOneYear ? [StartDate] : [StartDate, EndDate]).map(async (day) => {
    const quota = await knownQuota(session, person, day);
    if (quota === undefined) return [];
    const isThisYear = isInOneYear && day.getFullYear() === session.now().getFullYear();
    const year = isThisYear ? "" : ` (${day.getFullYear()})`;
    const left = days(quota - daysTaken(session.db, person, day, [asked]));
    return [[[`Talep sonrası kalan${year}`, `Left after this request${year}`], left] as const];
  });
  return (await Promise.all(lines)).flat();
};
