import { Entity, one, type Row, stored } from "../../model/entity";
import { officePlanners } from "../../model/roles";
import { Employee, employeeOf } from "../company/company";
import { rolesOf } from "../runtime/accounts";
import { Refusal, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** The working model of somebody who plans where they work. */
export class OfficeWorker extends Entity {
  static stored = stored<OfficeWorker>("Kalto_Lunvik.OfficeWorker", "server", {
    kept: { AutomaticDays: ({ OfficeDayCount }) => bitsOf(automaticDays(OfficeDayCount)) },
  });
  Person = one(() => Employee);
  WorkingModelType: "Office" | "Hybrid" | "Remote" = "Office";
  /** How many days a week the model has them at the office. */
  OfficeDayCount = 5;
  Building = one(() => Building);
  /** The office days of their automatic plan, as bits from Monday on. */
  AutomaticDays = 0;
}

export class Building extends Entity {
  static stored = stored<Building>("Kalto_Lunvik.Building", "server", { few: true });
  Name = "";
  /** The name of one of the `sites`. */
  Site = "";
  /** How many people find a desk. */
  Capacity = 0;
}

/** An employee as office planning knows them. */
export interface Planner {
  person: Row<Employee>;
  worker: Row<OfficeWorker>;
}

/** Nothing for those who have no working model, or can't open their plan: nobody expects one of them. */
export function plannerOf(db: Db, person: Row<Employee> | undefined): Planner | undefined {
  const worker = person && db.first(OfficeWorker, { Person: person.id });
  const mayPlan = worker && rolesOf(db, person.Employee_Account).some((role) => officePlanners.includes(role));
  return mayPlan ? { person, worker } : undefined;
}

/** The user as a planner. Where they are none, the app only says that something failed, and the log says why. */
export function ownPlanner(session: Session): Planner | undefined {
  const planner = plannerOf(session.db, employeeOf(session));
  const missing = session.hasRole(officePlanners)
    ? "working model (OfficeWorker)"
    : `role ${officePlanners.join(", ")}`;
  if (!planner) session.log(`Takes no part in office planning without the ${missing}`);
  return planner;
}

/** The user as a planner; refuses users who take no part in office planning. */
export function requirePlanner(session: Session): Planner {
  const planner = ownPlanner(session);
  if (!planner) throw new Refusal("forbidden");
  return planner;
}

/** The buildings in which somebody may work: those of their site. */
export const buildingsOf = (db: Db, { person }: Planner): Row<Building>[] => db.all(Building, { Site: person.Site });

/** The one that they have chosen, if they may still work there. */
export const buildingOf = (db: Db, planner: Planner): Row<Building> | undefined =>
  buildingsOf(db, planner).find(({ id }) => id === planner.worker.Building);

/** The office days of an automatic plan, from Monday to Friday. Monday is filled first, so no weekend grows at both ends. */
export const automaticDays = (count: number): boolean[] => [0, 2, 1, 3, 4].map((rank) => rank < count);

/** Days as one number, which SQL can add up over many people; bit 0 is Monday. */
export const bitsOf = (days: readonly boolean[]): number =>
  days.reduce((bits, isSet, place) => bits + (isSet ? 2 ** place : 0), 0);
