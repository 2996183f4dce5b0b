import { expect, test } from "vitest";
import { dayText, endOf, startOf } from "../../model/dates";
import { Response, Week } from "../../model/shifts";
import { startDemo } from "../testing";

const server = await startDemo();
const [mehmet, ayse] = [await server.signIn("mehmet"), await server.signIn("ayse")];
const start = server.now();

test("marks, shifts and clock-ins of a month agree with the approved leave", async () => {
  const month = { BeginDate: "01.03.2026", EndDate: "31.03.2026" };
  const marks = await mehmet.workingHours.marks(month);
  expect(marks).toEqual([
    { Date: "11.03.2026", Color: "Orange" },
    ...["16.03.2026", "17.03.2026", "18.03.2026"].map((Date) => ({ Date, Color: "Blue" })),
    ...["20.03.2026", "21.03.2026", "22.03.2026"].map((Date) => ({ Date, Color: "Purple" })),
    { Date: "24.03.2026", Color: "Red" },
  ]);
  const { Items } = await mehmet.workingHours.shiftPlan(month);
  const planned = (day: string) => Items.find(({ TARIH }) => TARIH === day);
  expect(planned("17.03.2026")).toMatchObject({ GUN: "Salı", CALISMA_SAAT: "", VARDIYA: "Yıllık izin" });
  expect(planned("20.03.2026")).toMatchObject({ CALISMA_SAAT: "", VARDIYA: "Resmî tatil" });

  server.setTime(endOf("month", start));
  const later = await server.signIn("mehmet");
  const punches = async (Date: string) => {
    const { Items, ...plan } = await later.workingHours.punches({ Date });
    return { ...plan, events: Items.map(({ EventType }) => EventType).join(" ") };
  };
  const [BeginTime = "", EndTime = ""] = planned("10.03.2026")?.CALISMA_SAAT.split(" - ") ?? [];
  expect(await punches("10.03.2026")).toEqual({ BeginTime, EndTime, events: "P10 P20" });
  // Two hours off in between.
  expect(await punches("11.03.2026")).toEqual({ BeginTime, EndTime, events: "P10 P20 P10 P20" });
  for (const free of ["17.03.2026", "20.03.2026", "29.03.2026"])
    expect(await punches(free), free).toEqual({ BeginTime: "", EndTime: "", events: "" });
  server.setTime(start);
});

test("nobody has clocked in yet on a day to come, or on one when the doors missed them", async () => {
  expect((await mehmet.workingHours.punches({ Date: "05.03.2026" })).Items).toEqual([]);
  expect((await ayse.workingHours.punches({ Date: "24.02.2026" })).Items).toEqual([]);
  expect((await ayse.workingHours.punches({ Date: "26.02.2026" })).Items).toHaveLength(2);
});

test("each week the next one is asked about, until somebody goes to its plan", async () => {
  expect(await mehmet.weeklyShifts.isPopupActive()).toBe(false);
  await expect(ayse.weeklyShifts.week()).rejects.toMatchObject({ code: "forbidden" });
  const nextMonday = startOf("week", start, 1);
  server.setTime(nextMonday);
  const phone = await server.signIn("mehmet");
  expect(await phone.weeklyShifts.isPopupActive()).toBe(true);
  await phone.weeklyShifts.popupDeclined();
  expect(await phone.weeklyShifts.isPopupActive()).toBe(false);
  server.setTime(startOf("day", nextMonday, 1));
  expect(await phone.weeklyShifts.isPopupActive()).toBe(true);
  await phone.weeklyShifts.popupAccepted();
  expect(await phone.weeklyShifts.isPopupActive()).toBe(false);

  const shown = (await phone.weeklyShifts.week()).Week;
  const weeks = phone.brought(Week);
  expect(dayText(weeks.find(({ id }) => id === shown)?.BeginDate)).toBe("16.03.2026");
  const answers = phone.brought(Response);
  expect(answers.map(({ Status }) => Status)).toEqual(["Accepted", "Pending", "Pending"]);

  // Only yes and no are answers, and only to a week that is not over: anything else is refused.
  const answer = (Status: string, key: string) =>
    phone.request("POST", "sync", {
      since: 0,
      writes: [{ key, entity: "Kalto_FendroShift.Response", id: answers[2]?.id, values: { Status } }],
    });
  expect(await (await answer("Deactive", "a")).text()).toContain('"left":{"a":"refused"}');
  expect(await (await answer("Denied", "b")).text()).toContain('"left":{}');
  expect(server.db.get(Response, answers[2]?.id)?.Status).toBe("Denied");
  // Once that week is answered, the plan opens with the present one.
  const { Week: next } = await phone.weeklyShifts.week();
  expect(dayText(weeks.find(({ id }) => id === next)?.BeginDate)).toBe("09.03.2026");
  server.setTime(startOf("week", start, 3));
  expect(await (await answer("Accepted", "c")).text()).toContain('"left":{"c":"refused"}');
  server.setTime(start);
});
