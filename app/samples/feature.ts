/*
 * Makes the sample pages known by name, with the parameters each takes, while their code is loaded
 * through a dynamic import. NAV_MIRT starts at the scan page, and the interface merge adds these
 * names to the typed pages.
 */
import type { Sample } from "../../model/samples";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";

const sample = params<{ Sample: Sample }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Sample.SampleQR_View": noParams,
  "Kalto_Sample.SampleQR_SampleDetail": sample,
  "Kalto_Sample.SampleQR_SampleDetail_Readonly": sample,
  "Kalto_Sample.SampleOlderComment_View": sample,
  "Kalto_Sample.Sample_Error_Page": noParams,
  "Kalto_Sample.Sample_Info_Page": noParams,
});

defineStarts({ NAV_MIRT: "Kalto_Sample.SampleQR_View" });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
