/*
 * Lets a rider look for a shuttle by address and shows the result on a map. The first page gets
 * one view object from its data source and hands that same object to the address field and to the
 * search action, so what is entered reaches the search without passing through the page. The
 * second page has no data source: it draws the shuttle that its opener passes in.
 */
import { riders } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { AddressField } from "./AddressField";
import { CallDriver, ShuttleCard } from "./cards";
import { DS_Shuttle_Search, DS_ShuttleViewModal } from "./place";
import { RouteMap } from "./RouteMap";

/**
 * Turkish first, English second; both pages below share this pair.
 */
const title = ["Uygun servisi bul", "Find a shuttle"] as const;

page("Kalto_Shuttle_Mobile.Shuttle_Search", {
  title,
  layout: "BottomBar_AppsArea",
  content: () => (
    <DataView source={DS_ShuttleViewModal} may={riders}>
      {(view) => (
        <Container class={["spacingInnerMedium", "gapMedium"]}>
          <Empty
            icon={icons.bus}
            text={[
              "Gitmek istediğin konuma en yakın servisi bulmak için bir adres girmelisin.",
              "Enter an address to find the closest shuttle to the location you want to go.",
            ]}
          />
          <AddressField of={view} />
          <Button
            class="shuttleButton"
            caption={["En yakın servisi bul", "Find nearest shuttle"]}
            for={riders}
            onTap={() => DS_Shuttle_Search(view)}
          />
        </Container>
      )}
    </DataView>
  ),
});

page("Kalto_Shuttle_Mobile.Shuttle_Search_Map", {
  title,
  layout: "BottomBar_Map",
  // The map, the card and the call button take the same shuttle object, so they can't show
  // different shuttles.
  content: ({ Shuttle: shuttle }) => (
    <>
      <RouteMap of={shuttle} isCovered />
      <Container class="shuttleCarousel">
        <ShuttleCard class="carouselCardShuttle" of={shuttle}>
          <CallDriver of={shuttle} />
        </ShuttleCard>
      </Container>
    </>
  ),
});
