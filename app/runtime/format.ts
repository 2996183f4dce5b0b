import * as dates from "../../model/dates";
import { language, locale } from "./texts";

/** Writes a moment after a pattern of `model/dates.ts`, with the names of days and months in the user's language. */
export const formatDate = (date: Date | undefined, pattern: string): string =>
  dates.formatDate(date, pattern, language.value);

/** Writes a day the way the user's language does. */
export const formatDay = (date: Date | undefined): string => date?.toLocaleDateString(locale()) ?? "";

/** Writes a number by the rules of the user's language. */
export const formatNumber = (value: number | undefined, decimals?: number, grouping = true): string =>
  value === undefined
    ? ""
    : value.toLocaleString(locale(), {
        minimumFractionDigits: decimals,
        maximumFractionDigits: decimals ?? 8,
        useGrouping: grouping,
      });
