import { locale } from "./texts";

/**
 * Writes a moment after a pattern: "dd.MM.yyyy", "d MMMM EEEE", "HH:mm". Names of days and months
 * follow the user's language.
 */
export function formatDate(date: Date | undefined, pattern: string): string {
  return date ? pattern.replace(/([a-zA-Z])\1*/g, (field) => parts[field]?.(date) ?? field) : "";
}

/** Writes a day the way the user's language does. */
export const formatDay = (date: Date | undefined): string => date?.toLocaleDateString(locale()) ?? "";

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
  const date = new Date(yyyy, MM - 1, dd, HH, mm, ss);
  return date.getMonth() === MM - 1 && date.getDate() === dd ? date : undefined;
}

/** Writes a number by the rules of the user's language. */
export const formatNumber = (value: number | undefined, decimals?: number, grouping = true): string =>
  value === undefined
    ? ""
    : value.toLocaleString(locale(), {
        minimumFractionDigits: decimals,
        maximumFractionDigits: decimals ?? 8,
        useGrouping: grouping,
      });

const digits = (value: number, width = 2) => String(value).padStart(width, "0");
const name = (date: Date, options: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat(locale(), options).format(date);

const parts: Record<string, (date: Date) => string> = {
  yyyy: (date) => digits(date.getFullYear(), 4),
  yy: (date) => digits(date.getFullYear() % 100),
  MMMM: (date) => name(date, { month: "long" }),
  MMM: (date) => name(date, { month: "short" }),
  MM: (date) => digits(date.getMonth() + 1),
  M: (date) => String(date.getMonth() + 1),
  dd: (date) => digits(date.getDate()),
  d: (date) => String(date.getDate()),
  EEEE: (date) => name(date, { weekday: "long" }),
  EEE: (date) => name(date, { weekday: "short" }),
  HH: (date) => digits(date.getHours()),
  H: (date) => String(date.getHours()),
  mm: (date) => digits(date.getMinutes()),
  ss: (date) => digits(date.getSeconds()),
};
