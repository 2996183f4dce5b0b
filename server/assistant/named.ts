import { formatDate, startOf } from "../../model/dates";
import { latin } from "../../model/latin";
import { hits } from "./stems";

/** The day that a question names, or today. */
export function dayIn(words: readonly string[], now: Date): Date {
  const [later] = near.find(([, stems]) => hits(words, stems)) ?? [];
  if (later !== undefined) return startOf("day", now, later);
  const first = hits(words, nextWeek) ? startOf("week", now, 1) : startOf("day", now, hits(words, next) ? 1 : 0);
  return (
    // Some also ask what there was.
    (/\d/.test(String(words)) && named(words, startOf("day", now, -30), 365, ["d MMMM", "MMMM d", "d of MMMM"])) ||
    named(words, first, 7, ["EEEE"]) ||
    startOf("day", now)
  );
}

/** The first of these days that the words write in one of the patterns. */
function named(words: readonly string[], first: Date, count: number, patterns: readonly string[]): Date | undefined {
  const plain = words.map((word) => word.replace(/^(\d+)(st|nd|rd|th)$/, "$1"));
  const stemsOf = (day: Date) =>
    patterns.flatMap((pattern) => [latin(formatDate(day, pattern)), latin(formatDate(day, pattern, "en_US"))]);
  return Array.from({ length: count }, (_, later) => startOf("day", first, later)).find((day) =>
    hits(plain, stemsOf(day)),
  );
}

const nextWeek = ["haftaya", "gelecek hafta", "onumuzdeki hafta", "next week"];
/** On a Monday, the next one is not today. */
const next = ["gelecek", "onumuzdeki", "next"];

const near: readonly (readonly [later: number, stems: readonly string[]])[] = [
  [2, ["obur gun", "day after tomorrow"]],
  [1, ["yarin", "tomorrow"]],
  [-1, ["dun", "yesterday"]],
];

/** The few places that a question names. The user's own is meant where it is among them, and where none is named. */
export function placesIn<Place extends { id: string }>(
  words: readonly string[],
  places: readonly Place[],
  nameOf: (place: Place) => string,
  own: string | undefined,
): Place[] {
  const fits = places.map((place) => hits(words, latin(nameOf(place)).match(/[a-z]+/g) ?? []));
  const best = places.filter((_, index) => fits[index] === Math.max(...fits));
  const mine = best.filter(({ id }) => id === own);
  return mine.length || !Math.max(0, ...fits) ? mine : best.slice(0, 3);
}
