/*
 * Draws the search for campuses and the page of a single campus. The search page loads the
 * campuses, keeps the typed text in its own view model and hands the tapped campus to
 * ACT_ShowFirmLocation. The campus page gets a FirmLocation as its parameter and offers its map, a
 * call, a contact entry and the plain facts.
 */
import { phoneText } from "../../model/phone";
import { employees } from "../../model/roles";
import { FirmLocation } from "../../model/sites";
import { SearchPage } from "../patterns/SearchPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { MapView } from "../widgets/MapView";
import { Text } from "../widgets/Text";
import {
  ACT_FirmLocation_AddToContacts,
  ACT_FirmLocation_Call,
  ACT_ShowFirmLocation,
  DS_FirmLocation,
  DS_FirmLocationSearchViewModel,
  OCH_FirmLocation_Search,
  OL_FirmLocations,
} from "./sites";

page("Kalto_Mobile.FirmLocation_Search", {
  title: ["Yerleşkeler", "Campuses"],
  layout: "BottomBar_AppsArea",
  class: ["Layout", "Page", "backgroundPrimary"],
  load: OL_FirmLocations,
  // SearchPage gets the parts of the search separately: what to do on typing, how to find matches
  // and which class they belong to. FirmLocation is therefore a value here, not just a type, and
  // its import can't become a type import.
  content: () => (
    <DataView source={DS_FirmLocationSearchViewModel}>
      {(view) => (
        <SearchPage
          of={view}
          placeholder={["Yerleşke ara", "Search for a location"]}
          pause={200}
          typed={OCH_FirmLocation_Search}
          find={DS_FirmLocation}
          among={FirmLocation}
          none={["Aramanıza uygun yerleşke yok.", "No campus matches your search."]}
          onTap={ACT_ShowFirmLocation}
        >
          {({ DisplayValue, Address }) => (
            <Row class="personLine">
              <Icon class="firmSearchLocationImage" of={icons.place} />
              <Container class="flexMain">
                <Text class="firmSearchLocationTitle" text={DisplayValue} />
                <Text class="firmSearchLocationText" text={Address} />
              </Container>
              <Icon class="searchListIcon" of={icons.right} />
            </Row>
          )}
        </SearchPage>
      )}
    </DataView>
  ),
});

page("Kalto_Mobile.FirmLocation_View", {
  title: ["Yerleşkeler", "Campuses"],
  layout: "BottomBar_NoScroll",
  class: ["Layout", "Page", "backgroundPrimary"],
  // The call button is disabled when the number is empty or only blanks: "  " trims to nothing. In
  // English both captions are a single space, so the words "Call" and "Add to contacts" stand only
  // in the labels; keep the labels when changing the captions.
  content: ({ FirmLocation: site }) => (
    <>
      <Container class="spacingInnerMedium">
        <Text class="firmViewTitle" heading={2} text={site.DisplayValue} />
      </Container>
      <MapView places={[placeOf(site)]} />
      <Row class={["spacingInnerMedium", "gapMedium", "justifyContentCenter"]}>
        <Button
          class={["btnSecondary", "firmButton"]}
          icon={icons.phone}
          caption={["Ara", " "]}
          label={["Ara", "Call"]}
          for={employees}
          disabled={!site.PhoneNumber.trim()}
          onTap={() => ACT_FirmLocation_Call(site)}
        />
        <Button
          class={["btnSecondary", "firmButton"]}
          icon={icons.person}
          caption={["Rehbere ekle", " "]}
          label={["Rehbere ekle", "Add to contacts"]}
          for={employees}
          onTap={() => ACT_FirmLocation_AddToContacts(site)}
        />
      </Row>
      <Fact class="firmInfoContainer1" label={["Adres", "Address"]} text={site.Address} />
      <Fact class="firmInfoContainer2" label={["Telefon", "Phone number"]} text={phoneText(site.PhoneNumber)} />
    </>
  ),
});

/**
 * Gives the map its own shape of a place: DisplayValue becomes Title, and the other three fields
 * keep their names and values.
 */
const placeOf = ({ DisplayValue: Title, Description, Latitude, Longitude }: FirmLocation) => ({
  Title,
  Description,
  Latitude,
  Longitude,
});

/**
 * One labelled fact about the campus. An empty text is shown as a dash, so the box never looks
 * unfinished. The class property is renamed because class is a reserved word, and its type admits
 * just firmInfoContainer1 and firmInfoContainer2.
 */
const Fact = ({ class: name, label, text }: { class: `firmInfoContainer${1 | 2}`; label: Wording; text: string }) => (
  <Container class={name}>
    <Text class="firmInfoTitle" text={label} />
    <Container class="firmInfoTextContainer1">
      <Text class="firmInfoText" text={text || "–"} />
    </Container>
  </Container>
);
