import { dayLength, dayText, formatDate } from "../../model/dates";
import { employeeOf, jobOf } from "../company/company";
import { isPublicHoliday } from "../company/holidays";
import { leaveType } from "../company/leaveTypes";
import { action, day, type Pair, Refusal, type Session } from "../runtime/action";
import { type DayPlan, dayPlans, stretchesOf } from "./dayPlan";

const period = { BeginDate: day, EndDate: day };

/** When the user works, and has worked. */
export const workingHours = {
  /** The days that the calendar marks. */
  marks: action(period, (asked, session) =>
    plansFor(asked, session).flatMap(({ day, leaves }) => {
      const colours = isPublicHoliday(day)
        ? (["Purple"] as const)
        : leaves.flatMap(({ Type }) => leaveType(Type)?.type.colour ?? []);
      return colours.map((Color) => ({ Date: dayText(day), Color }));
    }),
  ),

  /** A day's planned hours, and when the user came and went. */
  punches: action({ Date: day }, ({ Date: day }, session) => {
    const person = employeeOf(session);
    const [plan] = dayPlans(session.db, person, day, day);
    const { shift, isAwayAllDay } = plan as DayPlan;
    const isEmployed = !!person.EmploymentDate && day >= person.EmploymentDate;
    // People come a few minutes early and leave a little late, not by the same minutes each day.
    const minutes = (Number(person.EmployeeNumber) + day.getDate() * 7) % 9;
    const punches = stretchesOf(plan as DayPlan).flatMap(([from, to]) => [
      { EventType: "P10", at: new Date(from.getTime() - (minutes + 2) * 60_000) },
      { EventType: "P20", at: new Date(to.getTime() + minutes * 60_000) },
    ]);
    return {
      BeginTime: isAwayAllDay ? "" : formatDate(shift?.from, "HH:mm"),
      EndTime: isAwayAllDay ? "" : formatDate(shift?.to, "HH:mm"),
      Items: punches
        .filter(({ at }) => isEmployed && at <= session.now())
        .map(({ EventType, at }) => ({ Date: dayText(at), Time: formatDate(at, "HH:mm"), EventType })),
    };
  }),

  /** The user's shifts, day by day. */
  shiftPlan: action(period, (asked, session) => {
    const { say, language } = session;
    const person = employeeOf(session);
    return {
      ENAME: person.FullName,
      ORGEH_TXT: person.Team,
      PLANS_TXT: say(jobOf(person)),
      Items: plansFor(asked, session).map((plan) => ({
        TARIH: dayText(plan.day),
        GUN: formatDate(plan.day, "EEEE", language),
        CALISMA_SAAT: stretchesOf(plan)
          .map(([from, to]) => `${formatDate(from, "HH:mm")} - ${formatDate(to, "HH:mm")}`)
          .join(", "),
        VARDIYA: say(nameOf(plan)),
      })),
    };
  }),
};

/** Refuses long periods: pages ask for a month, or for as many days ahead as the settings say. */
function plansFor({ BeginDate, EndDate }: { BeginDate: Date; EndDate: Date }, session: Session): DayPlan[] {
  if (Number(EndDate) - Number(BeginDate) > 100 * dayLength) throw new Refusal("invalid", "too many days");
  return dayPlans(session.db, employeeOf(session), BeginDate, EndDate);
}

function nameOf({ day, shift, leaves, isAwayAllDay }: DayPlan): Pair {
  const group = isAwayAllDay && leaveType(leaves[0]?.Type ?? "")?.group;
  return group ? group.name : (shift?.name ?? (isPublicHoliday(day) ? holiday : dayOff));
}

const holiday: Pair = ["Resmî tatil", "Public holiday"];
const dayOff: Pair = ["Hafta tatili", "Day off"];
