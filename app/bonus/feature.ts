/*
 * Makes the bonus pages and their start known while their code stays behind dynamic imports.
 * Merging the type into Pages adds their names and parameters to the runtime's typed list.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, params } from "../runtime/pages";
import type { SalesBonusViewModel } from "./bonus";

const ofView = params<{ SalesBonusViewModel: SalesBonusViewModel }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_SalesBonusMobile.SalesBonus_Overview": ofView,
  "Kalto_SalesBonusMobile.SalesBonus_SelectYear": ofView,
});

defineStarts({ NAV_SalesBonusOverview: async () => (await import("./bonus")).NAV_SalesBonusOverview() });

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
