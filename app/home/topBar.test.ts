/*
 * Checks the greeting by hour and the first name in it, which is read from a profile committed to
 * a simulated IndexedDB.
 */
import "fake-indexeddb/auto";
import { expect, test } from "vitest";
import { Profile } from "../../model/account";
import { change, commit, create } from "../runtime/objects";
import { openStore } from "../runtime/store";
import { DS_TopbarView, salutation } from "./topBar";

// Testing the first and last hour of each span catches a limit that shifts by one. Hours 22 and 23
// lie beyond the last limit and fall back to the night text.
test.each([
  [0, 3, "Good night"],
  [4, 10, "Good morning"],
  [11, 16, "Have a nice day"],
  [17, 21, "Good evening"],
  [22, 23, "Good night"],
])("greets from hour %i to %i with %s", (from, to, text) => {
  expect([salutation(from)[1], salutation(to)[1]]).toEqual([text, text]);
});

test("greets by the first name, however the full one is written", async () => {
  await openStore();
  const profile = create(Profile);
  await commit(profile);
  const greeted = ["AYŞE NUR KAYA", "IŞIL TAN", "irem", "mehmet kaya"].map((FullName) => {
    change(profile, { FullName });
    return DS_TopbarView().FirstName;
  });
  expect(greeted).toEqual(["Ayşe", "Işıl", "İrem", "Mehmet"]);
});
