import { startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "./company";
import { isPublicHoliday } from "./holidays";

export type Worker = Pick<Row<Employee>, "BlueCollar">;

/** Whether a day takes a day of somebody's leave: offices work from Monday to Friday, plants on Saturdays, too. */
export const isWorkday = ({ BlueCollar }: Worker, day: Date): boolean =>
  day.getDay() !== 0 && (BlueCollar || day.getDay() !== 6) && !isPublicHoliday(day);

/** The workdays of a period, each as its midnight. */
export const workdaysIn = (person: Worker, from: Date, to: Date): Date[] =>
  daysIn(from, to).filter((day) => isWorkday(person, day));

/** The days on which offices work. */
export const mondayToFriday = (monday: Date): Date[] => daysIn(monday, startOf("day", monday, 4));

export function daysIn(from: Date, to: Date): Date[] {
  const days: Date[] = [];
  for (let day = startOf("day", from); day <= to; day = startOf("day", day, 1)) days.push(day);
  return days;
}
