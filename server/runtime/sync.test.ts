/*
 * Sends changes to a demo server as phones would, and checks both the answers and what the
 * database then holds. One server, its database and two signed-in phones serve all tests but the
 * last, which starts a server on a database of its own. So the order of the tests matters: rows,
 * the server's clock and the hooks of `onUpload` outlast the test that set them. Most tests go
 * through `sync`, whose answer names the writes left undone, the rows to store, the rows to drop
 * and the `upTo` from which the next call asks.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, onTestFinished, test } from "vitest";
import { Language, Profile } from "../../model/account";
import { dayLength } from "../../model/dates";
import { Entity, type EntityClass, type Row, stored } from "../../model/entity";
import { Feedback, FeedbackImage } from "../../model/feedback";
import { firstIdOf, newId } from "../../model/id";
import { fromJson, sendEmpties } from "../../model/json";
import { Shuttle, ShuttleRequest } from "../../model/shuttles";
import { Statistics_Module } from "../../model/startup";
import { Message, Notice } from "../company/messages";
import { UserLocation } from "../home/disaster";
import { DisasterNotification } from "../people/emergency";
import { forgetOld } from "../shell/forgetOld";
import { startDemo, type TestPhone } from "../testing";
import { Db, everyone } from "./db";
import { forgetFiles } from "./files";
import { forgetRemovals } from "./removals";
import { onUpload } from "./sync";

const server = await startDemo();
const { db } = server;
const ayse = await server.signIn("ayse");
const mehmet = await server.signIn("mehmet");

const profileOf = (FullName: string) => db.first(Profile, { FullName }) as Row<Profile>;
const profiles = "Kalto_Web.Profile";
const pictures = "Kalto_Web.ProfilePicture";
const records = "Kalto_Dashboard.Statistics_Module";
const images = "Kalto_Web.FeedbackImage";

/**
 * Puts the HTTP status beside the parsed answer, so a test can check either. With `since` at 0 a
 * phone asks for everything, and `exchange` goes by the server's time when no clock reaches it.
 */
async function sync(phone: TestPhone, writes: unknown[], since = 0, clock?: number) {
  const response = await phone.request("POST", "sync", { since, writes, clock });
  return { status: response.status, ...fromJson(await response.text()) };
}

test("a write that is refused holds back no other, and the phone learns how things stand", async () => {
  const own = profileOf("Ayşe Demir");
  const others = profileOf("Mehmet Kaya");
  // The owner is Mehmet's account, not his profile: `check` compares owners with account ids, and
  // so refuses Ayşe's reference to this row.
  const { id: theirs } = db.insert(Feedback, { Title: "Theirs" }, others.Profile_Account);
  // The last element tells how the answer puts the phone right. With "row", the server sends its
  // own state of a row that the user may read: `PIN: "yes"` fails in `fits`, and the profile comes
  // back as it was. With "gone", `rowFor` finds nothing for this user, so the id is among the
  // removed, even if the row exists and is another's.
  const cases: [string, object, "row" | "gone"][] = [
    ["another user's row", { entity: profiles, id: others.id, values: { PIN: true } }, "gone"],
    ["an attribute that the server keeps", { entity: profiles, id: own.id, values: { FullName: "Ayşe Aksoy" } }, "row"],
    ["a value of the wrong kind", { entity: profiles, id: own.id, values: { PIN: "yes" } }, "row"],
    ["a row that phones don't delete", { entity: profiles, id: own.id, remove: true }, "row"],
    ["a row that phones don't make", { entity: profiles, id: newId(), isNew: true }, "gone"],
    ["a row that never was", { entity: profiles, id: newId() }, "gone"],
    [
      "a reference to another user's row",
      { entity: FeedbackImage.stored.name, id: newId(), isNew: true, values: { FeedbackImage_Feedback: theirs } },
      "gone",
    ],
    [
      "a text without end",
      { entity: Feedback.stored.name, id: newId(), isNew: true, values: { Content: "a".repeat(100_001) } },
      "gone",
    ],
    ["an entity of the server", { entity: "Kalto_Company.Employee", id: newId(), isNew: true }, "gone"],
    [
      "a file document without its file",
      { entity: pictures, id: own.Profile_ProfilePicture, values: { HasContents: true } },
      "row",
    ],
  ];
  // Flips before each case, so that the allowed write always has something to change. With a
  // constant value, a write that got lost would go unnoticed from the second case on.
  let ShowTutorial = true;
  for (const [what, write, truth] of cases) {
    ShowTutorial = !ShowTutorial;
    const allowed = { key: newId(), entity: profiles, id: own.id, values: { ShowTutorial } };
    // `write` comes last and overrides the empty strings, which only let the type checker know
    // that `entity` and `id` exist.
    const refused = { entity: "", id: "", key: newId(), ...write };
    // The refused write goes first, to show that the one after it is still taken over. With so
    // high a `since` there is no news, and the answer holds only what `exchange` adds for the
    // refused write.
    const answer = await sync(ayse, [refused, allowed], Number.MAX_SAFE_INTEGER);
    const about = {
      row: answer.objects.map(({ row }: { row: Row<Profile> }) => row.id),
      gone: answer.removed.map(({ id }: { id: string }) => id),
    };
    expect([answer.left, about], what).toEqual([
      { [refused.key]: "refused" },
      { row: [], gone: [], [truth]: [refused.id] },
    ]);
    expect(profileOf("Ayşe Demir"), what).toEqual({ ...own, ShowTutorial });
  }
  expect(profileOf("Mehmet Kaya")).toEqual(others);
  expect((await sync(await server.signIn(), [])).status).toBe(401);
});

test("a new row that is there already is changed, and what its arrival sets off runs once for each change", async () => {
  const arrived: string[] = [];
  // There is one hook for each class, so this one stays until the next test but one registers its
  // own for the same class.
  onUpload(Statistics_Module, ({ Module }) => void arrived.push(Module));
  const row = { entity: records, id: newId(), isNew: true };
  const send = (Module: string, phone = ayse) => sync(phone, [{ ...row, key: newId(), values: { Module } }]);
  // The first call inserts the row and the third changes it. The second writes what is there
  // already, so `db.written` doesn't rise and the hook stays quiet. Mehmet doesn't own the row; as
  // its entity is quiet, his write is "dropped" and not "refused".
  const answers = [await send("Chat"), await send("Chat"), await send("News"), await send("Chat", mehmet)];
  expect(answers.map(({ left }) => Object.values(left))).toEqual([[], [], [], ["dropped"]]);
  expect([arrived, db.get(Statistics_Module, row.id)?.Module]).toEqual([["Chat", "News"], "News"]);
  db.remove(Statistics_Module, row.id);
  // The server still knows that the removed row was Ayşe's, so `take` returns without an error and
  // without making it again, and the phone is told to drop it.
  expect((await send("Chat")).removed).toContainEqual({ entity: records, id: row.id });
  expect(db.get(Statistics_Module, row.id)).toBeUndefined();
});

test("a write counts once, and a phone hears once of each change that concerns it", async () => {
  const { upTo } = await sync(ayse, []);
  const id = newId();
  const values = { Module: "Bordro", LoginDate: new Date("2026-03-02T08:00") };
  const { id: profile } = profileOf("Ayşe Demir");
  const writes = [
    { key: newId(), entity: records, id, values, isNew: true },
    { key: newId(), entity: profiles, id: profile, values: { PIN: true } },
  ];
  // Another user's change, made after `upTo`: it must not turn up in Ayşe's answer, while the
  // language that belongs to everyone must.
  db.update(Profile, profileOf("Mehmet Kaya").id, { Title: "Usta" });
  const language = db.insert(Language, { Code: "en_US" }, everyone);

  const first = await sync(ayse, writes, upTo);
  const changed = sendEmpties(profileOf("Ayşe Demir")) as Row<Profile>;
  expect(changed.PIN).toBe(true);
  // The profile comes once, as a change since `upTo`, because `exchange` adds no row for a write
  // that it has just taken. The usage record is not sent back at all.
  expect(first.objects).toEqual([
    { entity: "System.Language", row: language },
    { entity: profiles, row: changed },
  ]);

  db.update(Profile, profile, { PIN: false, EmploymentDate: undefined });
  db.remove(Language, language.id);
  // Both writes come again with their old keys. The profile's key is noted as done, so PIN stays
  // false. The usage record has no such note: its row is found and given the same values, which
  // adds nothing.
  const second = await sync(ayse, writes, first.upTo);
  // While a change waited for its answer, the phone took nothing else for the row: it comes again.
  expect(second.objects).toContainEqual({ entity: profiles, row: { ...changed, PIN: false, EmploymentDate: null } });
  expect(second.removed).toEqual([{ entity: "System.Language", id: language.id }]);
  // Needs the previous test to have removed its record.
  expect(db.all(Statistics_Module)).toEqual([{ id, Firm: "", FirmCode: "", UserType: "", ...values }]);
  expect(await sync(ayse, [], second.upTo)).toMatchObject({ objects: [], removed: [] });
});

test("a long synchronisation lets other phones through", async () => {
  let storedMeanwhile: Promise<number> | undefined;
  onUpload(Statistics_Module, () => {
    // `??=` asks only at the first of the 4000 writes. The request can get through no earlier than
    // the first pause between steps of 200, and then counts the rows stored so far.
    storedMeanwhile ??= mehmet.startup.appInformation().then(() => db.all(Statistics_Module).length);
  });
  const writes = Array.from({ length: 4000 }, () => ({ key: newId(), entity: records, id: newId(), isNew: true }));
  await sync(ayse, writes);
  expect(await storedMeanwhile).toBeLessThan(writes.length);

  const left = async (days: number) => {
    // Counts from the real time, not from the server's, so the second call means 367 days from
    // today and not 31 + 367.
    server.setTime(new Date(Date.now() + days * dayLength));
    await forgetOld(server);
    const types = [Statistics_Module, Message, Notice, UserLocation, DisasterNotification];
    return types.map((type: EntityClass) => !!db.first(type));
  };
  for (const type of [UserLocation, DisasterNotification]) db.insert<Entity>(type, {});
  expect([await left(31), await left(367)]).toEqual([
    [false, true, true, true, true],
    [false, false, false, false, false],
  ]);
  // Later tests reckon from `server.now()`, which would otherwise stay a year ahead.
  server.setTime("2026-03-02T09:00");
});

test("a file is kept for the owner of its row, sent ahead of it", async () => {
  const id = newId();
  const path = `file/${images}/${id}`;
  const picture = new Uint8Array([0x89, 0x50, 0x4e, 0x47, 1, 2, 3]);
  // The file comes before its row, as a hook may read it as soon as the row is there.
  expect((await ayse.request("PUT", path, picture)).status).toBe(200);
  let inHook: Uint8Array | undefined;
  onUpload(FeedbackImage, (row, { db }) => (inHook = db.readFile(FeedbackImage, row.id)));
  await sync(ayse, [{ key: newId(), entity: images, id, isNew: true }]);
  expect(inHook).toEqual(Buffer.from(picture));

  const response = await ayse.request("GET", path);
  // The browser must not keep what is personal.
  expect([response.headers.get("content-type"), response.headers.get("cache-control")]).toEqual([
    "image/png",
    "no-store",
  ]);
  expect(new Uint8Array(await response.arrayBuffer())).toEqual(picture);
  expect((await mehmet.request("GET", path)).status).toBe(404);
  expect((await mehmet.request("PUT", path, picture)).status).toBe(403);
  // Its rows have no files.
  expect((await ayse.request("PUT", `file/${records}/${newId()}`, picture)).status).toBe(403);

  // Nothing stays of a file whose row never comes.
  await ayse.request("PUT", `file/${images}/${newId()}`, picture);
  const files = () => db.sql`SELECT id FROM _file WHERE entity = ${images}`;
  // One file has its row and one has none; the refused uploads left nothing.
  expect(files()).toHaveLength(2);
  server.setTime(new Date(server.now().getTime() + dayLength + 1));
  forgetFiles(server);
  expect(files()).toEqual([{ id }]);
});

test("what was removed long ago does not come back on a phone or from one that has not been used since", async () => {
  const { upTo } = await sync(ayse, []);
  db.remove(Language, db.first(Language, { Code: "en_US" })?.id ?? "");
  // The days add up, here to 1, 30 and 32. Each call signs in a new phone but starts it from the
  // same old `upTo`, so it stands for one that was last used on the first day.
  const later = async (days: number) => {
    server.setTime(new Date(server.now().getTime() + days * dayLength));
    forgetRemovals(server);
    const phone = await server.signIn("ayse");
    const { user, removed } = await phone.session.start({ since: upTo });
    return { phone, isSignedIn: !!user, removed: removed.length };
  };
  expect(await later(1)).toMatchObject({ isSignedIn: true, removed: 1 });
  expect(await later(29)).toMatchObject({ isSignedIn: true, removed: 1 });
  // It keeps nothing but what it has to send, and gets the rest once its user has signed in again.
  const { phone, ...start } = await later(2);
  expect(start).toEqual({ isSignedIn: false, removed: 0 });
  expect((await sync(phone, [])).status).toBe(401);

  // The server may have had this request, and answered and removed it since.
  const values = { Latitude: "41", Longitude: "29", ShuttleRequest_Shuttle: db.first(Shuttle)?.id };
  const request = { entity: ShuttleRequest.stored.name, isNew: true, values };
  // The first key is as old as a key can be made from time 0, far before the `SessionDays` that
  // `take` allows for a new row of an entity that phones may delete. The second is new and passes.
  const [old, fresh] = [firstIdOf(0), newId()].map((key) => ({ ...request, key, id: newId() }));
  const { left } = await sync(await server.signIn("ayse"), [old, fresh]);
  expect(left).toEqual({ [firstIdOf(0)]: "refused" });
  // The clock of a phone may be years behind.
  expect(await sync(await server.signIn("ayse"), [{ ...old, key: firstIdOf(1) }], 0, 1)).toMatchObject({ left: {} });
});

test("phones go on with the names of the last release or, when that has come back, of the next", async () => {
  // Stands for the next release, in which `Content` is called `Text`. Opening the database with it
  // notes both names, by which the server started below renames the column back and still
  // understands `Text`.
  class Next extends Entity {
    static stored = stored<Next>(Feedback.stored.name, "up", { was: { Text: "Content" } });
    Title = "";
    Text = "";
  }
  const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
  const next = new Db(dataDir);
  next.open([Next]);
  next.close();
  // Must come before the server starts, since names are matched when the tables are fitted. Here
  // the present class is the newer one, and `SeesTutorial` the name that older phones use.
  Object.assign(Profile.stored, { was: { ShowTutorial: "SeesTutorial" } });
  // The class is shared by the whole module, so the made-up name must go even if the test fails.
  onTestFinished(() => void Object.assign(Profile.stored, { was: {} }));
  const turned = await startDemo({ dataDir });

  const phone = await turned.signIn("ayse");
  const { id } = turned.db.first(Profile, { FullName: "Ayşe Demir" }) as Row<Profile>;
  const feedback = { key: newId(), entity: Feedback.stored.name, id: newId() };
  const answer = await sync(phone, [
    { ...feedback, isNew: true, values: { Title: "Tea", Text: "Cold" } },
    { key: newId(), entity: profiles, id, values: { SeesTutorial: false } },
    { key: newId(), entity: profiles, id, values: { FullName: "Ayşe Aksoy" } },
  ]);
  expect(Object.values(answer.left)).toEqual(["refused"]);
  expect(turned.db.get(Feedback, feedback.id)).toEqual({ id: feedback.id, Title: "Tea", Content: "Cold" });
  const own = answer.objects.find(({ row }: { row: Row<Entity> }) => row.id === id);
  // The row carries the value under both names, so phones of either release find theirs.
  expect(own.row).toMatchObject({ FullName: "Ayşe Demir", ShowTutorial: false, SeesTutorial: false });
});
