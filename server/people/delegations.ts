import { noonOf, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { delegators } from "../../model/roles";
import { Employee, employeeOf, jobOf, personWith } from "../company/company";
import { Delegation } from "../company/delegation";
import { action, day, id, Refusal, type Session, text } from "../runtime/action";

export const delegations = {
  /** The delegations that the user has given or received and that are not over. */
  list: action({}, (_, session) => listFor(session)),

  /**
   * Lets somebody decide in the user's place. The answer is empty, or a code that says why not. The phone chooses the
   * id: a delegation that it sends again, because the answer was lost, replaces the first one.
   */
  give: action(
    { id, ReceiverPerNo: text, StartDate: day, EndDate: day },
    ({ id, ReceiverPerNo, StartDate, EndDate }, session) => {
      const { db, now } = session;
      const { id: Giver } = employeeOf(session);
      if (!ReceiverPerNo) return "1";
      const receiver = personWith(db, ReceiverPerNo);
      if (!receiver) return "2";
      // Nobody would decide.
      if (!receiver.Employee_Account) return "5";
      if (receiver.id === Giver) return "4";
      if (EndDate < StartDate) throw new Refusal("invalid", "it ends before it begins");
      const before = db.get(Delegation, id);
      if (before && before.Giver !== Giver) throw new Refusal("forbidden", "somebody else's delegation");
      const others = db.all(Delegation, { Giver, Receiver: receiver.id }).filter((other) => other.id !== id);
      if (others.some((other) => Number(other.StartDate) <= +EndDate && Number(other.EndDate) >= +StartDate))
        return "3";
      const given = { Giver, Receiver: receiver.id, StartDate, EndDate, CreatedOn: now() };
      if (before) db.update(Delegation, id, given);
      else db.insert(Delegation, { id, ...given });
      return "";
    },
    delegators,
  ),

  /** Ends a delegation that the user has given or received, if it is still there. The answer is what remains. */
  remove: action(
    { id: text },
    ({ id }, session) => {
      const delegation = session.db.get(Delegation, id);
      const self = employeeOf(session).id;
      if (delegation && ![delegation.Giver, delegation.Receiver].includes(self))
        throw new Refusal("forbidden", "not the user's");
      if (delegation) session.db.remove(Delegation, id);
      return listFor(session);
    },
    delegators,
  ),
};

function listFor(session: Session) {
  const { db, now } = session;
  const { id } = employeeOf(session);
  const today = startOf("day", now());
  return [...db.all(Delegation, { Giver: id }), ...db.all(Delegation, { Receiver: id })]
    .filter(({ EndDate }) => EndDate && EndDate >= today)
    .map((delegation) => forPhone(session, delegation));
}

function forPhone({ db, say }: Session, delegation: Row<Delegation>) {
  const { id, Giver, Receiver, StartDate, EndDate, CreatedOn } = delegation;
  const [sender, receiver] = [db.get(Employee, Giver), db.get(Employee, Receiver)];
  return {
    id,
    SenderFullName: sender?.FullName ?? "",
    SenderPerNo: sender?.EmployeeNumber ?? "",
    SenderTitle: sender ? say(jobOf(sender)) : "",
    RecieverFullName: receiver?.FullName ?? "",
    ReceiverPerNo: receiver?.EmployeeNumber ?? "",
    ReceiverTitle: receiver ? say(jobOf(receiver)) : "",
    StartDate: StartDate && noonOf(StartDate),
    EndDate: EndDate && noonOf(EndDate),
    DeputationCreateDate: CreatedOn,
  };
}
