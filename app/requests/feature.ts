/*
 * Announces the overtime and idea forms to the app without loading them: the names and parameters
 * of their pages, and the two actions that start them. Each `import()` sits inside a function, so
 * the code behind it is fetched when that function runs. The view models come in as types and add
 * nothing to load.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { DravixViewModel, OverTimeStartFlowViewModel } from "./views";

const overtime = params<{ OverTimeStartFlowViewModel: OverTimeStartFlowViewModel }>();
const idea = params<{ DravixViewModel: DravixViewModel }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Overtime.OverTime_Overview_Mobile": overtime,
  "Kalto_Overtime.OverTime_TypeList": overtime,
  "Kalto_Overtime.Overtime_ReasonList": overtime,
  "Kalto_Overtime.OverTime_Confirmation_Mobile": overtime,
  "Kalto_Overtime.OverTime_Navigation_Mobile": noParams,
  "Kalto_DravixMobile.Dravix_Overview": idea,
  "Kalto_DravixMobile.Dravix_CategoryList": idea,
  "Kalto_DravixMobile.Dravix_Confirmation": idea,
  "Kalto_DravixMobile.Dravix_Navigation": noParams,
});

defineStarts({
  ACT_OverTimeOverview_Mobile: async () => (await import("./overtime")).ACT_OverTimeOverview_Mobile(),
  NAV_DravixOverview: async () => (await import("./ideas")).NAV_DravixOverview(),
});

/**
 * Merges these page names, with the parameters each takes, into the shared `Pages` interface.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
