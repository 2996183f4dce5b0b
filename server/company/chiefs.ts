import type { Row } from "../../model/entity";
import type { Db } from "../runtime/db";
import { Employee, worksHere } from "./company";

/*
 * Who decides on what people ask for. Directories name people as their own managers, managers in circles, and some who
 * have left: nobody decides on their own requests, and nothing may wait for somebody who is gone.
 */

/** The person with this id, if they can decide on somebody's requests: without an account, they could not open them. */
export function chiefWith(db: Db, id: string | undefined, requester: Row<Employee>): Row<Employee> | undefined {
  const chief = otherWith(db, id, requester);
  return chief?.Employee_Account ? chief : undefined;
}

export const managerOf = (db: Db, person: Row<Employee>) => chiefWith(db, person.Manager, person);

/** Whom somebody reports to, also where that one decides on nothing. */
export const superiorOf = (db: Db, person: Row<Employee>) => otherWith(db, person.Manager, person);

function otherWith(db: Db, id: string | undefined, { id: own }: Row<Employee>): Row<Employee> | undefined {
  const other = id === own ? undefined : db.get(Employee, id);
  return other && worksHere(db, other) ? other : undefined;
}

/** Both who decide where it takes two: somebody's manager, and then the manager's own. */
export function chiefsOf(db: Db, person: Row<Employee>) {
  const first = managerOf(db, person);
  const second = first && managerOf(db, first);
  return { first, second: second?.id === person.id ? undefined : second };
}
