import type { Pair } from "../runtime/action";

/** What reads alike in both languages, such as a name. */
export const same = (text: string): Pair => [text, text];
export const days = (count: number): Pair => [`${count} gün`, count === 1 ? "1 day" : `${count} days`];
export const hours = (count: number): Pair => [
  `${count.toLocaleString("tr")} saat`,
  count === 1 ? "1 hour" : `${count} hours`,
];
export const liras = (count: number): Pair => money(count, "TL");
/** With two decimals or none: "423,50 USD", "400 TL". */
export const money = (count: number, currency: string): Pair => {
  const form = { minimumFractionDigits: Number.isInteger(count) ? 0 : 2, maximumFractionDigits: 2 };
  return [`${count.toLocaleString("tr", form)} ${currency}`, `${count.toLocaleString("en", form)} ${currency}`];
};
