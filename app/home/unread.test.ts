/*
 * Checks, against a demo server whose answers can be held back, that an outdated count of unread
 * messages is dropped.
 */
import { setTimeout } from "node:timers/promises";
import { expect, test, vi } from "vitest";
import { demoPassword } from "../../server/company/demoCompany";
import { startDemo } from "../../server/testing";
import { signIn } from "../runtime/session";
import { openStore } from "../runtime/store";
import { openBrowser, startSession } from "../runtime/testing";
import { ACT_MarkAllMessagesAsRead } from "./inbox";
import { DS_NumberOfNotifications, OTE_RefreshNotifications } from "./unread";

// Without setAppBadge the number goes only to the counter.
vi.stubGlobal("navigator", {});
const browser = openBrowser(await startDemo());

test("a count that comes late does not bring back what has been read meanwhile", async () => {
  await openStore();
  await signIn("ayse", demoPassword);
  await startSession();
  await OTE_RefreshNotifications();
  expect(DS_NumberOfNotifications().Counter).toBeGreaterThan(0);
  const arrive = browser.holdAnswers("inbox.countUnread");
  // Not awaited, as its answer is held until arrive is called. Its place in the order is fixed
  // now, before the messages are marked as read, so the number it brings must lose to the later
  // one.
  const late = OTE_RefreshNotifications();
  // Calls made at the same moment travel together, and so do their answers.
  await setTimeout();
  await ACT_MarkAllMessagesAsRead();
  arrive();
  await late;
  expect(DS_NumberOfNotifications().Counter).toBe(0);
});
