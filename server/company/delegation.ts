import { startOf } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { Refusal, type Session } from "../runtime/action";
import { Employee, employeeOf } from "./company";

/** For some days one person decides in the place of another. */
export class Delegation extends Entity {
  static stored = stored<Delegation>("Kalto_Company.Delegation", "server");
  /** Whose tasks they are. */
  Giver = one(() => Employee);
  Receiver = one(() => Employee);
  StartDate = date();
  /** The last day on which it runs. */
  EndDate = date();
  CreatedOn = date();
}

/** The delegations to the user that run today. */
export function runningDelegations(session: Session): Row<Delegation>[] {
  const now = session.now();
  const today = startOf("day", now);
  return session.db
    .all(Delegation, { Receiver: employeeOf(session).id })
    .filter(({ StartDate, EndDate }) => StartDate && EndDate && StartDate <= now && EndDate >= today);
}

/**
 * The person with this number, if the user may act for them: the user, or somebody who has delegated
 * to the user. A phone names the person in every call, so every call asks here.
 */
export function personActedFor(session: Session, number: string): Row<Employee> | undefined {
  const self = employeeOf(session);
  // Whoever has got another number since the start of their app still has the old one there.
  if (number === self.EmployeeNumber || number === session.profile.EmployeeNumber) return self;
  const givers = runningDelegations(session).map(({ Giver }) => session.db.get(Employee, Giver));
  return givers.find((giver) => giver?.EmployeeNumber === number);
}

export function requirePerson(session: Session, number: string): Row<Employee> {
  const person = personActedFor(session, number);
  if (!person) throw new Refusal("forbidden", `may not act for ${number}`);
  return person;
}
