/*
 * Checks what happens when a phone sends a form again, changed or not, before or after somebody
 * has decided on it. All tests share one demo server and its data, so they compare with what was
 * there before, and each asks for leave on days of its own. The `forms` table lets one test run
 * through every kind of form that asks for a decision.
 */
import { expect, test, vi } from "vitest";
import { newId } from "../../model/id";
import { demoQuota } from "../attendance/demoQuota";
import { MenuReview } from "../cafeteria/cafeteria";
import { MeetingRoom } from "../rooms/reservations";
import { startDemo, type TestPhone } from "../testing";
import { Employee } from "./company";
import { StoredTask } from "./task";

// With `spy` the real function still runs, but its calls are recorded and a test can replace a
// single answer.
vi.mock(import("../attendance/demoQuota"), { spy: true });

const server = await startDemo();
const [ayse, mehmet, hasan, zeynep, esra] = [
  await server.signIn("ayse"),
  await server.signIn("mehmet"),
  await server.signIn("hasan"),
  await server.signIn("zeynep"),
  await server.signIn("esra"),
];
/**
 * An unknown name gives an empty number instead of an error.
 */
const numberOf = (FullName: string) => server.db.first(Employee, { FullName })?.EmployeeNumber ?? "";
/**
 * Asks for one day of leave in June 2026, `day` being two digits, and answers the message: empty
 * if the request was taken.
 */
const leave = (id: string | undefined, day: string) =>
  ayse.leave
    .create({
      id,
      ...{ LeaveSubType: "0100", IZIN_NEDENI: "", Manager: "", StartTime: "", EndTime: "", Comment: "" },
      ...{ StartDate: `${day}.06.2026`, EndDate: `${day}.06.2026` },
    })
    .then(({ Message }) => Message);

const Header = {
  ...{ Faturasirketi: "1000", Masrafmerkezi: "1010", Parabirimi: "TRY", Lokasyon: "IST" },
  ...{ Faturasirketi_Text: "", Masrafmerkezi_Text: "", Parabirimi_Text: "", Lokasyon_Text: "" },
};
/**
 * `Tutar` is missing here: the expense form below adds it, with the day as the amount, and
 * replaces `SiraNo`.
 */
const receipt = {
  ...{ KalemNo: "1", BelgeTarihi: "2026-02-27", SeriNo: "B", SiraNo: "7", BelgeTuru: "F", HarcamaTuru: "TAX" },
  ...{ PlakaBilgisi: "", KiralikAracGunSuresi: "", AlindigiFirma: "Taksi", TutarTip: "1", KDVOran: "0,10" },
  ...{ Aciklama: "Fuar", PYPOgesi: "", BelgeTuru_T: "", HarcamaTuru_T: "", PlakaBilgisi_T: "", TutarTip_T: "" },
  KDVOran_T: "",
};

/** Each sends a form whose task holds the given number of two digits, and answers the problem, if there is one. */
const forms: Record<string, [approver: TestPhone, name: string, send: (id: string, day: string) => unknown]> = {
  leave: [zeynep, "Zeynep Arslan", leave],
  overtime: [
    hasan,
    "Hasan Çetin",
    (id, day) =>
      mehmet.overtime
        .start({
          id,
          ...{ FirstChiefPernr: numberOf("Hasan Çetin"), SecondChiefPernr: numberOf("Kemal Aksoy") },
          ...{ TotalTime: "02:00", TimeRange: "08:00/10:00", Date: `2026-06-${day}`, LunchTime: "0" as const },
          ...{ OverTimeTypeCode: "10", ReasonID: "2", Reason: `Sayım ${day}` },
        })
        .then(({ Message }) => Message),
  ],
  idea: [
    zeynep,
    "Zeynep Arslan",
    async (id, day) => {
      // The number stands in the text, since an idea has no date by which the versions could
      // differ.
      const Description = `Her ayın ${day}. günü depoyu sayalım.`;
      // An idea takes two calls: `build` hands over the content, and `start` then names it by the
      // same id.
      await ayse.ideas.build({ id, CategoryID: "KAL", Description, Earning: "Zaman", Pictures: [] });
      return ayse.ideas.start({ DravixRequest: id }).then(({ ResultText }) => ResultText);
    },
  ],
  reward: [
    esra,
    "Esra Korkmaz",
    async (Form, day) => {
      const reward = { Pernr: numberOf("Ayşe Demir"), Category: "Ekip Çalışması", ProjectTitle: `Hat ${day}` };
      const level = { ImpactType: "Global", ImpactDegree: "High", RewardLevel: "Gold" } as const;
      const last = { Content: "Harika", DeliveryDate: `${day}.06.2026` };
      const answer = await zeynep.rewards.sendReward({ Form, ...reward, ...level, ...last });
      // An answer without a message counts as success only if it is true; otherwise "failed" keeps
      // the test from passing by mistake.
      return typeof answer === "object" ? answer.Message : answer ? "" : "failed";
    },
  ],
  expense: [
    zeynep,
    "Zeynep Arslan",
    (Form, day) =>
      ayse.expenses
        .sendExpense({ Form, Header, KALEMBilgisi: [{ ...receipt, Tutar: day, SiraNo: "100" }] })
        .then(({ Message }) => Message),
  ],
};

// The keys of `forms` are also compared with the `Kind` of the stored tasks, so they can't be
// renamed freely.
test.each(Object.entries(forms))(
  "%s that was changed before it was sent again takes the place of the first version until somebody decides",
  async (Kind, [approver, name, send]) => {
    const id = newId();
    // Tasks from seeding and from earlier tests are left out by their ids.
    const before = server.db.all(StoredTask).map((task) => task.id);
    const tasks = () => server.db.all(StoredTask).filter((task) => task.Kind === Kind && !before.includes(task.id));
    // Since its app was started anew, a phone may have forgotten the id.
    for (const known of [id, id, newId()]) expect(await send(known, "15")).toBe("");
    const [first] = tasks();
    const task = { source: first?.Source ?? "SapHR", AppItemId: first?.AppItemId ?? "", TaskPernr: numberOf(name) };
    // Read before the form changes, so that the approver holds a version that will be out of date.
    const seen = await approver.tasks.detail(task);
    expect(await send(id, "16")).toBe("");
    const [second, ...others] = tasks();
    // The new version keeps the `AppItemId` of the first, and no second task stands beside it.
    expect([second?.AppItemId, others]).toEqual([task.AppItemId, []]);
    expect(JSON.stringify(second)).toContain("16");

    const approve = (Version = "") => approver.tasks.complete({ ...task, Version, ActionId: "approve", Inputs: [] });
    // Approving what was seen with 15 must not approve 16: the approver is told of the change, and
    // the task stays open.
    expect(await approve(seen?.Answer?.Version)).toMatchObject({ TaskReturnMessage: { HasChanged: true } });
    expect(tasks()).toMatchObject([{ CompletedAction: "" }]);
    const now = await approver.tasks.detail(task);
    expect(await approve(now?.Answer?.Version)).toMatchObject({ Answer: { End: "approve" } });

    // Once decided, the same content again is only a lost answer and brings no message, while 17
    // is a change that comes too late. The overtime form names two chiefs and only the first has
    // approved, hence the second wording in the pattern.
    const decided = tasks();
    expect(await send(id, "16")).toBe("");
    expect(await send(id, "17")).toMatch(/ilk hali bize ulaşmış ve (onaylanmış|ilk onayını almış)/);
    expect(tasks()).toEqual(decided);
  },
);

test("a new version that is refused leaves nothing of the first, which can be asked for again", async () => {
  const waiting = async () => (await ayse.leave.search({})).map(({ LeaveDate }) => LeaveDate);
  const before = await waiting();
  const id = newId();
  expect(await leave(id, "22")).toBe("");
  // A Sunday.
  expect(await leave(id, "21")).toContain("zaten çalışmıyorsunuz");
  expect(await waiting()).toEqual(before);
  // The content of the first try under a new id. If that try still waited, this would count as
  // equal to it and add nothing to the list.
  expect(await leave(newId(), "22")).toBe("");
  expect(await waiting()).toEqual([...before, "22.06.2026"]);
});

test("whoever sends a rejected request again since its answer was lost reads what has become of it", async () => {
  const requests = () => server.db.all(StoredTask).length;
  const id = newId();
  expect(await leave(id, "24")).toBe("");
  // The last task is taken to be the one just stored.
  const AppItemId = server.db.all(StoredTask).at(-1)?.AppItemId ?? "";
  const task = { source: "SapHR", AppItemId, TaskPernr: numberOf("Zeynep Arslan") } as const;
  const Inputs = [{ Key: "comment", RootValue: "", Value: "Sayım var", Checkbox: false }];
  await zeynep.tasks.complete({ ...task, ActionId: "reject", Inputs });
  const before = requests();
  expect(await leave(id, "24")).toMatch(/^Talebiniz bize ulaşmış ve reddedilmiş/);
  expect(requests()).toBe(before);
  // A new id makes it a new request, since a rejected one no longer waits and so isn't matched by
  // its content.
  expect(await leave(newId(), "24")).toBe("");
  expect(requests()).toBe(before + 1);
});

test.each([
  ["that is new", "25", "26", false],
  ["whose user has gone back to the version that had arrived", "29", "30", true],
])(
  "of a form %s, a try that a slow system holds up changes nothing once a later one has ended",
  async (_, held, last, hasArrived) => {
    const waiting = async () => (await ayse.leave.search({})).map(({ LeaveDate }) => LeaveDate);
    const before = await waiting();
    const id = newId();
    // In the second case, `last` is already stored. Sending it again below changes only its time
    // of arrival, and that is enough to make the held try the older one.
    if (hasArrived) expect(await leave(id, last)).toBe("");
    let answer = (_: number) => {};
    // Clears the recorded calls, so that the poll below waits for the call of the held try and not
    // for an earlier one.
    const quota = vi.mocked(demoQuota).mockClear();
    // Only the next call gets this promise, which stays open until `answer` is called; the later
    // try gets a real quota.
    quota.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)) as never);
    const first = leave(id, held);
    await expect.poll(() => quota.mock.calls.length).toBeGreaterThan(0);
    // A minute later, so that the second try has a later arrival than the first, by which
    // `sendOnce` tells them apart.
    server.setTime(new Date(server.now().getTime() + 60_000));
    expect(await leave(id, last)).toBe("");
    answer(20);
    // The late try ends without a message, though its content was dropped.
    expect(await first).toBe("");
    expect(await waiting()).toEqual([...before, `${last}.06.2026`]);
  },
);

test("of a room and of a rating, too, only the last version counts", async () => {
  const rooms = server.db.all(MeetingRoom).filter(({ Enabled, isVIP }) => Enabled && !isVIP);
  const [id, other] = [newId(), newId()];
  const at = { Day: "05.03.2026", StartTime: "10:00", EndTime: "11:00" };
  // The same id with two rooms: the second booking replaces the first. Somebody else using that id
  // is refused.
  for (const { id: Room } of rooms.slice(0, 2)) expect(await ayse.meetings.save({ id, Room, ...at })).toBeUndefined();
  expect(await ayse.meetings.mine()).toMatchObject([{ id, Room: { Name: rooms[1]?.Name } }]);
  await expect(esra.meetings.save({ id, Room: rooms[0]?.id ?? "", ...at })).rejects.toMatchObject({
    code: "forbidden",
  });

  const rate = (id: string, Rating: number) =>
    ayse.cafeteria.rate({
      id,
      MenuRating: { Rating, Comment: "" },
      Date: server.now(),
      Location: "İstanbul - Tilvan",
    });
  // The same id replaces rating 1 with 4. Another id for the same menu is a second rating, which
  // is turned down and leaves the 4 as it is.
  expect([await rate(id, 1), await rate(id, 4), await rate(other, 5)]).toEqual([true, true, false]);
  expect(server.db.all(MenuReview)).toMatchObject([{ Rating: 4 }]);
});
