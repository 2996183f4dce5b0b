import { expect, test, vi } from "vitest";
import { Employee } from "../company/company";
import { unpaidDays } from "../company/leaveRequests";
import type { Shift } from "../company/shifts";
import { StoredTask } from "../company/task";
import { daysIn } from "../company/workdays";
import { startDemo } from "../testing";

/** Nights that begin on Sundays, Mondays, Tuesdays, Wednesdays and Fridays. They are planned up to the end of June. */
vi.mock("../company/demoShifts", () => ({
  demoShifts: (_: unknown, from: Date, to: Date): Shift[] =>
    daysIn(from, to)
      .filter((day) => [0, 1, 2, 3, 5].includes(day.getDay()) && day < new Date(2026, 6, 1))
      .map((day) => {
        const at = (later: number, hour: number) =>
          new Date(day.getFullYear(), day.getMonth(), day.getDate() + later, hour);
        return { name: ["Gece", "Night"], from: at(0, 23), to: at(1, 7) };
      }),
}));

const server = await startDemo();
const mehmet = await server.signIn("mehmet");
const person = server.db.first(Employee, { FullName: "Mehmet Kaya" });
const Manager = server.db.get(Employee, person?.Manager)?.EmployeeNumber ?? "";

const ask = async (StartDate: string, EndDate: string, [StartTime = "", EndTime = ""]: readonly string[]) => {
  const kind = StartTime ? { LeaveSubType: "0910", IZIN_NEDENI: "03" } : { LeaveSubType: "0100", IZIN_NEDENI: "" };
  const asked = { ...kind, Manager, StartDate, EndDate, StartTime, EndTime, Comment: "" };
  const { Message } = await mehmet.leave.create(asked);
  if (Message) return Message;
  const { RequestNumber = 0 } = (await mehmet.leave.search({})).at(-1) ?? {};
  const task = server.db.first(StoredTask, { AppItemId: String(RequestNumber) });
  server.db.update(StoredTask, task?.id ?? "", { CompletedAction: "approve", CompletedOn: server.now() });
  return (await mehmet.leave.dayCount({ RequestNumber })).LeaveCount;
};

test("leave takes the shifts that begin on its days, and workdays where none are planned yet", async () => {
  for (const [StartDate, EndDate, hours, expected] of [
    ["10.06.2026", "10.06.2026", [], 1],
    ["11.06.2026", "11.06.2026", ["02:00", "04:00"], expect.stringContaining("zaten bir izniniz")],
    ["10.06.2026", "10.06.2026", ["02:00", "04:00"], 0.25],
    ["14.06.2026", "14.06.2026", [], 1],
    ["17.06.2026", "19.06.2026", [], 2],
    ["25.06.2026", "25.06.2026", [], expect.stringContaining("zaten çalışmıyorsunuz")],
    ["24.06.2026", "24.06.2026", ["22:00", "23:30"], expect.stringContaining("23:00 - 07:00")],
    ["23.06.2026", "24.06.2026", ["23:00", "07:00"], 1],
    ["01.07.2026", "01.07.2026", ["02:00", "04:00"], 0.25],
    ["08.07.2026", "11.07.2026", [], 4],
    ["13.07.2026", "14.07.2026", ["09:00", "12:00"], expect.stringContaining("tek bir iş gününde")],
  ] as const)
    expect(await ask(StartDate, EndDate, hours), `${StartDate} ${hours}`).toEqual(expected);

  const { Items } = await mehmet.workingHours.shiftPlan({ BeginDate: "08.06.2026", EndDate: "11.06.2026" });
  const nights = Items.map(({ CALISMA_SAAT, VARDIYA }) => CALISMA_SAAT || VARDIYA);
  expect(nights).toEqual(["23:00 - 07:00", "23:00 - 02:00, 04:00 - 07:00", "Yıllık izin", "Hafta tatili"]);
  const marks = await mehmet.workingHours.marks({ BeginDate: "08.06.2026", EndDate: "19.06.2026" });
  expect(marks.map(({ Date, Color }) => `${Date.slice(0, 2)} ${Color}`)).toEqual([
    "09 Orange",
    "10 Blue",
    "14 Blue",
    "17 Blue",
    "19 Blue",
  ]);
  // The hours of 1 July belong to the shift of 30 June.
  const unpaidIn = (month: number) =>
    person && unpaidDays(server.db, person, new Date(2026, month), new Date(2026, month + 1, 0, 23, 59));
  expect([unpaidIn(5), unpaidIn(6)]).toEqual([1.5, 0]);
});
