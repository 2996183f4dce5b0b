/// <reference types="vitest/config" />
import { defineConfig } from "vite";

export default defineConfig({
  server: { proxy: { "/api": "http://localhost:8080" } },
  build: { target: "es2022" },
  environments: {
    client: {
      build: {
        outDir: "dist/app",
        manifest: "files.json",
        modulePreload: { polyfill: false },
        // The Content-Security-Policy allows no data: addresses in styles and scripts.
        assetsInlineLimit: 0,
      },
    },
    ssr: {
      build: { outDir: "dist/server", rolldownOptions: { input: { main: "server/main.ts" } } },
    },
  },
  builder: {},
  test: {
    projects: [
      {
        extends: true,
        test: { name: "unit", include: ["{app,model,server}/**/*.test.{ts,tsx}"] },
      },
      {
        extends: true,
        test: { name: "browser", include: ["tests/**/*.test.ts"] },
      },
    ],
  },
});
