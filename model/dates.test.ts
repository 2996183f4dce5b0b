/*
 * Tries the date helpers at the edges where they could slip: ends of months and years, a leap day,
 * midnight, phones abroad and texts that are no dates. Moments are written without a zone and so
 * count in the one where the tests run.
 */
import { expect, test, vi } from "vitest";
import { atCompany, daysBetween, endOf, formatDate, parseDate, type Span, startOf } from "./dates";

const at = (text: string) => new Date(text);

// Sunday 1 March has getDay() 0, so (0 + 6) % 7 goes back 6 days, to Monday 23 February.
test.each<[Span, string, number, string, string]>([
  ["day", "2028-02-28T23:59", 1, "2028-02-29", "2028-02-29"],
  ["week", "2026-03-01T12:00", 0, "2026-02-23", "2026-03-01"],
  ["week", "2026-03-02T00:00", -1, "2026-02-23", "2026-03-01"],
  ["month", "2026-01-31T12:00", 1, "2026-02-01", "2026-02-28"],
  ["month", "2026-01-31T12:00", -1, "2025-12-01", "2025-12-31"],
  ["year", "2026-12-31T23:59", 0, "2026-01-01", "2026-12-31"],
])("the %s of %s, moved by %i, runs from %s to %s", (span, moment, later, first, last) => {
  expect(startOf(span, at(moment), later)).toEqual(at(`${first}T00:00`));
  expect(endOf(span, at(moment), later)).toEqual(at(`${last}T23:59:59.999`));
});

test.each(["America/Los_Angeles", "Asia/Tokyo"])("a phone in %s reads the company's day and hour", (zone) => {
  vi.stubEnv("TZ", zone);
  // This moment is 13:00 on 28 February in Los Angeles and 06:00 on 1 March in Tokyo.
  const midnight = atCompany(at("2026-03-01T00:00+03:00"));
  expect(formatDate(midnight, "dd.MM.yyyy HH:mm")).toBe("01.03.2026 00:00");
  vi.unstubAllEnvs();
});

test("days between two moments are whole ones, in either order", () => {
  const [noon, midnight] = [at("2026-04-10T12:00"), at("2026-04-23T00:00")];
  // The distance is 12.5 days, rounded down.
  expect([daysBetween(noon, midnight), daysBetween(midnight, noon)]).toEqual([12, 12]);
});

// 31.02. would roll over to 3 March and 24:30 to the next day; parseDate notices that the day has
// changed.
test.each([
  ["05.03.2026", "dd.MM.yyyy", "2026-03-05T00:00"],
  ["2026-03-05 07:30", "yyyy-MM-dd HH:mm", "2026-03-05T07:30"],
  ["0002-03-05", "yyyy-MM-dd", "0002-03-05T00:00"],
  ["31.02.2026", "dd.MM.yyyy", undefined],
  ["2026-03-05 24:30", "yyyy-MM-dd HH:mm", undefined],
  ["5.3.2026", "dd.MM.yyyy", undefined],
  ["05x03x2026", "dd.MM.yyyy", undefined],
])("%s after %s is %s", (text, pattern, moment) => {
  const date = parseDate(text, pattern);
  expect(date).toEqual(moment && at(moment));
  if (date) expect(formatDate(date, pattern)).toBe(text);
});

test.each(["tr_TR", "en_US"] as const)("days and months have the names that everybody gives them (%s)", (language) => {
  // Steps of 13 days reach every month, and each lands one weekday earlier, so all seven come up.
  for (let day = 0; day < 366; day += 13) {
    const date = new Date(2028, 0, 1 + day);
    const name = (options: Intl.DateTimeFormatOptions) => date.toLocaleDateString(language.replace("_", "-"), options);
    const short = `${name({ month: "short" })} ${name({ weekday: "short" })}`;
    expect(formatDate(date, "MMMM EEEE MMM EEE", language)).toBe(
      `${name({ month: "long" })} ${name({ weekday: "long" })} ${short}`,
    );
  }
});
