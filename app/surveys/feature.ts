/*
 * Declares the survey pages with their parameters, while the code behind them is imported
 * dynamically.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { Survey } from "./surveys";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Surveys_Overview": params<{ SurveyCheck: readonly Survey[] }>(),
  "Kalto_Mobile.Surveys_Content": params<{ Survey: Survey }>(),
  "Kalto_Mobile.Survey_Error_Page": noParams,
  "Kalto_Mobile.Survey_Success_Page": noParams,
});

defineStarts({ DS_CheckSurveys: async () => (await import("./surveys")).DS_CheckSurveys() });

type Own = typeof pages;
/**
 * Merges these pages into the shared Pages interface, so that their names and parameters are known
 * to the type checker outside this feature.
 */
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
