/*
 * Plays rewards and thanks through a demo server, from the manager's form to the approver's
 * decision and the receiver's inbox. The tests share one database and one clock, so tasks of
 * earlier tests are still there in later ones, and a test that moves the clock has to set it back.
 * Deliveries are run by hand where a test needs them.
 */
import { expect, test, vi } from "vitest";
import { Employee } from "../company/company";
import { Delegation } from "../company/delegation";
import { undelivered } from "../company/gateway";
import { StoredTask } from "../company/task";
import { startDemo } from "../testing";
import { deliverRewards } from "./approval";
import { pricesOf } from "./offers";

// The spies keep the real behaviour of the module, so prices stay as they are until a test makes a
// single request fail.
vi.mock(import("./offers"), { spy: true });

const server = await startDemo();
const [zeynep, hasan, esra] = await Promise.all([
  server.signIn("zeynep"),
  server.signIn("hasan"),
  server.signIn("esra"),
]);
/**
 * A misspelt name gives an empty number here and no error, so the failure shows only where the
 * number is used.
 */
const numberOf = (FullName: string) => server.db.first(Employee, { FullName })?.EmployeeNumber ?? "";
const thanks = {
  Form: "one",
  Pernr: numberOf("Ayşe Demir"),
  Category: "Fikrin İçin",
  ProjectTitle: "Yeni ambalaj",
  Content: "Harikaydı!",
};
/**
 * The category is replaced because rewards and thanks have separate lists. The const assertion
 * keeps the three choices as literal types; as plain strings they would not fit the picklists.
 */
const reward = {
  ...thanks,
  Category: "Ekip Çalışması",
  DeliveryDate: "02.03.2026",
  ...({ ImpactType: "Global", ImpactDegree: "High", RewardLevel: "Gold" } as const),
};
/**
 * Other kinds of task in the demo data are left out. Tests take the last one as the newest.
 */
const tasks = () => server.db.all(StoredTask).filter(({ Kind }) => Kind === "reward");

test("a reward sent again from the same form, changed or not, is one task of the approver; without an approver there is none", async () => {
  expect(await zeynep.rewards.viewModel()).toMatchObject({ ButtonVisibility: true, HRFullName: "Esra Korkmaz" });
  expect(await zeynep.rewards.sendReward({ ...reward, RewardLevel: "Silver" })).toBe(true);
  expect(await zeynep.rewards.sendReward(reward)).toBe(true);
  // The pattern has one element, so a second task would fail it, too. The Amount has to be Gold's
  // 1000, not the 750 of the Silver form sent first.
  expect(tasks()).toMatchObject([
    { Amount: 1000, Approver: server.db.first(Employee, { FullName: "Esra Korkmaz" })?.id },
  ]);
  // Another form id stands for another reward, even with the same receiver and level.
  expect(await zeynep.rewards.sendReward({ ...reward, Form: "two", ProjectTitle: "Hat 2" })).toBe(true);
  expect(tasks()).toHaveLength(2);
  // Rewards are stored with the source SapHR, so the approver has to ask for that source to find
  // them.
  const { Answer } = await esra.tasks.list({
    ...{ source: "SapHR", TasksForPerson: numberOf("Esra Korkmaz"), ViewingMyTasks: true, SearchHistory: false },
    ...{ PageNumber: 1, Search: "ödül", SortOrder: "Descending" },
  });
  expect(Answer?.Tasks[0]?.Texts[1]).toBe("Zeynep Arslan, Ayşe Demir için");

  // Thanks need no prices.
  vi.mocked(pricesOf).mockRejectedValueOnce(new Error("down"));
  // A failed price request does not fail the view: it is logged, the approver is still named, and
  // the button is hidden because it needs both an approver and prices.
  expect(await zeynep.rewards.viewModel()).toMatchObject({ ButtonVisibility: false, HRFullName: "Esra Korkmaz" });
  expect(server.log.at(-1)).toContain("Asking for prices of rewards failed: Error: down");

  // The demo data gives hasan no partner, so there is no approver. Sending then answers false, and
  // the count of tasks stays at 2.
  expect(await hasan.rewards.viewModel()).toMatchObject({ ButtonVisibility: false, HRFullName: "" });
  expect(await hasan.rewards.sendReward(reward)).toBe(false);
  expect(tasks()).toHaveLength(2);
});

test("an approved reward brings the manager's words to the colleague on its day, a rejected one nothing", async () => {
  const ayse = await server.signIn("ayse");
  const words = async () =>
    (await ayse.inbox.list())
      .map(({ NotificationMobile }) => NotificationMobile)
      .filter((notice) => notice?.TitleEng === "Zeynep Arslan has rewarded you")
      .map((notice) => notice?.TextTr);
  // The project title also serves as the form's id, so each call makes a reward of its own.
  const decide = async (ActionId: string, ProjectTitle: string) => {
    await zeynep.rewards.sendReward({ ...reward, Form: ProjectTitle, ProjectTitle, DeliveryDate: "04.03.2026" });
    // The number of the task just made is read from the store, as sendReward doesn't return it.
    const { AppItemId = "" } = tasks().at(-1) ?? {};
    const Inputs = [{ Key: "comment", RootValue: "", Value: "Bütçe yok", Checkbox: false }];
    const TaskPernr = numberOf("Esra Korkmaz");
    const { Answer } = await esra.tasks.complete({ source: "SapHR", AppItemId, TaskPernr, ActionId, Inputs });
    expect(Answer).toBeTruthy();
  };
  await decide("approve", "Hat 3");
  await decide("reject", "Hat 4");
  // The test server's log is a list of lines, so a function takes its place for this call. The
  // clock is still before the day of delivery, so even the approved reward has to wait.
  await deliverRewards({ ...server, log: console.log });
  expect(await words()).toEqual([]);
  // A reward falls due at nine on its day, and the query includes that very minute.
  server.setTime("2026-03-04T09:00");
  await deliverRewards({ ...server, log: console.log });
  // The first run has emptied Due for both rewards, the rejected one included, so this one finds
  // neither and the words come once.
  await deliverRewards({ ...server, log: console.log });
  expect(await words()).toEqual(["Ekip Çalışması: Hat 3\n\nHarikaydı!"]);
  // Later tests send rewards for 2 March. On 4 March the earliest day allowed would be 3 March,
  // and they would be refused as over.
  server.setTime("2026-03-02T09:00");
});

test("nobody approves a reward for themselves, neither as approver nor in the approver's place", async () => {
  // The receiver is this manager's own approver. That is answered with a message, not with an
  // error, and before any task is made.
  const own = { ...reward, Pernr: numberOf("Esra Korkmaz") };
  expect(await zeynep.rewards.sendReward(own)).toMatchObject({ Message: expect.stringContaining("onaylayamaz") });

  await zeynep.rewards.sendReward({ ...reward, Form: "deputy", ProjectTitle: "Hat 5" });
  const { AppItemId = "" } = tasks().at(-1) ?? {};
  const idOf = (FullName: string) => server.db.first(Employee, { FullName })?.id;
  const [Giver, Receiver, today] = [idOf("Esra Korkmaz"), idOf("Ayşe Demir"), server.now()];
  // For today the approver's tasks pass to the colleague who is to receive this reward. TaskPernr
  // below stays the approver's number, since the task is still addressed to her.
  server.db.insert(Delegation, { Giver, Receiver, StartDate: today, EndDate: today });
  const ayse = await server.signIn("ayse");
  const task = { source: "SapHR", AppItemId, TaskPernr: numberOf("Esra Korkmaz") } as const;
  await expect(ayse.tasks.complete({ ...task, ActionId: "approve", Inputs: [] })).rejects.toMatchObject({
    code: "forbidden",
  });
});

test("thanks come once, as they were sent last, into the inbox or, without an account, by e-mail", async () => {
  const ayse = await server.signIn("ayse");
  await hasan.rewards.sendFelicitation({ ...thanks, Content: "Harika" });
  await hasan.rewards.sendFelicitation(thanks);
  // The second form differs from the first in its text and has to replace it; this third one is
  // identical and must not add a notice.
  await hasan.rewards.sendFelicitation(thanks);
  const received = (await ayse.inbox.list()).map(({ NotificationMobile }) => NotificationMobile);
  expect(received.filter((notice) => notice?.TitleEng === "Hasan Çetin thanked you")).toMatchObject([
    { TextTr: "Fikrin İçin: Yeni ambalaj\n\nHarikaydı!" },
  ]);

  const others = { ...thanks, Form: "two", Pernr: numberOf("Fatma Keskin") };
  expect(await hasan.rewards.sendFelicitation(others)).toBe(true);
  // The action answers without waiting for the message to go out, so the test polls until it turns
  // up.
  await expect.poll(() => undelivered[0]).toMatchObject({ to: "fatma.keskin@kalto.example" });
});

// The unknown category does exist, but only for thanks. With the clock at 2 March, one day of
// grace lets 1 March pass, while 28 February is over. The blank message fails the check of its
// field, before the action's own code runs.
test.each([
  ["the manager", { Pernr: numberOf("Zeynep Arslan") }],
  ["nobody", { Pernr: "1" }],
  ["an unknown category", { Category: "Fikrin İçin" }],
  ["a day that is over", { DeliveryDate: "28.02.2026" }],
  ["a mistyped year", { DeliveryDate: "05.03.2062" }],
  ["a blank message", { Content: " " }],
])("no reward for %s", async (_, wrong) => {
  await expect(zeynep.rewards.sendReward({ ...reward, ...wrong })).rejects.toMatchObject({ code: "invalid" });
});

// Approving rewards does not make esra one of the managers who may give them.
test("only managers reward and thank", async () => {
  await expect(esra.rewards.viewModel()).rejects.toMatchObject({ code: "forbidden" });
  await expect(esra.rewards.sendFelicitation(thanks)).rejects.toMatchObject({ code: "forbidden" });
  await expect(esra.rewards.sendReward(reward)).rejects.toMatchObject({ code: "forbidden" });
});
