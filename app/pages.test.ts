/*
 * Loads each feature's `pages` and looks up every name in it, so a name without a definition fails
 * that feature's test.
 */
import { expect, test, vi } from "vitest";
import { definitionOf, type Pages } from "./runtime/pages";

// Some modules read the address when they load.
vi.stubGlobal("location", new URL("http://localhost"));

const features = import.meta.glob<Partial<Pages>>("./*/feature.ts", { import: "pages" });

test.each(Object.entries(features))("%s defines every page that it declares", async (_, load) => {
  const names = Object.keys(await load());
  // A rejection becomes its text, so one run reports all faulty names.
  const faults = await Promise.all(names.map((name) => definitionOf(name).then(() => "", String)));
  expect(faults.filter(Boolean)).toEqual([]);
});
