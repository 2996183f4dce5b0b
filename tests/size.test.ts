/*
 * Holds the JavaScript needed up to the landing page to 60 kB, measured gzipped on the built app.
 */
import { expect, inject, test } from "vitest";
import { landingSize } from "../scripts/size.js";

test("the landing page needs at most 60 kB of JavaScript", () => {
  const size = landingSize(inject("app"));
  console.log(`JavaScript up to the landing page: ${size.toFixed(1)} kB gzipped`);
  expect(size).toBeLessThanOrEqual(60);
});
