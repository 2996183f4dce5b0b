import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test } from "vitest";
import { Db } from "../runtime/db";
import { nextNumber, StoredTask } from "./task";

test("tasks are numbered above all that earlier releases have numbered", () => {
  const folder = mkdtempSync(join(tmpdir(), "kalto-"));
  const db = new Db(folder, true);
  for (const AppItemId of ["7001", "880012", "50001"]) db.insert(StoredTask, { AppItemId });
  expect([nextNumber(db), nextNumber(db)]).toEqual([880_013, 880_014]);
  db.close();
  rmSync(folder, { recursive: true });
});
