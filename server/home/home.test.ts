/*
 * Tests holidays, special days and tile choices on one demo server that the tests share. Their
 * order matters: the second moves its clock to November 2026, and the last closes it and starts
 * another on the same `dataDir`. A test that signs in therefore belongs before that one.
 */
import { expect, test } from "vitest";
import { WorkHoliday } from "../../model/holiday";
import { QuickAccessApp } from "../../model/home";
import { Employee } from "../company/company";
import { start } from "../start";
import { startDemo } from "../testing";

const server = await startDemo();

test("the calendar reaches a year ahead and is filled once", async () => {
  const phone = await server.signIn("ayse");
  await phone.startup.holidays();
  await phone.startup.holidays();
  const days = phone.brought(WorkHoliday);
  expect(days).toHaveLength(server.db.all(WorkHoliday).length);
  const feast = days.find(({ TitleEng }) => TitleEng === "Feast of the Sacrifice");
  expect(feast).toMatchObject({
    StartDate: new Date(2026, 4, 27, 12),
    EndDate: new Date(2026, 4, 30, 12),
    Duration: "MultipleDays",
  });
  expect(days.some(({ StartDate }) => StartDate && StartDate > new Date(2027, 2, 2))).toBe(true);
});

test("special days are those of the team, in the order of the coming months", async () => {
  // From November, six months reach into April, so the list has to cross the new year.
  server.setTime("2026-11-20T09:00");
  const phone = await server.signIn("zeynep");
  const months = await phone.home.specialDays({ SpecialDaysModule: { HasBirthday: true, HasJobBegin: false } });
  expect(months.map(({ Month, Days }) => [Month, ...Days.map(({ Fullname }) => Fullname)])).toEqual([
    ["Kasım", "Kemal Aksoy"],
    ["Aralık", "Gizem Polat"],
    ["Ocak"],
    ["Şubat", "Serkan Yavuz", "Ayşe Demir"],
    ["Mart", "Tolga Karaca", "Hasan Çetin"],
    ["Nisan", "Sibel Tunç"],
  ]);
  const newcomer = server.db.first(Employee, { FullName: "Ayşe Demir" });
  // Employed today, `next` gives a date in 2026, which is not later than the year of employment,
  // so `specialDays` leaves it out.
  server.db.update(Employee, newcomer?.id ?? "", { EmploymentDate: server.now() });
  const jobs = await phone.home.specialDays({ SpecialDaysModule: { HasBirthday: false, HasJobBegin: true } });
  expect(jobs.flatMap(({ Days }) => Days).filter(({ Fullname }) => Fullname === "Ayşe Demir")).toEqual([]);
  // November to April count as 11 to 16. Were January 1 again, the sorted copy would differ.
  const order = months.map(({ MonthInteger }) => MonthInteger);
  expect(order).toEqual(order.toSorted((a, b) => a - b));
});

test("a feature that is newer than the database can be chosen as a tile from the next start on", async () => {
  const choices = () =>
    server.db
      .all(QuickAccessApp, { Platform: "Config" })
      .map(({ Application }) => Application)
      .toSorted();
  const all = choices();
  const newest = server.db.first(QuickAccessApp, { Platform: "Config", Application: "Lunvik" });
  // Without this row the database looks older than the feature; `offerTiles` adds it again on the
  // next start.
  server.db.remove(QuickAccessApp, newest?.id ?? "");
  await server.close();
  const restarted = await start({ port: 0, dataDir: server.dataDir });
  await restarted.close();
  expect(choices()).toEqual(all);
});
