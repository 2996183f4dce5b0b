/*
 * Checks which stored days a calendar lists, and in what order, with the clock held at a fixed
 * moment.
 */
import { expect, test, vi } from "vitest";
import { WorkHoliday } from "../../model/holiday";
import { receive } from "../runtime/objects";
import { DS_WorkHolidays } from "./dates";

test("a calendar lists what begins today or later, the next one first", async () => {
  // At 09:00 the entry of 00:00 that day must still count, while 23:59 the evening before is out.
  vi.setSystemTime("2026-03-02T09:00");
  const days = [
    ["2026-03-20T12:00", "GlobalEvent"],
    ["2026-03-02T00:00", "GlobalEvent"],
    ["2026-03-01T23:59", "GlobalEvent"],
    ["2026-03-04T12:00", "OfficialHoliday"],
  ] as const;
  await receive(
    days.map(([day, HolidayType]) => ({
      entity: WorkHoliday.stored.name,
      row: { id: day, HolidayType, StartDate: new Date(day) },
    })),
  );
  expect(DS_WorkHolidays("GlobalEvent").map(({ id }) => id)).toEqual(["2026-03-02T00:00", "2026-03-20T12:00"]);
  vi.useRealTimers();
});
