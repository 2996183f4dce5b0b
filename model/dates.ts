import type { LanguageCode } from "./account";

/*
 * Days and times on both sides. Each counts in the zone where it runs: the server in the company's,
 * the app in that of the phone.
 */

/** Where the company's days begin. */
export const companyZone = "Europe/Istanbul";

/**
 * A moment as the company's clocks show it. A phone abroad reads days and hours of the company from it: its own clock
 * may be in another day, or month.
 */
export function atCompany<T extends Date | undefined>(moment: T): T {
  // The Swedish form, 2026-03-05 09:30:00, is the one that `new Date` reads.
  return moment && (new Date(moment.toLocaleString("sv-SE", { timeZone: companyZone }).replace(" ", "T")) as T);
}

export type Span = "day" | "week" | "month" | "year";

/** The first moment of the day, week, month or year that holds a moment; `later` counts on from there, or back. */
export function startOf(span: Span, moment: Date, later = 0): Date {
  const [year, month, day] = [moment.getFullYear(), moment.getMonth(), moment.getDate()];
  if (span === "year") return new Date(year + later, 0);
  if (span === "month") return new Date(year, month + later);
  // Weeks begin on Mondays.
  return span === "week"
    ? new Date(year, month, day - ((moment.getDay() + 6) % 7) + 7 * later)
    : new Date(year, month, day + later);
}

/** The last moment of the same span. */
export const endOf = (span: Span, moment: Date, later = 0): Date =>
  new Date(startOf(span, moment, later + 1).getTime() - 1);

/** The end of the same day next year. What is planned for later has a mistyped year. */
export const inAYear = (now: Date): Date =>
  endOf("day", new Date(now.getFullYear() + 1, now.getMonth(), now.getDate()));

/** The whole days that lie between two moments, whichever comes first. */
export const daysBetween = (a: Date, b: Date): number => Math.floor(Math.abs(Number(a) - Number(b)) / dayLength);

/** 24 hours in milliseconds. A day on which the clocks change is longer or shorter: count days with `startOf`. */
export const dayLength = 24 * 60 * 60 * 1000;

/** How a day travels to a phone as a moment: at noon, it is the same day for one abroad. */
export const noonOf = (day: Date): Date => new Date(new Date(day).setHours(12, 0, 0, 0));

/** A day as the company's systems write it: 05.03.2026. */
export const dayText = (date: Date | undefined): string => formatDate(date, "dd.MM.yyyy");

/** Writes a moment after a pattern: "dd.MM.yyyy", "d MMMM EEEE", "HH:mm". */
export function formatDate(date: Date | undefined, pattern: string, language: LanguageCode = "tr_TR"): string {
  return date ? pattern.replace(/([a-zA-Z])\1*/g, (field) => parts[field]?.(date, language) ?? field) : "";
}

/** Reads a text by the numeric fields of the same patterns; undefined when it is no such date. */
export function parseDate(text: string, pattern: string): Date | undefined {
  const found: Record<string, number> = { yyyy: 1970, MM: 1, dd: 1, HH: 0, mm: 0, ss: 0 };
  const fields: string[] = [];
  const expression = pattern.replace(/[.*+?^${}()|[\]\\]/g, "\\$&").replace(/yyyy|MM|dd|HH|mm|ss/g, (field) => {
    fields.push(field);
    return `(\\d{${field.length}})`;
  });
  const match = new RegExp(`^${expression}$`).exec(text);
  if (!match) return undefined;
  fields.forEach((field, index) => {
    found[field] = Number(match[index + 1]);
  });
  const { yyyy, MM, dd, HH, mm, ss } = found as Record<"yyyy" | "MM" | "dd" | "HH" | "mm" | "ss", number>;
  // `new Date` would count a year below 100 from 1900, and fields for dates hold such years while one types.
  const date = new Date(0);
  date.setFullYear(yyyy, MM - 1, dd);
  date.setHours(HH, mm, ss, 0);
  return date.getMonth() === MM - 1 && date.getDate() === dd ? date : undefined;
}

const digits = (value: number, width = 2) => String(value).padStart(width, "0");

/** The browser knows these names, too, but on a slow phone its first answers take as long as drawing a page. */
const names: Record<LanguageCode, { months: string[]; days: string[]; shortDays: string[] }> = {
  tr_TR: {
    months: "Ocak Şubat Mart Nisan Mayıs Haziran Temmuz Ağustos Eylül Ekim Kasım Aralık".split(" "),
    days: "Pazar Pazartesi Salı Çarşamba Perşembe Cuma Cumartesi".split(" "),
    shortDays: "Paz Pzt Sal Çar Per Cum Cmt".split(" "),
  },
  en_US: {
    months: "January February March April May June July August September October November December".split(" "),
    days: "Sunday Monday Tuesday Wednesday Thursday Friday Saturday".split(" "),
    shortDays: "Sun Mon Tue Wed Thu Fri Sat".split(" "),
  },
};

const monthOf = (date: Date, language: LanguageCode) => names[language].months[date.getMonth()] ?? "";

const parts: Record<string, (date: Date, language: LanguageCode) => string> = {
  yyyy: (date) => digits(date.getFullYear(), 4),
  yy: (date) => digits(date.getFullYear() % 100),
  MMMM: monthOf,
  MMM: (date, language) => monthOf(date, language).slice(0, 3),
  MM: (date) => digits(date.getMonth() + 1),
  M: (date) => String(date.getMonth() + 1),
  dd: (date) => digits(date.getDate()),
  d: (date) => String(date.getDate()),
  EEEE: (date, language) => names[language].days[date.getDay()] ?? "",
  EEE: (date, language) => names[language].shortDays[date.getDay()] ?? "",
  HH: (date) => digits(date.getHours()),
  H: (date) => String(date.getHours()),
  mm: (date) => digits(date.getMinutes()),
  ss: (date) => digits(date.getSeconds()),
};
