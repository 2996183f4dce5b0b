import { type Browser, chromium, type Page } from "playwright-core";
import { createServer, type ViteDevServer } from "vite";
import { afterAll, beforeAll, expect, test } from "vitest";
import { chromium as systemChromium } from "../../scripts/setup.js";
import { features } from "./features";
import { kinds } from "./kinds";
import { shell } from "./shell";
import { utilities } from "./utilities";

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

test("holds only what a browser understands", async () => {
  const classes = Object.entries({ ...kinds, ...utilities, ...shell, ...features });
  const blocks = classes.flatMap(([name, style]) => Object.values(style).map((css) => [name, css] as const));
  const ignored = await page.evaluate((given) => {
    const sheet = new CSSStyleSheet();
    const nested = (css = "") => css.split("{").length;
    return given.flatMap(([name, css]) => {
      const rule = sheet.cssRules[sheet.insertRule(`.a{${css}}`)];
      const lost = nested(rule?.cssText) - 1 < nested(css) ? [`${name}: a nested rule`] : [];
      for (const [declaration, property = "", value = ""] of css.matchAll(/(?<=^|[;{}])([\w-]+):([^;{}]+)/g))
        if (!CSS.supports(property, value)) lost.push(`${name}: ${declaration}`);
      return lost;
    });
  }, blocks);
  expect(ignored).toEqual([]);
});
