/*
 * Names the tutorial's two pages and leaves their code to a dynamic import.
 */
import { chunk, noParams } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Tutorial_View": noParams,
  "Kalto_Mobile.Tutorial_View_Eng": noParams,
});

type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
