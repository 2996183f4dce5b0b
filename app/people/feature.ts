import type { ProfilePicture } from "../../model/account";
import type { Employee } from "../../model/people";
import type { FirmLocation } from "../../model/sites";
import { defineStarts } from "../patterns/starts";
import type { FacebookViewModel } from "../patterns/threeLetters";
import { chunk, noParams, params } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Facebook_Search": noParams,
  "Kalto_Mobile.Facebook_HomeSearch": params<{ FacebookViewModel: FacebookViewModel }>(),
  "Kalto_Mobile.Facebook_Details": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Facebook_Details_CurrentUser": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Profile_View": noParams,
  "Kalto_Mobile.ProfilePicture_View": params<{ ProfilePicture: ProfilePicture }>(),
  "Kalto_Mobile.Profile_Settings": noParams,
  "Kalto_Mobile.FirmLocation_Search": noParams,
  "Kalto_Mobile.FirmLocation_View": params<{ FirmLocation: FirmLocation }>(),
  "Kalto_Mobile.Profile_Feedback": noParams,
  "Kalto_Mobile.Sendback_Info_Page": noParams,
});

defineStarts({ NAV_Campuses: "Kalto_Mobile.FirmLocation_Search" });

/**
 * Where the profile page and the settings lead; other features bring it by `defineStarts`.
 *
 * The organisation, `Kalto_Mobile.Facebook_Organization`, will be a page of this folder. With it come two
 * ways there, "Organizasyon" / "Organization": the last action of a person's card, and the entry of the
 * profile page below the digital card.
 */
declare module "../patterns/starts" {
  interface Starts {
    ACT_CreateAppOptions: true;
    Deputation_ViewMobile: true;
    Profile_EmergencyConfirmation: true;
  }
}

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
