/*
 * Declares the pages of the home area with their parameters and tells how its features start,
 * without loading their code yet. The pages sit in two chunks behind dynamic imports, and the
 * starts import their modules when they are called.
 */
import type { Device, QuickAccessApp } from "../../model/home";
import type { AnnouncementView } from "../news/views";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { SpecialDaysModule } from "./specialDays";

/**
 * The landing page has its own chunk, so showing it doesn't require the module with the other
 * pages.
 */
const landing = chunk(() => import("./landingPage"), { "Kalto_Mobile.Home_Native": noParams }, "shell");

const others = chunk(() => import("./pages"), {
  "Kalto_Mobile.Apps": noParams,
  "Kalto_Mobile.QuickAccessApp_User": noParams,
  "Kalto_Mobile.QuickAccessApp_Options": params<{ OldQuickAccessApp: QuickAccessApp }>(),
  "Kalto_Mobile.Notifications_Inbox": noParams,
  "Kalto_Mobile.Home_Search": params<{ AnnouncementView: AnnouncementView }>(),
  "Kalto_Mobile.GlobalEvent_Overview": noParams,
  "Kalto_Mobile.SpecialDaysMobile_Overview": params<{ SpecialDaysModule: SpecialDaysModule }>(),
  "Kalto_Mobile.TarvenAcademy_Overview": noParams,
  "Kalto_Mobile.GrivoAcademy_Overview": params<{ TarvenAcademyResponse: { LoginUrl: string } }>(),
  "Kalto_Mobile.Davizi_Overview": noParams,
  "Kalto_BrenvoTransfer.BrenvoPersonelTransferPage": noParams,
  "Kalto_Mobile.ExternalApps_Overview": params<{ Device: Device }>(),
});

export const pages = { ...landing, ...others };

// A start is either the name of a page without parameters or a function. Functions serve where
// something must be prepared first, as `showExternalApps` finds the device that its page needs.
defineStarts({
  ACT_CreateAppOptions: async () => (await import("./quickAccess")).ACT_CreateAppOptions(),
  NAV_SpecialDaysMobile: async () => (await import("./specialDays")).showSpecialDays(),
  NAV_Davizi: "Kalto_Mobile.Davizi_Overview",
  NAV_TarvenAcademy: async () => (await import("./academy")).showGrivoAcademy(),
  TarvenAcademy_Overview: "Kalto_Mobile.TarvenAcademy_Overview",
  NAV_BrenvoSpecialTransfer_Mobile: "Kalto_BrenvoTransfer.BrenvoPersonelTransferPage",
  NAV_ExternalApps: async () => (await import("./externalApps")).showExternalApps(),
});

/**
 * An interface can't extend a `typeof` expression directly, hence the named type.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
