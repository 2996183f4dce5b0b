/** The times of day at which overtime begins and ends, each as people read it: 00:00, 00:30 … 23:30. */
export const times: readonly string[] = Array.from(
  { length: 48 },
  (_, half) => `${String(half >> 1).padStart(2, "0")}:${half % 2 ? "30" : "00"}`,
);

export const lunchTimes = {
  None: ["Hiç", "None"],
  HalfHour: ["Yarım saat", "Half an hour"],
  OneHour: ["1 saat", "1 hour"],
} as const;
export type LunchTime = keyof typeof lunchTimes;

/** The same as the workflow system writes them, in hours. */
export const lunchCodes = { None: "0", HalfHour: "0,5", OneHour: "1" } as const satisfies Record<LunchTime, string>;

/** The hours from one of the times to another. An earlier end lies on the next day. */
export function hoursBetween(start: string, end: string): number {
  const halves = times.indexOf(end) - times.indexOf(start);
  return (halves < 0 ? halves + times.length : halves) / 2;
}

/** Hours as the workflow system writes them: 9.5 is 09:30. */
export const hoursText = (hours: number): string => times[hours * 2] ?? "";
