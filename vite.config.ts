/// <reference types="vitest/config" />
import { createHash } from "node:crypto";
import { readdirSync, readFileSync, statSync, writeFileSync } from "node:fs";
import { join, relative } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { awaits } from "./scripts/awaits.ts";
import { land } from "./scripts/land.ts";

export default defineConfig({
  // `npm run dev` draws the app; the server runs beside it with `npm start`.
  // The address as an object: a mere text would also replace `Host`, to which signing in leads back.
  server: { proxy: { "/api": { target: `http://localhost:${process.env.PORT ?? 8080}` } } },
  plugins: [worker(), land(), awaits()],
  // The search for packages to prepare for `npm run dev` does not read tsconfig.json.
  optimizeDeps: { rolldownOptions: { transform: { jsx: { importSource: "preact" } } } },
  assetsInclude: ["**/*.pfb"],
  build: { outDir: "dist/app", emptyOutDir: true },
  environments: {
    client: {
      build: {
        manifest: "chunks.json",
        modulePreload: false,
        // The Content-Security-Policy lets in no fonts and styles from data: addresses.
        assetsInlineLimit: 0,
        rolldownOptions: {
          input: { index: "index.html", worker: "app/worker.ts" },
          output: { entryFileNames: ({ name }) => (name === "worker" ? "worker.js" : "assets/[name]-[hash].js") },
        },
      },
    },
    ssr: {
      build: { outDir: "dist/server", copyPublicDir: false, rolldownOptions: { input: { main: "server/main.ts" } } },
    },
  },
  test: {
    projects: [
      {
        extends: true,
        // Where a machine is busy, a test with a server of its own takes its time.
        test: {
          name: "unit",
          include: ["*.test.ts", "{app,model,server}/**/*.test.{ts,tsx}"],
          testTimeout: 30_000,
          expect: { poll: { timeout: 20_000 } },
        },
      },
      {
        extends: true,
        test: {
          name: "browser",
          include: ["tests/**/*.test.ts"],
          globalSetup: "tests/setup.ts",
          // Some journeys take over a minute where the machine is slow.
          testTimeout: 180_000,
          // Once in thousands of tabs, one stops answering for good: it doesn't even tell in what language its page is.
          retry: { count: 1, condition: /waiting for locator\('html'\)/ },
          expect: { poll: { timeout: 20_000 } },
          hookTimeout: 60_000,
        },
      },
    ],
  },
});

/** Tells the service worker the names of the app's files, and a version that changes with any of them. */
function worker(): Plugin {
  return {
    name: "worker",
    apply: "build",
    applyToEnvironment: ({ name }) => name === "client",
    writeBundle({ dir = "" }) {
      const path = join(dir, "worker.js");
      const files = readdirSync(dir, { recursive: true, encoding: "utf8" })
        .map((name) => join(dir, name))
        .filter((file) => statSync(file).isFile() && file !== path && !file.endsWith("chunks.json"))
        .sort();
      const version = createHash("sha256");
      for (const file of files) version.update(readFileSync(file));
      // Showing documents takes more code and fonts than all the rest, and few read codes without the browser's help:
      // only phones that do fetch it.
      const names = files
        .map((file) => `/${relative(dir, file)}`.replace("/index.html", "/"))
        .filter((name) => !/^\/assets\/(pdf|Liberation|Foxit|decode)/.test(name));
      const code = readFileSync(path, "utf8")
        .replace("APP_FILES", JSON.stringify(names))
        .replace("APP_VERSION", JSON.stringify(version.digest("hex").slice(0, 12)));
      writeFileSync(path, code);
    },
  };
}
