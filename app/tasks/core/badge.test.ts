import { setTimeout } from "node:timers/promises";
import { expect, test, vi } from "vitest";
import { TasksBadgeCountData } from "../../../model/tasks";
import { demoPassword } from "../../../server/company/demoCompany";
import { startDemo } from "../../../server/testing";
import { first } from "../../runtime/objects";
import { signIn } from "../../runtime/session";
import { openStore } from "../../runtime/store";
import { openBrowser, startSession } from "../../runtime/testing";
import { SUB_DeleteTasksBadgeCountData, storeCount } from "./badge";
import { countTasks } from "./counters";

vi.stubGlobal("navigator", {});
const browser = openBrowser(await startDemo());

test("a count that comes late does not bring back what has been decided meanwhile", async () => {
  await openStore();
  await signIn("kemal", demoPassword);
  await startSession();
  await SUB_DeleteTasksBadgeCountData();
  const arrive = browser.holdAnswers("tasks.list");
  const counted = countTasks();
  await setTimeout();
  await storeCount("SapHrBadgeCount", 1);
  arrive();
  await counted;
  expect(first(TasksBadgeCountData)).toMatchObject({ SapHrBadgeCount: 1, ZeltaBadgeCount: expect.any(Number) });
});
