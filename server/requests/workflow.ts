import { Entity, one, type Row, stored } from "../../model/entity";
import { chiefsOf } from "../company/chiefs";
import { Employee, employeeOf, noManager } from "../company/company";
import { keepPictures } from "../company/formPictures";
import { sendOnce } from "../company/forms";
import { nextNumber, StoredTask } from "../company/task";
import type { Pair, Session } from "../runtime/action";

/** A request that was made by a form. */
export class FormRequest extends Entity {
  static stored = stored<FormRequest>("Kalto_Requests.FormRequest", "server");
  Requester = one(() => Employee);
  Task = one(() => StoredTask);
}

type Task = Pick<Row<StoredTask>, "Kind" | "Amount" | "StartDate" | "Details"> & Partial<Row<StoredTask>>;

/** Starts the workflow of a form, or answers why it can't start. `refusal` checks it once an earlier version is gone. */
export const startWorkflow = (
  session: Session,
  id: string,
  asked: object,
  refusal: () => Pair | undefined,
  task: Task,
): Pair | undefined =>
  sendOnce(session, id, asked, FormRequest, () => {
    const { db, now } = session;
    const person = employeeOf(session);
    const { first, second } = chiefsOf(db, person);
    const problem = refusal();
    if (problem || !first) return problem ?? noManager;
    keepPictures(session, task.Pictures ?? []);
    const sent = db.insert(StoredTask, {
      Source: "Zelta",
      AppItemId: String(nextNumber(db)),
      Requester: person.id,
      SentOn: now(),
      Approver: first.id,
      SecondApprover: second?.id,
      ...task,
    });
    db.insert(FormRequest, { Requester: person.id, Task: sent.id });
    return sent;
  });
