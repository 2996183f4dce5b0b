import { dayLength, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { MissingDay } from "../company/missingDay";
import { workdaysIn } from "../company/workdays";
import type { Db } from "../runtime/db";
import { dayPlans, stretchesOf } from "./dayPlan";
import type { Punch, Shift } from "./shifts";

/** Offices work by day. Half of the plant works in the morning and half in the evening; they swap each week. */
export const demoShifts = (person: Row<Employee>, from: Date, to: Date): Shift[] =>
  workdaysIn(person, from, to).map((day) => {
    const at = (hour: number, minute = 0) => new Date(new Date(day).setHours(hour, minute));
    if (!person.BlueCollar) return { name: ["Gündüz", "Day"], from: at(8, 30), to: at(17, 30) };
    const week = Math.floor(Number(startOf("week", day)) / (7 * dayLength));
    return (week + Number(person.EmployeeNumber)) % 2
      ? { name: ["Sabah vardiyası", "Morning shift"], from: at(7), to: at(15) }
      : { name: ["Akşam vardiyası", "Evening shift"], from: at(15), to: at(23) };
  });

/** People come a few minutes early and leave a little late, not by the same minutes each day. */
export function demoPunches(db: Db, person: Row<Employee>, day: Date, now: Date): Punch[] {
  if (!person.EmploymentDate || day < person.EmploymentDate) return [];
  if (db.first(MissingDay, { Person: person.id, Day: startOf("day", day) })) return [];
  const minutes = (Number(person.EmployeeNumber) + day.getDate() * 7) % 9;
  return dayPlans(db, person, demoShifts(person, day, day), day, day)
    .flatMap(stretchesOf)
    .flatMap(([from, to]): Punch[] => [
      { EventType: "P10", at: new Date(from.getTime() - (minutes + 2) * 60_000) },
      { EventType: "P20", at: new Date(to.getTime() + minutes * 60_000) },
    ])
    .filter(({ at }) => at <= now);
}
