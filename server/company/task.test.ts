import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { Db } from "../runtime/db";
import { followNumbers, nextNumber, StoredTask } from "./task";

test("tasks are numbered above all that earlier releases have numbered or will, also if one has run in between", () => {
  const folder = mkdtempSync(join(tmpdir(), "kalto-"));
  const db = new Db(folder, true);
  for (const AppItemId of ["7001", "880012", "50001"]) db.insert(StoredTask, { AppItemId });
  expect([nextNumber(db), nextNumber(db)]).toEqual([1_000_001, 1_000_002]);
  for (const AppItemId of ["880014", "1000020"]) db.insert(StoredTask, { AppItemId });
  followNumbers({ db });
  expect(nextNumber(db)).toBe(1_000_021);
  db.close();
  rmSync(folder, { recursive: true });
});
