/*
 * Checks the wording for holidays and for months without special days, with the clock set to a
 * fixed moment for the holidays. Texts that come in both languages are compared as pairs or by
 * their second, English entry.
 */
import { expect, test, vi } from "vitest";
import { WorkHoliday } from "../../model/holiday";
import { daysLeft, daysOf, lengthOf } from "../patterns/dates";
import { create } from "../runtime/objects";
import { language } from "../runtime/texts";
import { noneIn, SpecialDaysModule } from "./specialDays";

// Needed for daysOf, which gives a single text in the current language and not a pair.
language.value = "en_US";

// Both ends count in a length, so 27 to 30 May is 4 days. From 10 April to 27 May there are 20 +
// 27 = 47 days left.
test.each([
  [{ Duration: "OneDay", StartDate: "2026-04-23" }, "23 April Thursday 2026", "1 Day", "13 days left"],
  [{ Duration: "OneDay", StartDate: "2026-04-10" }, "10 April Friday 2026", "1 Day", "0 days left"],
  [
    { Duration: "MultipleDays", StartDate: "2026-05-27", EndDate: "2026-05-30" },
    "27 May Wednesday - 30 May Saturday",
    "4 days",
    "47 days left",
  ],
] as const)("says when %o is", (day, when, length, left) => {
  // The server keeps days at noon, which is over.
  vi.setSystemTime("2026-04-10T17:00");
  // Without a zone the time is local, like that of the clock above, so the results don't depend on
  // where the tests run.
  const at = (date?: string) => (date ? new Date(`${date}T12:00`) : undefined);
  const holiday = create(WorkHoliday, {
    ...day,
    StartDate: at(day.StartDate),
    EndDate: at("EndDate" in day ? day.EndDate : undefined),
  });
  expect([daysOf(holiday), lengthOf(holiday)[1], daysLeft(holiday)[1]]).toEqual([when, length, left]);
});

test.each([
  [true, true, "doğum günü ve işe giriş yıl dönümü", "birthdays and anniversaries"],
  [true, false, "doğum günü", "birthdays"],
  [false, true, "işe giriş yıl dönümü", "anniversaries"],
])("names the special days that a month lacks: %s, %s", (HasBirthday, HasJobBegin, turkish, english) => {
  const view = create(SpecialDaysModule, { HasBirthday, HasJobBegin });
  // The month's name is used as it comes, so the English sentence says Mart too.
  expect(noneIn({ Month: "Mart", MonthInteger: 3, IsEmpty: true, Days: [] }, view)).toEqual([
    `Mart ayı için ekibinize ait yaklaşan herhangi bir ${turkish} bulunamamıştır.`,
    `For Mart, there were no upcoming ${english} of your team.`,
  ]);
});
