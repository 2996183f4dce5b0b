import { dayText, endOf, formatDate, startOf } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { Db } from "../runtime/db";
import { Employee } from "./company";
import { leaveType } from "./leaveTypes";
import { nextNumber, StoredTask } from "./task";
import { same } from "./words";
import { type Worker, workdaysIn } from "./workdays";

/** A request for leave. Its task, which the approver decides, says whether it was approved. */
export class LeaveRequest extends Entity {
  static stored = stored<LeaveRequest>("Kalto_Attendance.LeaveRequest", "server", {
    lookups: [["EndDate", "StartDate"]],
  });
  /** The number of its task, for the last release; here, the task tells it. */
  Number = 0;
  Requester = one(() => Employee);
  Task = one(() => StoredTask);
  /** Both are codes of `leaveGroups`. */
  Type = "";
  Reason = "";
  Comment = "";
  /** The first and the last day; for leave by the hour, the moments when it begins and ends. */
  StartDate = date();
  EndDate = date();
  /**
   * The days of work that it takes, each as its midnight, as they were planned when it was sent; a shift over midnight
   * is one of the day on which it begins. Requests of earlier releases don't have them, and take their workdays.
   */
  Days?: readonly Date[] = undefined;
}

export interface Asked {
  Type: string;
  Reason?: string;
  Comment?: string;
  StartDate: Date;
  EndDate: Date;
  Days?: readonly Date[];
}

export type Leave = Asked & { Number: number; task: Row<StoredTask> };

/** All that somebody has ever asked for, oldest first. */
export const leavesOf = (db: Db, Requester: string): Leave[] =>
  db
    .all(LeaveRequest, { Requester })
    .map((request) => ({ ...request, task: db.get(StoredTask, request.Task) }) as Leave)
    // Of a request that was changed, the task has kept its number.
    .map((leave) => ({ ...leave, Number: Number(leave.task.AppItemId) }));

export const approvedLeave = (db: Db, person: string): Leave[] => leavesOf(db, person).filter(isApproved);

const isApproved = ({ task }: Leave) => task.CompletedAction === "approve";
export const isOpenOrApproved = (leave: Leave) => isApproved(leave) || !leave.task.CompletedAction;

export const touches = (leave: Asked, from: Date, to: Date) => leave.StartDate < to && endOfLeave(leave) > from;

export const endOfLeave = ({ Type, EndDate }: Asked) => (isHourly(Type) ? EndDate : endOf("day", EndDate));

export const isHourly = (type: string) => !!leaveType(type)?.type.isHourly;

/** Whether two requests are for the same time. */
export function overlap(one: Asked, other: Asked): boolean {
  // Somebody who is away on Thursday still works the night from Wednesday.
  const [a, b] = isHourly(one.Type) && isHourly(other.Type) ? [one, other] : [inDays(one), inDays(other)];
  return touches(a, b.StartDate, endOfLeave(b));
}

/** Leave by the hour as its whole day. */
function inDays(leave: Asked): Asked {
  const [day] = isHourly(leave.Type) ? (leave.Days ?? []) : [];
  return day ? { ...leave, StartDate: day, EndDate: endOf("day", day) } : leave;
}

/**
 * The workdays of a period, each as its midnight, on which somebody is away all day on approved leave. Whoever plans
 * their days at the office works from Monday to Friday, so that shifts don't matter.
 */
export const approvedLeaveDays = (db: Db, person: Row<Employee>, from: Date, to: Date): Date[] => {
  const leaves = approvedLeave(db, person.id).map((leave) =>
    isHourly(leave.Type) ? leave : { ...leave, Days: undefined },
  );
  return [...partsOfDays(leaves, person, from, to)]
    .flatMap(([day, part]) => (part === 1 ? [new Date(day)] : []))
    .sort((a, b) => Number(a) - Number(b));
};

/** How many days of work in a period somebody is away without pay; hours count as parts of a day. */
export const unpaidDays = (db: Db, person: Row<Employee>, from: Date, to: Date): number => {
  const unpaid = approvedLeave(db, person.id).filter(({ Type }) => leaveType(Type)?.group.isUnpaid);
  return sum(partsOfDays(unpaid, person, from, to));
};

/** How many days of work leave takes; leave by the hour takes a part of one. */
export const lengthOf = (leave: Asked, person: Worker): number => sum(partsOfDays([leave], person));

const sum = (parts: ReadonlyMap<number, number>) => [...parts.values()].reduce((all, part) => all + part, 0);

/**
 * Which part of each day of work leave takes, by the day's midnight. Whoever is away for a whole shift is away for one
 * day, however long the shift is, and in however many requests.
 */
function partsOfDays(leaves: readonly Asked[], person: Worker, from?: Date, to?: Date): ReadonlyMap<number, number> {
  const hours = new Map<number, number>();
  for (const leave of leaves) {
    const days = daysOf(leave, person, from, to).map(Number);
    const each = isHourly(leave.Type) ? hoursIn(leave.StartDate, leave.EndDate) / days.length : hoursOfWorkday;
    for (const day of days) hours.set(day, (hours.get(day) ?? 0) + each);
  }
  return new Map([...hours].map(([day, all]) => [day, Math.min(1, Math.round((100 * all) / hoursOfWorkday) / 100)]));
}

const hoursOfWorkday = 8;

/** The days of work that leave takes, each as its midnight; only those of a period, if one is given. */
export const daysOf = ({ StartDate, EndDate, Days }: Asked, person: Worker, from?: Date, to?: Date): readonly Date[] =>
  (Days ?? workdaysIn(person, StartDate, EndDate)).filter((day) => !(from && day < from) && !(to && day > to));

/** How many days of a year's annual leave somebody has taken or will take, with these requests if they are approved. */
export const daysTaken = (db: Db, person: Row<Employee>, year: Date, asked: readonly Asked[] = []): number =>
  daysIn([...approvedLeave(db, person.id), ...asked], person, year);

/** How many it would be if these requests and all that still wait were approved. */
export const daysTakenWith = (asked: readonly Asked[], db: Db, person: Row<Employee>, year: Date): number =>
  daysIn([...leavesOf(db, person.id).filter(isOpenOrApproved), ...asked], person, year);

/** Sends a request to whoever decides on it. */
export function sendRequest(
  db: Db,
  person: Row<Employee>,
  asked: Asked,
  task: Pick<Row<StoredTask>, "Approver" | "SentOn"> & Partial<Row<StoredTask>>,
): Row<StoredTask> {
  const { group, type } = leaveType(asked.Type) ?? {};
  if (!group || !type) throw new Error(`There is no leave ${asked.Type}`);
  const { StartDate, EndDate, Comment } = asked;
  const number = nextNumber(db);
  const hours = `${formatDate(StartDate, "HH:mm")} - ${formatDate(EndDate, "HH:mm")}`;
  const reason = group.reasons?.find(({ code }) => code === asked.Reason)?.name;
  const sent = db.insert(StoredTask, {
    Source: "SapHR",
    Kind: type.task,
    AppItemId: String(number),
    Requester: person.id,
    StartDate,
    Amount: type.isHourly ? hoursIn(StartDate, EndDate) : lengthOf(asked, person),
    Details: [
      type.isHourly
        ? [["Saatler", "Hours"], same(hours)]
        : [["Son izin günü", "Last day of leave"], same(dayText(EndDate))],
      [["İzin tipi", "Type of leave"], type.name],
      ...(reason ? [[["İzin nedeni", "Reason for leave"], reason] as const] : []),
      ...(Comment ? [[["Açıklama", "Comment"], same(Comment)] as const] : []),
    ],
    ...task,
  });
  db.insert(LeaveRequest, { ...asked, Number: number, Requester: person.id, Task: sent.id });
  return sent;
}

const hoursIn = (from: Date, to: Date) => Math.round((Number(to) - Number(from)) / 36_000) / 100;

const daysIn = (leaves: readonly Asked[], person: Worker, year: Date) =>
  leaves
    .filter(({ Type }) => leaveType(Type)?.group.hasQuota)
    .flatMap((leave) => daysOf(leave, person, startOf("year", year), endOf("year", year))).length;
