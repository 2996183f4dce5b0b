/** JSON that keeps dates and bytes: what travels between app and server, and what both store. */
export const toJson = (value: unknown): string => JSON.stringify(value, pack);

// biome-ignore lint/suspicious/noExplicitAny: as with JSON.parse, the caller knows the type.
export const fromJson = (text: string): any => JSON.parse(text, unpack);

/** The values of a row for the other side. Without a null it would never learn that an attribute was emptied. */
export const sendEmpties = (values: object) => mapValues(values, (value) => value ?? null);

/** The values of a row as they came from the other side. */
export const receiveEmpties = (values: object) => mapValues(values, (value) => value ?? undefined);

const mapValues = (values: object, map: (value: unknown) => unknown): Record<string, unknown> =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, map(value)]));

function pack(this: Record<string, unknown>, key: string, value: unknown) {
  const original = this[key];
  return original instanceof Date ? { $date: original.getTime() } : value;
}

function unpack(_key: string, value: unknown) {
  const time = (value as { $date?: number } | null)?.$date;
  return typeof time === "number" ? new Date(time) : value;
}
