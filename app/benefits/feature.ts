/*
 * Lists the benefit pages with the parameters that each takes, and names three of them as starts.
 * Their code comes through a dynamic import, so this list can be loaded without it.
 */
import type { AccountEmployeeBenefit } from "../../model/benefits";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { AccountWithBenefit, EmployeeHelpOverview } from "./views";

/**
 * Shared by both search pages, since ACT_NavigateToSearchEmployee picks one by site and passes the
 * same object to either.
 */
const search = params<{ EmployeeHelpOverview: EmployeeHelpOverview }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_Benefit_Mobile.EmployeeBenefitView": noParams,
  "Kalto_Benefit_Mobile.QrCodeDetail": params<{ AccountEmployeeBenefit: AccountEmployeeBenefit }>(),
  "Kalto_Benefit_Mobile.DeliverHelp": noParams,
  "Kalto_Benefit_Mobile.DeliverHelp_Tilvan": noParams,
  "Kalto_Benefit_Mobile.EmployeeSearch_View": search,
  "Kalto_Benefit_Mobile.EmployeeSearch_View_Tilvan": search,
  "Kalto_Benefit_Mobile.CurrentAcountEmployeeBenefit_View": params<{ AccountWithBenefit: AccountWithBenefit }>(),
  "Kalto_Benefit_Mobile.ScanQRCode": noParams,
  "Kalto_Benefit_Mobile.Benefit_Delivery_Success_Info": noParams,
});

// A start is called by its name alone, so each of these pages takes no parameters.
defineStarts({
  NAV_Benefit: "Kalto_Benefit_Mobile.EmployeeBenefitView",
  NAV_DeliverHelp: "Kalto_Benefit_Mobile.DeliverHelp",
  NAV_DeliverHelp_Tilvan: "Kalto_Benefit_Mobile.DeliverHelp_Tilvan",
});

/**
 * An interface can't extend `typeof pages` directly, so the type needs a name first.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
