/*
 * Turns a form into a stored task for the chiefs of whoever is signed in. The work happens in the
 * callback given to sendOnce: refusal is asked first, and pictures are kept and the task inserted
 * only when it has no objection and a first chief exists.
 */
import type { Row } from "../../model/entity";
import { chiefsOf } from "../company/chiefs";
import { employeeOf, noManager } from "../company/company";
import { keepPictures } from "../company/formPictures";
import { sendOnce } from "../company/forms";
import { nextNumber, StoredTask } from "../company/task";
import type { Pair, Session } from "../runtime/action";

type Task = Pick<Row<StoredTask>, "Kind" | "Amount" | "StartDate" | "Details"> & Partial<Row<StoredTask>>;

/** Starts the workflow of a form, or answers why it can't start. `refusal` checks it once an earlier version is gone. */
export const startWorkflow = (
  session: Session,
  id: string,
  asked: object,
  refusal: () => Pair | undefined,
  task: Task,
): Pair | undefined =>
  sendOnce(session, id, asked, undefined, () => {
    const { db, now } = session;
    const person = employeeOf(session);
    const { first, second } = chiefsOf(db, person);
    const problem = refusal();
    // The answer of refusal wins over the missing chief. A missing second chief stops nothing:
    // SecondApprover is then undefined.
    if (problem || !first) return problem ?? noManager;
    keepPictures(session, task.Pictures ?? []);
    return db.insert(StoredTask, {
      Source: "Zelta",
      AppItemId: String(nextNumber(db)),
      Requester: person.id,
      SentOn: now(),
      Approver: first.id,
      SecondApprover: second?.id,
      ...task,
    });
  });
