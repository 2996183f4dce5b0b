/**
 * `npm run bench`: how fast the built app is on a middling phone, its processor slowed four times and
 * on a mobile network. Times are medians in milliseconds. `npm run bench store` times that part only.
 */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build, install, root, run, chromium as systemChromium } from "./setup.js";
import { landingSize } from "./size.js";

// The packages imported dynamically below may not exist yet. Static imports are resolved before
// any statement runs, so they would fail on a machine where this call has still to fetch them.
install();
build();
const { chromium } = await import("playwright-core");
const vite = await import("vite");

/**
 * Holds the data folders of both servers and the built store page, so that no run sees the data of
 * an earlier one.
 */
const folder = mkdtempSync(join(tmpdir(), "kalto-bench-"));
const browser = await chromium.launch({ executablePath: systemChromium() });
console.log(`JavaScript up to the landing page: ${landingSize(join(root, "dist/app")).toFixed(1)} kB gzipped`);
const parts = { server: benchServer, app: benchApp, store: benchStore };
/**
 * The words are the keys of `parts`. With `store`, the two others are skipped; with no word, all
 * three run, one after another, so that they don't compete for the processor.
 */
const wanted = process.argv.slice(2);
for (const [name, bench] of Object.entries(parts)) if (!wanted.length || wanted.includes(name)) await bench();
await browser.close();
rmSync(folder, { recursive: true });

/** Runs a script of `bench/` that needs the server's code. @param {string} name @param {string} data */
async function runWithServer(name, data) {
  // Lies under the root so that Node, which looks for packages in the folders above a script,
  // finds `node_modules` from the bundle.
  const outDir = join(root, "dist/bench");
  const build = { ssr: join(root, `scripts/bench/${name}.ts`), outDir, copyPublicDir: false };
  await vite.build({ configFile: false, root, logLevel: "warn", build });
  // A process of its own, which has ended before the next step. If it fails, `run` ends this
  // script too.
  run(`node ${join(outDir, `${name}.js`)}`, { DATA_DIR: join(folder, data) });
}

async function benchServer() {
  await runWithServer("server", "company");
}

async function benchApp() {
  // Must be done before the server below starts, as it fills the same data folder.
  await runWithServer("photos", "data");
  // Port 0 has the system choose a free one, so the address has to be read from the first thing
  // that the server prints.
  const env = { ...process.env, PORT: "0", DATA_DIR: join(folder, "data"), NODE_ENV: "production" };
  const server = spawn(process.execPath, [join(root, "dist/server/main.js")], {
    env,
    stdio: ["ignore", "pipe", "inherit"],
  });
  // A child process outlives its parent, so this also stops the server when a step below throws.
  process.once("exit", () => server.kill());
  const [greeting] = await once(server.stdout, "data");
  const address = `${/http\S+/.exec(String(greeting))}/`;
  /** @param {import("playwright-core").Page} page @param {string} name */
  const shows = (page, name) => page.locator(`html[data-page="Kalto_Mobile.${name}"]`).waitFor({ state: "attached" });

  await report("From signing in to the landing page, on a new phone", async () => {
    const page = await slowPhone();
    await page.goto(address);
    await page.getByRole("button", { name: "KALTO", exact: true }).tap();
    await page.getByPlaceholder("Username").fill("ayse");
    await page.getByPlaceholder("Password").fill("kalto");
    await page.getByRole("button", { name: "Sign in", exact: true }).tap();
    await shows(page, "Home_Native");
    // Both are clock times noted in the page. `tapped()` is the last tap, here the one on "Sign
    // in", so typing and the earlier tap don't count.
    const time = await page.evaluate("landed - tapped()");
    await page.context().close();
    return time;
  });

  // One phone for all that follows, signed in before any timing. `page.request` shares its cookies
  // with the page, so the session holds there as well.
  const page = await slowPhone();
  const data = { name: "ayse", password: "kalto" };
  await page.request.post(`${address}api/session`, { data, headers: { "x-kalto": "1" } });
  await page.goto(address);
  // Otherwise the first tries could start before the service worker is active.
  await page.evaluate(() => navigator.serviceWorker.ready);
  await report("From opening the installed app to the landing page", async () => {
    // Returns once the navigation is under way. `landed` starts empty in each new document, so
    // every try gets its own.
    await page.goto(address, { waitUntil: "commit" });
    await shows(page, "Home_Native");
    return page.evaluate("landed - performance.timeOrigin");
  });

  for (const [item, name] of Object.entries({ Uygulamalar: "Apps", Görevler: "Tasks_Overview" }))
    await report(`From a tap on "${item}" to the page`, async () => {
      // Not awaited yet: the listener has to wait in the page before the tap comes. Start and end
      // are both taken there, which leaves out the script's own delays.
      const drawn = page.evaluate(async (name) => {
        const start = await new Promise((tapped) =>
          addEventListener("click", () => tapped(performance.now()), { capture: true, once: true }),
        );
        do await new Promise(requestAnimationFrame);
        while (document.documentElement.dataset.page !== `Kalto_Mobile.${name}`);
        // The frame that saw the new name may not be painted yet; the next one comes after it.
        await new Promise(requestAnimationFrame);
        return performance.now() - start;
      }, name);
      await page.locator("nav").getByText(item).last().tap();
      const time = await drawn;
      // Each try has to start from the landing page, and going back is not timed.
      await page.evaluate(() => history.back());
      await shows(page, "Home_Native");
      return time;
    });
  await page.context().close();
  server.kill();
}

async function benchStore() {
  const pages = join(root, "scripts/bench");
  const outDir = join(folder, "store");
  const build = { outDir, emptyOutDir: true, rolldownOptions: { input: join(pages, "store.html") } };
  // With the pages' folder as root, `store.html` ends up at the top of the output, where the
  // address below expects it.
  await vite.build({ configFile: false, root: pages, logLevel: "warn", build });
  const server = await vite.preview({ configFile: false, build: { outDir }, preview: { port: 0 } });
  const page = await slowPhone();
  const address = `${server.resolvedUrls?.local[0]}store.html`;
  await page.goto(address);
  // Once is enough: the objects stay in this browser context, over all the reloads below.
  await page.evaluate("store.fill()");
  /** @param {string} what */
  const time = async (what) => {
    // Loading the page anew drops what was in memory. Opening is timed only when it is the thing
    // asked for; otherwise it is done before the clock starts.
    await page.goto(address);
    if (what !== "open") await page.evaluate("store.open()");
    return /** @type {number} */ (await page.evaluate(`store.${what}()`));
  };
  await report("Store: open with 10,000 objects", () => time("open"));
  await report("Store: 1,000 commits", () => time("commits"));
  await report("Store: a list over 10,000 objects after one change", () => time("list"));
  await page.context().close();
  await server.close();
}

/**
 * A page on a phone that knows nothing yet. The page itself notes when it was last tapped, also over a restart of
 * the app, and when the landing page came: the script taps slowly and looks only now and then.
 */
async function slowPhone() {
  // A new context has no cookies, storage or service worker from another phone.
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, isMobile: true, hasTouch: true });
  // Runs in every new document before the page's own scripts. The tap is kept in `sessionStorage`
  // because variables are lost on a reload, and `??=` keeps the first arrival when the landing
  // page shows again.
  await context.addInitScript(`
    globalThis.tapped = () => Number(sessionStorage.getItem("tapped"));
    addEventListener("click", () => sessionStorage.setItem("tapped", Date.now()), { capture: true });
    new MutationObserver(() => {
      if (document.documentElement.dataset.page === "Kalto_Mobile.Home_Native") globalThis.landed ??= Date.now();
    }).observe(document, { subtree: true, attributeFilter: ["data-page"] });
  `);
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send("Emulation.setCPUThrottlingRate", { rate: 4 });
  // The browser wants bytes a second: 9,000,000 bits / 8 = 1,125,000.
  const megabits = (9 * 1_000_000) / 8;
  await devtools.send("Network.emulateNetworkConditions", {
    offline: false,
    latency: 100,
    downloadThroughput: megabits,
    uploadThroughput: megabits,
  });
  return page;
}

/** @param {string} what @param {() => Promise<number>} time */
async function report(what, time) {
  const times = [];
  // One try after another, since they may share a page. Sorted as numbers, 900, 410, 400, 430 and
  // 420 give 420, the third; sorted as text, 1000 would come before 400.
  while (times.length < 5) times.push(await time());
  console.log(`${what}: ${times.sort((a, b) => a - b)[2]?.toFixed(0)} ms`);
}
