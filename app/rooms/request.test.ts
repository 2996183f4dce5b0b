/*
 * Runs problemWith on a table of requests at one fixed moment and compares just the name of the
 * field it blames, where undefined means that nothing is wrong.
 */
import { expect, test } from "vitest";
import { create } from "../runtime/objects";
import { MeetingMobile, problemWith } from "./request";

test("only the clock of the two times counts, whatever day they carry", () => {
  // The page was opened on the 4th, and it is the 5th now.
  const now = new Date("2026-03-05T14:35");
  // At 14:35 the limit is the full hour, so a start at 14:00 passes and 13:59 fails. The row for
  // the 4th starts at 15:00 because an earlier start would be blamed before the day is.
  const cases = [
    ["2026-03-05", "14:00", "15:00", undefined],
    ["2026-03-05", "13:59", "15:00", "StartTime"],
    ["2026-03-06", "08:00", "17:59", undefined],
    ["2026-03-04", "15:00", "16:00", "Day"],
    ["2027-03-05", "10:00", "11:00", undefined],
    ["2027-03-06", "10:00", "11:00", "Day"],
    ["2026-03-06", "07:59", "09:00", "StartTime"],
    ["2026-03-06", "18:00", "18:30", "StartTime"],
    ["2026-03-06", "17:00", "18:00", "EndTime"],
    ["2026-03-06", "10:00", "10:00", "EndTime"],
  ] as const;
  const at = (day: string, time: string) => new Date(`${day}T${time}`);
  const found = cases.map(([day, start, end]) => {
    const times = { Day: at(day, "00:00"), StartTime: at("2026-03-04", start), EndTime: at("2026-03-04", end) };
    return problemWith(create(MeetingMobile, times), now)?.[0];
  });
  expect(found).toEqual(cases.map(([, , , at]) => at));
});
