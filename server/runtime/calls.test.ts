/*
 * Checks what becomes of a call that is repeated, fails, overlaps with others or outlives a
 * restart, using `probe` actions added to a demo server. Each request carries a key by which the
 * server knows a repetition. The writing actions add a note and answer with the number of notes
 * their user has, so a second run would show as a higher number. The database is shared by all
 * tests, and these counts carry over from one to the next.
 */
import { mkdtempSync, readFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { Entity, stored } from "../../model/entity";
import { fromJson } from "../../model/json";
import { startDemo, type TestPhone } from "../testing";
import { action, Refusal, type Session } from "./action";
import { Done } from "./done";

class Note extends Entity {
  static stored = stored<Note>("Test.Note", "server", { few: true });
  By = "";
}

/**
 * Lives outside the database, so it counts every run of the action, whatever is rolled back.
 */
let codesSent = 0;
let finishSlow = () => {};
/**
 * The promise runs its callback at once, so from here on `finishSlow` is the real resolver.
 */
const slow = new Promise<void>((resolve) => (finishSlow = resolve));
const write = ({ db, signedIn, account }: Session) => {
  const { By } = db.insert(Note, { By: signedIn ? account.Name : "nobody" });
  return `${By} has ${db.all(Note, { By }).length}`;
};
/**
 * A separate call by another user, with its own key: its write must not be mistaken for one of the
 * call that is waiting.
 */
const othersWrite = () => call(mehmet, "write", newKey());
const late = (act: (session: Session) => string) =>
  action({}, async (_, session) => {
    await othersWrite();
    return act(session);
  });
const probe = {
  write: action({}, (_, session) => write(session)),
  writeSlowly: action({}, async (_, session) => {
    await slow;
    return session.db.transaction(() => write(session));
  }),
  readLate: late(() => "read"),
  writeLate: late((session) => session.db.transaction(() => write(session))),
  writeEarly: action({}, async (_, session) => {
    // Written before the first `await`, so the write is already done when the other user's call
    // comes in between.
    const answer = write(session);
    await othersWrite();
    return answer;
  }),
  sendCode: action({}, () => ++codesSent, ["Anonymous"]),
  token: action({}, (_, session) => {
    // Keeps this answer out of the stored ones, though the call writes like the others.
    session.isSecret = true;
    return `token: ${write(session)}`;
  }),
  fails: action({}, (_, session) => {
    // The note is written first, so that there is something to roll back.
    write(session);
    throw new Refusal("closed");
  }),
};

/**
 * A folder on disk, so that a second server can open the same database and the test can read its
 * log.
 */
const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
const server = await startDemo({ dataDir, more: { actions: { probe } } });
const [ayse, mehmet, nobody] = await Promise.all([server.signIn("ayse"), server.signIn("mehmet"), server.signIn()]);

async function call(phone: TestPhone, name: keyof typeof probe, key: string) {
  // One call per request, so the answer is a single JSON text with either a value or an error.
  const answer = await phone.request("POST", "call", [{ id: 0, action: `probe.${name}` }], key);
  const { value, error } = fromJson(await answer.text());
  return value ?? error;
}
const newKey = () => crypto.randomUUID();
const notes = () => server.db.all(Note).map(({ By }) => By);

test("a call that a browser repeats is carried out once and gets the first answer", async () => {
  const key = newKey();
  expect([await call(ayse, "write", key), await call(ayse, "write", key)]).toEqual(["ayse has 1", "ayse has 1"]);
  // The same key means another call to another user, and a second tap has a new one.
  expect([await call(mehmet, "write", key), await call(ayse, "write", newKey())]).toEqual([
    "mehmet has 1",
    "ayse has 2",
  ]);
  expect([await call(nobody, "sendCode", key), await call(nobody, "sendCode", key)]).toEqual([1, 1]);

  const later = newKey();
  // Both requests are sent before the action may finish, so the second can't simply be given a
  // stored answer. One run makes it mehmet's second note; two would make a third.
  const both = [call(mehmet, "writeSlowly", later), call(mehmet, "writeSlowly", later)];
  finishSlow();
  expect(await Promise.all(both)).toEqual(["mehmet has 2", "mehmet has 2"]);
});

test("an action that fails leaves nothing written", async () => {
  const before = notes();
  expect([await call(ayse, "fails", newKey()), notes()]).toEqual(["closed", before]);
});

test("an answer is kept for a day where its own call has written, whatever others write meanwhile", async () => {
  const zeynep = await server.signIn("zeynep");
  const kept = [];
  for (const name of ["readLate", "writeLate", "writeEarly"] as const) {
    const key = newKey();
    const answer = await call(zeynep, name, key);
    // The ids of stored answers contain the request's key, so the row of the other user's call,
    // which has a key of its own, is not found here.
    kept.push([answer, server.db.all(Done).some(({ id }) => id.includes(key))]);
  }
  expect(kept).toEqual([
    ["read", false],
    ["zeynep has 1", true],
    ["zeynep has 2", true],
  ]);
});

test("a lost answer can be asked for again when the database could not be read", async () => {
  // No call was ever made with this key, so there is no answer to find.
  const lost = { request: newKey(), ids: [0] };
  const ask = async () => (await ayse.request("POST", "call/lost", lost)).text();
  // Without its table the lookup fails, which must be told apart from finding nothing: "failed"
  // here, "offline" once the table is back.
  server.db.sql`ALTER TABLE ${Done} RENAME TO away`;
  expect(await ask()).toBe('{"error":"failed"}');
  server.db.sql`ALTER TABLE away RENAME TO ${Done}`;
  expect(await ask()).toBe('{"id":0,"error":"offline"}\n');
});

test("a restart of the server keeps what was done, but no token", async () => {
  const [write, token] = [newKey(), newKey()];
  // The call that failed left no note, so ayse goes on from two to three and four.
  const first = [await call(ayse, "write", write), await call(ayse, "token", token)];
  const log = join(dataDir, "kalto.db-wal");
  // Notes hold only the name, so this text can come only from the stored answer. Finding it shows
  // that the log would reveal the token's answer too. It is read before the server closes, since
  // SQLite usually removes this log with the last connection.
  expect(readFileSync(log, "latin1")).toContain("ayse has 3");
  expect(readFileSync(log, "latin1")).not.toContain("token: ");

  await server.close();
  const restarted = await startDemo({ dataDir, more: { actions: { probe } } });
  const again = await restarted.signIn("ayse");
  // There are four notes by now, so a new run would answer five. The phone has a new session, yet
  // the key still finds the first answer: it belongs to the user, not to the session.
  expect([await call(again, "write", write), first]).toEqual(["ayse has 3", ["ayse has 3", "token: ayse has 4"]]);
});
