/*
 * Names the shell's pages and the parameters each takes, while their code stays behind a dynamic
 * import of ./pages.
 */
import type { Profile } from "../../model/account";
import type { VersionDetails } from "../../model/startup";
import { chunk, noParams, params } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.UserAgreement": params<{ Profile: Profile }>(),
  "Kalto_Mobile.VersionDetailsMajor": noParams,
  "Kalto_Mobile.VersionDetailsMajor_Static": noParams,
  "Kalto_Mobile.VersionDetailsMinor": params<{ VersionDetails: VersionDetails }>(),
  "Kalto_Mobile.LanguageSelectionCurrentUser": noParams,
  "Kalto_Mobile.Typography": noParams,
  "Kalto_Mobile.ConnectionStats": noParams,
});

type Own = typeof pages;
declare module "../runtime/pages" {
  // Merged into the runtime's own interface, so a page added to the chunk above is typed there
  // without a second entry.
  interface Pages extends Own {}
}
