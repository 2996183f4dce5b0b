import { dayLength, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Pair } from "../runtime/action";
import type { Employee } from "./company";
import { isPublicHoliday } from "./holidays";

export type Worker = Pick<Row<Employee>, "BlueCollar" | "EmployeeNumber">;

export interface Shift {
  name: Pair;
  from: Date;
  to: Date;
}

/** When somebody's shift is on a day, even if they have leave; undefined on their days off. */
export function shiftOn({ BlueCollar, EmployeeNumber }: Worker, day: Date): Shift | undefined {
  const isDayOff = day.getDay() === 0 || (day.getDay() === 6 && !BlueCollar);
  if (isDayOff || isPublicHoliday(day)) return;
  const at = (hour: number, minute = 0) => new Date(startOf("day", day).setHours(hour, minute));
  if (!BlueCollar) return { name: ["Gündüz", "Day"], from: at(8, 30), to: at(17, 30) };
  // Half of the plant works in the morning and half in the evening; they swap each week.
  const week = Math.floor(Number(startOf("week", day)) / (7 * dayLength));
  return (week + Number(EmployeeNumber)) % 2
    ? { name: ["Sabah vardiyası", "Morning shift"], from: at(7), to: at(15) }
    : { name: ["Akşam vardiyası", "Evening shift"], from: at(15), to: at(23) };
}

/** The days of a period, each as its midnight, on which somebody has a shift. */
export const workdaysIn = (person: Worker, from: Date, to: Date): Date[] =>
  daysIn(from, to).filter((day) => shiftOn(person, day));

/** The days on which offices work. */
export const mondayToFriday = (monday: Date): Date[] => daysIn(monday, startOf("day", monday, 4));

export function daysIn(from: Date, to: Date): Date[] {
  const days: Date[] = [];
  for (let day = startOf("day", from); day <= to; day = startOf("day", day, 1)) days.push(day);
  return days;
}
