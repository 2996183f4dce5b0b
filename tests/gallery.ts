/*
 * Serves the app's sources through a Vite server of its own and opens one page of them in
 * Chromium. The returned object is empty at first and gets its page in the hook before the tests,
 * so `gallery.page` may be read only inside a test.
 */
import { type Browser, chromium, type Page } from "playwright-core";
import { createServer, type ViteDevServer } from "vite";
import { afterAll, beforeAll, vi } from "vitest";
import { land } from "../scripts/land.ts";
import { chromium as systemChromium } from "../scripts/setup.js";

/** A browser on one of the app's galleries, for the tests of one file: `const gallery = openGallery("/app/theme/gallery.html")`. */
export function openGallery(path: string) {
  vi.setConfig({ testTimeout: 90_000 });
  let server: ViteDevServer;
  let browser: Browser;
  const gallery = {} as { page: Page };
  beforeAll(async () => {
    // Port 0 takes a free port; `baseURL` below picks up the resulting address.
    server = await createServer({
      configFile: false,
      appType: "mpa",
      plugins: [land()],
      logLevel: "error",
      server: { port: 0, ws: false, preTransformRequests: false },
      optimizeDeps: { noDiscovery: true },
    });
    await server.listen();
    browser = await chromium.launch({ executablePath: systemChromium() });
    gallery.page = await browser.newPage({
      baseURL: server.resolvedUrls?.local[0],
      viewport: { width: 360, height: 780 },
    });
    await gallery.page.goto(path);
  }, 30_000);
  afterAll(async () => {
    // After a start that failed halfway, what was never opened is skipped.
    await browser?.close();
    await server?.close();
  });
  return gallery;
}
