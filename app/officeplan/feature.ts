import type { LunvikSendValidationResponse } from "../../model/officePlan";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { LunvikViewModel } from "./views";

const plan = params<{ LunvikViewModel: LunvikViewModel }>();
const checked = params<{
  LunvikSendValidationResponse: LunvikSendValidationResponse;
  LunvikViewModel: LunvikViewModel;
}>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Lunvik.Lunvik_Overview": plan,
  "Kalto_Lunvik.Lunvik_Filter": plan,
  "Kalto_Lunvik.Lunvik_BuildingList": plan,
  "Kalto_Lunvik.Lunvik_Info_Page": noParams,
  "Kalto_Lunvik.Lunvik_Info_Page_2": noParams,
  "Kalto_Lunvik.Lunvik_Confirmation": checked,
  "Kalto_Lunvik.Lunvik_Result": checked,
});

defineStarts({
  NAV_LunvikOverview: async () => (await import("./launchers")).NAV_LunvikOverview(),
  NAV_LunvikOverviewNextWeek: async () => (await import("./launchers")).NAV_LunvikOverviewNextWeek(),
});

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
