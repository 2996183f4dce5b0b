import { dayText, endOf, formatDate, startOf } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { Employee } from "./company";
import { leaveType } from "./leaveTypes";
import { nextNumber, StoredTask } from "./task";
import { days, same } from "./words";
import { type Worker, workdaysIn } from "./workdays";

/** A request for leave. Its task, which the approver decides, says whether it was approved. */
export class LeaveRequest extends Entity {
  static stored = stored<LeaveRequest>("Kalto_Attendance.LeaveRequest", "server", {
    lookups: ["Number", ["EndDate", "StartDate"]],
  });
  /** Also the number of its task. */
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
}

export interface Asked {
  Type: string;
  Reason?: string;
  Comment?: string;
  StartDate: Date;
  EndDate: Date;
}

export type Leave = Asked & { Number: number; task: Row<StoredTask> };

/** All that somebody has ever asked for, oldest first. */
export const leavesOf = (db: Db, Requester: string): Leave[] =>
  db
    .all(LeaveRequest, { Requester })
    .map((request) => ({ ...request, task: db.get(StoredTask, request.Task) }) as Leave);

/** The approved leave that touches a period. */
export const approvedLeave = (db: Db, person: string, from: Date, to: Date): Leave[] =>
  leavesOf(db, person).filter((leave) => isApproved(leave) && touches(leave, from, to));

const isApproved = ({ task }: Leave) => task.CompletedAction === "approve";
export const isOpenOrApproved = (leave: Leave) => isApproved(leave) || !leave.task.CompletedAction;

export const touches = (leave: Asked, from: Date, to: Date) => leave.StartDate < to && endOfLeave(leave) > from;

export const endOfLeave = ({ Type, EndDate }: Asked) => (isHourly(Type) ? EndDate : endOf("day", EndDate));

export const isHourly = (type: string) => !!leaveType(type)?.type.isHourly;

/** The workdays of a period, each as its midnight, on which somebody is away all day on approved leave. */
export const approvedLeaveDays = (db: Db, person: Row<Employee>, from: Date, to: Date): Date[] =>
  approvedLeave(db, person.id, from, to)
    .filter(({ Type }) => !isHourly(Type))
    .flatMap((leave) => workdaysOf(leave, person, from, to))
    .sort((a, b) => Number(a) - Number(b));

/** How many workdays of a period somebody is away without pay; hours count as parts of a day. */
export const unpaidDays = (db: Db, person: Row<Employee>, from: Date, to: Date): number =>
  approvedLeave(db, person.id, from, to)
    .filter(({ Type }) => leaveType(Type)?.group.isUnpaid)
    .reduce((all, leave) => all + lengthOf(within(leave, from, to), person), 0);

/** How many workdays leave takes; leave by the hour takes a part of one. */
export function lengthOf({ Type, StartDate, EndDate }: Asked, person: Worker): number {
  const days = workdaysIn(person, StartDate, EndDate).length;
  return isHourly(Type) ? (days * Math.round((100 * hoursIn(StartDate, EndDate)) / hoursOfWorkday)) / 100 : days;
}

const hoursOfWorkday = 8;

/** How many days of a year's annual leave somebody has taken or will take. */
export const daysTaken = (db: Db, person: Row<Employee>, year: Date): number =>
  daysIn(leavesOf(db, person.id).filter(isApproved), person, year);

/** How many it would be if these requests and all that still wait were approved. */
export const daysTakenWith = (asked: readonly Asked[], db: Db, person: Row<Employee>, year: Date): number =>
  daysIn([...leavesOf(db, person.id).filter(isOpenOrApproved), ...asked], person, year);

/** Sends a request to whoever decides on it, with the days of annual leave that would be left, where they are known. */
export function sendRequest(
  db: Db,
  person: Row<Employee>,
  { left, ...asked }: Asked & { left?: number },
  task: Pick<Row<StoredTask>, "Approver" | "SentOn"> & Partial<Row<StoredTask>>,
): number {
  const { group, type } = leaveType(asked.Type) ?? {};
  if (!group || !type) throw new Error(`There is no leave ${asked.Type}`);
  const { StartDate, EndDate, Comment } = asked;
  const number = nextNumber(db, LeaveRequest, 7000);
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
      ...(left === undefined ? [] : [[leftAfterwards, days(left)] as const]),
      ...(Comment ? [[["Açıklama", "Comment"], same(Comment)] as const] : []),
    ],
    ...task,
  });
  db.insert(LeaveRequest, { ...asked, Number: number, Requester: person.id, Task: sent.id });
  return number;
}

const leftAfterwards: Pair = ["Talep sonrası kalan", "Left after this request"];

const hoursIn = (from: Date, to: Date) => Math.round((Number(to) - Number(from)) / 36_000) / 100;

const daysIn = (leaves: readonly Asked[], person: Worker, year: Date) =>
  leaves
    .filter(({ Type }) => leaveType(Type)?.group.hasQuota)
    .flatMap((leave) => workdaysOf(leave, person, startOf("year", year), endOf("year", year))).length;

/** The workdays of a period that leave takes. */
function workdaysOf(leave: Asked, person: Worker, from: Date, to: Date): Date[] {
  const { StartDate, EndDate } = within(leave, from, to);
  return workdaysIn(person, StartDate, EndDate);
}

/** The part of leave that lies in a period. */
const within = ({ StartDate, EndDate, ...leave }: Asked, from: Date, to: Date): Asked => ({
  ...leave,
  StartDate: StartDate > from ? StartDate : from,
  EndDate: EndDate < to ? EndDate : to,
});
