/**
 * What the other scripts need first, made when it is missing or old. Imports no packages: on a new
 * machine this is what installs them.
 */
import { execSync } from "node:child_process";
import { createHash } from "node:crypto";
import { accessSync, constants, existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";
import { delimiter, join, relative } from "node:path";
import { fileURLToPath } from "node:url";

export const root = fileURLToPath(new URL("..", import.meta.url));

/** The packages of the lock file. Who only serves the app does without the tools of its engineers, but keeps them. */
export function install({ tools = true } = {}) {
  checkNode();
  const has = packagesIn("node_modules/.package-lock.json");
  const wants = Object.entries(packagesIn("package-lock.json"));
  const withTools = tools || Object.values(has).some(({ dev }) => dev);
  // Optional packages may be for other kinds of machines, and then are not installed here.
  const needed = wants.filter(([name, { optional, dev }]) => name && !optional && (withTools || !dev));
  if (needed.every(([name, { version }]) => version === has[name]?.version)) return;
  console.log("Installing packages …");
  run(`npm ci --${withTools ? "include" : "omit"}=dev`);
}

/** The app and the server in `dist/`. Writes nothing when they are there, so the code's folder may be read-only then. */
export function build() {
  const stamp = join(root, "dist/built");
  const sources = ["app", "model", "public", "scripts", "server", "index.html", "vite.config.ts", "package-lock.json"];
  const hash = createHash("sha256");
  for (const name of sources) addTo(hash, join(root, name));
  const wanted = hash.digest("hex");
  if (existsSync(stamp) && readFileSync(stamp, "utf8") === wanted) return;
  console.log("Building …");
  rmSync(stamp, { force: true });
  run("npm exec -- vite build --app --logLevel warn");
  writeFileSync(stamp, wanted);
}

/** The path of a Chromium: the one that the environment's `CHROMIUM` names, the first on the PATH, or a Mac's Chrome. */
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
  try {
    execSync(command, { cwd: root, stdio: ["ignore", "inherit", "inherit"], env: { ...process.env, ...environment } });
  } catch {
    console.error(`"${command}" failed: what it wrote above says why.`);
    process.exit(1);
  }
}

function checkNode() {
  const { engines } = JSON.parse(readFileSync(join(root, "package.json"), "utf8"));
  const oldest = engines.node.replace(">=", "");
  if (process.versions.node.localeCompare(oldest, undefined, { numeric: true }) >= 0) return;
  console.error(`This is Node ${process.versions.node}: install Node ${oldest} or a newer one.`);
  process.exit(1);
}

/**
 * @param {string} lock
 * @returns {Record<string, { version?: string, dev?: boolean, optional?: boolean }>}
 */
function packagesIn(lock) {
  const path = join(root, lock);
  return existsSync(path) ? JSON.parse(readFileSync(path, "utf8")).packages : {};
}

/**
 * Adds a file, or all that is in a folder. Times would not do: a copy of the code has others.
 * @param {import("node:crypto").Hash} hash
 * @param {string} path
 */
function addTo(hash, path) {
  hash.update(`${relative(root, path)}\n`);
  if (statSync(path).isDirectory()) for (const name of readdirSync(path).sort()) addTo(hash, join(path, name));
  else hash.update(readFileSync(path));
}

function findChromium() {
  const names = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];
  // Macs keep it off the PATH.
  const onMac = "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome";
  return process.env.CHROMIUM || names.map(onPath).find(Boolean) || [onMac].find(runs);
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
