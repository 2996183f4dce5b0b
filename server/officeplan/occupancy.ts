import { directorLevels } from "../../model/account";
import type { Row } from "../../model/entity";
import { officePlanners } from "../../model/roles";
import { Employee } from "../company/company";
import { StoredTask } from "../company/task";
import { mondayToFriday } from "../company/workdays";
import { Access } from "../runtime/accounts";
import { deadlineOf, keyOf, type PlanServer, WeekPlan } from "./plans";
import { type Building, bitsOf, OfficeWorker } from "./workers";

/**
 * How many people have planned to be in a building, from Monday to Friday, automatic plans included. `except`
 * leaves one of them out. The sums agree with `plannerOf` and `weekOf`, but ignore leave that was approved after the
 * plan was made.
 */
export function occupancyOf({ db, now }: PlanServer, building: Row<Building>, monday: Date, except = ""): number[] {
  const isOver = now() >= deadlineOf(monday);
  const [sums] = db.sql<Record<"d0" | "d1" | "d2" | "d3" | "d4", number>>`
    SELECT total(days & 1) AS d0, total(days >> 1 & 1) AS d1, total(days >> 2 & 1) AS d2,
      total(days >> 3 & 1) AS d3, total(days >> 4 & 1) AS d4
    FROM (
      SELECT coalesce(
        CASE WHEN task.CompletedAction IN ('reject', 'withdraw') THEN plan.OfficeDaysBefore ELSE plan.OfficeDays END,
        CASE WHEN person.DirectorLevel IN (SELECT value FROM json_each(${JSON.stringify(directorLevels)})) THEN ${everyDay}
          WHEN ${isOver} THEN worker.AutomaticDays ELSE 0 END
      ) AS days
      FROM ${OfficeWorker} AS worker
      JOIN ${Employee} AS person ON person.id = worker.Person
      LEFT JOIN ${WeekPlan} AS plan ON plan.Key = worker.Person || ${keyOf({ id: "" }, monday)}
      LEFT JOIN ${StoredTask} AS task ON task.id = plan.Task
      JOIN ${Access} AS access ON access.id = person.Employee_Account
      WHERE worker.Building = ${building.id} AND worker.Person <> ${except} AND EXISTS (
        SELECT 1 FROM json_each(access.Roles)
        WHERE value IN (SELECT value FROM json_each(${JSON.stringify(officePlanners)}))
      )
    )`;
  return mondayToFriday(monday).map((_, place) => sums?.[`d${place as 0 | 1 | 2 | 3 | 4}`] ?? 0);
}

/** The automatic plan of directors. */
const everyDay = bitsOf(Array(5).fill(true));
