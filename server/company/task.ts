import { dayText } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { Task, TaskSystem } from "../../model/tasks";
import type { Pair, Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { Employee } from "./company";
import { systems } from "./taskSystems";
import type { End, KindOfRequest, Table } from "./taskSystems/system";

/** A request in one of the task systems, decided or not. Phones see it as a `Task`. */
export class StoredTask extends Entity {
  static stored = stored<StoredTask>("Kalto_Tasks.Task", "server", { lookups: ["AppItemId"] });
  Source: TaskSystem = "SapHR";
  AppItemId = "";
  /** A key of its system's `kinds`. */
  Kind = "leave";
  Requester = one(() => Employee);
  Approver = one(() => Employee);
  /** Who gets what is asked for, where that is somebody else than the requester. They never decide on it. */
  For = one(() => Employee);
  /** Decides after the approver, if that one approves. */
  SecondApprover = one(() => Employee);
  /** Whether the second approver has got it, as a task of its own. The requester's list then shows only that one. */
  IsPassedOn = false;
  SentOn = date();
  /** The first day that is asked for. */
  StartDate = date();
  /** Days, hours or liras, whatever the kind counts. */
  Amount = 0;
  CompletedOn = date();
  CompletedAction: End | "" = "";
  /** Whoever decided it: the approver, or somebody who stands in for them. */
  CompletedBy = one(() => Employee);
  /** What the requester has entered. */
  Details: readonly (readonly [label: Pair, value: Pair])[] = [];
  /** Takes the place of the one that its kind has. */
  Table?: Table = undefined;
  /** What the approver has entered. */
  Entered: readonly (readonly [label: Pair, value: Pair])[] = [];
  /** The pictures that came with it, by their ids. */
  Pictures: readonly string[] = [];
}

/**
 * Details that change while a request waits, by its kind: features add theirs, and they are worked out anew each time
 * that its task is opened. Kept with the task, they would mislead whoever decides later.
 */
export const changingDetails: Record<
  string,
  ((session: Session, task: Row<StoredTask>) => Promise<StoredTask["Details"]>) | undefined
> = {};

/** Takes a request back in the name of whoever has made it. */
export const withdraw = ({ db, now }: Pick<Session, "db" | "now">, { id }: Row<StoredTask>, CompletedBy: string) =>
  db.update(StoredTask, id, { CompletedOn: now(), CompletedAction: "withdraw", CompletedBy });

/**
 * Puts a changed request in the place of the first version: whoever has that one open finds the new one under its number.
 * To another approver the first one stays withdrawn.
 */
export function takePlace(db: Db, first: Row<StoredTask>, changed: Row<StoredTask>): boolean {
  if (first.Approver !== changed.Approver) return false;
  db.remove(StoredTask, first.id);
  db.update(StoredTask, changed.id, { AppItemId: first.AppItemId });
  return true;
}

/** A detail that tasks of earlier releases hold as it was when they were sent. */
export const isOutdated = ([[, label]]: StoredTask["Details"][number]): boolean => label === "Left after this request";

/** The number of a new task. All kinds count on together: two tasks with one number would open as each other. */
export function nextNumber(db: Db): number {
  const { id, Last } = db.first(TaskCounter) ?? db.insert(TaskCounter, { Last: highestNumber(db) });
  return db.update(TaskCounter, id, { Last: Last + 1 }).Last;
}

/** For the start: the last release, which counts for itself, may have run in between. */
export function followNumbers({ db }: Pick<Session, "db">): void {
  const counter = db.first(TaskCounter);
  if (counter) db.update(TaskCounter, counter.id, { Last: Math.max(counter.Last, highestNumber(db)) });
}

export class TaskCounter extends Entity {
  static stored = stored<TaskCounter>("Kalto_Tasks.Counter", "server", { few: true });
  /** The last number that was given. */
  Last = 0;
}

/** The highest that any task has. Earlier releases counted each kind for itself, and may come back: new numbers lie above theirs. */
function highestNumber(db: Db): number {
  const [highest] = db.sql<{ last: number | null }>`SELECT max(CAST(AppItemId AS INTEGER)) AS last FROM ${StoredTask}`;
  return Math.max(highest?.last ?? 0, aboveOthers);
}

/** Nor does any request of the demo come near it. */
const aboveOthers = 1_000_000;

/** The task as a row in the approver's list or, with `isRequest`, in that of whoever made the request. */
export function rowOf(session: Session, task: Row<StoredTask>, isRequest = false): Task {
  const { say } = session;
  const nameOf = (person: string | undefined) => session.db.get(Employee, person)?.FullName ?? "";
  const other = nameOf(isRequest ? task.Approver : task.Requester);
  const receiver = nameOf(task.For);
  const { title, amount, startLabel, firm, signature = "" } = kindOf(task);
  const sent = dayText(task.SentOn);
  // Approvers know that the open tasks in their list wait for them; only the requester is told.
  const waits: Pair = isRequest ? ["Onay bekliyor", "Waiting for approval"] : ["", ""];
  return {
    id: task.id,
    AppItemId: task.AppItemId,
    EntegratedSystemType: task.Source,
    EimzaType: signature,
    Status: say(task.CompletedAction ? outcomes[task.CompletedAction] : waits),
    Texts: [
      say(title),
      receiver ? say([`${other}, ${receiver} için`, `${other}, for ${receiver}`]) : other,
      say([`${sent} tarihinde gönderildi`, `Sent ${sent}`]),
      say(amount(task.Amount)),
      firm ? firm(task) : `${say(startLabel)}: ${dayText(task.StartDate)}`,
    ],
  };
}

export function kindOf({ Source, Kind }: Row<StoredTask>): KindOfRequest {
  const kind = systems[Source].kinds[Kind];
  if (!kind) throw new Error(`${Source} knows no ${Kind}`);
  return kind;
}

export const outcomes: Record<End, Pair> = {
  approve: ["Onaylandı", "Approved"],
  reject: ["Reddedildi", "Rejected"],
  withdraw: ["Geri çekildi", "Withdrawn"],
};
