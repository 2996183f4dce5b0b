import { createECDH } from "node:crypto";
import { lookup } from "node:dns";
import { mkdtempSync } from "node:fs";
import { get } from "node:https";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { beforeEach, expect, test, vi } from "vitest";
import { sendNotification } from "web-push";
import { Account, Language, Profile } from "../../model/account";
import type { Row } from "../../model/entity";
import { Device } from "../../model/home";
import { newId } from "../../model/id";
import { fromJson } from "../../model/json";
import { Announcement } from "../../model/news";
import { Access } from "../runtime/accounts";
import { Db, everyone } from "../runtime/db";
import { eventsOf } from "../runtime/events";
import { readSettings } from "../settings";
import { startDemo, type TestPhone } from "../testing";
import { Delivery, Message, Notice, sendNews, sendNotice } from "./messages";
import { type Push, Receiver, tell, tellOnceStored } from "./push";

vi.mock("web-push", async (actual) => ({ ...(await actual<object>()), sendNotification: vi.fn() }));
const send = vi.mocked(sendNotification);
vi.mock("node:dns", async (actual) => ({ ...(await actual<object>()), lookup: vi.fn() }));
/** How long the server has waited, in seconds: it takes no time here. */
const pauses: number[] = vi.hoisted(() => []);
vi.mock("node:timers/promises", async (actual) => {
  const timers = await actual<typeof import("node:timers/promises")>();
  const setTimeout = (milliseconds: number) => {
    pauses.push(milliseconds / 1000);
    return timers.setTimeout(1);
  };
  return { ...timers, setTimeout };
});
beforeEach(() => {
  send.mockReset();
  pauses.length = 0;
});

const server = await startDemo();
const sender = { ...server, settings: readSettings({}), log: () => {} };

const phoneKeys = createECDH("prime256v1").generateKeys("base64url");

/** Has a phone register with its push service, as the app does on the landing page. */
async function register(phone: TestPhone, endpoint: string, DeviceID = "the phone", p256dh = phoneKeys) {
  const auth = Buffer.alloc(16).toString("base64url");
  const RegistrationID = JSON.stringify({ endpoint, keys: { p256dh, auth } });
  const values = { DeviceID, DeviceType: "Android", RegistrationID };
  const write = { key: newId(), id: newId(), entity: "PushNotifications.DeviceRegistration", values, isNew: true };
  const answer = await phone.request("POST", "sync", { since: 0, writes: [write] });
  expect(answer.status).toBe(200);
}

const idOf = (Name: string) => server.db.first(Account, { Name })?.id ?? "";
const greeting: Push = { Actions: "", Identifier: "", Title: ["Selam", "Hello"] };

/** Tells somebody something, and answers where it went. */
function tellTo(name: string) {
  send.mockClear();
  void tell(sender, idOf(name), greeting);
  return send.mock.calls.map(([{ endpoint }, message]) => [endpoint, JSON.parse(String(message)).Title]);
}

test("messages go to the phone of whoever is signed in on it", async () => {
  const address = "https://fcm.googleapis.com/1";
  const deniz = await server.signIn("deniz");
  await register(deniz, address);
  expect(tellTo("deniz")).toEqual([[address, "Hello"]]);

  // Each start of the app does so again, which must leave nothing behind.
  const removed = () => server.db.sql`SELECT * FROM _removed`;
  const before = removed();
  await register(deniz, address);
  expect(removed()).toEqual(before);
  expect(tellTo("deniz")).toEqual([[address, "Hello"]]);

  await register(await server.signIn("ayse"), address);
  expect(tellTo("deniz")).toEqual([]);
  expect(tellTo("ayse")).toEqual([[address, "Selam"]]);

  const last = await server.signIn("deniz");
  await register(last, address);
  await last.request("DELETE", "session");
  expect(tellTo("deniz")).toEqual([]);
});

test("the open app gets the same message as the phone, and can tell two with the same text apart", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  const events = eventsOf(idOf("kemal"), () => true, new AbortController().signal);
  for (let time = 0; time < 2; time++) void tell(sender, idOf("kemal"), greeting);
  const pushed = send.mock.calls.map(([, message]) => JSON.parse(String(message)));
  const heard: unknown[] = [];
  for await (const event of events) {
    const [, text] = /^data: (.*)/.exec(Buffer.from(event).toString()) ?? [];
    if (text) heard.push(fromJson(text).message);
    if (heard.length === 2) break;
  }
  expect(heard).toEqual(pushed);
  expect(new Set(pushed.map(({ Key }) => Key)).size).toBe(2);
});

test.each([
  ["https://localhost/admin", phoneKeys],
  ["http://fcm.googleapis.com/1", phoneKeys],
  ["https://googleapis.com.example/1", phoneKeys],
  ["https://fcm.googleapis.com/1", "no key"],
])("a phone can't have messages sent to %s with the key %s", async (address, key) => {
  await register(await server.signIn("zeynep"), address, "the phone", key);
  expect(tellTo("zeynep")).toEqual([]);
});

test("a phone that wants no more messages is forgotten", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  send.mockRejectedValueOnce(Object.assign(new Error("gone"), { statusCode: 410 }));
  expect(tellTo("kemal")).toHaveLength(1);
  await vi.waitFor(() => expect(tellTo("kemal")).toEqual([]));
});

test("a phone that is gone can't end the server while the database is locked", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  const log: string[] = [];
  const gone = () => {
    send.mockRejectedValueOnce(Object.assign(new Error("gone"), { statusCode: 410 }));
    return tell({ ...sender, log: (line) => log.push(line) }, idOf("kemal"), greeting);
  };
  server.db.sql`CREATE TRIGGER locked BEFORE DELETE ON ${Device} BEGIN SELECT RAISE(ABORT, 'database is locked'); END`;
  await gone();
  server.db.sql`DROP TRIGGER locked`;
  expect(log).toEqual([expect.stringContaining("could not be forgotten")]);
  await gone();
  expect(tellTo("kemal")).toEqual([]);
});

test.each([
  ["is busy", 503, [1, 5, 1, 30, 1, 120, 1]],
  ["has had too many", 429, [1, 5, 1, 30, 1, 120, 1]],
  ["can't be reached", undefined, [1, 5, 1, 30, 1, 120, 1]],
  ["refuses it", 400, []],
])("when the push service %s (%s), the server waits %j s between its tries", async (_, statusCode, expected) => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  send.mockRejectedValue(Object.assign(new Error("no"), { statusCode }));
  await tell(sender, idOf("kemal"), greeting);
  expect([pauses, send.mock.calls.length]).toEqual([expected, expected.length ? 4 : 1]);
});

test("an alert is tried for an hour", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  send.mockRejectedValue(Object.assign(new Error("no"), { statusCode: 500 }));
  const begun = Number(server.now());
  const now = () => new Date(pauses.reduce((time, seconds) => time + seconds * 1000, begun));
  await tell({ ...sender, now }, idOf("kemal"), { ...greeting, Actions: "Disaster" });
  expect((Number(now()) - begun) / 60_000).toBeCloseTo(61, 0);
  expect(Math.max(...pauses)).toBe(120);
});

test("an answer that breaks off, and so never ends, has failed", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  send.mockReturnValueOnce(new Promise(() => {}));
  const told = tell(sender, idOf("kemal"), greeting);
  await vi.advanceTimersByTimeAsync(20_000);
  vi.useRealTimers();
  await told;
  expect(send).toHaveBeenCalledTimes(2);
});

test("an alert does not wait for news that a push service is slow to take", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  let take = () => {};
  const late = new Promise<void>((resolve) => (take = resolve));
  send.mockReturnValue(late as never);
  const news = Array.from({ length: 60 }, () => tell(sender, idOf("kemal"), greeting));
  const alert = tell(sender, idOf("kemal"), { ...greeting, Actions: "Disaster" });
  await vi.waitFor(() => expect(send.mock.lastCall?.[2]).toMatchObject({ urgency: "high" }));
  expect(send.mock.calls.length).toBe(51);
  take();
  await Promise.all([...news, alert]);
});

test("phones that hold a push service up keep the others waiting for two seconds only", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  let take = () => {};
  send.mockReturnValue(new Promise<void>((resolve) => (take = resolve)) as never);
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const told = Array.from({ length: 60 }, () => tell(sender, idOf("kemal"), greeting));
  const tries = [];
  for (const milliseconds of [1900, 200]) {
    await vi.advanceTimersByTimeAsync(milliseconds);
    tries.push(send.mock.calls.length);
  }
  take();
  await Promise.all(told);
  vi.useRealTimers();
  expect(tries).toEqual([50, 60]);
});

test("a push service is looked up once for all phones, and one that can't be found holds up none whose address is known", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  await tell(sender, idOf("kemal"), greeting);
  const agent = send.mock.lastCall?.[2]?.agent;
  const reach = (host: string) =>
    new Promise((resolve) => get({ host, port: 1, agent }).on("error", ({ message }) => resolve(message)));
  /** What the system has been asked for. It answers when it is told to. */
  const asked: string[] = [];
  let answer: (error: Error | null, found?: object[]) => void = () => {};
  vi.mocked(lookup).mockImplementation(((host: string, _: object, tell: typeof answer) => {
    asked.push(host);
    answer = tell;
  }) as never);

  const tries = Promise.all(["dead.example", "good.example", "dead.example"].map(reach));
  await vi.waitFor(() => expect(asked).toEqual(["dead.example"]));
  answer(new Error("not found"));
  await vi.waitFor(() => expect(asked).toEqual(["dead.example", "good.example"]));
  answer(null, [{ address: "127.0.0.1", family: 4 }]);
  const refused = expect.stringContaining("127.0.0.1:1");
  expect(await tries).toEqual(["not found", refused, "not found"]);

  expect(pauses).toEqual([30, 30]);

  // After that time, the answers stand no longer.
  await vi.waitFor(() => {
    void reach("dead.example");
    expect(asked).toHaveLength(3);
  });
  expect(await reach("good.example")).toEqual(refused);
  answer(new Error("not found"));
});

test("nobody is told of what could not be stored", async () => {
  const { db } = server;
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  const write = (TitleTr: string) => {
    const { id } = db.insert(Notice, { TitleTr });
    tellOnceStored(sender, idOf("kemal"), () => db.get(Notice, id) && { ...greeting, Title: [TitleTr, TitleTr] });
  };
  const fails = () => {
    write("lost");
    throw new Error("The disk is full");
  };
  expect(() => db.transaction(fails)).toThrow("full");
  db.transaction(() => write("kept"));
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  expect(send.mock.calls.map(([, message]) => JSON.parse(String(message)).Title)).toEqual(["kept"]);
});

test("a message is not tried again on a phone that somebody has signed out of meanwhile", async () => {
  const kemal = await server.signIn("kemal");
  await register(kemal, "https://fcm.googleapis.com/2");
  send.mockImplementation(async () => {
    await kemal.request("DELETE", "session");
    throw new Error("Socket timeout");
  });
  await tell(sender, idOf("kemal"), greeting);
  expect(send).toHaveBeenCalledOnce();
});

test("news sounds only on the phones of those who want it, a disaster on all, in whichever language it was written", async () => {
  server.db.update(Account, idOf("zeynep"), { User_Language: server.db.first(Language, { Code: "en_US" })?.id });
  for (const name of ["zeynep", "kemal"] as const)
    await register(await server.signIn(name), `https://fcm.googleapis.com/${name}`, name);
  const { id = "" } = server.db.first(Profile, { FullName: "Zeynep Arslan" }) ?? {};
  server.db.update(Profile, id, { AnnouncementNotifications: false, AppNotifications: false });
  sendNews(sender, server.db.first(Announcement) as Row<Announcement>);
  sendNotice(sender, { TitleTr: "Deprem", IsDisaster: true });
  await vi.waitFor(() => expect(server.db.sql`SELECT id FROM "Kalto_Notification.Delivery"`).toEqual([]), 5000);
  const rung = send.mock.calls.map(([{ endpoint }, message]) => [
    endpoint.slice(27),
    JSON.parse(String(message)).Title,
  ]);
  expect(rung.toSorted()).toEqual([
    ["kemal", "Deprem"],
    ["kemal", "Yeni duyuru"],
    ["zeynep", "Deprem"],
  ]);
});

test("an alert that could not be sent rings nobody who has read it meanwhile", async () => {
  const kemal = await server.signIn("kemal");
  await register(kemal, "https://fcm.googleapis.com/kemal");
  send.mockImplementation(async ({ endpoint }) => {
    if (endpoint.endsWith("kemal")) throw new Error("Socket timeout");
    return undefined as never;
  });
  sendNotice(sender, { TitleTr: "Deprem", IsDisaster: true });
  await vi.waitFor(() => expect(rung()).toContain("kemal"));
  await kemal.inbox.markAllRead();
  await vi.waitFor(() => expect(server.db.all(Delivery)).toEqual([]), 5000);
});

test("the log has one line for all phones that a message to everybody did not reach", async () => {
  for (const name of ["zeynep", "kemal"] as const)
    await register(await server.signIn(name), `https://fcm.googleapis.com/${name}`, name);
  send.mockRejectedValue(Object.assign(new Error("no"), { statusCode: 400 }));
  const log: string[] = [];
  sendNotice({ ...sender, log: (line) => log.push(line) }, { TitleTr: "Deprem", IsDisaster: true });
  await vi.waitFor(() => expect(log).not.toEqual([]), 5000);
  const refused = `${send.mock.calls.length} × A push message was not taken: 400`;
  expect(log).toEqual([`Some phones did not get a message to everybody: ${refused}`]);
});

test("somebody with many phones gets messages on the latest", async () => {
  const hasan = await server.signIn("hasan");
  for (let phone = 1; phone <= 12; phone++)
    await register(hasan, `https://fcm.googleapis.com/${phone}`, `phone ${phone}`);
  expect(tellTo("hasan").map(([address]) => address.slice(27))).toEqual(
    Array.from({ length: 10 }, (_, place) => String(place + 3)),
  );
});

/** Whose phones have rung, in order of their names. */
const rung = () => send.mock.calls.map(([{ endpoint }]) => endpoint.slice(27)).sort();
const alertAll = ({ address }: { address: string }) => fetch(`${address}/api/demo/office?do=Disaster alert`);
const inboxes = ({ db }: Pick<typeof server, "db">) =>
  db.sql<{ account: string }>`SELECT Message_Account AS account FROM ${Message} ORDER BY account`.map(
    ({ account }) => account,
  );

test("whoever has not been told when the server stops is told after its next start, alone, and has the message once", async () => {
  const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
  const first = await startDemo({ dataDir });
  const names = ["ayse", "hasan", "kemal"] as const;
  for (const name of names) await register(await first.signIn(name), `https://fcm.googleapis.com/${name}`, name);
  const before = inboxes(first);
  // Only one phone can be reached; what becomes of the others shows when the server has ended.
  let end = () => {};
  const late = new Promise<never>((_, reject) => {
    end = () => reject(Object.assign(new Error("gone"), { statusCode: 410 }));
  });
  send.mockImplementation(({ endpoint }) => (endpoint.endsWith("hasan") ? Promise.resolve() : late) as never);
  await alertAll(first);
  await vi.waitFor(() => expect(rung()).toEqual(names));
  const after = inboxes(first);
  expect(after.length).toBeGreaterThan(before.length);
  await vi.waitFor(() => expect(first.db.first(Delivery)?.Tried).toHaveLength(2));
  await first.close();
  const log = [...first.log];
  end();

  send.mockReset();
  // A read that fails just then forgets nobody.
  const { all } = Db.prototype;
  const reads = vi.spyOn(Db.prototype, "all").mockImplementation(function (this: Db, ...asked) {
    if (asked[0] !== Receiver) return all.apply(this, asked);
    reads.mockRestore();
    throw new Error("disk I/O error");
  });
  const second = await startDemo({ dataDir });
  await vi.waitFor(() => expect(second.db.all(Delivery)).toEqual([]), 5000);
  expect(rung()).toEqual(["ayse", "kemal"]);
  expect(inboxes(second)).toEqual(after);
  expect(first.log).toEqual(log);
});

test("an alert goes on once the disk has space again, and meanwhile rings nobody twice", async () => {
  const { db, log, ...own } = await startDemo();
  await register(await own.signIn("ayse"), "https://fcm.googleapis.com/ayse");
  const colleagues = Array.from({ length: 120 }, (_, place) => `colleague ${String(place).padStart(3, "0")}`);
  for (const id of colleagues) {
    db.insert(Profile, { Profile_Account: id }, everyone);
    db.insert(Access, { id, Roles: ["BlueCollar"] });
  }
  db.sql`CREATE TRIGGER full BEFORE INSERT ON ${Message} WHEN NEW.Message_Account = 'colleague 099'
    BEGIN SELECT RAISE(ABORT, 'disk is full'); END`;
  await alertAll(own);
  await vi.waitFor(() => expect(log.join().split("disk is full").length).toBeGreaterThan(5));
  expect(pauses).toContain(60);
  db.sql`DROP TRIGGER full`;
  await vi.waitFor(() => expect(db.all(Delivery)).toEqual([]), 5000);
  expect(inboxes({ db }).filter((account) => account.startsWith("colleague"))).toEqual(colleagues);
  expect(rung()).toEqual(["ayse"]);
  expect(send.mock.calls[0]?.[2]).toMatchObject({ urgency: "high" });
});
