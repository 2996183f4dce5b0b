/*
 * Follows a PIN from storing to clearing, with an in-memory IndexedDB standing in for the
 * browser's.
 */
import "fake-indexeddb/auto";
import { expect, test } from "vitest";
import { Profile } from "../../model/account";
import { commit, create } from "../runtime/objects";
import { openStore } from "../runtime/store";
import { SUB_CheckStoredPIN, SUB_ClearSavedPin, SUB_StorePIN } from "./pin";

test("on a phone without the PIN its switch goes off, and biometrics stay", async () => {
  await openStore();
  const profile = create(Profile, { PIN: true, FaceID: true });
  await commit(profile);
  await SUB_StorePIN("1234");
  expect([await SUB_CheckStoredPIN(), profile.PIN]).toEqual([true, true]);
  await SUB_ClearSavedPin();
  // The order matters: array items are evaluated from left to right, so `profile.PIN` is read
  // after the check has turned it off.
  expect([await SUB_CheckStoredPIN(), profile.PIN, profile.FaceID]).toEqual([false, false, true]);
});
