/*
 * Checks what the encrypted store keeps, forgets and survives, against a real `indexedDB`
 * interface whose calls are made to fail where a test needs it. A second `openStore` plays the
 * restart of the app: it empties the memory, so whatever is found afterwards came from the disk.
 * The module's state and the database are shared by all tests, hence the clearing before each one.
 */
import { serialize } from "node:v8";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  clearStore,
  drop,
  isLasting,
  keep,
  keepFile,
  openStore,
  readFile,
  readNote,
  rowsOf,
  type StoredRow,
  writeNote,
} from "./store";
import { onDisk } from "./testing";
import { writeUpTo } from "./upTo";

/**
 * `keep` sets the block on the very object it is given, so a test that holds on to a row holds its
 * block, too.
 */
const row = (id: string, values = {}): StoredRow => ({ entity: "News", id, values });
const ids = () => [...rowsOf("News").keys()];
/** Everything that lies on the disk, but for the keys. */
const raw = () =>
  onDisk((disk) => {
    // Rows, notes, credentials and files are all included, so an empty result means that nothing
    // but the key is left.
    const places = [...disk.objectStoreNames].filter((name) => name !== "keys");
    return Promise.all(places.map((name) => disk.getAll(name)));
  });

/** What a browser does whose storage is full. */
const refuse = () => {
  throw new DOMException("full", "QuotaExceededError");
};

// A refusal left in place would also hit the opening and clearing before the next test.
afterEach(() => void vi.restoreAllMocks());

beforeEach(async () => {
  // Has to come first: `clearStore` does nothing while the store has no name.
  await openStore();
  await clearStore();
});

test("a restart finds every row in its order", async () => {
  const rows = Array.from({ length: 250 }, (_, index) => row(`n${index}`, { Title: "x".repeat(index) }));
  await Promise.all(rows.map((one) => keep([one])));
  await drop(rows.slice(50, 200));
  await keep([row("last")]);
  const kept = ids();
  // Of 250 rows 150 are dropped, which leaves 100, and `last` makes 101.
  expect(kept).toHaveLength(101);
  await openStore();
  expect(ids()).toEqual(kept);
  expect(rowsOf("News").get("n249")?.values).toEqual({ Title: "x".repeat(249) });
  // Rows that came together share a block, until one of them changes.
  await keep([{ ...row("n30", { Title: "new" }), block: rowsOf("News").get("n30")?.block }]);
  await openStore();
  expect(ids()).toEqual(kept);
});

test("a removed row that is kept again takes no other's place", async () => {
  const rows = Array.from({ length: 101 }, (_, index) => row(`n${index}`));
  await keep(rows);
  const [first, second] = rows as [StoredRow, StoredRow];
  // The 100 rows left are more than the 50 a written block may hold, so this write splits it in
  // two, the second part with an id half a number higher. The dropped row still points to the old
  // block, which no longer has it; `keep` must therefore find it a new place.
  await drop([first]);
  await keep([second]);
  await keep([first]);
  const kept = ids();
  await openStore();
  expect(ids().sort()).toEqual(kept.sort());
});

test("a large row that is kept while all is forgotten makes no later start forget everything", async () => {
  const large = { Title: "x".repeat(2e7) };
  // All three start before the clearing is done. The row is forgotten before its turn to be
  // written comes; the note is sealed with the old key and given up once the key has changed.
  // Twenty million characters make that sealing slow.
  await Promise.all([clearStore(), keep([row("late", large)]), writeNote("late", large)]);
  await keep([row("new")]);
  const kept = ids();
  await openStore();
  expect([kept, ids(), await readNote("late")]).toEqual([["new"], ["new"], undefined]);
});

test("a restart drops files that no row leads to, as of a form that was open when the app ended", async () => {
  await keep([row("sent", { HasContents: true })]);
  for (const id of ["sent", "lost"]) await keepFile(id, "1", new Uint8Array(1));
  await openStore();
  // `openStore` doesn't wait for the lost files to be dropped, so the result is polled.
  await expect.poll(() => onDisk((disk) => disk.getAllKeys("contents"))).toEqual(["sent"]);
});

test("nothing on the disk can be read without a key, which can't be taken out", async () => {
  await keep([row("n", { Title: "Ramazan Bayramı" })]);
  await writeNote("pincode", { password: "Ramazan Bayramı" }, "credentials");
  await keepFile("n", "1", new TextEncoder().encode("Ramazan Bayramı"));
  const bytes = serialize(await raw());
  // Without this, an empty disk would pass the checks below.
  expect(bytes.length).toBeGreaterThan(100);
  // Searches only for the plain letters of the text, whose bytes are easy to find in each
  // encoding.
  for (const encoding of ["utf8", "latin1", "utf16le"] as const)
    expect(bytes.includes(Buffer.from("Ramazan", encoding))).toBe(false);
  expect(bytes.includes("News")).toBe(false);
  expect((await onDisk((disk) => disk.get("keys", "store"))).extractable).toBe(false);
});

test("a store without its key starts anew", async () => {
  await keep([row("n")]);
  await onDisk((disk) => disk.delete("keys", "store"));
  await openStore();
  expect([ids(), (await raw()).flat()]).toEqual([[], []]);
});

test("what is cleared stays away, whatever still holds a row of it", async () => {
  const [mine, other] = [row("mine"), row("other")];
  await keep([mine, other]);
  await writeNote("session", 1);
  // Its write is queued before the clearing, which then wipes it.
  const late = keep([row("late")]);
  await Promise.all([clearStore(), late]);
  expect([ids(), await readNote("session"), (await raw()).flat()]).toEqual([[], undefined, []]);
  // This row still points to the block it shared with `other`. Clearing has emptied that block, so
  // writing `mine` again brings back `mine` alone.
  await keep([mine]);
  await openStore();
  expect(ids()).toEqual(["mine"]);
});

test.each([
  ["when it is opened", () => vi.spyOn(indexedDB, "open").mockImplementation(refuse), false],
  ["any write", () => vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(refuse), true],
])(
  "goes on from memory where the browser refuses %s, and the next start finds what was there",
  async (_, fill, lasts) => {
    await keep([row("before")]);
    await writeNote("session", "before");
    await writeUpTo(1);
    // The last column is what `isLasting` says: a refused opening leaves no database, while
    // refused writes leave it open.
    fill();
    await openStore();
    await keep([row("after")]);
    await writeNote("session", "after");
    await keepFile("after", "1", new Uint8Array(1));
    // Otherwise the server would never tell of that row again.
    await writeUpTo(2);
    expect([ids().at(-1), await readNote("session"), (await readFile("after"))?.version, isLasting()]).toEqual([
      "after",
      "after",
      "1",
      lasts,
    ]);
    vi.restoreAllMocks();
    await openStore();
    expect([ids(), await readNote("session"), await readNote("upTo")]).toEqual([["before"], "before", 1]);
  },
);

test("what the browser has refused is written once there is room again", async () => {
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(refuse);
  await keep([row("first")]);
  vi.restoreAllMocks();
  // The refused block stayed marked as changed, so this write takes `first` along.
  await keep([row("second")]);
  await openStore();
  expect(ids()).toEqual(["first", "second"]);
});

test("a database that the browser has closed is opened again; from one that is gone, the app goes on from memory", async () => {
  const open = vi.spyOn(indexedDB, "open");
  await openStore();
  // Closes the latest connection behind the store's back; the spy lets calls through and only
  // records them.
  const close = () => open.mock.results.at(-1)?.value.result.close();
  await keepFile("photo", "1", new Uint8Array(1));
  const goOn = async (value: string) => {
    close();
    await Promise.all([writeNote("pincode", value, "credentials"), keep([row(value)])]);
    return [await readNote("pincode", "credentials"), (await readFile("photo"))?.version, ids()];
  };
  expect(await goOn("closed")).toEqual(["closed", "1", ["closed"]]);
  // Once for the start and once for the reopening, which the note and the row share.
  expect(open).toHaveBeenCalledTimes(2);
  await openStore();
  expect([ids(), await readNote("pincode", "credentials")]).toEqual([["closed"], "closed"]);

  close();
  await new Promise((resolve) => (indexedDB.deleteDatabase("kalto").onsuccess = resolve));
  expect(await goOn("gone")).toEqual(["gone", undefined, ["closed", "gone"]]);
  // One with a part of what the app has would pass for whole at the next start.
  expect(await indexedDB.databases()).toEqual([]);
});

test("a closed database that can't be opened again at once is tried again at the next use", async () => {
  const open = vi.spyOn(indexedDB, "open");
  await openStore();
  open.mock.results.at(-1)?.value.result.close();
  // Only the first attempt to reopen fails. The store doesn't give up the database for that, so
  // the second `keep` writes both rows.
  open.mockImplementationOnce(refuse);
  await keep([row("first")]);
  await keep([row("second")]);
  await openStore();
  expect(ids()).toEqual(["first", "second"]);
});

test("what is cleared is gone, also where the storage is full", async () => {
  await keep([row("mine")]);
  vi.spyOn(IDBObjectStore.prototype, "put").mockImplementation(refuse);
  // As the clearing can't be written, the database is destroyed and the note lives in memory only,
  // which is why the next start doesn't find it.
  await clearStore({ left: "note" });
  expect([ids(), await readNote("left")]).toEqual([[], "note"]);
  vi.restoreAllMocks();
  await openStore();
  expect([ids(), await readNote("left")]).toEqual([[], undefined]);
});
