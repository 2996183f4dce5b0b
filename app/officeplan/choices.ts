import { formatDay } from "../runtime/format";
import { inform } from "../runtime/messages";
import { change, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import type { LunvikProfileBuilding, LunvikViewModel } from "./views";

/** The people whose plans the user may see, the user first. */
export const DS_LunvikWorkingPlanUserList = ({ Profiles }: LunvikViewModel) =>
  sortBy(Profiles, ({ UserType }) => UserType);

export async function ACT_LunvikFilterSave({ Profiles }: LunvikViewModel): Promise<void> {
  if (Profiles.some(({ Selected }) => Selected)) await leavePages();
  else await inform(["En az 1 kişi seçmelisiniz !", "You have to select at least 1 user !"]);
}

export const DS_LunvikProfileBuilding = () => server.officePlan.buildings();

/** From now on the user works in this building. The choice leads to the plan: back to it, or on where it was not shown yet. */
export async function OCH_LunvikBuilding(building: LunvikProfileBuilding, view: LunvikViewModel): Promise<void> {
  const list = "Kalto_Lunvik.Lunvik_BuildingList";
  await server.officePlan.saveBuilding({ id: building.id });
  view.LunvikViewModel_LunvikProfileBuilding = building;
  if (!view.FirstDayOfWeek) return open("Kalto_Lunvik.Lunvik_Overview", { LunvikViewModel: view }, { close: list });
  closePages(list);
  await DS_LunvikBuildingRate(view);
}

/** How full the building is on the shown days; nothing else of them changes. A week that has yet to be loaded brings it. */
async function DS_LunvikBuildingRate({ Refresh, FirstDayOfWeek, Plans }: LunvikViewModel): Promise<void> {
  if (Refresh) return;
  const rates = await server.officePlan.buildingRates({ FirstDayOfWeek: formatDay(FirstDayOfWeek) });
  Plans.forEach(({ LunvikWorkingPlan_LunvikPlanDate: day }, place) => day && change(day, rates[place] ?? {}));
}
