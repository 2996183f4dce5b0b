import { endOf, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { approvedLeave, isHourly, type Leave, touches } from "../company/leaveRequests";
import { type Shift, shiftsOf } from "../company/shifts";
import { daysIn, isWorkday } from "../company/workdays";
import type { Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** One day of somebody's work. The shift plan and the demo's clock-ins are made from it, so they agree. */
export interface DayPlan {
  day: Date;
  /** None on a day off. Some people have two a day, with hours in between. */
  shifts: readonly Shift[];
  isPlanned: boolean;
  /** The approved leave that falls into the shifts or, where none are planned yet, on a workday. */
  leaves: readonly Leave[];
  isAwayAllDay: boolean;
}

export function dayPlans(db: Db, person: Row<Employee>, shifts: readonly Shift[], from: Date, to: Date): DayPlan[] {
  const all = approvedLeave(db, person.id);
  return daysIn(from, to).map((day) => {
    const own = shiftsIn(shifts, "day", day);
    const isPlanned = isPlannedIn(shifts, day);
    const works = isPlanned ? own.length > 0 : isWorkday(person, day);
    // Leave by the day takes the shifts that begin on its days: the night before is still worked to its end.
    const leaves = all.filter((leave) =>
      isHourly(leave.Type)
        ? own.some(({ from, to }) => touches(leave, from, to))
        : works && touches(leave, day, endOf("day", day)),
    );
    return { day, shifts: own, isPlanned, leaves, isAwayAllDay: leaves.some(({ Type }) => !isHourly(Type)) };
  });
}

/** Somebody's shifts in all weeks that a period touches, and in one more: only these tell what is planned. */
export const shiftsAround = (session: Session, person: Row<Employee>, from: Date, to: Date): Promise<Shift[]> =>
  shiftsOf(session, person, startOf("week", from), startOf("day", startOf("week", to, 2), -1));

/**
 * A week is planned once there are shifts in it or, where all of it is free, in the next one: several, since a single one
 * may be a duty that is known ahead of the plan.
 */
export const isPlannedIn = (shifts: readonly Shift[], day: Date): boolean =>
  shiftsIn(shifts, "week", day).length > 0 || shiftsIn(shifts, "week", startOf("week", day, 1)).length > 1;

/** The shifts that begin on the same day, or in the same week, in their order. */
export function shiftsIn(shifts: readonly Shift[], span: "day" | "week", day: Date): Shift[] {
  const [start, end] = [startOf(span, day), startOf(span, day, 1)];
  return shifts.filter(({ from }) => from >= start && from < end).sort((a, b) => Number(a.from) - Number(b.from));
}

/** The periods in which somebody is at work: their shifts without the leave in them. */
export const stretchesOf = ({ shifts, leaves, isAwayAllDay }: DayPlan): (readonly [from: Date, to: Date])[] =>
  leaves.reduce(
    (stretches, leave) =>
      stretches
        .flatMap(([from, to]) => [
          [from, earlier(to, leave.StartDate)] as const,
          [later(from, leave.EndDate), to] as const,
        ])
        .filter(([from, to]) => from < to),
    isAwayAllDay ? [] : shifts.map(({ from, to }) => [from, to] as const),
  );

const earlier = (a: Date, b: Date) => (a < b ? a : b);
const later = (a: Date, b: Date) => (a > b ? a : b);
