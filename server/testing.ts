import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll } from "vitest";
import type { UserName } from "./company/demoCompany";
import { Db } from "./runtime/db";
import { type StartOptions, start } from "./start";
import { signIn, type TestPhone } from "./testPhone";

export type { TestPhone };

/**
 * A server with the demo company, for the tests of one file. Call it at the top of the file.
 *
 *     const server = await startDemo();
 *     const ayse = await server.signIn("ayse");
 *     await ayse.tasks.list({ source: "SapHR" });
 *     await expect(ayse.tasks.list({ source: "?" })).rejects.toMatchObject({ code: "invalid" });
 */
export async function startDemo(options: Partial<StartOptions> = {}) {
  const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
  const log: string[] = [];
  // A Monday, for there are no plans and shifts on Sundays.
  let time = new Date("2026-03-02T09:00");
  const now = () => new Date(time);
  const server = await start({ port: 0, dataDir, now, log: (line) => log.push(line), guarded: true, ...options });
  // Not guarded, since a test may read whole tables.
  const db = new Db(options.dataDir ?? dataDir);
  afterAll(async () => {
    await server.close();
    db.close();
    rmSync(dataDir, { recursive: true });
  });

  return {
    ...server,
    db,
    dataDir,
    log,
    now,
    /** Sets the server's clock, which stands still. */
    setTime(moment: string | Date) {
      time = new Date(moment);
    },
    /** A phone on which somebody is signed in; nobody without a name. Behind a proxy, it comes from this address. */
    signIn: (name?: UserName, from = ""): Promise<TestPhone> => signIn({ ...server, db, now, log }, name, from),
  };
}
