/*
 * Guards the layering of the folders: it reads the sources as plain text, resolves their relative
 * imports and collects those that reach the same or a higher floor.
 */
import { posix } from "node:path";
import { expect, test } from "vitest";

/** The floors from the lowest up, as in ARCHITECTURE.md. Folders that are not listed are features. */
const floors = [
  ["model"],
  ["theme"],
  ["runtime"],
  ["device"],
  ["widgets"],
  ["patterns"],
  ["features"],
  ["home", "people"],
  ["shell"],
  ["main", "worker"],
];

test("a folder imports only from below, so no two of one floor know each other", () => {
  const files = import.meta.glob<string>(["/{app,model}/**/*.{ts,tsx}", "!**/*.test.*", "!**/gallery.tsx"], {
    eager: true,
    query: "?raw",
    import: "default",
  });
  // An import within one folder is dropped first, as it would otherwise count as the same floor.
  const wrong = Object.entries(files).flatMap(([file, code]) =>
    [...code.matchAll(/(?:\bfrom|\bimport\(|\bimport) "(\.[^"]+)"/g)]
      .map(([, path = ""]) => posix.join(posix.dirname(file), path))
      .filter((path) => /^\/(app|model)\//.test(path) && folderOf(path) !== folderOf(file))
      .filter((path) => floorOf(path) >= floorOf(file))
      .map((path) => `${file} imports ${path}`),
  );
  expect(wrong).toEqual([]);
});

/**
 * "/app/home/landing" gives "home" and "/model/roles" gives "model".
 */
const folderOf = (path: string) => path.split("/")[path.startsWith("/app/") ? 2 : 1] ?? "";

/**
 * A file directly under app, such as "main.tsx", loses its ending to match the list.
 */
function floorOf(path: string): number {
  const floor = floors.findIndex((folders) => folders.includes(folderOf(path).replace(/\.tsx?$/, "")));
  return floor < 0 ? floors.findIndex(([name]) => name === "features") : floor;
}
