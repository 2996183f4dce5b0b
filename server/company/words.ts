import { amountText } from "../../model/amountText";
import type { Pair } from "../runtime/action";

/** What reads alike in both languages, such as a name. */
export const same = (text: string): Pair => [text, text];
export const days = (count: number): Pair => [`${count} gün`, count === 1 ? "1 day" : `${count} days`];
export const hours = (count: number): Pair => [
  `${count.toLocaleString("tr")} saat`,
  count === 1 ? "1 hour" : `${count} hours`,
];
export const liras = (count: number): Pair => money(count, "TL");
export const money = (count: number, currency: string): Pair => [
  amountText(count, "tr_TR", currency),
  amountText(count, "en_US", currency),
];
