/*
 * Offers two ways on from the profile: the settings page and the logout. The page takes no
 * parameter and keeps no state; the logout is left wholly to ACT_KaltoLogout, and nothing is asked
 * here first.
 */
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { ACT_KaltoLogout } from "../signin/logout";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";

page("Kalto_Mobile.Profile_View", {
  title: ["Profil", "Profile"],
  layout: "BottomBar_ItemView",
  class: "backgroundPrimary",
  content: () => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Button caption={["Ayarlar", "Settings"]} onTap={() => open("Kalto_Mobile.Profile_Settings")} />
      <Button class="btnSecondary" caption={["Çıkış yap", "Log out"]} onTap={ACT_KaltoLogout} />
    </Container>
  ),
});
