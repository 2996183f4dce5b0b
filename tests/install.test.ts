/*
 * Starts the app on phones from the harness under conditions that can keep it from opening: a
 * browser without a style feature, one that refuses storage, no network, and a newer build on the
 * server. The tests change what reaches the page by rewriting files, by a script that runs first
 * or by replacing the server, and then read what the user is told. The last test ends the server
 * that the others use, so it has to stand last.
 */
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { expect, inject, onTestFinished, test } from "vitest";
import { start } from "../server/start.ts";
import { openPhone, type Phone, server, signIn } from "./harness.ts";

test("a browser without nested style rules is told that it is too old, and no other", async () => {
  const phone = await openPhone({ language: "en_US" });
  await phone.sees("Sign in with SSO");
  await phone.seesNo(/iOS 16.5/);
  // Its files must come from here, not from the worker.
  await phone.page.evaluate(async () => (await navigator.serviceWorker.ready).unregister());
  // The app's own check for nested rules is rewritten to ask for a selector that no browser knows.
  // The check then fails even in a browser that supports nesting, so the message can be tested
  // without an old one.
  await phone.context.route("**/assets/*.{css,js}", async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll("selector(&)", "selector(:unknown)");
    await route.fulfill({ response, body });
  });
  await phone.start();
  await phone.sees(/iPhones need iOS 16.5 or later/);
  await phone.seesNo("Sign in with SSO");
});

test.each([
  ["tr_TR", /çerezlere izin verin/],
  ["en_US", /Please allow them in your browser's settings/],
] as const)("a browser that blocks cookies is asked for them (%s)", async (language, request) => {
  const phone = await openPhone({ language });
  // An init script takes effect from the next load on and runs before the page's own scripts, so
  // it has to be added before the start below.
  await phone.context.addInitScript(() => {
    const get = () => {
      throw new DOMException("Access is denied for this document.", "SecurityError");
    };
    // A getter that throws makes even the mention of localStorage fail, which a missing or empty
    // storage would not do.
    Object.defineProperty(window, "localStorage", { get });
  });
  await phone.start();
  await phone.sees(request);
});

test("the installed app opens without a network; a new version waits for the next start, or for the user who needs it", async () => {
  const [phone, tooOld] = [await openPhone(), await openPhone()];
  // Both phones need the old build in their worker before the network goes and the new build
  // comes.
  for (const { page } of [phone, tooOld]) await page.evaluate(() => navigator.serviceWorker.ready);

  await phone.context.setOffline(true);
  await phone.start();
  await phone.sees("SSO ile giriş yap");
  await phone.context.setOffline(false);

  await releaseNewVersion();
  await phone.page.evaluate(async () => {
    const registration = await navigator.serviceWorker.ready;
    await registration.update();
    // The new worker may have finished installing before it is looked up here; then it is the
    // waiting one, its state is "installed" already, and the loop ends at once.
    const arrived = registration.waiting ?? registration.installing;
    while (arrived?.state !== "installed") await new Promise((done) => arrived?.addEventListener("statechange", done));
  });
  // A reload doesn't let a waiting worker take over, so the page has to be the old one still.
  await phone.page.reload();
  expect(await isNew(phone)).toBe(false);

  await phone.start();
  expect(await isNew(phone)).toBe(true);
  // One cache means that the old build's files went when the new worker took over.
  expect(await phone.page.evaluate(() => caches.keys())).toHaveLength(1);

  await signIn(tooOld, "ayse");
  await tooOld.start();
  await tooOld.sees("UYGULAMAYI GÜNCELLE");
  // The announced version only makes the app ask; the old build stays until the user taps.
  expect(await isNew(tooOld)).toBe(false);
  await tooOld.tap("Şimdi güncelle");
  await expect.poll(() => isNew(tooOld)).toBe(true);
});

/** Puts a server with another build in the place of this file's own, which no later test can reach. */
async function releaseNewVersion() {
  const folder = mkdtempSync(join(tmpdir(), "kalto-new-"));
  const app = join(folder, "app");
  cpSync(inject("app"), app, { recursive: true });
  // Replaces the first match only, and writes the file unchanged if there is none. The mark in
  // index.html is what isNew looks for; the changed text in worker.js makes the browser see
  // another worker.
  const edit = (name: string, from: string | RegExp, to: string) =>
    writeFileSync(join(app, name), readFileSync(join(app, name), "utf8").replace(from, to));
  edit("index.html", "<head>", '<head><meta name="new">');
  edit("worker.js", /"[0-9a-f]{12}"/, '"new"');

  // The port has to be free before the next server takes it. It must be the same one, since the
  // worker and its caches belong to the origin, and the port is part of that.
  await server.close();
  const major = { AnnouncedLevel: "Major", AnnouncedVersion: "99.0" };
  const next = await start({ port: Number(new URL(server.address).port), dataDir: folder, app, settings: major });
  // Runs when the test fails, too. The server is closed first, as its data lie in the folder that
  // is removed.
  onTestFinished(async () => {
    await next.close();
    rmSync(folder, { recursive: true });
  });
}

const isNew = async ({ page }: Phone) => (await page.locator("meta[name=new]").count()) > 0;
