import { formatDate, startOf } from "../../model/dates";
import { latin } from "../../model/latin";
import { hits } from "./stems";

/** The day that a question names, or today. */
export function dayIn(words: readonly string[], now: Date): Date {
  const [later] = near.find(([, stems]) => hits(words, stems)) ?? [];
  if (later !== undefined) return startOf("day", now, later);
  const week = Array.from({ length: 7 }, (_, later) => startOf("day", now, later));
  const isNamed = (day: Date) => hits(words, [latin(formatDate(day, "EEEE")), latin(formatDate(day, "EEEE", "en_US"))]);
  return week.find(isNamed) ?? startOf("day", now);
}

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
