/*
 * Signs the user out as its load action, so opening this page is enough to end the session; the
 * text merely tells them so meanwhile.
 */
import { page } from "../runtime/pages";
import { Text } from "../widgets/Text";
import { ACT_KaltoLogout } from "./logout";

page("Kalto_Mobile.AutoLogout", {
  title: "Page",
  layout: "Plain",
  class: ["backgroundPrimary", "justifyContentCenter"],
  load: ACT_KaltoLogout,
  content: () => (
    <Text
      class="textCenter"
      text={["Oturum otomatik olarak kapatılacaktır!", "You will be automatically logged out!"]}
    />
  ),
});
