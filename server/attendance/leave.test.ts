import { expect, test, vi } from "vitest";
import { newId } from "../../model/id";
import { Employee } from "../company/company";
import { approvedLeaveDays, lengthOf, sendRequest, unpaidDays } from "../company/leaveRequests";
import { StoredTask } from "../company/task";
import { startDemo, type TestPhone } from "../testing";
import { demoQuota } from "./demoQuota";

vi.mock(import("./demoQuota"), { spy: true });

const server = await startDemo();
const [mehmet, hasan, ayse] = [
  await server.signIn("mehmet"),
  await server.signIn("hasan"),
  await server.signIn("ayse"),
];
const start = server.now();
const personOf = (FullName: string) => server.db.all(Employee).find((person) => person.FullName === FullName);
const numberOf = (name: string) => personOf(name)?.EmployeeNumber ?? "";
const Manager = numberOf("Hasan Çetin");

const nothing = { IZIN_NEDENI: "", Manager: "", StartTime: "", EndTime: "", Comment: "" };
const annual = { ...nothing, LeaveSubType: "0100" };
const hourly = { ...nothing, LeaveSubType: "0910" };
const days = (StartDate: string, EndDate = StartDate) => ({ ...annual, StartDate, EndDate });
const left = async (phone: TestPhone) => Number((await phone.leave.types()).LeaveTypes[0]?.QUOTA);
const decide = (AppItemId: string, ActionId: string) =>
  hasan.tasks.complete({ source: "SapHR", AppItemId, TaskPernr: Manager, ActionId, Inputs: [] });
const newest = async (phone: TestPhone) => (await phone.leave.search({})).at(-1)?.RequestNumber ?? 0;

test("approved leave is the very task of the foreman; it takes days, and gives them back when it is cancelled", async () => {
  const before = await left(mehmet);
  const asked = { ...days("15.06.2026", "17.06.2026"), Manager, Comment: "Köye gidiyoruz" };
  const success = { MessageType: "Success", Message: "" };
  expect(await mehmet.leave.create(asked)).toEqual(success);
  const RequestNumber = await newest(mehmet);
  // The first answer got lost.
  expect(await mehmet.leave.create(asked)).toEqual(success);
  expect(await newest(mehmet)).toBe(RequestNumber);
  // The same days for another reason are another request, which the first one forbids.
  for (const other of [{ Comment: "Taşınıyoruz" }, { LeaveSubType: "0900", IZIN_NEDENI: "02" }])
    expect(await mehmet.leave.create({ ...asked, ...other })).toMatchObject({
      MessageType: "Error",
      Message: expect.stringContaining("zaten bir izniniz"),
    });
  expect(await left(mehmet)).toBe(before);

  const task = { source: "SapHR", AppItemId: String(RequestNumber), TaskPernr: Manager } as const;
  const { FormData = [] } = (await hasan.tasks.detail(task)).Answer ?? {};
  const said = Object.fromEntries(FormData.map(({ Text, Value }) => [Text, Value]));
  expect(said).toMatchObject({ Süre: "3 gün", "Son izin günü": "17.06.2026", Açıklama: "Köye gidiyoruz" });
  expect((await decide(task.AppItemId, "approve")).Answer?.Status).toBe("Onaylandı");

  const year = { BeginDateHistory: new Date(2026, 0), EndDateHistory: new Date(2026, 11, 31) };
  const own = async () => (await mehmet.leave.search(year)).find((row) => row.RequestNumber === RequestNumber);
  expect(await own()).toMatchObject({ LeaveDate: "15.06.2026", LeaveTime: "00:00:00", Status: "5" });
  expect(await mehmet.leave.dayCount({ RequestNumber })).toEqual({ LeaveCount: 3 });
  expect(await left(mehmet)).toBe(before - 3);
  const june = [new Date(2026, 5, 16), new Date(2026, 5, 30)] as const;
  const person = personOf("Mehmet Kaya");
  expect(person && approvedLeaveDays(server.db, person, ...june)).toEqual([june[0], new Date(2026, 5, 17)]);

  await expect(ayse.leave.cancel({ RequestNumber })).rejects.toMatchObject({ code: "forbidden" });
  await expect(ayse.leave.dayCount({ RequestNumber })).rejects.toMatchObject({ code: "forbidden" });
  expect(await mehmet.leave.cancel({ RequestNumber })).toEqual(success);
  expect(await own()).toMatchObject({ Status: "6" });
  expect(await left(mehmet)).toBe(before);
});

test("the foreman reads what is left when he opens a request, not what was left when it was sent", async () => {
  const ask = async (StartDate: string, EndDate: string) => {
    await mehmet.leave.create({ ...days(StartDate, EndDate), Manager });
    return String(await newest(mehmet));
  };
  const told = async (AppItemId: string) => {
    const { Answer } = await hasan.tasks.detail({ source: "SapHR", AppItemId, TaskPernr: Manager });
    return Answer?.FormData.flatMap(({ Text = "", Value }) => (Text.startsWith("Talep sonrası") ? [Text, Value] : []));
  };
  const before = await left(mehmet);
  const [first, second] = [await ask("07.09.2026", "08.09.2026"), await ask("14.09.2026", "16.09.2026")];
  const line = "Talep sonrası kalan";
  // Those of earlier releases hold such a line.
  const { id = "", Details = [] } = server.db.first(StoredTask, { AppItemId: first }) ?? {};
  const frozen = [
    [line, "Left after this request"],
    ["0 gün", "0 days"],
  ] as const;
  server.db.update(StoredTask, id, { Details: [...Details, frozen] });
  expect(await told(first)).toEqual([line, `${before - 2} gün`]);
  await decide(second, "approve");
  expect(await told(first)).toEqual([line, `${before - 5} gün`]);
  await mehmet.leave.cancel({ RequestNumber: Number(second) });
  expect(await told(first)).toEqual([line, `${before - 2} gün`]);
  await decide(first, "approve");
  expect(await told(first)).toEqual([]);
  await mehmet.leave.cancel({ RequestNumber: Number(first) });

  const overNewYear = await ask("30.12.2026", "05.01.2027");
  expect(await told(overNewYear)).toEqual([`${line} (2026)`, `${before - 2} gün`, `${line} (2027)`, "17 gün"]);
  await mehmet.leave.cancel({ RequestNumber: Number(overNewYear) });
  const nextYear = await ask("11.01.2027", "12.01.2027");
  expect(await told(nextYear)).toEqual([`${line} (2027)`, "18 gün"]);
  await mehmet.leave.cancel({ RequestNumber: Number(nextYear) });
});

test.each([
  ["answers nothing", () => null, true],
  ["answers a text", () => "12,5", false],
  ["answers no number", () => Number.NaN, false],
  ["fails", () => Promise.reject(new Error("down")), false],
])("where the system that knows the days of leave %s, only what needs them has to wait", async (_, answer, isFine) => {
  await mehmet.leave.create({ ...days("12.10.2026"), Manager });
  const AppItemId = String(await newest(mehmet));
  server.log.splice(0);
  vi.mocked(demoQuota).mockImplementation(answer as typeof demoQuota);
  const { LeaveTypes } = await mehmet.leave.types();
  const { Output } = await ayse.assistant.answer({ ChatBotViewModel: { Message: "Nasıl izin isterim?" } });
  const { Answer } = await hasan.tasks.detail({ source: "SapHR", AppItemId, TaskPernr: Manager });
  const logged = server.log.map((line) => /^\w+: Asking for (.*) failed/.exec(line)?.[1]);
  const unpaid = await mehmet.leave.create({ ...days("13.10.2026"), LeaveSubType: "0900", Manager });
  const [annual] = await Promise.allSettled([mehmet.leave.create({ ...days("14.10.2026"), Manager })]);
  vi.mocked(demoQuota).mockReset();
  for (const { RequestNumber } of await mehmet.leave.search({}))
    if (RequestNumber >= Number(AppItemId)) await mehmet.leave.cancel({ RequestNumber });

  expect(LeaveTypes.map(({ QUOTA }) => QUOTA)).toEqual(["?", ""]);
  expect(Output).toMatch(/talebiniz onaya gider\.$/);
  expect(Answer?.ActionList.map(({ ActionId }) => ActionId)).toContain("approve");
  const left = Answer?.FormData.filter(({ Text }) => Text === "Kalan").map(({ Value }) => Value);
  expect(left).toEqual(isFine ? [] : ["şu anda bilinmiyor"]);
  const asked = ["days of annual leave", "days of annual leave", "what is left after a request (leave)"];
  expect(logged).toEqual(isFine ? [] : asked);
  expect([unpaid.MessageType, annual.status]).toEqual(["Success", isFine ? "fulfilled" : "rejected"]);
});

test("a request that is sent again after midnight still stands; one that is then incomplete takes its place", async () => {
  const id = newId();
  const send = async (at: string, EndDate: string) => {
    server.setTime(at);
    const { Message } = await mehmet.leave.create({ id, ...days("02.03.2026", EndDate), Manager });
    return [Message, (await mehmet.leave.search({})).filter(({ LeaveDate }) => LeaveDate === "02.03.2026").length];
  };
  expect(await send("2026-03-02T23:58", "03.03.2026")).toEqual(["", 1]);
  expect(await send("2026-03-03T00:02", "03.03.2026")).toEqual(["", 1]);
  expect(await send("2026-03-03T00:02", "")).toEqual([expect.stringContaining("ilk ve son gün"), 0]);
  server.setTime(start);
});

test("a request for days to come is among the past ones as soon as it is refused, with the reason", async () => {
  await mehmet.leave.create({ ...days("21.09.2026"), Manager });
  const AppItemId = String(await newest(mehmet));
  const past = async () => {
    const found = await mehmet.leave.search({ BeginDateHistory: new Date(2025, 2, 2), EndDateHistory: server.now() });
    return found.find(({ RequestNumber }) => String(RequestNumber) === AppItemId)?.StatusDescription;
  };
  expect(await past()).toBeUndefined();
  const Inputs = [{ Key: "comment", RootValue: "", Value: "Sayım var", Checkbox: false }];
  await hasan.tasks.complete({ source: "SapHR", AppItemId, TaskPernr: Manager, ActionId: "reject", Inputs });
  expect(await past()).toBe("Reddedildi: Sayım var");
});

test("the foreman is told; a request counts as sent also where that fails", async () => {
  const events = (await hasan.request("GET", "events")).body?.getReader();
  await events?.read();
  await mehmet.leave.create({ ...days("24.06.2026"), Manager });
  const { value } = (await events?.read()) ?? {};
  expect(new TextDecoder().decode(value)).toContain('"Actions":"LeaveRequestTask"');
  await events?.cancel();

  server.db.sql`ALTER TABLE "PushNotifications.Receiver" RENAME TO away`;
  const answer = await mehmet.leave.create({ ...days("25.06.2026"), Manager });
  server.db.sql`ALTER TABLE away RENAME TO "PushNotifications.Receiver"`;
  expect(answer.MessageType).toBe("Success");
  expect((await mehmet.leave.search({})).at(-1)?.LeaveDate).toBe("25.06.2026");
  await expect.poll(() => server.log.join()).toContain("Nobody was told of something new");
});

test("a withdrawn request waits for nobody, and leave that has begun can't be cancelled", async () => {
  await mehmet.leave.create({ ...days("22.06.2026"), Manager });
  const RequestNumber = await newest(mehmet);
  await mehmet.leave.cancel({ RequestNumber });
  expect((await decide(String(RequestNumber), "approve")).TaskReturnMessage?.Outcome?.Status).toBe("Geri çekildi");
  const past = await mehmet.leave.search({ BeginDateHistory: new Date(2025, 6), EndDateHistory: start });
  for (const [Status, MessageType] of [
    ["5", "Error"],
    ["4", "Error"],
    ["6", "Success"],
  ]) {
    const { RequestNumber = 0 } = past.find((row) => row.Status === Status) ?? {};
    expect(await mehmet.leave.cancel({ RequestNumber }), Status).toMatchObject({ MessageType });
  }
});

test("approved leave for which a paper must come is settled when it begins", async () => {
  const statusOn = async (now: string) => {
    server.setTime(now);
    const year = { BeginDateHistory: new Date(2026, 0), EndDateHistory: new Date(2026, 11, 31) };
    const found = await (await server.signIn("mehmet")).leave.search(year);
    return found.find(({ LeaveDate }) => LeaveDate === "24.03.2026")?.Status;
  };
  expect([await statusOn("2026-03-23T18:00"), await statusOn("2026-03-24T08:00")]).toEqual(["3", "5"]);
  server.setTime(start);
});

test("only a foreman who was offered can be asked, and nobody decides on their own leave", async () => {
  const { LeaveTypeManagers } = await mehmet.leave.types();
  expect(LeaveTypeManagers.map(({ EmployeeName }) => EmployeeName)).toEqual(["Hasan Çetin", "Tolga Karaca"]);
  expect((await ayse.leave.types()).LeaveTypeManagers).toEqual([]);
  for (const [phone, name] of [
    [mehmet, "Mehmet Kaya"],
    [mehmet, "Serkan Yavuz"],
    [ayse, "Ayşe Demir"],
    [ayse, "Hasan Çetin"],
  ] as const) {
    const asked = phone.leave.create({ ...days("29.06.2026"), Manager: numberOf(name) });
    await expect(asked, name).rejects.toMatchObject({ code: "forbidden" });
  }
  await ayse.leave.create(days("29.06.2026"));
  const task = server.db.first(StoredTask, { AppItemId: String(await newest(ayse)) });
  expect(task?.Approver).toBe(personOf("Zeynep Arslan")?.id);
});

test.each([
  ["no end", { ...days("06.07.2026"), EndDate: "" }, /ilk ve son gün/],
  ["an end before the start", days("07.07.2026", "06.07.2026"), /başlamadan bitemez/],
  ["a day that is over", days("27.02.2026"), /Geçmiş/],
  ["no work on Sundays", days("05.07.2026"), /zaten çalışmıyorsunuz/],
  ["days of another request", days("04.05.2026"), /zaten bir izniniz/],
  ["more days than are left", days("06.07.2026", "28.08.2026"), /^2026 için \d+ gün izniniz kaldı/],
  ["more days after New Year than that year has", days("28.12.2026", "12.02.2027"), /^2027 için 20 gün izniniz kaldı/],
  ["more days than the next year has", days("04.01.2027", "26.02.2027"), /^2027 için 20 gün izniniz kaldı/],
  [
    "hours that are over",
    { ...hourly, StartDate: "02.03.2026", EndDate: "02.03.2026", StartTime: "07:30", EndTime: "09:00" },
    /Geçmiş saatler/,
  ],
  ["far ahead", days("06.07.2028"), /gelecek yılın sonuna/],
  ["hours without times", { ...hourly, StartDate: "06.07.2026", EndDate: "06.07.2026" }, /saatlerini seçiniz/],
  [
    "hours beyond the shift",
    { ...hourly, StartDate: "06.07.2026", EndDate: "06.07.2026", StartTime: "05:00", EndTime: "09:00" },
    /çalışma saatleriniz/,
  ],
])("leave is refused with a reason: %s", async (_, asked, Message) => {
  expect(await mehmet.leave.create(asked)).toEqual({ MessageType: "Error", Message: expect.stringMatching(Message) });
});

test.each([
  // On the last days of a year, those of the next one count against its own quota.
  ["2026-12-28T09:00", "28.12.2026", "08.01.2027", 4, 5],
  ["2027-01-01T00:00", "04.01.2027", "05.01.2027", 0, 2],
])("on %s, leave from %s to %s takes %i days of this year and %i of the next", async (now, from, to, ofOld, ofNew) => {
  const at = (moment: string) => {
    server.setTime(moment);
    return server.signIn("zeynep");
  };
  const leftIn = async (moment: string) => left(await at(moment));
  const before = [await leftIn("2026-12-28T09:00"), await leftIn("2027-01-01T00:00")];
  const phone = await at(now);
  expect(await phone.leave.create(days(from, to))).toMatchObject({ MessageType: "Success" });
  const RequestNumber = await newest(phone);
  const task = server.db.first(StoredTask, { AppItemId: String(RequestNumber) });
  server.db.update(StoredTask, task?.id ?? "", { CompletedAction: "approve" });
  const after = [await leftIn("2026-12-28T09:00"), await leftIn("2027-01-01T00:00")];
  expect(after).toEqual([(before[0] ?? 0) - ofOld, (before[1] ?? 0) - ofNew]);
  server.db.update(StoredTask, task?.id ?? "", { CompletedAction: "withdraw" });
  server.setTime(start);
});

test("leave by the hour never counts more than a day, nor do those that were once taken over several days", () => {
  const at = (day: number, hour: number, minute = 0) => new Date(2026, 5, day, hour, minute);
  const lengths = [
    [at(8, 8, 30), at(8, 17, 30), 1],
    [at(8, 9), at(8, 11), 0.25],
    // From Saturday to Tuesday.
    [at(6, 9), at(9, 12), 3],
  ] as const;
  for (const [StartDate, EndDate, expected] of lengths)
    expect(lengthOf({ Type: "0910", StartDate, EndDate }, { BlueCollar: true })).toBe(expected);

  const person = personOf("Ayşe Demir");
  if (!person) throw new Error("Ayşe is gone");
  const away = (hour: number, minute: number, untilHour: number, untilMinute: number) => {
    const period = { StartDate: at(8, hour, minute), EndDate: at(8, untilHour, untilMinute) };
    sendRequest(
      server.db,
      person,
      { Type: "0910", ...period },
      { Approver: "", SentOn: start, CompletedAction: "approve" },
    );
    const june = [at(1, 0), at(30, 0)] as const;
    return [unpaidDays(server.db, person, ...june), approvedLeaveDays(server.db, person, ...june)];
  };
  expect(away(8, 30, 13, 0)).toEqual([0.56, []]);
  expect(away(13, 0, 17, 30)).toEqual([1, [at(8, 0)]]);
});

test("annual leave begins a year after the day of hiring, not with the calendar's next year", async () => {
  const deniz = await server.signIn("deniz");
  const person = personOf("Deniz Yıldız");
  server.db.update(Employee, person?.id ?? "", { EmploymentDate: new Date(2025, 5, 15) });
  expect(await left(deniz)).toBe(0);
  expect(await deniz.leave.create(days("12.06.2026"))).toEqual({
    MessageType: "Error",
    Message: "You won't have any annual leave yet on that day.",
  });
  expect(await deniz.leave.create(days("15.06.2026"))).toMatchObject({ MessageType: "Success" });
  const task = server.db.first(StoredTask, { AppItemId: String(await newest(deniz)) });
  server.db.update(StoredTask, task?.id ?? "", { CompletedAction: "approve" });
  expect(await left(deniz)).toBe(0);
});
