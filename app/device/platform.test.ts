/*
 * Checks which system name is read from a browser's user agent and its number of touch points.
 */
import { expect, test } from "vitest";
import { systemName } from "./platform";

// The iPad and the Mac differ only in their touch points. Android's text also contains "Linux", so
// its pattern must be tried first.
test.each([
  ["iOS", "Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15", 5],
  ["iPadOS", "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15", 5],
  ["macOS", "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/605.1.15", 0],
  ["Android", "Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36", 5],
  ["Windows", "Mozilla/5.0 (Windows NT 10.0; Win64; x64) AppleWebKit/537.36", 10],
  ["", "", 0],
])("knows %s", (name, userAgent, maxTouchPoints) => {
  expect(systemName({ userAgent, maxTouchPoints })).toBe(name);
});
