import type { ProfilePicture } from "../../model/account";
import type { FacebookViewModel } from "../../model/home";
import type { Employee } from "../../model/people";
import { chunk, noParams, params } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Facebook_Search": noParams,
  "Kalto_Mobile.Facebook_HomeSearch": params<{ FacebookViewModel: FacebookViewModel }>(),
  "Kalto_Mobile.Facebook_Details": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Facebook_Details_CurrentUser": params<{ Employee: Employee }>(),
  "Kalto_Mobile.Profile_View": noParams,
  "Kalto_Mobile.ProfilePicture_View": params<{ ProfilePicture: ProfilePicture }>(),
  "Kalto_Mobile.Profile_Settings": noParams,
});
