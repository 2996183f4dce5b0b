/*
 * Checks the decimal sign, the English plural and the rounding of `days` in both languages.
 */
import { expect, test } from "vitest";
import { days } from "./words";

test.each([
  [1, "1 gün", "1 day"],
  [7.5, "7,5 gün", "7.5 days"],
  // 14.1 less 11, as computers have it.
  [3.0999999999999996, "3,1 gün", "3.1 days"],
])("writes %s days as people do", (count, turkish, english) => {
  expect(days(count)).toEqual([turkish, english]);
});
