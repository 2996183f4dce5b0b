/*
 * Declares the pages of the office plan and of the tally plan with the parameters each one takes,
 * and the starts that lead to them. The pages share one chunk, and each start imports its own
 * module when it is called, so this module itself pulls in only types and the registration
 * helpers.
 */
import type { LunvikSendValidationResponse } from "../../model/officePlan";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { LunvikViewModel, TallyPlanCreateUserListResponse, TallyPlanViewModel } from "./views";

const plan = params<{ LunvikViewModel: LunvikViewModel }>();
/**
 * The answer of the check travels with the view model, so the pages that show it can still act on
 * the plan it belongs to.
 */
const checked = params<{
  LunvikSendValidationResponse: LunvikSendValidationResponse;
  LunvikViewModel: LunvikViewModel;
}>();
const tally = params<{ TallyPlanViewModel: TallyPlanViewModel }>();
const refused = params<{ TallyPlanCreateUserListResponse: TallyPlanCreateUserListResponse }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Lunvik.Lunvik_Overview": plan,
  "Kalto_Lunvik.Lunvik_Filter": plan,
  "Kalto_Lunvik.Lunvik_BuildingList": plan,
  "Kalto_Lunvik.Lunvik_Info_Page": noParams,
  "Kalto_Lunvik.Lunvik_Info_Page_2": plan,
  "Kalto_Lunvik.Lunvik_Confirmation": checked,
  "Kalto_Lunvik.Lunvik_Result": checked,
  "Kalto_Lunvik.Lunvik_About": plan,
  "Kalto_Lunvik.Tally_Overview": tally,
  "Kalto_Lunvik.TallyPlan_MissingDaysPage": tally,
  "Kalto_Lunvik.TallyPlan_Info_Page": tally,
  "Kalto_Lunvik.TallyPlan_Result": noParams,
  "Kalto_Lunvik.TallyPlan_Error_Page": refused,
  "Kalto_Lunvik.TallyPlan_Error_Page_Detail": refused,
});

// Two starts share the module `launchers`; a module that was imported once is not loaded again.
defineStarts({
  NAV_LunvikOverview: async () => (await import("./launchers")).NAV_LunvikOverview(),
  NAV_LunvikOverviewNextWeek: async () => (await import("./launchers")).NAV_LunvikOverviewNextWeek(),
  NAV_TallyPlanOverview: async () => (await import("./tally")).NAV_TallyPlanOverview(),
});

/**
 * Merges these names and parameters into the shared `Pages` interface, so that pages opened by
 * name are type-checked. An interface cannot extend a `typeof` expression directly, hence the
 * alias.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
