import { isDirectorOrAbove } from "../../model/account";
import { formatDate, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { workingPlanTypes } from "../../model/officePlan";
import { type Employee, type Reader, teamOf } from "../company/company";
import type { Pair } from "../runtime/action";
import { reportedDays } from "./doors";
import { deadlineOf, nameOf, noRecord, type PlanServer, type Week, weekOf } from "./plans";
import { absencesOf } from "./tally";
import { type Planner, plannerOf } from "./workers";

/** An e-mail that goes out every week, to all whom it concerns. */
export interface Letter {
  /** When it is written: the day counts from the Monday of the week that it is about. */
  day: number;
  hour: number;
  /** After this moment it is of no use. */
  until(monday: Date): Date;
  /** Whether it may concern everybody who plans, or only those whom others report to. */
  to: "planners" | "managers";
  title: Pair;
  text: Pair;
  /** Whether it is also announced on the phone. */
  isPushed?: boolean;
  /** What it adds for this person, maybe nothing; undefined for somebody whom it doesn't concern. */
  more(server: PlanServer, person: Row<Employee>, monday: Date, reader: Reader): string | undefined;
}

const nextMonday = (monday: Date) => startOf("week", monday, 1);

const reminder = {
  until: deadlineOf,
  to: "planners",
  title: ["Haftalık planınız bekliyor", "Your weekly plan is due"],
  text: [
    "Gelecek hafta için geçerli bir planınız yok. Pazar 12:00'ye kadar göndermezseniz size otomatik bir plan atanır.",
    "You have no valid plan for next week. If you don't send one by 12:00 on Sunday, you will be given an automatic plan.",
  ],
  isPushed: true,
  more: (server, person, monday) => {
    const { status } = ownWeek(server, person, monday) ?? {};
    return status === "Open" || status === "Rejected" ? "" : undefined;
  },
} as const satisfies Partial<Letter>;

/** No two may be due at the same moment: the second would never be written. */
export const letters: readonly Letter[] = [
  {
    day: -4,
    hour: 9,
    until: nextMonday,
    to: "planners",
    title: ["Ofis planınız hazır", "Your office plan is ready"],
    text: [
      "Gelecek haftanın her günü için size ofis planı girildi. Planınızı uygulamadan değiştirebilirsiniz.",
      "Next week has been planned for you, with every day at the office. You can change the plan in the app.",
    ],
    more: (...asked) => automaticPlan(true, ...asked),
  },
  { day: -3, hour: 9, ...reminder },
  { day: -2, hour: 12, ...reminder },
  {
    day: -1,
    hour: 12,
    until: nextMonday,
    to: "planners",
    isPushed: true,
    title: ["Otomatik planınız", "Your automatic plan"],
    text: [
      "Gelecek hafta için geçerli bir planınız olmadığından size otomatik bir plan atandı.",
      "You had no valid plan for next week, so you were given an automatic one.",
    ],
    more: (...asked) => automaticPlan(false, ...asked),
  },
  {
    day: -1,
    hour: 13,
    until: nextMonday,
    to: "managers",
    title: ["Ekibinizin gelecek haftası", "Your team's next week"],
    text: ["Size bağlı çalışanların çalışma planları:", "The plans of the people who report to you:"],
    more: (server, manager, monday, reader) =>
      ofTeam(server, manager, monday, ({ person }, { days }) => {
        const plan = days.map((day) => `${formatDate(day.day, "EEE", reader.language)} ${reader.say(nameOf(day))}`);
        return `${person.FullName}: ${plan.join(", ")}`;
      }),
  },
  {
    day: 7,
    hour: 9,
    until: (monday) => startOf("week", monday, 2),
    to: "managers",
    title: ["Ekibinizin plana uyumu", "How well your team kept to its plans"],
    text: [
      "Size bağlı çalışanların geçen hafta planlanan ve gerçekleşen günleri:",
      "What the people who report to you planned for last week and what they did:",
    ],
    more: (server, manager, monday, reader) =>
      ofTeam(server, manager, monday, (planner, week) => comparison(server, planner, week, reader)),
  },
];

function ownWeek(server: PlanServer, person: Row<Employee>, monday: Date): Week | undefined {
  const planner = plannerOf(server.db, person);
  return planner && weekOf(server, planner, monday);
}

function automaticPlan(
  isForDirectors: boolean,
  server: PlanServer,
  person: Row<Employee>,
  monday: Date,
  reader: Reader,
) {
  const { status, days = [] } = ownWeek(server, person, monday) ?? {};
  if (status !== "Automatic" || isDirectorOrAbove(person.DirectorLevel) !== isForDirectors) return;
  return days.map((day) => `${formatDate(day.day, "EEEE", reader.language)}: ${reader.say(nameOf(day))}`).join("\n");
}

/** A line for each of those who report to somebody and plan their weeks; undefined where nobody does. */
function ofTeam(
  server: PlanServer,
  manager: Row<Employee>,
  monday: Date,
  lineOf: (planner: Planner, week: Week) => string,
): string | undefined {
  const lines = teamOf(server.db, manager).flatMap((person) => {
    const planner = plannerOf(server.db, person);
    return planner ? lineOf(planner, weekOf(server, planner, monday)) : [];
  });
  return lines.length ? lines.join("\n") : undefined;
}

/** Compares planned and actual days: those on which somebody planned to come and was not seen differ. */
function comparison({ db }: PlanServer, { person }: Planner, { days }: Week, { language, say }: Reader): string {
  const missing = new Map(absencesOf(db, person.id).map(({ Day, PlanType }) => [Number(Day), PlanType]));
  const isReported = reportedDays(db, person.Site);
  // Public holidays count as leave. Both are on record, and say nothing about how somebody keeps a plan.
  const workdays = days.filter(({ PlanType }) => PlanType !== "OnLeave");
  const known = workdays.filter(({ day }) => isReported(day));
  const others = known.filter(({ day, PlanType }) => PlanType === "Office" && missing.has(Number(day)));
  const lines = others.map((day) => {
    const actual = missing.get(Number(day.day));
    return `${formatDate(day.day, "EEE", language)} ${say(nameOf(day))} → ${say(actual ? workingPlanTypes[actual] : noRecord)}`;
  });
  const count = `${known.length - others.length}/${known.length}`;
  const open = workdays.length - known.length;
  const parts = [
    known.length ? say([`${count} gün plana uygun`, `${count} days as planned`]) : "",
    ...lines,
    open ? say([`kapı kaydı gelmeyen gün: ${open}`, `days without door records: ${open}`]) : "",
    workdays.length ? "" : say(["bütün hafta izinli", "on leave all week"]),
  ];
  return `${person.FullName}: ${parts.filter(Boolean).join(", ")}`;
}
