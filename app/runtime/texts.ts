import { signal } from "@preact/signals";
import { type LanguageCode, sideOf } from "../../model/account";

/** A text in the app's two languages, or one that is the same in both. */
export type Wording = readonly [turkish: string, english: string] | string;

/** The language of the account; before sign-in, that of the phone. */
export const language = signal<LanguageCode>(globalThis.navigator?.language?.startsWith("en") ? "en_US" : "tr_TR");

/** The side of a text that the user reads, with `{1}`, `{2}` … filled in. */
export function say(text: Wording | undefined, ...values: (string | number)[]): string {
  const side = typeof text === "object" ? sideOf(text, language.value) : (text ?? "");
  return values.length ? side.replace(/\{(\d)\}/g, (_, place) => String(values[place - 1] ?? "")) : side;
}

/** For the browser's own formatting of dates, numbers and sorting. */
export const locale = () => language.value.replace("_", "-");
