import { dayLength, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "./company";
import type { Shift } from "./shifts";
import { workdaysIn } from "./workdays";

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
