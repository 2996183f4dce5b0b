import { expect, test, vi } from "vitest";
import { failureText } from "./flow";
import { chunk, noParams, page } from "./pages";
import { ServerError } from "./server";
import { open } from "./stack";
import * as system from "./systemTexts";

vi.stubGlobal("document", { activeElement: null });
vi.stubGlobal("navigator", { onLine: true });

test("an unexpected error sends people to the feedback page only where they can reach it", async () => {
  const names = { "Kalto_Mobile.Home_Native": noParams, "Kalto_Mobile.Profile_Feedback": noParams };
  const told = () => failureText(new Error("broken"));
  expect(told()).not.toBe(system.unexpectedError);
  chunk(async () => {}, names, "shell");
  // Before the landing page is open, nobody gets to their profile.
  expect(told()).not.toBe(system.unexpectedError);
  page("Kalto_Mobile.Home_Native", { title: "", layout: "Plain", content: () => null });
  await open("Kalto_Mobile.Home_Native");
  expect(told()).toBe(system.unexpectedError);
  expect(failureText(new ServerError("offline"))).toBe(system.connectionError);
});
