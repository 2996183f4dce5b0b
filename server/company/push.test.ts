import { beforeEach, expect, test, vi } from "vitest";
import { sendNotification } from "web-push";
import { Account, Profile } from "../../model/account";
import type { Row } from "../../model/entity";
import { newId } from "../../model/id";
import { Announcement } from "../../model/news";
import { readSettings } from "../settings";
import { startDemo, type TestPhone } from "../testing";
import { sendNews, sendNotice } from "./messages";
import { tell } from "./push";

vi.mock("web-push", async (actual) => ({ ...(await actual<object>()), sendNotification: vi.fn() }));
const send = vi.mocked(sendNotification);
beforeEach(() => send.mockReset());

const server = await startDemo();
const sender = { ...server, settings: readSettings({}), log: () => {} };

/** Has a phone register with its push service, as the app does on the landing page. */
async function register(phone: TestPhone, endpoint: string, DeviceID = "the phone") {
  const RegistrationID = JSON.stringify({ endpoint, keys: { p256dh: "key", auth: "secret" } });
  const values = { DeviceID, DeviceType: "Android", RegistrationID };
  const write = { key: newId(), id: newId(), entity: "PushNotifications.DeviceRegistration", values, isNew: true };
  const answer = await phone.request("POST", "sync", { since: 0, writes: [write] });
  expect(answer.status).toBe(200);
}

/** Tells somebody something, and answers where it went. */
function tellTo(name: string) {
  send.mockClear();
  const { id } = server.db.first(Account, { Name: name }) ?? { id: "" };
  tell(sender, id, { Actions: "", Identifier: "", Title: ["Selam", "Hello"] });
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

test.each(["https://localhost/admin", "http://fcm.googleapis.com/1", "https://googleapis.com.example/1"])(
  "a phone can't have messages sent to %s",
  async (address) => {
    await register(await server.signIn("zeynep"), address);
    expect(tellTo("zeynep")).toEqual([]);
  },
);

test("a phone that wants no more messages is forgotten", async () => {
  await register(await server.signIn("kemal"), "https://fcm.googleapis.com/2");
  send.mockRejectedValueOnce(Object.assign(new Error("gone"), { statusCode: 410 }));
  expect(tellTo("kemal")).toHaveLength(1);
  await vi.waitFor(() => expect(tellTo("kemal")).toEqual([]));
});

test("news sounds only on the phones of those who want it, a disaster on all", async () => {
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

test("somebody with many phones gets messages on the latest", async () => {
  const hasan = await server.signIn("hasan");
  for (let phone = 1; phone <= 12; phone++)
    await register(hasan, `https://fcm.googleapis.com/${phone}`, `phone ${phone}`);
  expect(tellTo("hasan").map(([address]) => address.slice(27))).toEqual(
    Array.from({ length: 10 }, (_, place) => String(place + 3)),
  );
});
