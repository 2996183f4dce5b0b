import { launcher } from "../patterns/launcher";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { LunvikViewModel } from "./views";

/** Opens this week's plan. Users without a valid building choose one first. */
export const NAV_LunvikOverview = launcher("Lunvik", async () => {
  const page = (await server.officePlan.hasBuilding())
    ? "Kalto_Lunvik.Lunvik_Overview"
    : "Kalto_Lunvik.Lunvik_BuildingList";
  await open(page, { LunvikViewModel: create(LunvikViewModel) });
});

/** Opens the next week's plan, which is the one to fill in. */
export const NAV_LunvikOverviewNextWeek = launcher("Lunvik", () =>
  open("Kalto_Lunvik.Lunvik_Overview", { LunvikViewModel: create(LunvikViewModel, { IsNext: true }) }),
);
