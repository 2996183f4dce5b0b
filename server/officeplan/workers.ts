import { Entity, one, type Row, stored } from "../../model/entity";
import { Employee, employeeOf } from "../company/company";
import { Refusal, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** Somebody who plans where they work. Whoever has no entry takes no part in it. */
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

export function plannerOf(db: Db, person: Row<Employee> | undefined): Planner | undefined {
  const worker = person && db.first(OfficeWorker, { Person: person.id });
  return worker && { person, worker };
}

/** The user as a planner; refuses users who take no part in office planning. */
export function requirePlanner(session: Session): Planner {
  const planner = plannerOf(session.db, employeeOf(session));
  if (!planner) throw new Refusal("forbidden", "takes no part in office planning");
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
