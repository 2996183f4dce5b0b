import { Entity, one, type Row, stored } from "../../model/entity";
import { Employee } from "../company/company";
import { nextNumber, StoredTask } from "../company/task";
import type { Db } from "../runtime/db";

/** Who in human resources looks after a manager, and so approves the rewards that this manager gives. */
export class HrPartner extends Entity {
  static stored = stored<HrPartner>("Kalto_GrivoInstantReward.HrPartner", "server");
  Manager = one(() => Employee);
  Partner = one(() => Employee);
}

/** A reward that was asked for. Its task says what for, and whether it was approved. */
class InstantReward extends Entity {
  static stored = stored<InstantReward>("Kalto_GrivoInstantReward.Reward", "server", { lookups: ["Number"] });
  /** Also the number of its task. */
  Number = 0;
  Task = one(() => StoredTask);
  Receiver = one(() => Employee);
}

export const approverOf = (db: Db, manager: Row<Employee>): Row<Employee> | undefined =>
  db.get(Employee, db.first(HrPartner, { Manager: manager.id })?.Partner);

/** Sends a reward to its approver as a task. */
export function askFor(db: Db, receiver: Row<Employee>, task: Partial<Row<StoredTask>>): void {
  const Number = nextNumber(db, InstantReward, 50_000);
  const { id: Task } = db.insert(StoredTask, { Source: "SapHR", Kind: "reward", AppItemId: String(Number), ...task });
  db.insert(InstantReward, { Number, Task, Receiver: receiver.id });
}
