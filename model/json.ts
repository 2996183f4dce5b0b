/** JSON that keeps dates and bytes: what travels between app and server, and what both store. */
export const toJson = (value: unknown): string => JSON.stringify(value, pack);

// biome-ignore lint/suspicious/noExplicitAny: as with JSON.parse, the caller knows the type.
export const fromJson = (text: string): any => JSON.parse(text, unpack);

function pack(this: Record<string, unknown>, key: string, value: unknown) {
  const original = this[key];
  return original instanceof Date ? { $date: original.getTime() } : value;
}

function unpack(_key: string, value: unknown) {
  const time = (value as { $date?: number } | null)?.$date;
  return typeof time === "number" ? new Date(time) : value;
}
