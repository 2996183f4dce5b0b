/*
 * Declares the feature's pages with the parameters each one takes, and its start. The page code
 * and `./week` are reached by dynamic imports, so this module pulls in only types from the feature
 * itself.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, params } from "../runtime/pages";
import type { WorkingPlanType, WorkingPlanUserListResponse, WorkingPlanViewModel } from "./views";

const week = params<{ WorkingPlanViewModel: WorkingPlanViewModel }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_QDXMobile.WorkingPlan_Overview": week,
  "Kalto_QDXMobile.WorkingPlan_Filter": week,
  "Kalto_QDXMobile.WorkingPlan_NewEdit": params<{
    WorkingPlanUserListResponse: WorkingPlanUserListResponse;
    WorkingPlanViewModel: WorkingPlanViewModel;
  }>(),
  "Kalto_QDXMobile.WorkingPlanType_Overview": params<{
    WorkingPlanViewModel: WorkingPlanViewModel;
    WorkingPlanType: WorkingPlanType;
  }>(),
});

defineStarts({ NAV_WorkingPlanOverview: async () => (await import("./week")).NAV_WorkingPlanOverview() });

type Own = typeof pages;
/**
 * Merges these pages into the shared `Pages` interface, so their names and parameters are known to
 * the type checker outside this feature.
 */
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
