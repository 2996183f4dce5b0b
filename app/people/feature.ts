/*
 * Declares the pages of this feature and the parameters each takes, without loading their code.
 * The table goes to chunk along with a dynamic import of ./pages, whose modules register their
 * pages under names from this table. The module augmentations below add to the shared Starts and
 * Pages interfaces, so that callers elsewhere are checked against these names at compile time.
 */
import type { ProfilePicture } from "../../model/account";
import type { Employee } from "../../model/people";
import type { FirmLocation } from "../../model/sites";
import { defineStarts } from "../patterns/starts";
import type { FacebookViewModel } from "../patterns/threeLetters";
import { chunk, noParams, params } from "../runtime/pages";
import type { Deputation, DeputationViewModel } from "./deputations";

/**
 * The type imports above are erased when compiled, so listing a parameter type here pulls in none
 * of the code behind it.
 */
export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Facebook_Search": noParams,
  "Kalto_Mobile.Facebook_HomeSearch": params<{ FacebookViewModel: FacebookViewModel }>(),
  "Kalto_Mobile.Facebook_Details": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Facebook_Details_CurrentUser": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Profile_View": noParams,
  "Kalto_Mobile.ProfilePicture_View": params<{ ProfilePicture: ProfilePicture }>(),
  "Kalto_Mobile.Profile_Settings": noParams,
  "Kalto_Mobile.Facebook_Organization": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Deputation_ViewMobile": params<{ DeputationViewModel: DeputationViewModel }>(),
  "Kalto_Mobile.Deputation_CreateDeputationMobile": params<{ Deputation: Deputation }>(),
  "Kalto_Mobile.Deputation_SearchReceiverMobile": params<{
    DeputationViewModel: DeputationViewModel;
    Deputation: Deputation;
  }>(),
  "Kalto_Mobile.FirmLocation_Search": noParams,
  "Kalto_Mobile.FirmLocation_View": params<{ FirmLocation: FirmLocation }>(),
  "Kalto_Mobile.Profile_EmergencyConfirmation": noParams,
  "Kalto_Mobile.Profile_Feedback": noParams,
  "Kalto_Mobile.Sendback_Info_Page": noParams,
});

defineStarts({ NAV_Campuses: "Kalto_Mobile.FirmLocation_Search" });

/** What the settings lead to. */
declare module "../patterns/starts" {
  interface Starts {
    ACT_CreateAppOptions: true;
  }
}

/**
 * An interface can extend a named type but not a typeof expression, hence this alias.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
