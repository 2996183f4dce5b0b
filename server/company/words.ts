/*
 * Turns counts and sums into Turkish and English texts, in that order, for use wherever a `Pair`
 * is shown.
 */
import { amountText } from "../../model/amountText";
import type { Pair } from "../runtime/action";

/** What reads alike in both languages, such as a name. */
export const same = (text: string): Pair => [text, text];
export const days = (count: number): Pair => counted(count, "gün", "day");
export const hours = (count: number): Pair => counted(count, "saat", "hour");
/**
 * By default `toLocaleString` keeps at most three decimals, which hides floating-point remainders.
 * Only exactly 1 is singular in English: 0 gives "0 days".
 */
const counted = (count: number, turkish: string, english: string): Pair => [
  `${count.toLocaleString("tr")} ${turkish}`,
  `${count.toLocaleString("en")} ${english}${count === 1 ? "" : "s"}`,
];
export const liras = (count: number): Pair => money(count, "TL");
export const money = (count: number, currency: string): Pair => [
  amountText(count, "tr_TR", currency),
  amountText(count, "en_US", currency),
];
