/*
 * Checks the import rules between folders by reading the source as text. For the app and the
 * server in turn, it resolves each relative import, compares the floors of both folders, and lists
 * those that don't lead downwards.
 */
import { posix } from "node:path";
import { expect, test } from "vitest";

/** The floors from the lowest up, as in ARCHITECTURE.md. Folders that are not listed are features. */
const floors = {
  app: [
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
  ],
  server: [
    ["model"],
    ["runtime"],
    ["company"],
    ["feature"],
    ["features"],
    ["assistant", "demo", "shell"],
    ["seed", "settings", "testPhone"],
    ["start"],
    ["main", "testing"],
  ],
};

/**
 * `?raw` yields the text of the files, so none of them is run.
 */
const files = Object.entries(
  import.meta.glob<string>(["/{app,model,server}/**/*.{ts,tsx}", "!**/*.test.*", "!**/gallery.tsx"], {
    eager: true,
    query: "?raw",
    import: "default",
  }),
);

test.each(["app", "server"] as const)(
  "in the %s a folder imports only from below, so no two of one floor know each other",
  (side) => {
    // The model belongs to both sides and is checked with each.
    const isHere = (path: string) => path.startsWith(`/${side}/`) || path.startsWith("/model/");
    // From `/app/workingplan/day.ts`, "../runtime/flow" becomes `/app/runtime/flow`: floor 2 is
    // below floor 6, so it passes. Imports within one folder are skipped, and an equal floor
    // counts as wrong.
    const wrong = files
      .filter(([file]) => isHere(file))
      .flatMap(([file, code]) =>
        [...code.matchAll(/(?:\bfrom|\bimport\(|\bimport) "(\.[^"]+)"/g)]
          .map(([, path = ""]) => posix.join(posix.dirname(file), path))
          .filter((path) => isHere(path) && folderOf(path) !== folderOf(file))
          .filter((path) => floorOf(path, side) >= floorOf(file, side))
          .map((path) => `${file} imports ${path}`),
      );
    // Compared as a list, so a failure names every offending import.
    expect(wrong).toEqual([]);
  },
);

/** A file that stands in no folder of its side counts as one. */
const folderOf = (path: string) => path.split("/")[path.startsWith("/model/") ? 1 : 2]?.replace(/\.tsx?$/, "") ?? "";

/**
 * An unlisted folder such as `workingplan` takes the floor of "features", found by name because it
 * differs by side: 6 in the app, 4 on the server.
 */
function floorOf(path: string, side: keyof typeof floors): number {
  const floor = floors[side].findIndex((folders) => folders.includes(folderOf(path)));
  return floor < 0 ? floors[side].findIndex(([name]) => name === "features") : floor;
}
