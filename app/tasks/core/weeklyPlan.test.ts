/*
 * Checks the planning time at its edges: 4 March 2026 is a Wednesday, the 8th a Sunday.
 */
import { expect, test } from "vitest";
import { isPlanningTime } from "./weeklyPlan";

test("people are asked for a plan from Thursday to Sunday, and not before nine", () => {
  const moments = {
    "2026-03-04T23:59": false,
    "2026-03-05T08:59": false,
    "2026-03-05T09:00": true,
    "2026-03-06T08:59": false,
    "2026-03-08T23:59": true,
    "2026-03-09T09:00": false,
  };
  // Without an offset, these strings are read as local time.
  const asked = Object.keys(moments).map((moment) => [moment, isPlanningTime(new Date(moment))]);
  expect(Object.fromEntries(asked)).toEqual(moments);
});
