import { halfHours } from "./halfHours";

export const lunchTimes = {
  None: ["Hiç", "None"],
  HalfHour: ["Yarım saat", "Half an hour"],
  OneHour: ["1 saat", "1 hour"],
} as const;
export type LunchTime = keyof typeof lunchTimes;

/** The same as the workflow system writes them, in hours. */
export const lunchCodes = { None: "0", HalfHour: "0,5", OneHour: "1" } as const satisfies Record<LunchTime, string>;

/** The hours from one half hour of the day to another. An earlier end lies on the next day. */
export function hoursBetween(start: string, end: string): number {
  const halves = halfHours.indexOf(end) - halfHours.indexOf(start);
  return (halves < 0 ? halves + halfHours.length : halves) / 2;
}

/** Hours as the workflow system writes them: 9.5 is 09:30. */
export const hoursText = (hours: number): string => halfHours[hours * 2] ?? "";
