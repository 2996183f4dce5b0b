/*
 * Follows a user without a building through the choice of one, with the real page stack and a demo
 * server. Each building is chosen in turn, and after each choice the plan must be the only page
 * left and the server must know the building.
 */
import { expect, test, vi } from "vitest";
import { demoPassword } from "../../server/company/demoCompany";
import { startDemo } from "../../server/testing";
import { stack } from "../runtime/openPages";
import { signIn } from "../runtime/session";
import { open } from "../runtime/stack";
import { openStore } from "../runtime/store";
import { openBrowser, startSession } from "../runtime/testing";
import { DS_LunvikProfileBuilding, OCH_LunvikBuilding } from "./choices";
import "./feature";
import { NAV_LunvikOverview } from "./launchers";
import type { LunvikViewModel } from "./views";
import { OCH_LunvikRefresh } from "./week";

openBrowser(await startDemo());
vi.stubGlobal("document", {});

test("whoever has no building chooses one and finds the plan, and finds it again after another choice", async () => {
  await openStore();
  await signIn("ayse", demoPassword);
  await startSession();
  const shown = () => stack.value.map(({ name }) => name);
  const [plan, list] = ["Kalto_Lunvik.Lunvik_Overview", "Kalto_Lunvik.Lunvik_BuildingList"] as const;

  await NAV_LunvikOverview();
  expect(shown()).toEqual([list]);
  // Taken from the open page, so the test works on the same object as the pages do.
  const [view] = Object.values(stack.value[0]?.params ?? {}) as [LunvikViewModel];
  // The first round opens the plan in place of the list, as no week is loaded yet. Later rounds
  // start with the list on top of the plan and must come back to it.
  for (const building of await DS_LunvikProfileBuilding()) {
    await OCH_LunvikBuilding(building, view);
    expect(shown()).toEqual([plan]);
    // The refresh loads the view from the server again, which shows that the choice was saved and
    // not just set on the view.
    await OCH_LunvikRefresh(view);
    expect(view.LunvikViewModel_LunvikProfileBuilding).toEqual(building);
    await open(list, { LunvikViewModel: view });
  }
});
