import { startOf } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { chiefWith } from "../company/chiefs";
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
    lookups: ["Due"],
  });
  Task = one(() => StoredTask);
  /** What the manager writes to the receiver. */
  Words = "";
  /** From then on the receiver may read it; empty once that is settled. */
  Due = date();
}

export const approverOf = (db: Db, manager: Row<Employee>): Row<Employee> | undefined =>
  chiefWith(db, db.first(HrPartner, { Manager: manager.id })?.Partner, manager);

/** Sends a reward to its approver as a task. Once it is approved, its receiver gets the manager's words. */
export function askFor(db: Db, Words: string, task: Partial<Row<StoredTask>>): Row<StoredTask> {
  // In the morning of its day: nobody wants to be woken by it.
  const Due = new Date(startOf("day", task.StartDate ?? new Date()).setHours(9));
  const AppItemId = String(nextNumber(db));
  const sent = db.insert(StoredTask, { Source: "SapHR", Kind: "reward", AppItemId, ...task });
  db.insert(InstantReward, { Task: sent.id, Words, Due });
  return sent;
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
