/*
 * Declares the notice pages with their parameters and the start `NAV_MIM`; the code behind them is
 * imported dynamically, when it is first needed.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { MIM, MIMImage } from "./notice";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.MIM_Mobile_NewEdit": params<{ MIM: MIM; MIMImage: MIMImage }>(),
  "Kalto_Mobile.MIM_Info_Page": noParams,
});

defineStarts({ NAV_MIM: async () => (await import("./notice")).NAV_MIM() });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
