import { dayText, endOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { approvedLeave, isHourly, type Leave, touches } from "../company/leaveRequests";
import type { Shift } from "../company/shifts";
import { daysIn } from "../company/workdays";
import type { Db } from "../runtime/db";

/** One day of somebody's work. The shift plan and the demo's clock-ins are made from it, so they agree. */
export interface DayPlan {
  day: Date;
  /** Left out on a day off. */
  shift?: Shift;
  /** The approved leave that falls into the shift. */
  leaves: readonly Leave[];
  isAwayAllDay: boolean;
}

export function dayPlans(db: Db, person: Row<Employee>, shifts: readonly Shift[], from: Date, to: Date): DayPlan[] {
  const all = approvedLeave(db, person.id);
  return daysIn(from, to).map((day) => {
    const shift = shifts.find(({ from }) => dayText(from) === dayText(day));
    // Leave by the day takes the shifts that begin on its days: the night before is still worked to its end.
    const leaves = all.filter(
      (leave) =>
        shift && (isHourly(leave.Type) ? touches(leave, shift.from, shift.to) : touches(leave, day, endOf("day", day))),
    );
    return { day, shift, leaves, isAwayAllDay: leaves.some(({ Type }) => !isHourly(Type)) };
  });
}

/** The periods in which somebody is at work: their shift without the leave in it. */
export const stretchesOf = ({ shift, leaves, isAwayAllDay }: DayPlan): (readonly [from: Date, to: Date])[] =>
  leaves.reduce(
    (stretches, leave) =>
      stretches
        .flatMap(([from, to]) => [
          [from, earlier(to, leave.StartDate)] as const,
          [later(from, leave.EndDate), to] as const,
        ])
        .filter(([from, to]) => from < to),
    shift && !isAwayAllDay ? [[shift.from, shift.to] as const] : [],
  );

const earlier = (a: Date, b: Date) => (a < b ? a : b);
const later = (a: Date, b: Date) => (a > b ? a : b);
