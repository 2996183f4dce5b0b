/*
 * Draws a search box bound to the Search attribute of the view and, below it, the addresses found
 * for that text. Typing commits the view, which is also the argument of DS_Addresses. That source
 * gives undefined while the trimmed text is shorter than fewestLetters, or while it equals the
 * chosen address. ACT_ChooseAddress copies the tapped address into Search, so a choice also ends
 * the search for it.
 */
import { riders } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { commit } from "../runtime/objects";
import { Found } from "../widgets/Aloud";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { SearchBox } from "../widgets/SearchBox";
import { Text } from "../widgets/Text";
import { ACT_ChooseAddress, DS_Addresses, type ShuttleViewModal } from "./place";

/** A field for an address, which the user chooses from what is found for the text. */
export const AddressField = ({ of: view }: { of: ShuttleViewModal }) => (
  <Container class="shuttleRequestAutoComplete">
    <SearchBox
      of={view}
      at="Search"
      placeholder={["Gitmek istediğin lokasyonu yaz", "Type your destination"]}
      onType={() => commit(view)}
    />
    <DataView source={DS_Addresses} args={[view]} may={riders}>
      {(addresses) => (
        <Container class="shuttleAddresses">
          <Found of={addresses} none={none} />
          <ListView
            of={addresses}
            row="listItemBorderBottom"
            empty={none}
            onTap={(address) => ACT_ChooseAddress(view, address)}
            may={riders}
          >
            {({ FullStreetAddress }) => (
              <Row class="shuttleAddress">
                <Icon class="shuttleAddressIcon" of={icons.place} />
                <Text text={FullStreetAddress} />
              </Row>
            )}
          </ListView>
        </Container>
      )}
    </DataView>
  </Container>
);

/**
 * Serves both Found and the empty list, so the two say the same. It can stand below the component
 * because it is read only on rendering, when the module has been evaluated.
 */
const none = ["Adres bulunamadı.", "No address found."] as const;
