import type { Profile } from "../../model/account";
import { employees } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { Container } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import { right } from "../widgets/icons";
import { Switch } from "../widgets/Switch";
import { Text } from "../widgets/Text";
import { OCH_CheckSecurityOptionBiometric } from "./biometrics";
import { DS_ProfilePINViewModel, OCH_CheckSecurityOptionPin } from "./pin";

/** The switches with which the user chooses how the personal documents are guarded. */
export const SecurityOptions = ({ of: profile }: { of: Profile }) => (
  <>
    <Switch
      class="settingsSwitch"
      of={profile}
      at="PIN"
      label="PIN"
      onChange={() => OCH_CheckSecurityOptionPin(profile)}
    />
    <DataView source={DS_ProfilePINViewModel} args={[profile]}>
      {({ HasPIN }) =>
        profile.PIN &&
        HasPIN && (
          <>
            <Container class="listViewDivider" />
            <Container
              class="profileSettingsPINContainer"
              may={employees}
              onTap={() => OCH_CheckSecurityOptionPin(profile)}
            >
              <Text class="profileSettingsPINText" text={["PIN değiştir", "Change PIN"]} />
              <Icon class="searchListIcon" of={right} />
            </Container>
          </>
        )
      }
    </DataView>
    <Container class="listViewDivider" />
    <Switch
      class="settingsSwitch"
      of={profile}
      at="FaceID"
      label={["Biyometrik", "Biometric"]}
      onChange={() => OCH_CheckSecurityOptionBiometric(profile)}
    />
  </>
);
