import { chunk, noParams } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Facebook_Search": noParams,
  "Kalto_Mobile.Profile_View": noParams,
  "Kalto_Mobile.Profile_Settings": noParams,
});
