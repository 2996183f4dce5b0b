/*
 * Stops a demo server while a notification is on its way to 5000 people, starts another on the
 * same data, and expects one message in each inbox. The second can go on because the delivery is
 * stored with how far it has come.
 */
import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, test, vi } from "vitest";
import { Profile } from "../../model/account";
import { Access } from "../runtime/accounts";
import { everyone } from "../runtime/db";
import { startDemo } from "../testing";
import { Message } from "./messages";

test("a message reaches everybody once, although the server stops on the way", async () => {
  const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
  const { db, address, close } = await startDemo({ dataDir });
  const colleagues = Array.from({ length: 5000 }, (_, index) => `colleague ${index}`);
  db.transaction(() => {
    // More have left than are reached at a time.
    const leavers = Array.from({ length: 120 }, (_, index) => `colleague who left ${index}`);
    for (const id of [...leavers, ...colleagues]) {
      db.insert(Profile, { Profile_Account: id }, everyone);
      db.insert(Access, { id, Roles: leavers.includes(id) ? [] : ["BlueCollar"] });
    }
  });
  const received = () =>
    db.sql<{ account: string }>`
      SELECT Message_Account AS account FROM ${Message}
      WHERE Message_Account >= 'colleague' AND Message_Account < 'd' ORDER BY account`.map(({ account }) => account);

  await fetch(`${address}/api/demo/office?do=Notification`);
  // Looks every millisecond, to close the server soon after the first batch.
  await vi.waitFor(() => expect(received().length).toBeGreaterThan(0), { interval: 1, timeout: 20_000 });
  await close();
  // Had everybody been reached already, the restart would prove nothing.
  expect(received().length).toBeLessThan(colleagues.length);

  await startDemo({ dataDir });
  // Equal lists rule out gaps, duplicates and leavers alike.
  await vi.waitFor(() => expect(received()).toEqual(colleagues.toSorted()), 20_000);
});
