import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, inject, onTestFinished, test } from "vitest";
import { start } from "../server/start.ts";
import { openPhone, type Phone, server } from "./harness.ts";

test("the installed app opens without a network, and a new version waits for the next start", async () => {
  const phone = await openPhone();
  await phone.page.evaluate(() => navigator.serviceWorker.ready);

  await phone.context.setOffline(true);
  await phone.start();
  await phone.page.locator("html[data-page]").waitFor();
  await phone.context.setOffline(false);

  await releaseNewVersion();
  await phone.page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready;
    await registration.update();
    const arrived = registration.waiting ?? registration.installing;
    while (arrived?.state !== "installed") await new Promise((done) => arrived?.addEventListener("statechange", done));
  });
  await phone.page.reload();
  expect(await isNew(phone)).toBe(false);

  await phone.start();
  expect(await isNew(phone)).toBe(true);
  expect(await phone.page.evaluate(() => caches.keys())).toHaveLength(1);
});

/** Puts a server with another build in the place of this file's own. */
async function releaseNewVersion() {
  const folder = mkdtempSync(join(tmpdir(), "kalto-new-"));
  const app = join(folder, "app");
  cpSync(inject("app"), app, { recursive: true });
  const edit = (name: string, from: string | RegExp, to: string) =>
    writeFileSync(join(app, name), readFileSync(join(app, name), "utf8").replace(from, to));
  edit("index.html", "<head>", '<head><meta name="new">');
  edit("worker.js", /"[0-9a-f]{12}"/, '"new"');

  await server.close();
  const next = await start({ port: Number(new URL(server.address).port), dataDir: folder, app });
  onTestFinished(async () => {
    await next.close();
    rmSync(folder, { recursive: true });
  });
}

const isNew = async ({ page }: Phone) => (await page.locator("meta[name=new]").count()) > 0;
