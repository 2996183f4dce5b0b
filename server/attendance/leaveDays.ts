import { formatDate, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { isPublicHoliday } from "../company/holidays";
import { type Asked, isHourly } from "../company/leaveRequests";
import { type Shift, shiftsOf } from "../company/shifts";
import { daysIn, isWorkday } from "../company/workdays";
import type { Pair, Session } from "../runtime/action";
import { isPlannedIn, shiftsAround, shiftsIn } from "./dayPlan";

interface Work {
  Days: readonly Date[];
  /** Why nobody needs this leave, or can have it. */
  problem?: Pair;
}

/** The days of work for which somebody asks for leave, by their shifts as far as these are planned. */
export async function workIn(asked: Asked, person: Row<Employee>, session: Session): Promise<Work> {
  const { Type, StartDate, EndDate } = asked;
  // The night from Sunday to Monday belongs to the week before.
  const from = startOf("day", StartDate, -1);
  const planned = shiftsOf.isConnected(session) ? await shiftsAround(session, person, from, EndDate) : [];
  const shifts = planned.filter(({ from }) => !isPublicHoliday(from));
  const Days = daysIn(StartDate, EndDate).filter((day) =>
    isPlannedIn(planned, day) ? shiftsIn(shifts, "day", day).length : isWorkday(person, day),
  );
  if (!isHourly(Type)) return Days.length ? { Days } : { Days, problem: noWork };

  // Hours can also be taken off a shift on a public holiday, which no leave by the day counts.
  const own = planned.find(({ from, to }) => from <= StartDate && EndDate <= to);
  if (own) return { Days: [startOf("day", own.from)] };
  const day = startOf("day", StartDate);
  const ofDay = shiftsIn(planned, "day", day);
  if (ofDay.length) return { Days, problem: hoursOf(ofDay) };
  if (isPlannedIn(planned, day) || !isWorkday(person, day)) return { Days, problem: noWork };
  return EndDate <= startOf("day", day, 1) ? { Days: [day] } : { Days, problem: severalDays };
}

function hoursOf(shifts: readonly Shift[]): Pair {
  const hours = shifts.map(({ from, to }) => `${formatDate(from, "HH:mm")} - ${formatDate(to, "HH:mm")}`).join(", ");
  return [`Bu günkü çalışma saatleriniz: ${hours}.`, `Your working hours on this day: ${hours}.`];
}

const noWork: Pair = ["Bu tarihlerde zaten çalışmıyorsunuz.", "You don't work on these days anyway."];
const severalDays: Pair = [
  "Saatlik izin tek bir iş gününde olmalı. Daha uzun izinler için günlük izin isteyiniz.",
  "Leave by the hour must lie within one working day. For longer leave, request whole days.",
];
