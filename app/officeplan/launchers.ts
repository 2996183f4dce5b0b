import { launcher } from "../patterns/launcher";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { LunvikViewModel } from "./views";

/** This week's plan. Whoever has no valid building chooses one first. */
export const NAV_LunvikOverview = launcher("Lunvik", async () => {
  const page = (await server.officePlan.hasBuilding())
    ? "Kalto_Lunvik.Lunvik_Overview"
    : "Kalto_Lunvik.Lunvik_BuildingList";
  await open(page, { LunvikViewModel: create(LunvikViewModel) });
});

/** The next week's, which is the one to plan. */
export const NAV_LunvikOverviewNextWeek = launcher("Lunvik", () =>
  open("Kalto_Lunvik.Lunvik_Overview", { LunvikViewModel: create(LunvikViewModel, { IsNext: true }) }),
);
