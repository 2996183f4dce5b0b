import { isDirectorOrAbove } from "../../model/account";
import { dayText, formatDate, startOf } from "../../model/dates";
import type { LunvikSendValidationResponse, PlanError, PlanRemark } from "../../model/officePlan";
import type { Pair } from "../runtime/action";
import { occupancyOf } from "./occupancy";
import { type PlannedDay, type PlanServer, type Week, weekOf } from "./plans";
import { buildingOf, type Planner } from "./workers";

type Answer = LunvikSendValidationResponse<Pair>;
type Reader = "employee" | "manager";

/** The errors, warnings and hints that a plan gets before it is sent; its warnings also in words for the manager. */
export function validate(server: PlanServer, planner: Planner, week: Week, reader: Reader = "employee"): Answer {
  const { days } = week;
  // Locked days can't be changed any more, so nothing is said about them.
  const chosen = (type: PlannedDay["PlanType"]) => days.filter(({ PlanType, lock }) => !lock && PlanType === type);
  const [again, always] = repeatedDays(server, planner, week);
  return {
    Warnings: [
      ...remark(againstModel(planner, days), modelTexts[reader](planner.worker.OfficeDayCount)),
      ...remark(always, alwaysTexts[reader]),
    ],
    Infos: [
      ...remark(chosen("OnLeave"), texts.noLeave),
      ...remark(chosen("Attendant"), texts.noDuty),
      ...remark(again, texts.again),
      ...remark(fullDays(server, planner, week), texts.full),
    ],
    ...longWeekend(planner, days),
  };
}

/** A text with the names of the days that it is about; nothing if there are none. */
function remark(about: readonly PlannedDay[], text: Pair): PlanRemark<Pair>[] {
  if (!about.length) return [];
  const names = languages.map((language) => about.map(({ day }) => formatDate(day, "EEEE", language)).join(", "));
  const openFirst = about.toSorted((a, b) => Number(!!a.lock) - Number(!!b.lock));
  return [
    { Value: [`${names[0]}: ${text[0]}`, `${names[1]}: ${text[1]}`], Days: openFirst.map(({ day }) => dayText(day)) },
  ];
}

const languages = ["tr_TR", "en_US"] as const;

/** Errors where both ends of a week are remote, or one is remote and the other a day of leave. */
function longWeekend(
  { worker }: Planner,
  days: readonly PlannedDay[],
): Pick<Answer, "Errors" | "OnLeaveCheck" | "isAllowed"> {
  const none = { Errors: [], OnLeaveCheck: "", isAllowed: true } as const;
  const [monday, friday] = [days[0], days.at(-1)];
  // Whoever has no days at the office can only work from home.
  if (!monday || !friday || !worker.OfficeDayCount) return none;
  const is = (day: PlannedDay, type: PlannedDay["PlanType"]) => day.PlanType === type && day.lock !== "Holiday";
  // A remote day that is over can't be mended, and must not keep the rest of the week from being changed.
  if ([monday, friday].every((day) => day.lock || !is(day, "Remote"))) return none;
  const error = (ErrorType: PlanError["ErrorType"], about: readonly PlannedDay[], text: Pair) =>
    remark(about, text).map((found) => ({ ...found, ErrorType }));
  if (is(monday, "Remote") && is(friday, "Remote"))
    return { ...none, Errors: error("Both", [monday, friday], texts.both), isAllowed: false };
  if (is(monday, "OnLeave") && is(friday, "Remote"))
    return { Errors: error("Friday", [friday], texts.besideLeave), OnLeaveCheck: "MondayOnLeave", isAllowed: false };
  if (is(monday, "Remote") && is(friday, "OnLeave"))
    return { Errors: error("Monday", [monday], texts.besideLeave), OnLeaveCheck: "FridayOnLeave", isAllowed: false };
  return none;
}

/**
 * If there are too many days at the office for the working model, these days; if too few, the remote ones. Directors have
 * all their days at the office, whatever their model.
 */
function againstModel({ person, worker }: Planner, days: readonly PlannedDay[]): PlannedDay[] {
  if (isDirectorOrAbove(person.DirectorLevel)) return [];
  const { OfficeDayCount } = worker;
  const office = days.filter(({ PlanType }) => PlanType === "Office");
  const remote = days.filter(({ PlanType }) => PlanType === "Remote");
  // Days of leave or duty are neither: with them, fewer days at the office are expected.
  const expected = Math.min(OfficeDayCount, office.length + remote.length);
  if (office.length < expected) return remote;
  return OfficeDayCount && office.length > expected ? office : [];
}

/** The office days that were office days last week, too, and then those that were so in both last weeks. */
function repeatedDays(server: PlanServer, planner: Planner, { monday, days }: Week): [PlannedDay[], PlannedDay[]] {
  const { person, worker } = planner;
  if (isDirectorOrAbove(person.DirectorLevel) || worker.OfficeDayCount >= days.length) return [[], []];
  const [last, before] = [-1, -2].map((later) => weekOf(server, planner, startOf("week", monday, later)));
  // An automatic plan doesn't count, since nobody has chosen its days.
  const wasOffice = (week: Week | undefined, place: number) =>
    week?.status === "Approved" && week.days[place]?.PlanType === "Office";
  const repeated = days.filter(({ PlanType, lock }, place) => PlanType === "Office" && !lock && wasOffice(last, place));
  const isAlways = (day: PlannedDay) => wasOffice(before, days.indexOf(day));
  return [repeated.filter((day) => !isAlways(day)), repeated.filter(isAlways)];
}

/** The office days on which more than half of the building's desks are taken, where the company has counted them. */
function fullDays(server: PlanServer, planner: Planner, { monday, days }: Week): PlannedDay[] {
  const building = buildingOf(server.db, planner);
  if (!building?.Capacity) return [];
  const planned = occupancyOf(server, building, monday);
  const own = weekOf(server, planner, monday).days;
  return days.filter(({ PlanType, lock }, place) => {
    const others = (planned[place] ?? 0) - Number(own[place]?.PlanType === "Office");
    return PlanType === "Office" && !lock && others + 1 > building.Capacity * crowded;
  });
}

const crowded = 0.5;

const toManager: Pair = [
  "Haftalık planınız yöneticinizin onayına sunulacaktır.",
  "Your weekly plan will be sent to your manager for approval.",
];

const modelTexts: Record<Reader, (count: number) => Pair> = {
  employee: (count) => [
    `çalışma modelinize göre haftada ${count} gün ofisten çalışmanız beklenir. ${toManager[0]}`,
    `your working model expects you at the office on ${count} ${count === 1 ? "day" : "days"} a week. ${toManager[1]}`,
  ],
  manager: (count) => [
    `çalışma modeline göre haftada ${count} gün ofiste olması beklenir.`,
    `the working model expects ${count} ${count === 1 ? "day" : "days"} a week at the office.`,
  ],
};

const alwaysTexts: Record<Reader, Pair> = {
  employee: [
    `üç haftadır aynı günü ofis için tercih ediyorsunuz. ${toManager[0]}`,
    `you have chosen this day at the office three weeks in a row. ${toManager[1]}`,
  ],
  manager: ["üç haftadır aynı gün ofiste.", "at the office on this day for the third week in a row."],
};

const texts = {
  again: [
    "geçen hafta da ofisteydiniz. Başka ekiplerle tanışmak için farklı günlerde gelmeyi deneyebilirsiniz.",
    "you were at the office last week, too. Try coming on other days to meet other teams.",
  ],
  full: [
    "binanızda doluluk yüksek. Başka bir gün seçmenizi öneririz.",
    "your building is busy. We suggest choosing another day.",
  ],
  noLeave: [
    "kayıtlı izniniz yok. Lütfen uygulamadan izin isteyip yöneticinizin onayını alınız.",
    "there is no leave on record. Please request it in the app and get your manager's approval.",
  ],
  noDuty: [
    "kayıtlı görev izniniz yok. Lütfen görevinizi bildirip yöneticinizin onayını alınız.",
    "there is no duty on record. Please request it and get your manager's approval.",
  ],
  both: [
    "aynı haftanın hem pazartesi hem cuma günü uzaktan çalışamazsınız.",
    "you can't work remotely on both Monday and Friday of the same week.",
  ],
  besideLeave: [
    "haftanın diğer ucunda izinli olduğunuz için bu gün uzaktan çalışamazsınız.",
    "you can't work remotely on this day because you are on leave at the other end of the week.",
  ],
} as const satisfies Record<string, Pair>;
