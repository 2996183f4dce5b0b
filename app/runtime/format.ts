import { amountText } from "../../model/amountText";
import * as dates from "../../model/dates";
import { language, locale } from "./texts";

/** Writes a moment after a pattern of `model/dates.ts`, with the names of days and months in the user's language. */
export const formatDate = (date: Date | undefined, pattern: string): string =>
  dates.formatDate(date, pattern, language.value);

/** The one way to write a day, a time or both, wherever nothing else is asked for. */
export const formatDay = (date: Date | undefined): string => formatDate(date, "dd.MM.yyyy");
export const formatTime = (date: Date | undefined): string => formatDate(date, "HH:mm");
export const formatMoment = (date: Date | undefined): string => formatDate(date, "dd.MM.yyyy HH:mm");

/** Writes a number by the rules of the user's language. */
export const formatNumber = (value: number | undefined, decimals?: number, grouping = true): string =>
  value === undefined
    ? ""
    : value.toLocaleString(locale(), {
        minimumFractionDigits: decimals,
        maximumFractionDigits: decimals ?? 8,
        useGrouping: grouping,
      });

/** The one way to write an amount of money. */
export const formatAmount = (value: number | undefined, currency?: string): string =>
  value === undefined ? "" : amountText(value, language.value, currency);

/** Keeps a phone number within a sentence on one line. */
export const inOneLine = (text: string): string => text.replaceAll(" ", "\u00a0");
