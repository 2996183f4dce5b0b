/*
 * Checks that a count stored in the badge cache survives an older count that is still on its way.
 * Both tests start the cache anew, hold back a server answer, begin counting, store a newer count
 * and only then let the answer arrive. They share one demo server and one browser.
 */
import { setTimeout } from "node:timers/promises";
import { expect, test, vi } from "vitest";
import { TasksBadgeCountData } from "../../../model/tasks";
import { demoPassword } from "../../../server/company/demoCompany";
import { startDemo } from "../../../server/testing";
import { storeCount } from "../../patterns/badgeCounts";
import { currentProfile } from "../../patterns/current";
import { create, first } from "../../runtime/objects";
import { signIn } from "../../runtime/session";
import { openStore } from "../../runtime/store";
import { openBrowser, startSession } from "../../runtime/testing";
import { SUB_DeleteTasksBadgeCountData } from "./badge";
import { countTasks } from "./counters";
import { TasksForPersonHelper } from "./views";
import { DS_LunvikWorkingPlan } from "./weeklyPlan";

vi.stubGlobal("navigator", {});
const server = await startDemo();
const browser = openBrowser(server);

test("a count that comes late does not bring back what has been decided meanwhile", async () => {
  await openStore();
  await signIn("kemal", demoPassword);
  await startSession();
  await SUB_DeleteTasksBadgeCountData();
  const arrive = browser.holdAnswers("tasks.list");
  const counted = countTasks();
  // Gives countTasks a turn of the event loop to get under way before the newer count is stored.
  await setTimeout();
  await storeCount("SapHrBadgeCount", 1);
  arrive();
  await counted;
  // SapHrBadgeCount must keep the 1 stored meanwhile. The check on ZeltaBadgeCount makes sure that
  // a number stands there too, so protecting one field must not cost the others their counts.
  expect(first(TasksBadgeCountData)).toMatchObject({ SapHrBadgeCount: 1, ZeltaBadgeCount: expect.any(Number) });
});

test("nor does the tile of next week's plan, once that is sent", async () => {
  // A Friday, when the plan is due.
  server.setTime("2026-03-06T10:00");
  // Only Date is replaced, to agree with the server's time; real timers go on running, so async
  // work that waits on them does not hang.
  vi.useFakeTimers({ toFake: ["Date"], now: server.now() });
  await signIn("ayse", demoPassword);
  await startSession();
  await SUB_DeleteTasksBadgeCountData();
  const person = create(TasksForPersonHelper, { Pernr: currentProfile()?.EmployeeNumber });
  const arrive = browser.holdAnswers("officePlan.openTasks");
  const counted = DS_LunvikWorkingPlan(person);
  await storeCount("LunvikBadgeCount", 0);
  arrive();
  // The caller still gets the 1 from the late answer, while the cache must keep the 0 that was
  // stored before it arrived.
  expect(await counted).toMatchObject({ TasksCount: 1 });
  expect(first(TasksBadgeCountData)).toMatchObject({ LunvikBadgeCount: 0 });
});
