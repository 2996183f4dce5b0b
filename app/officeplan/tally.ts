import { parseDate } from "../../model/dates";
import type { TallyPlanType } from "../../model/officePlan";
import { formatDate, formatDay } from "../runtime/format";
import { inform, withProgress } from "../runtime/messages";
import { change, create, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { TallyPlanDate, TallyPlanViewModel } from "./views";

/** Opens the days on which the company missed the user at the office, to say where they were. */
export async function NAV_TallyPlanOverview(): Promise<void> {
  const days = await server.tally.days();
  if (!days) {
    await inform("İsteğinizi şu anda gerçekleştiremiyoruz. \nLütfen daha sonra tekrar deneyiniz.\nE001");
    return;
  }
  const Days = days.map((day) => create(TallyPlanDate, { PlanDate: parseDate(day, "dd.MM.yyyy") }));
  await open("Kalto_Lunvik.Tally_Overview", { TallyPlanViewModel: create(TallyPlanViewModel, { Days }) });
}

export const DS_TallyPlanFiltered = ({ Days }: TallyPlanViewModel) => sortBy(Days, ({ PlanDate }) => PlanDate);

/** After another choice for a day: leave and duty must be on record, too, and the day then says so. */
export const OCH_TallyPlanType = (day: TallyPlanDate) =>
  change(day, { IsExpandable: day.PlanType === "OnLeave" || day.PlanType === "Attendant", isOnClick: true });

/** Asks whether the days shall be sent, once each has a type. */
export async function ACT_TallyPlanValidation(view: TallyPlanViewModel): Promise<void> {
  const missing = DS_TallyPlanFiltered(view).filter(({ PlanType }) => !PlanType);
  if (!missing.length) return open("Kalto_Lunvik.TallyPlan_Info_Page", { TallyPlanViewModel: view });
  view.WarningText = missing.map(({ PlanDate }) => formatDate(PlanDate, "dd MMMM - EEEE")).join("\n");
  await open("Kalto_Lunvik.TallyPlan_MissingDaysPage", { TallyPlanViewModel: view });
}

/** Sends the days. Their page is covered meanwhile, so that nobody sends them twice, and is gone when they are sent. */
export async function NAV_TallyPlanCreateListService(view: TallyPlanViewModel): Promise<void> {
  closePages("Kalto_Lunvik.TallyPlan_Info_Page", view);
  const Days = view.Days.map(({ PlanDate, PlanType }) => ({
    PlanDate: formatDay(PlanDate),
    PlanType: PlanType as TallyPlanType,
  }));
  const answer = await withProgress("", "sends", () => server.tally.send({ Days }));
  if (answer.TallyPlanCreateUserListStatu) await open("Kalto_Lunvik.TallyPlan_Result", {}, { close: view });
  else await open("Kalto_Lunvik.TallyPlan_Error_Page", { TallyPlanCreateUserListResponse: answer }, { over: view });
}
