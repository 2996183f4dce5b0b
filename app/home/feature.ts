import type { Device, QuickAccessApp } from "../../model/home";
import type { AnnouncementView } from "../../model/news";
import { chunk, noParams, params } from "../runtime/pages";
import type { SpecialDaysModule } from "./specialDays";

const landing = chunk(() => import("./Home_Native"), { "Kalto_Mobile.Home_Native": noParams }, "shell");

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
  "Kalto_Mobile.ExternalApps_Overview": params<{ Device: Device }>(),
});

export const pages = { ...landing, ...others };
