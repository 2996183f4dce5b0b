import { dayText, formatDate, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { isPublicHoliday } from "../company/holidays";
import { type Asked, isHourly } from "../company/leaveRequests";
import { type Shift, shiftsOf } from "../company/shifts";
import { daysIn, isWorkday } from "../company/workdays";
import type { Pair, Session } from "../runtime/action";

interface Work {
  Days: readonly Date[];
  /** Why nobody needs this leave, or can have it. */
  problem?: Pair;
}

/** The days of work for which somebody asks for leave, by their shifts as far as these are planned. */
export async function workIn(asked: Asked, person: Row<Employee>, session: Session): Promise<Work> {
  const { Type, StartDate, EndDate } = asked;
  // The night from Sunday to Monday belongs to the week before.
  const from = startOf("week", startOf("day", StartDate, -1));
  const planned = shiftsOf.isConnected(session)
    ? await shiftsOf(session, person, from, startOf("day", startOf("week", EndDate, 1), -1))
    : [];
  // A week without any shift is not planned yet.
  const weeks = new Set(planned.map(({ from }) => dayText(startOf("week", from))));
  const isPlanned = (day: Date) => weeks.has(dayText(startOf("week", day)));
  const shifts = new Map(
    planned.flatMap((shift) => (isPublicHoliday(shift.from) ? [] : [[dayText(shift.from), shift]])),
  );
  const Days = daysIn(StartDate, EndDate).filter((day) =>
    isPlanned(day) ? shifts.has(dayText(day)) : isWorkday(person, day),
  );
  if (!isHourly(Type)) return Days.length ? { Days } : { Days, problem: noWork };

  const own = [...shifts.values()].find(({ from, to }) => from <= StartDate && EndDate <= to);
  if (own) return { Days: [startOf("day", own.from)] };
  const day = startOf("day", StartDate);
  const shift = shifts.get(dayText(day));
  if (shift) return { Days, problem: hoursOf(shift) };
  if (isPlanned(day) || !isWorkday(person, day)) return { Days, problem: noWork };
  return EndDate <= startOf("day", day, 1) ? { Days: [day] } : { Days, problem: severalDays };
}

function hoursOf({ from, to }: Shift): Pair {
  const hours = `${formatDate(from, "HH:mm")} - ${formatDate(to, "HH:mm")}`;
  return [`Bu günkü çalışma saatleriniz: ${hours}.`, `Your working hours on this day: ${hours}.`];
}

const noWork: Pair = ["Bu tarihlerde zaten çalışmıyorsunuz.", "You don't work on these days anyway."];
const severalDays: Pair = [
  "Saatlik izin tek bir iş gününde olmalı. Daha uzun izinler için günlük izin isteyiniz.",
  "Leave by the hour must lie within one working day. For longer leave, request whole days.",
];
