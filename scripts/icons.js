/** Draws `public/icon.svg` as the PNG files that phones ask for: `node scripts/icons.js` after changing it. */
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { chromium } from "playwright-core";
import { root, chromium as systemChromium } from "./setup.js";

const folder = join(root, "public");
const browser = await chromium.launch({ executablePath: systemChromium() });
for (const size of [180, 192, 512]) {
  const page = await browser.newPage({ viewport: { width: size, height: size } });
  await page.setContent(`<body style="margin: 0">${readFileSync(join(folder, "icon.svg"))}`);
  await page.screenshot({ path: join(folder, `icon-${size}.png`) });
}
await browser.close();
