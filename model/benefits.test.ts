/*
 * Holds standingOf to one fixed moment, a morning at nine, and moves a coupon's first and last day
 * around it.
 */
import { expect, test } from "vitest";
import { standingOf } from "./benefits";

const now = new Date("2026-03-02T09:00");
// Without a time, a day would begin in Greenwich.
const day = (text: string, time = "00:00") => new Date(`2026-${text}T${time}`);

test.each([
  ["until the eve of its last day", { StartDate: day("02-01"), ExpiryDate: day("03-03", "18:00") }, "active"],
  ["on its last day", { StartDate: day("02-01"), ExpiryDate: day("03-02", "18:00") }, "past"],
  ["from the morning of its first day", { StartDate: day("03-02", "18:00"), ExpiryDate: day("04-01") }, "active"],
  ["before its first day", { StartDate: day("03-03"), ExpiryDate: day("04-01") }, undefined],
  ["without a last day", { StartDate: day("02-01") }, undefined],
])("where a coupon stands %s", (_, benefit, standing) => {
  expect(standingOf({ Past: false }, benefit, now)).toBe(standing);
  // The flag is read before the dates, so it wins even where they give no list at all.
  expect(standingOf({ Past: true }, benefit, now)).toBe("past");
});

// The comparison with now is strict: at exactly 00:00 both sides are equal, and one millisecond
// later the coupon is past.
test("a coupon stands on one list at midnight of its last day", () => {
  const last = day("03-02");
  expect(standingOf({ Past: false }, { ExpiryDate: last }, last)).toBe("active");
});
