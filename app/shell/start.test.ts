/*
 * Checks which text a failure gets before and after the landing page is open. Importing ./start
 * matters for its effect: it sets feedback.isInReach, which goes by the name of the first open
 * page.
 */
import { expect, test, vi } from "vitest";
import { failureText } from "../runtime/flow";
import { page } from "../runtime/pages";
import { ServerError } from "../runtime/server";
import { open } from "../runtime/stack";
import { openStore } from "../runtime/store";
import * as system from "../runtime/systemTexts";
import "../runtime/testing";
import "./start";

// Imports run before these stubs, so they serve only what is read later.
vi.stubGlobal("document", { activeElement: null });
vi.stubGlobal("navigator", { onLine: true });

test("an unexpected error sends people to the feedback page only where they can reach it", async () => {
  await openStore();
  const told = () => failureText(new Error("broken"));
  // Before the landing page is open, nobody gets to their profile.
  expect(told()).not.toBe(system.unexpectedError);
  page("Kalto_Mobile.Home_Native", { title: "", layout: "Plain", content: () => null });
  await open("Kalto_Mobile.Home_Native");
  expect(told()).toBe(system.unexpectedError);
  // Being offline keeps its own text even with the landing page open.
  expect(failureText(new ServerError("offline"))).toBe(system.connectionError);
});
