import { Entity, one, type Row, stored } from "../../model/entity";
import { Employee, employeeOf } from "../company/company";
import { keepPictures } from "../company/formPictures";
import { nextNumber, StoredTask } from "../company/task";
import { type Pair, Refusal, type Session } from "../runtime/action";

/** A request that was made by a form. It has the id that the form has on the phone. */
export class FormRequest extends Entity {
  static stored = stored<FormRequest>("Kalto_Requests.FormRequest", "server", { lookups: ["Number"] });
  /** Also the number of its tasks. */
  Number = 0;
  Requester = one(() => Employee);
  Asked = "";
}

/** Who decides on somebody's requests: their manager, and then the manager's own. */
export function chiefsOf({ db }: Pick<Session, "db">, person: Row<Employee>) {
  const first = db.get(Employee, person.Manager);
  return { first, second: db.get(Employee, first?.Manager) };
}

type Task = Pick<Row<StoredTask>, "Kind" | "Amount" | "StartDate" | "Details"> & Partial<Row<StoredTask>>;

/**
 * Starts the workflow of a form, or answers why it can't start. A form that is sent again, because its answer was
 * lost, starts nothing new.
 */
export function startWorkflow(session: Session, id: string, asked: object, refusal: Pair | undefined, task: Task) {
  const { db, now } = session;
  const person = employeeOf(session);
  const Asked = JSON.stringify(asked);
  const known = db.get(FormRequest, id);
  if (known && known.Requester !== person.id) throw new Refusal("forbidden", "somebody else's request");
  if (known) return known.Asked === Asked ? undefined : receivedBefore;
  const { first, second } = chiefsOf(session, person);
  if (refusal || !first) return refusal ?? noChief;
  keepPictures(session, task.Pictures ?? []);
  const Number = nextNumber(db, FormRequest, 70_000);
  db.insert(FormRequest, { id, Number, Requester: person.id, Asked });
  db.insert(StoredTask, {
    Source: "Zelta",
    AppItemId: String(Number),
    Requester: person.id,
    SentOn: now(),
    Approver: first.id,
    SecondApprover: second?.id,
    ...task,
  });
}

const receivedBefore: Pair = [
  "Bu talep önceki haliyle alınmış. Değişiklik için yeni bir talep oluşturun.",
  "This request was received before your changes. Create a new one for them.",
];
const noChief: Pair = ["Talebinizi onaylayacak bir amir yok.", "You have no manager who could approve your request."];
