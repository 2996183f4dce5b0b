import { daysBetween, startOf } from "../../model/dates";
import { WorkHoliday } from "../../model/holiday";
import { formatDate } from "../runtime/format";
import { find, sortBy } from "../runtime/objects";
import type { Wording } from "../runtime/texts";
import { now } from "../runtime/today";

/** The holidays or events that have yet to begin, and those that begin today; the next one first. */
export function DS_WorkHolidays(type: WorkHoliday["HolidayType"]): WorkHoliday[] {
  const today = startOf("day", now());
  const coming = find(
    WorkHoliday,
    ({ HolidayType, StartDate }) => HolidayType === type && !!StartDate && StartDate >= today,
  );
  return sortBy(coming, ({ StartDate }) => StartDate);
}

/** The day or days of an entry, in words. */
export const daysOf = ({ Duration, StartDate, EndDate }: WorkHoliday): string =>
  Duration === "MultipleDays"
    ? `${formatDate(StartDate, "d MMMM EEEE")} - ${formatDate(EndDate, "d MMMM EEEE")}`
    : formatDate(StartDate, "d MMMM EEEE yyyy");

export function lengthOf({ Duration, StartDate = new Date(), EndDate = StartDate }: WorkHoliday): Wording {
  const days = daysBetween(StartDate, EndDate) + 1;
  return Duration === "MultipleDays" ? [`${days} gün`, `${days} days`] : ["1 gün", "1 Day"];
}

export function daysLeft({ StartDate = new Date() }: WorkHoliday): Wording {
  const days = daysBetween(StartDate, startOf("day", now()));
  return [`${days} gün kaldı`, `${days} days left`];
}
