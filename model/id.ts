/**
 * A new id: 24 characters that rise in order of creation, whoever makes them. The last part is
 * random, so that two phones never make the same one.
 */
export function newId(now = Date.now()): string {
  if (now > last) {
    last = now;
    count = 0;
  }
  const random = crypto.getRandomValues(new Uint32Array(2));
  return text(last, 9) + text(count++, 4) + text((random[0] ?? 0) % 36 ** 6, 6) + text((random[1] ?? 0) % 36 ** 5, 5);
}

/** Every id that was made at this moment or later is greater. */
export const firstIdOf = (moment: number): string => text(moment, 9);

let last = 0;
let count = 0;

const text = (value: number, width: number) => value.toString(36).padStart(width, "0").slice(-width);
