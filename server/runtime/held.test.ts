/*
 * Plays two phones of one account against a server that checks devices, and compares what each can
 * reach before and after it is confirmed. `reach` tries four ways in, a call, a file, the events
 * and an upload, and its result is compared as a whole with `free` or `held`. The tests share one
 * server, so each signs in a person of its own: a registered device stays with its account.
 */
import { expect, test } from "vitest";
import { Profile } from "../../model/account";
import { newId } from "../../model/id";
import { fromJson } from "../../model/json";
import { MobileDevice } from "../../model/signin";
import { Statistics_Login } from "../../model/startup";
import { startDemo, type TestPhone } from "../testing";
import { notify } from "./events";

const server = await startDemo({ settings: { "Kalto_Web.DeviceRegistrationCheck": true } });

const device = (DeviceId: string) => ({ DeviceId, DeviceManufacturer: "Apple", DeviceModel: "iPhone" });

async function sync(phone: TestPhone, since = 0, writes: unknown[] = []) {
  const response = await phone.request("POST", "sync", { since, writes });
  return { status: response.status, ...fromJson(await response.text()) };
}

/** What comes of it when a phone asks for tasks, a file and the events, and changes its user's profile. */
async function reach(phone: TestPhone, FullName: string) {
  // Written straight to the database, so that the file exists whatever the phone may do.
  const { id = "" } = server.db.first(Profile, { FullName }) ?? {};
  server.db.writeFile(Profile, id, new Uint8Array([1]));
  const tasks = phone.tasks.delegatingPersons().then(
    () => "answered",
    ({ code }) => code,
  );
  const file = await phone.request("GET", `file/Kalto_Web.Profile/${id}`);
  const events = await phone.request("GET", "events");
  // A held phone may upload logins alone, so a change of a profile shows whether it is held.
  const { status } = await sync(phone, 0, [{ key: newId(), entity: "Kalto_Web.Profile", id, values: { PIN: true } }]);
  return [await tasks, file.status, events.status, status];
}
const free = ["answered", 200, 200, 200];
const held = ["forbidden", 403, 403, 403];

test("a second phone is held until it proves to be the registered one; then everything arrives", async () => {
  const first = await server.signIn("zeynep");
  const early = await server.signIn("zeynep");
  expect(await reach(early, "Zeynep Arslan")).toEqual(free);
  const events = await early.request("GET", "events");
  expect(await first.signin.earlierDevice(device("one"))).toBe("");
  const second = await server.signIn("zeynep");
  for (const phone of [early, second]) expect(await reach(phone, "Zeynep Arslan")).toEqual(held);
  expect(await reach(first, "Zeynep Arslan")).toEqual(free);
  // `early` opened its stream while it was free. The next event asks `mayListen` again and closes
  // the stream instead, so `text()` ends with nothing but the first pulse.
  notify((await first.session.start({ since: 0 })).user?.account ?? "", { kind: "message" });
  expect(await events.text()).toBe(":\n\n");

  // This entity passes `mayUploadHeld`, so the sync is answered even now. Its `upTo` must stay 0:
  // with a higher one, the phone would never ask for the rows that were kept from it.
  const login = { key: newId(), entity: Statistics_Login.stored.name, id: newId(), isNew: true };
  const { status, upTo, objects } = await sync(second, 0, [login]);
  const start = await second.session.start({ since: 0 });
  await second.startup.seedQuickAccess();
  const received = new Set(objects.map(({ entity }: { entity: string }) => entity));
  expect([status, upTo, start.upTo, received]).toEqual([
    200,
    0,
    0,
    new Set(["Administration.Account", "System.Language", "Kalto_Web.Profile", "Kalto_Web.Content"]),
  ]);
  expect(second.brought(MobileDevice)).toEqual([]);

  // An unknown device is told the name of the registered one and stays held; the id of the
  // registered one frees it.
  expect(await second.signin.earlierDevice(device("two"))).toBe("Apple iPhone");
  expect(await reach(second, "Zeynep Arslan")).toEqual(held);
  expect(await second.signin.earlierDevice(device("one"))).toBe("");
  expect(await reach(second, "Zeynep Arslan")).toEqual(free);
  expect(await sync(second, start.upTo)).toEqual(await sync(first));
});

test("a second phone is held until the code was right", async () => {
  await (await server.signIn("ayse")).signin.earlierDevice(device("one"));
  const second = await server.signIn("ayse");
  await second.signin.requestDeviceCode({ DeviceId: "two" });
  // The log's line ends with the code of six characters. It was requested for "two", so "three"
  // can't use it, and that failed try doesn't spend it.
  const ResetCode = server.log.findLast((line) => line.includes("Message to"))?.slice(-6) ?? "";
  const register = (DeviceId: string) => second.signin.registerDevice({ ...device(DeviceId), ResetCode });
  await expect(register("three")).rejects.toMatchObject({ code: "forbidden" });
  expect(await reach(second, "Ayşe Demir")).toEqual(held);
  await register("two");
  expect(await reach(second, "Ayşe Demir")).toEqual(free);
});

test("a director's second phone is not held", async () => {
  await (await server.signIn("kemal")).signin.earlierDevice(device("one"));
  expect(await reach(await server.signIn("kemal"), "Kemal Aksoy")).toEqual(free);
});
