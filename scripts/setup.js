/**
 * What the other scripts need first, made when it is missing or old. Imports no packages: on a new
 * machine this is what installs them.
 */
import { execSync } from "node:child_process";
import { accessSync, constants, existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { delimiter, join } from "node:path";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("..", import.meta.url));

/** The packages of the lock file. */
export function install() {
  if (packagesFit()) return;
  console.log("Installing packages …");
  run("npm ci --include=dev");
}

/** The app and the server in `dist/`. */
export function build() {
  const stamp = join(root, "dist/built");
  const started = new Date();
  const sources = ["app", "model", "public", "server", "index.html", "vite.config.ts", "package-lock.json"];
  if (existsSync(stamp) && Number(readFileSync(stamp)) > Math.max(...sources.map((name) => changed(join(root, name)))))
    return;
  console.log("Building …");
  rmSync(stamp, { force: true });
  run("npm run --silent build -- --logLevel warn");
  writeFileSync(stamp, String(started.getTime()));
}

/** The path of a Chromium: the one that the environment's `CHROMIUM` names, or the first on the PATH. */
export function chromium() {
  const found = findChromium();
  if (found) return found;
  if (process.platform !== "linux" || process.getuid?.() !== 0 || !onPath("apt-get")) {
    console.error("The browser tests need Chromium: install it, or set CHROMIUM to the path of Chromium or Chrome.");
    process.exit(1);
  }
  console.log("Installing Chromium …");
  run("apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends chromium");
  return /** @type {string} */ (findChromium());
}

/** @param {string} command */
export function run(command, environment = {}) {
  execSync(command, { cwd: root, stdio: ["ignore", "inherit", "inherit"], env: { ...process.env, ...environment } });
}

function packagesFit() {
  const installed = join(root, "node_modules/.package-lock.json");
  if (!existsSync(installed)) return false;
  const { packages: has } = JSON.parse(readFileSync(installed, "utf8"));
  const { packages: wants } = JSON.parse(readFileSync(join(root, "package-lock.json"), "utf8"));
  // Optional packages may be for other kinds of machines, and then are not installed here.
  return Object.keys(wants).every(
    (name) => !name || wants[name].optional || wants[name].version === has[name]?.version,
  );
}

/**
 * When a file, or anything in a folder, last changed. A folder's own time tells of removed files.
 * @param {string} path
 * @returns {number}
 */
function changed(path) {
  const status = statSync(path);
  const inside = status.isDirectory() ? readdirSync(path).map((name) => changed(join(path, name))) : [];
  return Math.max(status.mtimeMs, ...inside);
}

function findChromium() {
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  return process.env.CHROMIUM || names.map(onPath).find(Boolean);
}

/** @param {string} name */
function onPath(name) {
  return (process.env.PATH ?? "")
    .split(delimiter)
    .map((folder) => join(folder, name))
    .find(runs);
}

/** @param {string} path */
function runs(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
