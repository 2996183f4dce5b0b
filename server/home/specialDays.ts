import { formatDate, noonOf, startOf } from "../../model/dates";
import { superiorOf } from "../company/chiefs";
import { employeeOf, teamOf } from "../company/company";
import type { Session } from "../runtime/action";

interface SpecialDay {
  Fullname: string;
  Date: Date;
  IsBirthday: boolean;
  IsJobBegin: boolean;
}

/** The special days of the user's team in this month and the next five. */
export function specialDays(session: Session, wanted: { HasBirthday: boolean; HasJobBegin: boolean }) {
  const today = startOf("day", session.now());
  const days = colleagues(session).flatMap(({ FullName: Fullname, Birthday, EmploymentDate }): SpecialDay[] => [
    ...(wanted.HasBirthday && Birthday
      ? [{ Fullname, Date: next(Birthday, today), IsBirthday: true, IsJobBegin: false }]
      : []),
    // The first day at work is no anniversary yet.
    ...(wanted.HasJobBegin && EmploymentDate && next(EmploymentDate, today).getFullYear() > EmploymentDate.getFullYear()
      ? [{ Fullname, Date: next(EmploymentDate, today), IsBirthday: false, IsJobBegin: true }]
      : []),
  ]);
  return [0, 1, 2, 3, 4, 5].map((ahead) => {
    const begin = startOf("month", today, ahead);
    const end = startOf("month", today, ahead + 1);
    const Days = days.filter(({ Date }) => Date >= begin && Date < end).sort((a, b) => Number(a.Date) - Number(b.Date));
    return {
      Month: formatDate(begin, "MMMM", session.language),
      /** Counts on over the new year, so that January follows December. */
      MonthInteger: today.getMonth() + 1 + ahead,
      IsEmpty: !Days.length,
      Days,
    };
  });
}

/** Whom the user works with: those with the same manager, the manager, and the user's own people. */
function colleagues(session: Session) {
  const own = employeeOf(session);
  const manager = superiorOf(session.db, own);
  const team = manager ? [manager, ...teamOf(session.db, manager)] : [];
  return [...team, ...teamOf(session.db, own)].filter(({ id }) => id !== own.id);
}

/** The next time that a day of the year comes round. */
function next(day: Date, today: Date): Date {
  const inYear = (year: number) => noonOf(new Date(year, day.getMonth(), day.getDate()));
  const soon = inYear(today.getFullYear());
  return soon < today ? inYear(today.getFullYear() + 1) : soon;
}
