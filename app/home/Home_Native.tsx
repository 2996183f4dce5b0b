/*
 * Registers the landing page, which loads through `OL_LandingPage` and draws its content from the
 * source `DS_TutorialViewModel`.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { DS_TutorialViewModel } from "../startup/tutorial";
import { OL_LandingPage } from "./landing";

page("Kalto_Mobile.Home_Native", {
  title: ["Ana Sayfa", "Home "],
  layout: "LandingPage",
  load: OL_LandingPage,
  content: () => <DataView source={DS_TutorialViewModel} />,
});
