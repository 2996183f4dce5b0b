import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { chromium } from "playwright-core";
import type { TestProject } from "vitest/node";
import { run, chromium as systemChromium } from "../scripts/setup.js";
import { writeAlbum } from "./pictures.ts";

/** One built app and one browser for all journeys of a run. The build is this run's own: others may run at the same time. */
export default async function setup(project: TestProject) {
  const app = mkdtempSync(join(tmpdir(), "kalto-app-"));
  run(`npx vite build --bypass-lock --logLevel warn --outDir ${app}`, { NODE_ENV: "production" });
  const browser = await chromium.launchServer({ executablePath: systemChromium() });
  project.provide("app", app);
  project.provide("browser", browser.wsEndpoint());
  return async () => {
    await browser.close();
    rmSync(app, { recursive: true });
    writeAlbum();
  };
}

declare module "vitest" {
  interface ProvidedContext {
    /** The folder of the built app. */
    app: string;
    /** Where the run's browser listens. */
    browser: string;
  }
}
