/*
 * Shows the security options of one profile. DS_ProfileSettings supplies the profile, with Loading
 * handed over for the time until it is there, and OU_SaveAndSyncProfile is registered as the
 * page's unload step, so the content itself has no save button.
 */
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { SecurityOptions } from "../signin/SecurityOptions";
import { Container } from "../widgets/Container";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import { DS_ProfileSettings, OU_SaveAndSyncProfile } from "./settings";

page("Kalto_Mobile.Profile_Settings", {
  title: ["Ayarlar", "Menu"],
  layout: "BottomBar_HomeArea",
  class: "backgroundPrimary",
  unload: OU_SaveAndSyncProfile,
  content: () => (
    <DataView source={DS_ProfileSettings} loading={<Loading />}>
      {(profile) => (
        <Container>
          <Text class="profileSettingsTitle" text={["Güvenlik Ayarları", "Security Settings"]} />
          <SecurityOptions of={profile} />
        </Container>
      )}
    </DataView>
  ),
});
