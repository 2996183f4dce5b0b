import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gzipSync } from "node:zlib";

/**
 * What the app loads until the landing page is drawn, besides what `index.html` names.
 * @type {string[]}
 */
const untilLanding = ["app/home/landingPage.tsx"];

/**
 * The JavaScript that a phone must fetch before it can draw the landing page, in gzipped kilobytes.
 * @param {string} app the folder of the built app
 */
export function landingSize(app) {
  const chunks = JSON.parse(readFileSync(join(app, "chunks.json"), "utf8"));
  const files = new Set();
  /** @param {string} name */
  const add = (name) => {
    const chunk = chunks[name];
    if (!chunk) throw new Error(`The build has no chunk "${name}"`);
    if (files.has(chunk.file)) return;
    files.add(chunk.file);
    chunk.imports?.forEach(add);
  };
  ["index.html", ...untilLanding].forEach(add);
  return [...files].reduce((sum, file) => sum + gzipSync(readFileSync(join(app, file))).length, 0) / 1000;
}
