/*
 * Announces the pages for rewards and thanks, and the action that starts them, while their code
 * stays unloaded until one of the `import()` functions is called. The view model is imported as a
 * type, so it does not pull that code in.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { GrivoInstantRewardViewModel } from "./views";

/**
 * One description serves all the pages that work on the same view.
 */
const view = params<{ GrivoInstantRewardViewModel: GrivoInstantRewardViewModel }>();

/**
 * The error page and the two result pages take no parameters, so they cannot show anything from
 * the view.
 */
export const pages = chunk(() => import("./pages"), {
  "Kalto_GrivoInstantReward.GrivoInstantReward_OverviewMobile": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_SearchUserMobileReward": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_SearchUserMobileFelicitation": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_RewardList": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_FelicitationList": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_Error_Page": noParams,
  "Kalto_GrivoInstantReward.GrivoInstantReward_ConfirmationReward": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_ConfirmationFelicitation": view,
  "Kalto_GrivoInstantReward.GrivoInstantReward_ResultReward": noParams,
  "Kalto_GrivoInstantReward.GrivoInstantReward_ResultFelicatation": noParams,
});

defineStarts({
  NAV_GrivoInstantRewardOverview: async () => (await import("./rewards")).NAV_GrivoInstantRewardOverview(),
});

/**
 * Adds these names and parameters to the interface that other features extend in the same way.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
