/*
 * Takes a password through storing, replacing, reading and removing, on an in-memory IndexedDB
 * that has to be there before the store opens. The console is replaced by one mock, so that what
 * the actions log can be searched.
 */
import "fake-indexeddb/auto";
import { afterEach, expect, test, vi } from "vitest";
import { clearStore, openStore } from "../runtime/store";
import { ReadGenericPassword, RemoveGenericPassword, StoreGenericPassword } from "./credentials";

const written = vi.fn();
for (const name of ["info", "warn", "error", "log"] as const) vi.spyOn(console, name).mockImplementation(written);
// "1234" is the password under test: no logged text may contain it, whichever way the action
// ended.
afterEach(() => expect(JSON.stringify(written.mock.calls)).not.toContain("1234"));

test("a service has one password, until it is removed or the session ends", async () => {
  await openStore();
  const none = { message: "Error retrieving the password", cause: { message: "No password stored" } };
  await expect(ReadGenericPassword("pincode")).rejects.toMatchObject(none);
  await StoreGenericPassword("pincode", "0000", "pincode");
  expect(await StoreGenericPassword("pincode", "1234", "pincode")).toBe(true);
  // Opening the store again must not lose the entry.
  await openStore();
  expect(await ReadGenericPassword("pincode")).toBe("1234");
  expect([await RemoveGenericPassword("pincode"), await RemoveGenericPassword("pincode")]).toEqual([true, false]);
  await StoreGenericPassword("pincode", "1234", "pincode");
  await clearStore();
  await expect(ReadGenericPassword("pincode")).rejects.toMatchObject(none);
});

test("a store that fails is told as false", async () => {
  // Fails the next encryption only, which makes `writeNote` reject.
  vi.spyOn(crypto.subtle, "encrypt").mockRejectedValueOnce(new Error("no space"));
  expect(await StoreGenericPassword("pincode", "1234", "pincode")).toBe(false);
});
