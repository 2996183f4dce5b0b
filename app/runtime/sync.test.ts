/*
 * Runs the phone's synchronisation against a demo server in the same process, through a fake
 * browser whose network can be cut, held back or made to answer with foreign pages. A change is
 * committed to the phone's store, where it shows up in waitingRows, and goes to the server when
 * synchronise, addNow, removeNow or sendLeftBehind is called. The tests then compare the phone's
 * rows with those read directly from server.db. Before a test the phone's store is emptied and
 * ayse signs in, but the server keeps its rows and its clock from one test to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Account, Profile } from "../../model/account";
import { dayLength } from "../../model/dates";
import type { EntityClass } from "../../model/entity";
import { stored } from "../../model/entity";
import { FileDocument } from "../../model/file";
import { newId } from "../../model/id";
import { Shuttle, ShuttleRequest } from "../../model/shuttles";
import { Statistics_Module } from "../../model/startup";
import { demoPassword } from "../../server/company/demoCompany";
import { Access } from "../../server/runtime/accounts";
import { Db, everyone } from "../../server/runtime/db";
import { entities } from "../../server/runtime/entities";
import { leapAhead } from "../../server/runtime/leaps";
import { startDemo } from "../../server/testing";
import { launcher } from "../patterns/launcher";
import { addressOf, readContents, writeContents } from "./contents";
import { change, commit, create, find, first, forget, remove } from "./objects";
import { askSession, endSession, openSession, readLeaving, signIn, user } from "./session";
import { clearStore, openStore, waitingRows } from "./store";
import { addNow, removeNow, sendAside, sendLeftBehind, synchronise } from "./sync";
import { onDisk, openBrowser, startSession } from "./testing";

/**
 * A row type with a file, for these tests. Its stored name is also part of the path under which
 * its file is uploaded, as in file/Test.Picture/ and the id.
 */
class Picture extends FileDocument {
  static stored = stored<Picture>("Test.Picture", "up", { deletes: true });
}
// Registered before startDemo runs, so that the type is there when the server starts. The cast
// allows set, whatever type entities is declared with.
(entities as Map<string, EntityClass>).set("Test.Picture", Picture);

/**
 * Shared by all tests and not reset, so they look up server rows by an id or a Module name of
 * their own instead of counting a whole table.
 */
const server = await startDemo();
const browser = openBrowser(server);

// The order matters: the store is open before it is cleared, and the sign-in comes before
// startSession, which needs its cookie. Checking for 200 makes a failed sign-in show here and not
// as a puzzling failure further on.
beforeEach(async () => {
  await openStore();
  await clearStore();
  expect(await signIn("ayse", demoPassword)).toBe(200);
  await startSession();
});
// A test that fails halfway would otherwise leave the network off or filtered, and the next
// sign-in would fail too. A filter that answers undefined lets the request through to the server.
afterEach(() => {
  browser.network = "on";
  browser.filter = () => undefined;
});

/**
 * Functions, not constants, because a new session may bring another profile. As theirs takes its
 * id from mine, it needs a profile on the phone.
 */
const mine = () => first(Profile) as Profile;
const theirs = () => server.db.get(Profile, mine().id);

test("edits go up and the server's come down", async () => {
  mine().PIN = true;
  await commit(mine());
  // The server changes PIN as well as Title while the phone's PIN still waits. The result is
  // merged by field: the waiting PIN wins with true, and Title, which the phone left alone, comes
  // down as Director.
  server.db.update(Profile, mine().id, { Title: "Director", PIN: false });
  await synchronise();
  expect([theirs(), waitingRows()]).toMatchObject([{ PIN: true, Title: "Director" }, []]);
  expect(mine()).toMatchObject({ PIN: true, Title: "Director" });
});

test("once the server was restored from a backup, a phone begins anew and keeps what it has yet to send", async () => {
  const { db } = server;
  const { id, Title } = mine();
  // The counter as it stands before the two writes below, which are the ones the restored database
  // will no longer have.
  const backup = db.upTo;
  const lost = db.insert(Shuttle, { RouteName: "Lost" }, everyone);
  db.update(Profile, id, { Title: "Lost" });
  // The phone has to take in the lost rows first, or there would be nothing for it to drop later.
  await synchronise();
  expect([mine().Title, find(Shuttle).some((shuttle) => shuttle.id === lost.id)]).toEqual(["Lost", true]);
  mine().FaceID = true;
  await commit(mine());

  // Raw statements imitate the restore, since _changed and the counter must go back to their old
  // values. If backup were 40, both would return to 40, although the phone has already seen what
  // came after it.
  db.sql`DELETE FROM ${Shuttle} WHERE id = ${lost.id}`;
  db.sql`UPDATE ${Profile} SET Title = ${Title}, _changed = ${backup} WHERE id = ${id}`;
  db.sql`UPDATE _counter SET n = ${backup}`;
  // The later time is given in a copy, so the shared server's own clock stays where it is.
  leapAhead({ ...server, now: () => new Date(server.now().getTime() + dayLength) });
  await synchronise();
  expect([mine().Title, find(Shuttle).some((shuttle) => shuttle.id === lost.id)]).toEqual([Title, false]);
  expect([theirs()?.FaceID, find(Shuttle).length > 0]).toEqual([true, true]);
});

test("what changes while it is sent is sent again", async () => {
  const { id } = mine();
  // The request still reaches the server; its answer is kept back until arrive is called.
  const arrive = browser.holdAnswers("/api/sync");
  mine().FaceID = true;
  await commit(mine());
  const sending = synchronise();
  // Without this wait the second edit could be made before the first one is sent, and both would
  // go up as one.
  await expect.poll(() => server.db.get(Profile, id)?.FaceID).toBe(true);
  mine().FaceID = false;
  await commit(mine());
  const next = synchronise();
  arrive();
  await sending;
  // The first answer confirms true, but it must neither overwrite the newer false on the phone nor
  // count it as sent. The server learns of false with the second synchronisation.
  expect([mine().FaceID, theirs()?.FaceID]).toEqual([false, true]);
  await next;
  expect([mine().FaceID, theirs()?.FaceID, waitingRows()]).toEqual([false, false, []]);
});

test("a feature opens at once while its launch is counted", async () => {
  const arrive = browser.holdAnswers("/api/sync");
  let opened = 0;
  const NAV_Test = launcher("Test", () => opened++);
  // Answers are held during the loop, so it can end only if a launch doesn't wait for the server.
  // Six launches are made: five go up together, and the sixth stays on the phone.
  while (opened < 6) await NAV_Test();
  arrive();
  await expect.poll(() => find(Statistics_Module).length).toBe(1);
  expect(server.db.all(Statistics_Module, { Module: "Test" })).toHaveLength(5);
});

test("a launch that the server could not note is counted with a later one", async () => {
  const records = Array.from({ length: 3 }, () => create(Statistics_Module, { Module: "Later" }));
  await commit(records);
  // Set on the prototype, so that it hits the server's own Db. It throws for one insert, the first
  // record's, and later inserts work as usual.
  vi.spyOn(Db.prototype, "insert").mockImplementationOnce(() => {
    throw new Error("The disk is full");
  });
  const sentIds = async () => (await sendAside(records)).map(({ id }) => id);
  const [first, ...others] = records.map(({ id }) => id);
  expect(await sentIds()).toEqual(others);
  // All three are sent again, and all three are confirmed, including the two that the server has
  // already. It still ends up with three rows, because a known id isn't inserted twice.
  expect(await sentIds()).toEqual([first, ...others]);
  expect(server.db.all(Statistics_Module, { Module: "Later" })).toHaveLength(3);
});

test("a lost answer leaves nothing lost and nothing double", async () => {
  const record = create(Statistics_Module, { Module: "Chat", LoginDate: new Date(5) });
  await commit(record);
  // The server stores the record, but the phone sees a failure. The second try therefore sends an
  // id that is already there, and must give one row, not two.
  browser.network = "loses answers";
  await expect(synchronise([record])).rejects.toMatchObject({ code: "offline" });
  browser.network = "on";
  await synchronise([record]);
  await forget(record);
  expect(server.db.all(Statistics_Module, { id: record.id })).toMatchObject([
    { Module: "Chat", LoginDate: new Date(5) },
  ]);
  expect([find(Statistics_Module), waitingRows()]).toEqual([[], []]);
});

test.each(["off", "loses answers"] as const)(
  "with a network that is %s, what must arrive now or never is tried again, and counts once",
  async (network) => {
    const place = { Latitude: "41", Longitude: "29", ShuttleRequest_Shuttle: first(Shuttle) };
    const request = create(ShuttleRequest, place);
    const known = () => [find(ShuttleRequest), waitingRows()];
    browser.network = network;
    // Unlike a change sent with synchronise, a failed addNow leaves nothing waiting and no row on
    // the phone. That holds even with lost answers, where the server does have the row.
    await expect(addNow(request)).rejects.toMatchObject({ code: "offline", isWaiting: false });
    expect(known()).toEqual([[], []]);
    browser.network = "on";
    // Where the answer was lost, the server already holds 41 under this id. The second try has to
    // replace it with 40.5 and not add a second row.
    request.Latitude = "40.5";
    await addNow(request);
    expect(server.db.all(ShuttleRequest, { id: request.id })).toMatchObject([{ Latitude: "40.5" }]);

    browser.network = network;
    await expect(removeNow(request)).rejects.toMatchObject({ code: "offline", isWaiting: false });
    // A failed removal puts the row back on the phone, even if the server has deleted it by then.
    // The next removeNow must therefore also succeed for a row that is gone.
    expect(known()).toEqual([[request], []]);
    browser.network = "on";
    await removeNow(request);
    expect([server.db.get(ShuttleRequest, request.id), ...known()]).toEqual([undefined, [], []]);
  },
);

test("a change whose answer got lost gives way to what the server has learned since", async () => {
  const { PIN } = await makeEdit();
  browser.network = "loses answers";
  await expect(synchronise([mine()])).rejects.toMatchObject({ code: "offline", isWaiting: true });
  browser.network = "on";
  // The server took the edit and then changed its mind. If PIN went up as true, it is now false,
  // and sending the waiting true again must not bring it back.
  server.db.update(Profile, mine().id, { PIN: !PIN });
  await startSession();
  await synchronise();
  expect([mine().PIN, theirs()?.PIN, waitingRows()]).toEqual([!PIN, !PIN, []]);
});

test("a refused change is taken back, holds back no other and is not sent again", async () => {
  const { FullName } = mine();
  const picture = create(Picture);
  change(mine(), { FullName: "Somebody Else" });
  await commit(mine(), picture);
  await expect(synchronise()).rejects.toMatchObject({ code: "refused", isWaiting: false });
  expect([mine().FullName, server.db.get(Picture, picture.id)?.id, waitingRows()]).toEqual([FullName, picture.id, []]);
});

test("whoever waits for a change learns that it was refused, also where another synchronisation took it along", async () => {
  const arrive = browser.holdAnswers("/api/sync");
  change(mine(), { FullName: "Somebody Else" });
  await commit(mine());
  // All three overlap, as the answer is held. The first waits for everything and the second for
  // the refused profile, so both fail; the third asks for an unchanged account and ends well. Its
  // entry in the result is false, because its status isn't "rejected".
  const waiting = [synchronise(), synchronise([mine()]), synchronise([first(Account) as Account])];
  arrive();
  const ends = await Promise.allSettled(waiting);
  expect(ends.map((end) => end.status === "rejected" && end.reason.code)).toEqual(["refused", "refused", false]);
});

test("what the server has already stays on the phone when a second try to send it fails", async () => {
  const place = { Latitude: "41", Longitude: "29", ShuttleRequest_Shuttle: first(Shuttle) };
  const request = create(ShuttleRequest, place);
  browser.network = "loses answers";
  await expect(addNow(request)).rejects.toMatchObject({ code: "offline" });
  browser.network = "on";
  // Sends no record of its own but still fetches, so the phone gets the row whose answer was lost.
  await synchronise([]);
  browser.network = "off";
  request.Latitude = "40.5";
  await expect(addNow(request)).rejects.toMatchObject({ code: "offline" });
  // A failed addNow normally takes the row off the phone. Here the server is known to have it, so
  // it stays, and the change to 40.5 waits for the next synchronisation.
  expect(find(ShuttleRequest)).toHaveLength(1);
  browser.network = "on";
  await synchronise();
  expect(server.db.all(ShuttleRequest, { id: request.id })).toMatchObject([{ Latitude: "40.5" }]);
});

test("a file goes ahead of its row, also after a restart, and is fetched where it is missing", async () => {
  const bytes = Uint8Array.from([1, 2, 3]);
  const picture = create(Picture);
  await writeContents(picture, "me.png", bytes);
  await commit(picture);
  // Opening the store again stands for a restart: the file and its row have to come from the disk.
  await openStore();
  await synchronise();
  expect(server.db.get(Picture, picture.id)).toMatchObject({ Name: "me.png", Size: 3, HasContents: true });
  expect([...(server.db.readFile(Picture, picture.id) ?? [])]).toEqual([1, 2, 3]);

  const address = addressOf(first(Picture) as Picture);
  // With the phone's copy gone, the first read must ask the server. The second, without a network,
  // shows that the fetched bytes were kept.
  await onDisk((disk) => disk.clear("contents"));
  expect(await readContents(address)).toEqual(bytes);
  browser.network = "off";
  expect(await readContents(address)).toEqual(bytes);
  await remove(first(Picture) as Picture);
  expect(await onDisk((disk) => disk.count("contents"))).toBe(0);
});

/** Has the network answer everything about files with a page of its own, as filters and sign-in pages do. */
function filterFiles(status: number) {
  const page = { status, headers: { "content-type": "text/html; charset=utf-8" } };
  // Rows travel through /api/sync and pass untouched, so a test can block files alone.
  browser.filter = (path) => (path.startsWith("/api/file/") ? new Response("<h1>Scanning …</h1>", page) : undefined);
}

/** A picture with a file that the server doesn't know yet. */
async function makePicture() {
  const picture = create(Picture);
  await writeContents(picture, "me.png", Uint8Array.from([1, 2, 3]));
  await commit(picture);
  return picture;
}

test("a page that a network shows in place of a file is not kept as the file", async () => {
  const picture = await makePicture();
  await synchronise();
  await onDisk((disk) => disk.clear("contents"));
  // With status 200 the page looks like a success. The read after the filter is lifted would give
  // the page's bytes if they had been stored.
  filterFiles(200);
  await expect(readContents(addressOf(picture))).rejects.toMatchObject({ code: "offline" });
  browser.filter = () => undefined;
  expect([...(await readContents(addressOf(picture)))]).toEqual([1, 2, 3]);
});

test.each([200, 403])(
  "a picture that a network answers with a page (%i) waits alone, and arrives later",
  async (status) => {
    const picture = await makePicture();
    const edit = await makeEdit();
    filterFiles(status);
    await expect(synchronise()).rejects.toMatchObject({ isWaiting: true });
    // The synchronisation as a whole is rejected, yet the edit has arrived. A 403 for a file
    // counts as a passing obstacle here, unlike the 413 further down, so the picture keeps
    // waiting.
    expect([theirs(), waitingRows().map(({ id }) => id)]).toMatchObject([edit, [picture.id]]);
    browser.filter = () => undefined;
    await sendLeftBehind();
    expect([server.db.get(Picture, picture.id)?.HasContents, waitingRows()]).toEqual([true, []]);
  },
);

test("whoever sends something waits for one other try to send a picture, however often that was asked for", async () => {
  await makePicture();
  filterFiles(403);
  await expect(synchronise()).rejects.toMatchObject({ isWaiting: true });
  const edit = await makeEdit();
  // The spy still calls the filter, so files go on being answered with 403 while the requests are
  // counted.
  const filter = vi.spyOn(browser, "filter");
  const asked = Promise.allSettled(Array.from({ length: 5 }, sendLeftBehind));
  await synchronise([mine()]);
  // Counted as soon as the edit is through, before the five calls have been awaited. Two requests
  // for files by then show that the edit didn't have to sit through five tries.
  const tries = filter.mock.calls.filter(([path]) => path.startsWith("/api/file/"));
  expect([theirs(), tries.length]).toMatchObject([edit, 2]);
  // Awaited so that no late request runs into the next test.
  await asked;
});

test("a picture that is too large for a proxy is refused, and nothing waits for it", async () => {
  const picture = await makePicture();
  const edit = await makeEdit();
  filterFiles(413);
  // A 413 is final: the picture's row is taken back from the phone. The plain synchronise after it
  // would reject if the picture were still waiting.
  await expect(synchronise([picture])).rejects.toMatchObject({ code: "refused", isWaiting: false });
  await synchronise();
  expect([theirs(), find(Picture).includes(picture), waitingRows()]).toMatchObject([edit, false, []]);
});

test.each(["off", "down"] as const)(
  "a start knows who is signed in, with the network or the server %s",
  async (network) => {
    browser.network = network;
    // Forgets the user in memory, as a fresh start would, so openSession has to find the name and
    // the rows on the phone.
    user.value = undefined;
    await openSession();
    expect([user.value, mine().FullName]).toMatchObject([{ name: "ayse" }, "Ayşe Demir"]);
    await expect(askSession()).rejects.toMatchObject({ code: "offline" });
  },
);

test("what could not be sent is sent later, and so is what was never tried; records wait for their batch", async () => {
  const edit = await makeEdit();
  const [picture, record] = [create(Picture), create(Statistics_Module)];
  await commit(picture, record);
  browser.network = "cuts answers";
  await expect(synchronise([picture])).rejects.toMatchObject({ code: "offline", isWaiting: true });
  browser.network = "on";
  await openStore();
  await sendLeftBehind();
  expect([theirs(), server.db.get(Picture, picture.id)]).toMatchObject([edit, { id: picture.id }]);
  // The launch record stays behind because one alone doesn't fill a batch; the launcher test above
  // shows five going up together.
  expect(waitingRows().map(({ id }) => id)).toEqual([record.id]);
});

test("what goes beyond the server's limits waits on the phone, and arrives later", async () => {
  // Moves the shared server's clock forward by 3,600,000 milliseconds an hour. It isn't set back,
  // so later tests run at the later time.
  const later = (hours: number) => server.setTime(new Date(server.now().getTime() + hours * 3_600_000));
  const phone = await server.signIn("ayse");
  const picture = create(Picture);
  await writeContents(picture, "one too many.png", Uint8Array.from([1]));
  // A second session of the same user uses up the allowance for files, without touching the
  // phone's store. The phone's picture is then one too many, while its edit still passes.
  for (let file = 0; file < 300; file++)
    await phone.request("PUT", `file/Test.Picture/${newId()}`, Uint8Array.from([1]));
  const edit = await makeEdit();
  await commit(picture);
  await expect(synchronise()).rejects.toMatchObject({ isWaiting: true });
  expect([theirs(), waitingRows().map(({ id }) => id)]).toMatchObject([edit, [picture.id]]);
  later(25);
  await sendLeftBehind();
  expect([server.db.get(Picture, picture.id)?.HasContents, waitingRows()]).toEqual([true, []]);

  const change = { key: "1", entity: "Test.Picture", id: newId(), values: { Name: "a".repeat(1_900_000) } };
  // Eleven requests of about 1.9 million characters make nearly 21 million. The id is the same
  // throughout, so it is the amount sent that counts up, not the number of rows. After that even a
  // small edit has to wait.
  for (let request = 0; request < 11; request++) await phone.request("POST", "sync", { since: 0, writes: [change] });
  const next = await makeEdit();
  await expect(synchronise([mine()])).rejects.toMatchObject({ code: "wait", isWaiting: true });
  expect([mine(), theirs()]).toMatchObject([next, edit]);
  later(1);
  await sendLeftBehind();
  expect([theirs(), waitingRows()]).toMatchObject([next, []]);
});

/** An edit that the server doesn't know yet; answers its values. */
async function makeEdit() {
  // Flipped instead of set to a fixed value, since the server keeps PIN from earlier tests and
  // might already hold that value, in which case finding it there would prove nothing.
  const PIN = !mine().PIN;
  change(mine(), { PIN });
  await commit(mine());
  return { PIN };
}

test("what waits when a session expires is sent once the same user is back, and nothing else stays", async () => {
  const edit = await makeEdit();
  browser.cookie = "";
  await startSession();
  // The rows that came from the server are gone, and just the values of the unsent edit are left.
  // They are laid over the fetched profile once ayse is back.
  expect([user.value, find(Account), waitingRows().map(({ values }) => values)]).toEqual([undefined, [], [edit]]);

  await signIn("ayse", demoPassword);
  await startSession();
  expect(mine()).toMatchObject({ ...edit, FullName: "Ayşe Demir" });
  await synchronise();
  expect(theirs()).toMatchObject(edit);
});

test("another user finds nothing of the last one, and sends nothing of theirs", async () => {
  const before = theirs();
  await makeEdit();
  await signIn("mehmet", demoPassword);
  // The new cookie is mehmet's while the phone still holds ayse's rows, so sending is refused
  // before her edit can go up under his name.
  await expect(synchronise()).rejects.toMatchObject({ code: "expired" });
  await startSession();
  const names = find(Profile).map(({ FullName }) => FullName);
  expect([user.value?.name, names, waitingRows()]).toEqual(["mehmet", ["Mehmet Kaya"], []]);
  // Uses the id read at the start, because mine would now answer mehmet's profile.
  expect(server.db.get(Profile, before?.id)).toEqual(before);
});

test("somebody who loses all roles keeps no session and no data", async () => {
  const { id = "" } = server.db.first(Account, { Name: "ayse" }) ?? {};
  // Kept so that the roles can be given back: the server is shared, and later tests sign in as
  // ayse.
  const { Roles } = server.db.get(Access, id) ?? {};
  await makeEdit();
  server.db.update(Access, id, { Roles: [] });
  await expect(synchronise()).rejects.toMatchObject({ code: "expired" });
  await startSession();
  server.db.update(Access, id, { Roles });
  // The roles are back, but the old session isn't: ayse would have to sign in again.
  await startSession();
  expect([user.value, find(Profile), await readLeaving()]).toEqual([undefined, [], { isTold: true }]);
});

test("an answer that comes after the logout leaves nothing on the phone", async () => {
  const { id, ShowTutorial } = mine();
  mine().ShowTutorial = !ShowTutorial;
  await commit(mine());
  const arrive = browser.holdAnswers("/api/sync");
  const sending = synchronise();
  // Makes sure that the server has handled the request, so that what is still outstanding at the
  // logout is its answer.
  await expect.poll(() => server.db.get(Profile, id)?.ShowTutorial).toBe(!ShowTutorial);
  await endSession();
  arrive();
  await sending;
  // Reads the store from the disk again, to show that the late answer wasn't written there either.
  await openStore();
  expect(find(Profile)).toEqual([]);
});
