/*
 * Declares the cafeteria pages, their parameters and the start NAV_Restaurant, without loading the
 * code behind them until it is needed.
 */
import type { DiningHallLocation, Menu } from "../../model/cafeteria";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";

/**
 * Menu_View takes the location beside the menu, to look up the next day's menu there.
 */
export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Restaurant_View": noParams,
  "Kalto_Mobile.Menu_View": params<{ Menu: Menu; Location: DiningHallLocation }>(),
  "Kalto_Mobile.MenuRating_View": params<{ Menu: Menu }>(),
  "Kalto_Mobile.Camera_View": noParams,
  "Kalto_Mobile.Camera_Info_Page": noParams,
});

defineStarts({ NAV_Restaurant: async () => (await import("./menus")).NAV_Restaurant() });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
