import { expect, test } from "vitest";
import { newId } from "../../model/id";
import type { TaskSystem } from "../../model/tasks";
import { Employee } from "../company/company";
import { FormPicture } from "../company/formPictures";
import { startDemo, type TestPhone } from "../testing";

const server = await startDemo();
const [ayse, mehmet, hasan, kemal] = [
  await server.signIn("ayse"),
  await server.signIn("mehmet"),
  await server.signIn("hasan"),
  await server.signIn("kemal"),
];

const source: TaskSystem = "Zelta";
const list = async (phone: TestPhone, ViewingMyTasks: boolean, text: string, SearchHistory = false) => {
  const [self] = await phone.tasks.delegatingPersons();
  const TaskPernr = self?.EmployeeNumber ?? "";
  const page = { PageNumber: 1, Search: text, SortOrder: "Descending" as const };
  const { Answer } = await phone.tasks.list({
    source,
    TasksForPerson: TaskPernr,
    ViewingMyTasks,
    SearchHistory,
    ...page,
  });
  return (Answer?.Tasks ?? []).map(({ AppItemId, Texts, Status }) => ({ AppItemId, TaskPernr, who: Texts[1], Status }));
};
const approve = (phone: TestPhone, { AppItemId = "", TaskPernr = "" } = {}) =>
  phone.tasks.complete({ source, AppItemId, TaskPernr, ActionId: "approve", Inputs: [] });

const { Chiefs } = await mehmet.overtime.formData();
const asked = {
  FirstChiefPernr: Chiefs[0]?.FirstChiefPernr ?? "",
  SecondChiefPernr: Chiefs[0]?.SecondChiefPernr ?? "",
  TotalTime: "04:00",
  TimeRange: "22:00/02:00",
  Date: "2026-03-05",
  LunchTime: "0,5" as const,
  OverTimeTypeCode: "10",
  ReasonID: "2",
  Reason: "Sayım",
};

test("overtime waits for the first chief, then for the second, and is one request to whoever asks", async () => {
  const id = newId();
  const started = { Status: "S", Message: "" };
  expect(await mehmet.overtime.start({ id, ...asked })).toEqual(started);
  // The first answer was lost.
  expect(await mehmet.overtime.start({ id, ...asked })).toEqual(started);

  const title = "Fazla mesai";
  const mine = () => list(mehmet, false, title);
  expect(await mine()).toMatchObject([{ who: "Hasan Çetin", Status: "Onay bekliyor" }]);
  expect(await list(kemal, true, title)).toEqual([]);
  const [first] = await list(hasan, true, title);
  await approve(hasan, first);
  expect(await approve(hasan, first)).toMatchObject({ Answer: { Status: "Onaylandı" } });
  expect(await mine()).toMatchObject([{ who: "Kemal Aksoy", Status: "Onay bekliyor" }]);
  const [second] = await list(kemal, true, title);
  await approve(kemal, second);
  expect(await mine()).toEqual([]);
  expect(await list(mehmet, false, title, true)).toMatchObject([{ who: "Kemal Aksoy", Status: "Onaylandı" }]);
});

test("what the first chief rejects never reaches the second; what either rejects may be asked for again", async () => {
  const again = { ...asked, Date: "2026-03-12", TimeRange: "07:00/11:00" };
  expect(await mehmet.overtime.start({ id: newId(), ...again })).toMatchObject({ Status: "S" });
  const [first] = await list(hasan, true, "Fazla mesai");
  const Inputs = [{ Key: "comment", Value: "Gerek yok.", RootValue: "", Checkbox: false }];
  const reject = (phone: TestPhone, { AppItemId = "", TaskPernr = "" } = {}) =>
    phone.tasks.complete({ source, AppItemId, TaskPernr, ActionId: "reject", Inputs });
  expect(await reject(hasan, first)).toMatchObject({ Answer: { Status: "Reddedildi" } });
  expect(await list(kemal, true, "Fazla mesai")).toEqual([]);
  expect(await list(mehmet, false, "Fazla mesai")).toEqual([]);
  expect(await mehmet.overtime.start({ id: newId(), ...again })).toMatchObject({ Status: "S" });
  await approve(hasan, (await list(hasan, true, "Fazla mesai"))[0]);
  await reject(kemal, (await list(kemal, true, "Fazla mesai"))[0]);
  expect(await mehmet.overtime.start({ id: newId(), ...again })).toMatchObject({ Status: "S" });
});

test("hours of the own shift or of another request can't be overtime, nor more than 11 in a day", async () => {
  // The morning shift ends at 15:00, and the night from 5 to 6 March is taken by an approved request.
  for (const [Date, TimeRange, TotalTime, answer] of [
    ["2026-03-04", "15:00/18:00", "03:00", ""],
    ["2026-03-04", "15:00/17:00", "02:00", "zaten bir fazla mesai"],
    ["2026-03-04", "17:30/18:30", "01:00", "zaten bir fazla mesai"],
    ["2026-03-04", "14:30/15:00", "00:30", "07:00 - 15:00"],
    ["2026-03-04", "23:00/07:30", "08:30", "11 saat"],
    ["2026-03-04", "23:30/07:30", "08:00", "07:00 - 15:00"],
    ["2026-03-04", "18:00/02:00", "08:00", ""],
    ["2026-03-06", "01:30/03:00", "01:30", "zaten bir fazla mesai"],
    ["2026-03-06", "02:00/03:00", "01:00", ""],
  ] as const) {
    const { Message } = await mehmet.overtime.start({ id: newId(), ...asked, Date, TimeRange, TotalTime });
    expect(Message, `${Date} ${TimeRange}`).toEqual(answer && expect.stringContaining(answer));
  }
});

test.each([
  ["another's chief", { FirstChiefPernr: "00010037" }],
  ["no such type", { OverTimeTypeCode: "99" }],
  ["no such reason", { ReasonID: "" }],
  ["a total that is none", { TotalTime: "08:00" }],
  ["no time at all", { TimeRange: "08:00/08:00", TotalTime: "00:00" }],
  ["a justification of blanks", { Reason: "  " }],
])("overtime with %s is refused", async (_, wrong) => {
  await expect(mehmet.overtime.start({ id: newId(), ...asked, ...wrong })).rejects.toMatchObject({ code: "invalid" });
});

test("who has no manager learns it before they fill in the form", async () => {
  const people = server.db.all(Employee, { FullName: ["Mehmet Kaya", "Ayşe Demir"] });
  for (const { id } of people) server.db.update(Employee, id, { Manager: id });
  const why = expect.stringContaining("yöneticiniz yok");
  expect((await mehmet.overtime.formData()).Info).toEqual({ Status: "E", Message: why });
  expect(await ayse.ideas.categories()).toMatchObject({ Result: false, ResultText: why });
  expect(await ayse.expenses.formLoad()).toMatchObject({ Statu: false, Message: why });
  for (const { id, Manager } of people) server.db.update(Employee, id, { Manager });
});

test("nobody works longer than is allowed, and others have no part in it", async () => {
  const long = { id: newId(), ...asked, TimeRange: "08:00/20:00", TotalTime: "12:00" };
  expect(await mehmet.overtime.start(long)).toMatchObject({ Status: "E", Message: expect.stringContaining("11 saat") });
  await expect(ayse.overtime.start(long)).rejects.toMatchObject({ code: "forbidden" });
});

test("an idea is refused until it can be judged; its pictures are documents of the task, and nobody else's", async () => {
  const [id, picture] = [newId(), newId()];
  const Base64 = Buffer.from([0x89, 0x50, 0x4e, 0x47]).toString("base64");
  const send = (phone: TestPhone, Description: string, form = id) =>
    phone.ideas
      .build({ id: form, CategoryID: "KAL", Description, Earning: "Zaman", Pictures: [picture] })
      .then((DravixRequest) => phone.ideas.start({ DravixRequest }));
  await ayse.ideas.picture({ id: picture, Name: "palet.png", Base64 });
  await ayse.ideas.picture({ id: picture, Name: "palet.png", Base64 });
  await expect(ayse.ideas.picture({ id: newId(), Name: "x", Base64: "PGh0bWw+" })).rejects.toMatchObject({
    code: "invalid",
  });
  expect(await send(ayse, "Palet")).toMatchObject({ Result: false, ResultText: expect.stringContaining("çok kısa") });
  const whole = "Boş paletleri aynı gün geri gönderelim.";
  await expect(send(mehmet, whole, newId())).rejects.toMatchObject({ code: "invalid" });
  expect(await send(ayse, whole)).toEqual({ Result: true, ResultText: "" });
  expect(await send(ayse, whole)).toEqual({ Result: true, ResultText: "" });

  const requests = await list(ayse, false, "Dravix");
  expect(requests).toHaveLength(1);
  const { AppItemId = "", TaskPernr = "" } = requests[0] ?? {};
  const { Answer } = await ayse.tasks.detail({ source, AppItemId, TaskPernr });
  expect(Answer?.Documents).toEqual([{ DocumentId: picture, Text: "palet.png" }]);
  expect(await ayse.tasks.document({ source, AppItemId, TaskPernr, DocumentId: picture })).toEqual({
    Answer: { Name: "palet.png", _type: "image/png", File: Base64 },
  });
});

test("pictures whose form does not come are dropped", async () => {
  const Base64 = Buffer.from([0xff, 0xd8, 0xff]).toString("base64");
  const [lost, next] = [newId(), newId()];
  await ayse.ideas.picture({ id: lost, Name: "a.jpg", Base64 });
  server.setTime("2026-03-05T09:00");
  await ayse.ideas.picture({ id: next, Name: "b.jpg", Base64 });
  expect([server.db.get(FormPicture, lost), server.db.get(FormPicture, next)?.Name]).toEqual([undefined, "b.jpg"]);
});
