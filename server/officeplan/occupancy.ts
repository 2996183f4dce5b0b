import { directorLevels } from "../../model/account";
import { dayText } from "../../model/dates";
import type { Row } from "../../model/entity";
import { officePlanners } from "../../model/roles";
import { Employee } from "../company/company";
import { isPublicHoliday } from "../company/holidays";
import { LeaveRequest } from "../company/leaveRequests";
import { StoredTask } from "../company/task";
import { mondayToFriday } from "../company/workdays";
import { Access } from "../runtime/accounts";
import { deadlineOf, keyOf, type PlanServer, WeekPlan } from "./plans";
import { type Building, bitsOf, OfficeWorker } from "./workers";

/**
 * How many people will be in a building, from Monday to Friday: automatic plans count, and whoever is on leave doesn't.
 * This only advises, so it may be some seconds old: on the day of the reminder, thousands ask within a minute.
 */
export function occupancyOf(server: PlanServer, { id }: Row<Building>, monday: Date): readonly number[] {
  const now = server.now().getTime();
  const key = `${id} ${dayText(monday)}`;
  const known = lately.get(key);
  if (known && known.at <= now && now < known.at + 10_000) return known.sums;
  for (const [old, { at }] of lately) if (at + 10_000 <= now) lately.delete(old);
  const sums = addUp(server, id, monday);
  lately.set(key, { at: now, sums });
  return sums;
}

const lately = new Map<string, { at: number; sums: readonly number[] }>();

/** The sums agree with `plannerOf` and `weekOf`. */
function addUp({ db, now }: PlanServer, building: string, monday: Date): number[] {
  const isOver = now() >= deadlineOf(monday);
  const days = mondayToFriday(monday);
  // Leave by the hour holds no midnight, so it is not counted, not even that of a whole day.
  const [sums] = db.sql<Record<"d0" | "d1" | "d2" | "d3" | "d4", number>>`
    WITH away AS (
      SELECT leave.Requester AS person, sum(DISTINCT 1 << day.key) AS days
      FROM ${LeaveRequest} AS leave
      JOIN ${StoredTask} AS task ON task.id = leave.Task AND task.CompletedAction = 'approve'
      CROSS JOIN json_each(${JSON.stringify(days.map(Number))}) AS day
      WHERE leave.EndDate >= ${monday} AND leave.StartDate <= ${days.at(-1)}
        AND day.value BETWEEN leave.StartDate AND leave.EndDate
      GROUP BY leave.Requester
    )
    SELECT total(days & 1) AS d0, total(days >> 1 & 1) AS d1, total(days >> 2 & 1) AS d2,
      total(days >> 3 & 1) AS d3, total(days >> 4 & 1) AS d4
    FROM (
      SELECT ~coalesce(away.days, 0) & coalesce(
        CASE WHEN task.CompletedAction IN ('reject', 'withdraw') THEN plan.OfficeDaysBefore ELSE plan.OfficeDays END,
        CASE WHEN person.DirectorLevel IN (SELECT value FROM json_each(${JSON.stringify(directorLevels)})) THEN ${everyDay}
          WHEN ${isOver} THEN worker.AutomaticDays ELSE 0 END
      ) AS days
      FROM ${OfficeWorker} AS worker
      JOIN ${Employee} AS person ON person.id = worker.Person
      LEFT JOIN ${WeekPlan} AS plan ON plan.Key = worker.Person || ${keyOf({ id: "" }, monday)}
      LEFT JOIN ${StoredTask} AS task ON task.id = plan.Task
      LEFT JOIN away ON away.person = worker.Person
      JOIN ${Access} AS access ON access.id = person.Employee_Account
      WHERE worker.Building = ${building} AND EXISTS (
        SELECT 1 FROM json_each(access.Roles)
        WHERE value IN (SELECT value FROM json_each(${JSON.stringify(officePlanners)}))
      )
    )`;
  return days.map((day, place) => (isPublicHoliday(day) ? 0 : (sums?.[`d${place as 0 | 1 | 2 | 3 | 4}`] ?? 0)));
}

/** The automatic plan of directors. */
const everyDay = bitsOf(Array(5).fill(true));
