import { formatDate } from "../../model/dates";
import type { Row } from "../../model/entity";
import { errorsBlock } from "../../model/officePlan";
import { managerOf } from "../company/chiefs";
import type { Employee } from "../company/company";
import { nextNumber, StoredTask, takePlace, withdraw } from "../company/task";
import { atHome, type DayChoice, keyOf, nameOf, type PlanServer, type Week, WeekPlan, weekOf } from "./plans";
import { validate } from "./rules";
import { buildingOf, type Planner } from "./workers";

/** The user's week with what they have chosen on their phone, as far as its days may be changed. */
export function withChoices(server: PlanServer, planner: Planner, moment: Date, choices: readonly DayChoice[]): Week {
  const week = weekOf(server, planner, moment, true);
  const days = week.days.map((day, place) => {
    // A phone that doesn't know yet that a plan waits for the manager may send another: the last one counts.
    const isOpen = !day.lock || day.lock === "InProgress";
    return isOpen ? { ...day, ...choices[place], lock: "" as const } : day;
  });
  return { ...week, days };
}

/** Whether every day is planned that still can be. */
export const isRecorded = ({ days }: Week) => days.every(({ PlanType, lock }) => PlanType || lock);

/** Makes this the plan of its week; false if it can't be. A plan with warnings goes to the manager. */
export function sendPlan(server: PlanServer, planner: Planner, week: Week): boolean {
  const { db } = server;
  const { person, worker } = planner;
  const { monday, sent, task, status } = week;
  if (!week.days.some(({ lock }) => !lock) || !isRecorded(week) || !buildingOf(db, planner)) return false;
  const answer = validate(server, planner, week);
  if (errorsBlock(answer, worker.WorkingModelType)) return false;

  // Leave is on record elsewhere. Once it is cancelled, its days are open again.
  const Days = week.days.map(({ PlanType, DiningHall, Shuttle, lock }) =>
    lock === "OnLeave" ? atHome("") : { PlanType, DiningHall, Shuttle },
  );
  const isRepeated = status === "InProgress" || status === "Approved";
  if (isRepeated && JSON.stringify(sent?.Days) === JSON.stringify(Days)) return true;
  const manager = managerOf(db, person);
  // The manager must find only the newest plan.
  const first = task && !task.CompletedAction ? withdraw(server, task, person.id) : undefined;
  const asked = answer.Warnings.length && manager ? askManager(server, planner, week, manager, first) : {};
  const stands = status === "Approved" || status === "Open";
  const Before = (stands ? sent?.Days : sent?.Before) ?? [];
  const plan = { Key: keyOf(person, monday), Person: person.id, Days, Before, Task: undefined, ...asked };
  if (sent) db.update(WeekPlan, sent.id, plan);
  else db.insert(WeekPlan, plan);
  return true;
}

/** Sends the plan to the manager as a task. */
function askManager(
  server: PlanServer,
  planner: Planner,
  week: Week,
  manager: Row<Employee>,
  first: Row<StoredTask> | undefined,
): Pick<Row<WeekPlan>, "Task"> {
  const { db, now } = server;
  const { monday, days } = week;
  const sent = db.insert(StoredTask, {
    Source: "KaltoPlus",
    Kind: "officePlan",
    AppItemId: String(nextNumber(db)),
    StartDate: monday,
    Requester: planner.person.id,
    Approver: manager.id,
    SentOn: now(),
    Amount: days.filter(({ PlanType }) => PlanType === "Office").length,
    Details: [
      ...days.map((day) => {
        const weekday = [formatDate(day.day, "EEEE"), formatDate(day.day, "EEEE", "en_US")] as const;
        return [weekday, nameOf(day)] as const;
      }),
      ...validate(server, planner, week, "manager").Warnings.map(({ Value }) => [["Uyarı", "Warning"], Value] as const),
    ],
  });
  if (first) takePlace(db, first, sent);
  return { Task: sent.id };
}
