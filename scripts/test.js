/**
 * `npm test`: types, lint, unit tests and journeys in a real browser. `npm test -- tests/tasks` runs
 * the tests under that path only.
 */
import { spawnSync } from "node:child_process";
import { existsSync, readFileSync, rmSync } from "node:fs";
import { join } from "node:path";
import { chromium, install, root } from "./setup.js";

install();
process.env.CHROMIUM = chromium();

const filter = process.argv.slice(2);
const results = join(root, "dist/tests.json");
rmSync(results, { force: true });

const checks = filter.length ? [] : [runs("typescript/bin/tsc"), runs("@biomejs/biome/bin/biome", "check")];
const green = runs(
  "vitest/vitest.mjs",
  "run",
  "--reporter=default",
  "--reporter=json",
  `--outputFile=${results}`,
  ...filter,
);
const tests = existsSync(results)
  ? JSON.parse(readFileSync(results, "utf8"))
  : { numPassedTests: 0, numFailedTests: 0 };

const passed = tests.numPassedTests + checks.filter(Boolean).length;
// A test file that can't even be loaded fails the run without a failed test.
const failed = (tests.numFailedTests || Number(!green)) + checks.filter((fine) => !fine).length;
console.log(`\n${passed} passed, ${failed} failed`);
process.exitCode = failed ? 1 : 0;

/** @param {string} program @param {string[]} options */
function runs(program, ...options) {
  console.log(`\n${[program.split("/").at(-1)?.replace(/\..*/, ""), ...options].join(" ")}`);
  const { status } = spawnSync(process.execPath, [join(root, "node_modules", program), ...options], {
    cwd: root,
    stdio: ["ignore", "inherit", "inherit"],
  });
  return status === 0;
}
