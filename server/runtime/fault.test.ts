/*
 * Checks `databaseFault` against real errors of SQLite: `exec`, `run` and `all` write to one file,
 * first when it can't grow, then while another connection holds it.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { DatabaseSync, type DatabaseSyncInstance } from "@photostructure/sqlite";
import { expect, test } from "vitest";
import { databaseFault } from "./fault";

test("a full disk and a locked database are told in a sentence, whichever way the database says so", () => {
  const file = join(mkdtempSync(join(tmpdir(), "kalto-")), "a.db");
  // With a timeout of 0, `other` fails at once instead of waiting for the lock.
  const [db, other] = [new DatabaseSync(file), new DatabaseSync(file, { timeout: 0 })];
  // Page 1 holds the schema and page 2 the table, so the 20,000 letters of `write` find no page
  // left.
  db.exec("CREATE TABLE t (text); PRAGMA max_page_count = 2");
  const write = "INSERT INTO t VALUES (hex(zeroblob(10000)))";
  const ways = (db: DatabaseSyncInstance) => [
    () => db.exec(write),
    () => db.prepare(write).run(),
    () => db.prepare(write).all(),
  ];
  const toldBy = (way: () => unknown) => {
    try {
      way();
    } catch (error) {
      return databaseFault(error);
    }
  };
  const full = expect.stringContaining("is full");
  expect(ways(db).map(toldBy)).toEqual([full, full, full]);
  db.exec("BEGIN EXCLUSIVE");
  const locked = expect.stringContaining("Another program");
  expect(ways(other).map(toldBy)).toEqual([locked, locked, locked]);
  expect(databaseFault(new Error("another"))).toBeUndefined();
});
