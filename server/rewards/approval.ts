import { startOf } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { Employee } from "../company/company";
import { nextNumber, StoredTask } from "../company/task";
import type { Server } from "../runtime/action";
import type { Db } from "../runtime/db";
import { sendNote } from "./notes";

/** Who in human resources looks after a manager, and so approves the rewards that this manager gives. */
export class HrPartner extends Entity {
  static stored = stored<HrPartner>("Kalto_GrivoInstantReward.HrPartner", "server");
  Manager = one(() => Employee);
  Partner = one(() => Employee);
}

/** A reward that was asked for. Its task says what for, and whether it was approved. */
export class InstantReward extends Entity {
  static stored = stored<InstantReward>("Kalto_GrivoInstantReward.Reward", "server", {
    lookups: ["Number", "Form", "Due"],
  });
  /** Also the number of its task. */
  Number = 0;
  /** The account and the id that the phone gave to the form. */
  Form = "";
  Task = one(() => StoredTask);
  /** What the manager writes to the receiver. */
  Words = "";
  /** From then on the receiver may read it; empty once that is settled. */
  Due = date();
}

export const approverOf = (db: Db, manager: Row<Employee>): Row<Employee> | undefined =>
  db.get(Employee, db.first(HrPartner, { Manager: manager.id })?.Partner);

/**
 * Sends a reward to its approver as a task. Once it is approved, its receiver gets the manager's words. A form that comes
 * again, since its answer was lost, takes the place of the first: it may have been changed.
 */
export function askFor(db: Db, Form: string, Words: string, task: Partial<Row<StoredTask>>): void {
  // In the morning of its day: nobody wants to be woken by it.
  const Due = new Date(startOf("day", task.StartDate ?? new Date()).setHours(9));
  const known = db.first(InstantReward, { Form });
  if (known) {
    if (!known.Task || db.get(StoredTask, known.Task)?.CompletedOn) return;
    db.update(StoredTask, known.Task, task);
    db.update(InstantReward, known.id, { Words, Due });
    return;
  }
  const Number = nextNumber(db, InstantReward, 50_000);
  const { id: Task } = db.insert(StoredTask, { Source: "SapHR", Kind: "reward", AppItemId: String(Number), ...task });
  db.insert(InstantReward, { Number, Form, Task, Words, Due });
}

/** Brings the approved rewards whose day has come to their receivers. */
export async function deliverRewards(server: Server): Promise<void> {
  const { db, now } = server;
  for (const { id } of db.sql<{ id: string }>`SELECT id FROM ${InstantReward} WHERE Due <= ${now()}`) {
    const { Task, Words = "" } = db.get(InstantReward, id) ?? {};
    const { CompletedAction, Requester, For } = db.get(StoredTask, Task) ?? {};
    if (!CompletedAction) continue;
    const [manager, receiver] = [db.get(Employee, Requester), db.get(Employee, For)];
    db.transaction(() => {
      db.update(InstantReward, id, { Due: undefined });
      if (CompletedAction !== "approve" || !manager || !receiver) return;
      const { FullName } = manager;
      sendNote(server, receiver, [`${FullName} sizi ödüllendirdi`, `${FullName} has rewarded you`], Words);
    });
  }
}
