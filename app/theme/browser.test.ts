import { type Browser, chromium, type Page } from "playwright-core";
import { createServer, type ViteDevServer } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { chromium as systemChromium } from "../../scripts/setup.js";

let server: ViteDevServer;
let browser: Browser;
let page: Page;

beforeAll(async () => {
  server = await createServer({
    configFile: false,
    appType: "mpa",
    logLevel: "error",
    server: { port: 0, ws: false, preTransformRequests: false },
    optimizeDeps: { noDiscovery: true },
  });
  await server.listen();
  browser = await chromium.launch({ executablePath: systemChromium() });
  page = await browser.newPage({ baseURL: server.resolvedUrls?.local[0] });
  await page.goto("/app/theme/gallery.html");
}, 30_000);

afterAll(async () => {
  await browser?.close();
  await server?.close();
});

test("follows the brand colour that the phone remembers, but for colours with a meaning of their own", async () => {
  const names = ["mirtRedText", "taskErrorText", "versionDetailsHeaderText"];
  const colours = () =>
    page.evaluate(`import("/app/theme/style.ts").then(async ({ styleOf, loadFeatureClasses }) => {
      await loadFeatureClasses();
      return ${JSON.stringify(names)}.map((name) => {
        const text = document.body.appendChild(document.createElement("p"));
        text.className = styleOf("Text", name).text;
        return getComputedStyle(text).color;
      });
    })`);
  expect(await colours()).toEqual(["rgb(235, 27, 46)", "rgb(235, 27, 46)", "rgb(0, 67, 168)"]);
  await page.evaluate('import("/app/theme/variables.ts").then(({ saveThemeColor }) => saveThemeColor("#0557A4"))');
  await page.reload();
  expect(await colours()).toEqual(["rgb(5, 87, 164)", "rgb(235, 27, 46)", "rgb(0, 67, 168)"]);
});

test("holds only declarations that a browser understands", async () => {
  const files = ["kinds", "utilities", "shell", "features/index"].map((name) => `/app/theme/${name}.ts`);
  const ignored =
    await page.evaluate(`Promise.all(${JSON.stringify(files)}.map((file) => import(file))).then((modules) =>
    modules.flatMap((module) => Object.values(module)).flatMap((classes) =>
      Object.entries(classes).flatMap(([name, blocks]) =>
        Object.values(blocks).flatMap((css) =>
          [...css.matchAll(/(?<=^|[;{}])([\\w-]+):([^;{}]+)/g)]
            .filter(([, property, value]) => !CSS.supports(property, value))
            .map(([declaration]) => name + " " + declaration),
        ),
      ),
    ),
  )`);
  expect(ignored).toEqual([]);
});
