/*
 * Checks that the phone's position fills a view only while its Latitude is empty, so that an
 * earlier tap wins.
 */
import { expect, test, vi } from "vitest";
import { ShuttleRequest } from "../../model/shuttles";
import { create } from "../runtime/objects";
import { DS_ShuttleViewModal } from "./place";
import { ACT_PinShuttleRequestLocation } from "./request";

test("a position that comes late moves no pin that the user has set", async () => {
  // Holds the callbacks back, so that the test decides when the position arrives.
  const waiting: ((position: object) => void)[] = [];
  vi.stubGlobal("navigator", {
    permissions: { query: async () => ({ state: "granted" }) },
    geolocation: { getCurrentPosition: (found: (position: object) => void) => waiting.push(found) },
  });
  const [untouched, pinned] = [DS_ShuttleViewModal(), DS_ShuttleViewModal()];
  const spot = { Latitude: "41", Longitude: "29" };
  ACT_PinShuttleRequestLocation(create(ShuttleRequest), pinned, spot);
  // Both views must have asked before any answer is given.
  await expect.poll(() => waiting.length).toBe(2);
  for (const found of waiting) found({ coords: { latitude: 40, longitude: 30, accuracy: 5 }, timestamp: 0 });
  // Shows that the answers have been handled before the pinned view is checked; toFixed(6) turns
  // 40 into "40.000000".
  await expect.poll(() => untouched.Latitude).toBe("40.000000");
  expect(pinned).toMatchObject(spot);
});
