import { dayText, noonOf, startOf } from "../../model/dates";
import { WorkHoliday } from "../../model/holiday";
import type { Pair, Session } from "../runtime/action";
import { everyone } from "../runtime/db";
import { demoEvents } from "./demoEvents";

/** Keeps the calendar filled with the holidays of this year and the next. The company adds its events to the same table. */
export function keepHolidays({ db, now, bring, settings }: Session): void {
  for (const later of [0, 1]) {
    const [from, to] = [startOf("year", now(), later), startOf("year", now(), later + 1)];
    const year = from.getFullYear();
    const [known] = db.sql`
      SELECT id FROM ${WorkHoliday}
      WHERE StartDate >= ${from} AND StartDate < ${to} AND HolidayType = ${"OfficialHoliday"} LIMIT 1`;
    if (known) continue;
    const days = [
      ...officialHolidays(year).map((day) => rowOf(year, "OfficialHoliday", day)),
      ...(settings.Demo ? demoEvents : []).map((day) => rowOf(year, "GlobalEvent", day)),
    ];
    const rows = db.transaction(() => days.map((day) => db.insert(WorkHoliday, day, everyone)));
    bring(WorkHoliday, rows);
  }
}

/** Whether everybody is free on a day. */
export const isPublicHoliday = (day: Date): boolean => !!publicHolidayOn(day);

/** The name of the public holiday on a day, if it is one. */
export const publicHolidayOn = (day: Date): Pair | undefined => holidaysOf(day.getFullYear()).get(dayText(day));

/** The days of a year's public holidays with their names. They are remembered, since working them out takes a while. */
function holidaysOf(year: number): ReadonlyMap<string, Pair> {
  let days = holidays.get(year);
  if (!days) {
    const all = officialHolidays(year).flatMap(([month, day, turkish, english, length = 1]) =>
      Array.from({ length }, (_, later): [string, Pair] => [
        dayText(new Date(year, month - 1, day + later)),
        [turkish, english],
      ]),
    );
    holidays.set(year, (days = new Map(all)));
  }
  return days;
}
const holidays = new Map<number, ReadonlyMap<string, Pair>>();

const officialHolidays = (year: number): Day[] => [...fixed, ...feasts(year)];

function rowOf(year: number, HolidayType: WorkHoliday["HolidayType"], [month, day, TitleTr, TitleEng, days = 1]: Day) {
  return {
    TitleTr,
    TitleEng,
    HolidayType,
    Duration: days > 1 ? ("MultipleDays" as const) : ("OneDay" as const),
    StartDate: noonOf(new Date(year, month - 1, day)),
    EndDate: noonOf(new Date(year, month - 1, day + days - 1)),
  };
}

export type Day = [month: number, day: number, turkish: string, english: string, days?: number];

const fixed: Day[] = [
  [1, 1, "Yılbaşı", "New Year's Day"],
  [4, 23, "Ulusal Egemenlik ve Çocuk Bayramı", "National Sovereignty and Children's Day"],
  [5, 1, "Emek ve Dayanışma Günü", "Labor and Solidarity Day"],
  [5, 19, "Gençlik ve Spor Bayramı", "Youth and Sports Day"],
  [7, 15, "Demokrasi ve Millî Birlik Günü", "Democracy and National Unity Day"],
  [8, 30, "Zafer Bayramı", "Victory Day"],
  [10, 29, "Cumhuriyet Bayramı", "Republic Day"],
];

/** The religious feasts follow the moon: a year may hold one of them twice. */
function feasts(year: number): Day[] {
  const moon = new Intl.DateTimeFormat("en-u-ca-islamic-umalqura", { month: "numeric", day: "numeric" });
  const found: Day[] = [];
  for (const day = new Date(year, 0, 1, 12); day.getFullYear() === year; day.setDate(day.getDate() + 1)) {
    const feast = { "10/1": ramadan, "12/10": sacrifice }[moon.format(day)];
    if (feast) found.push([day.getMonth() + 1, day.getDate(), ...feast]);
  }
  return found;
}
const ramadan = ["Ramazan Bayramı", "Ramadan Feast", 3] as const;
const sacrifice = ["Kurban Bayramı", "Feast of the Sacrifice", 4] as const;
