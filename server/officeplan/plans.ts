import { isDirectorOrAbove } from "../../model/account";
import { dayLength, dayText, endOf, startOf } from "../../model/dates";
import { Entity, number, one, type Row, stored } from "../../model/entity";
import {
  type PlanLock,
  type PlanStatus,
  publicHoliday,
  type WorkingPlanType,
  workingPlanTypes,
} from "../../model/officePlan";
import { Employee } from "../company/company";
import { isPublicHoliday } from "../company/holidays";
import { approvedLeaveDays } from "../company/leaveRequests";
import { StoredTask } from "../company/task";
import { mondayToFriday } from "../company/workdays";
import type { Pair, Server } from "../runtime/action";
import type { ServerSettings } from "../runtime/settings";
import { automaticDays, bitsOf, type Planner } from "./workers";

/** What somebody has sent for a week. If the manager must approve it, it has a task. */
export class WeekPlan extends Entity {
  static stored = stored<WeekPlan>("Kalto_Lunvik.WeekPlan", "server", {
    lookups: ["Key"],
    kept: {
      OfficeDays: ({ Days }) => officeBits(Days),
      OfficeDaysBefore: ({ Before }) => (Before.length ? officeBits(Before) : undefined),
    },
  });
  /** The person and the week, for which there is only one row. */
  Key = "";
  Person = one(() => Employee);
  /** From Monday to Friday. */
  Days: readonly DayChoice[] = [];
  /** The plan that stood when this one was sent: it holds again if the manager rejects this one. */
  Before: readonly DayChoice[] = [];
  Task = one(() => StoredTask);
  /** The days at the office, as bits from Monday on. */
  OfficeDays = 0;
  OfficeDaysBefore = number();
}

export interface DayChoice {
  PlanType: WorkingPlanType | "";
  DiningHall: boolean;
  Shuttle: boolean;
}

/** A week as it is planned. */
export interface Week {
  monday: Date;
  status: PlanStatus;
  /** From Monday to Friday. */
  days: readonly PlannedDay[];
  sent?: Row<WeekPlan>;
  task?: Row<StoredTask>;
}

export interface PlannedDay extends DayChoice {
  day: Date;
  lock: PlanLock;
}

/** As much of the server as plans need: the demo's plans are made with a clock of their own. */
export interface PlanServer extends Pick<Server, "db" | "now"> {
  settings: Pick<ServerSettings, "Kalto_Lunvik.LunvikButtonVisibilityTestMode">;
}

/**
 * Somebody's plan for the week of a moment. After a rejection the plan before it holds, or else an automatic one. With
 * `isOwn`, its owner learns of the rejection and, where no plan holds yet, finds the rejected days to mend them.
 */
export function weekOf(server: PlanServer, planner: Planner, moment: Date, isOwn = false): Week {
  const { db } = server;
  const { person } = planner;
  const monday = startOf("week", moment);
  const sent = db.first(WeekPlan, { Key: keyOf(person, monday) });
  const task = db.get(StoredTask, sent?.Task);
  const isRejected = !!task?.CompletedAction && task.CompletedAction !== "approve";
  const plan = (isRejected ? sent?.Before : sent?.Days) ?? [];
  const isAutomatic = !plan.length && hasAutomaticPlan(server, planner, monday);
  const choices = plan.length ? plan : defaultChoices(planner, isAutomatic);
  const dates = mondayToFriday(monday);
  const away = approvedLeaveDays(db, person, monday, endOf("day", monday, dates.length - 1)).map(Number);
  const mended = isOwn && isRejected && !plan.length && !isAutomatic ? sent?.Days : undefined;
  const days = dates.map((day, place): PlannedDay => {
    const isFree = isPublicHoliday(day);
    const isAway = away.includes(Number(day));
    const lock = isFree ? "Holiday" : isAway ? "OnLeave" : lockOf(server, day);
    if (isFree || isAway) return { ...atHome("OnLeave"), day, lock };
    return { ...((!lock && mended?.[place]) || choices[place] || atHome("")), day, lock };
  });
  const week = { monday, days, sent, task };
  if (task && !task.CompletedAction)
    return { ...week, status: "InProgress", days: days.map((day) => ({ ...day, lock: day.lock || "InProgress" })) };
  // Nobody has to plan a week on which they are away every day.
  if (days.every(({ lock }) => lock === "Holiday" || lock === "OnLeave")) return { ...week, status: "Approved" };
  if (isOwn && isRejected && days.some(({ lock }) => !lock)) {
    // The first plan of a week changes none: once the automatic one holds, that is all there is to say.
    const wasChange = plan.length || hasAutomaticPlan({ now: () => task.SentOn ?? monday }, planner, monday);
    if (wasChange) return { ...week, status: "Unchanged" };
  }
  if (isAutomatic) return { ...week, status: "Automatic" };
  if (isRejected && !plan.length) return { ...week, status: "Rejected" };
  // A day may be empty again since its leave was cancelled.
  const isOpen = !sent || days.some(({ lock, PlanType }) => !lock && !PlanType);
  return { ...week, status: isOpen ? "Open" : "Approved" };
}

/** What is planned for a day, in words. */
export const nameOf = ({ PlanType, lock }: PlannedDay): Pair =>
  lock === "Holiday" ? publicHoliday : PlanType ? workingPlanTypes[PlanType] : noRecord;

export const noRecord: Pair = ["Kayıt yok", "No record"];

export const keyOf = ({ id }: Pick<Row<Employee>, "id">, monday: Date) => `${id} ${dayText(monday)}`;

/** Until this moment, Sunday noon, people can plan a week; then they get an automatic plan. */
export const deadlineOf = (monday: Date): Date => new Date(startOf("day", monday, -1).setHours(12));

/** Whether somebody still has to plan the next week: they have a task for it from Thursday morning on. */
export function hasPlanningTask(server: PlanServer, planner: Planner): boolean {
  const next = startOf("week", server.now(), 1);
  const thursday = new Date(startOf("day", next, -4).setHours(9));
  if (server.now() < thursday) return false;
  return ["Open", "Rejected"].includes(weekOf(server, planner, next).status);
}

/** Whether the dates let the plan of a week be sent: this week's, and the next one's from Thursday on. */
export function isPlanningOpen(monday: Date, now: Date): boolean {
  const today = startOf("day", now);
  // Rounded, because days on which the clocks change are longer or shorter.
  const ahead = Math.round((Number(monday) - Number(today)) / dayLength);
  const isNear = startOf("day", monday, 6) <= startOf("day", today, 14);
  return ahead > 0 && isNear ? ahead <= 4 : ahead > -7;
}

function lockOf({ settings, now }: PlanServer, day: Date): PlanLock {
  if (settings["Kalto_Lunvik.LunvikButtonVisibilityTestMode"]) return "";
  if (day < startOf("day", now())) return "Past";
  const monday = startOf("week", day);
  return monday <= startOf("week", now(), 1) && isPlanningOpen(monday, now()) ? "" : "Closed";
}

/** Directors have an automatic plan for every week, all others where they have not planned in time. */
const hasAutomaticPlan = ({ now }: Pick<PlanServer, "now">, { person }: Planner, monday: Date) =>
  isDirectorOrAbove(person.DirectorLevel) || now() >= deadlineOf(monday);

/** The automatic plan or, before it holds, an empty week: people who need no day at the office find it all remote. */
function defaultChoices({ person, worker: { OfficeDayCount } }: Planner, isAutomatic: boolean): DayChoice[] {
  if (isDirectorOrAbove(person.DirectorLevel)) return Array(5).fill(atOffice);
  if (!isAutomatic && OfficeDayCount) return [];
  return automaticDays(OfficeDayCount).map((isOffice) => (isOffice ? atOffice : atHome("Remote")));
}

export const atOffice: DayChoice = { PlanType: "Office", DiningHall: true, Shuttle: false };
export const atHome = (PlanType: DayChoice["PlanType"]): DayChoice => ({ PlanType, DiningHall: false, Shuttle: false });

const officeBits = (days: readonly DayChoice[]) => bitsOf(days.map(({ PlanType }) => PlanType === "Office"));
