/*
 * Leads through a new request in three pages: choose a shuttle, tap the pickup point, read that it
 * was received. One ShuttleRequest object is handed from page to page and filled on the way, first
 * with the shuttle and then with the coordinates. It is sent from the second page, and the third
 * opens only after that has succeeded.
 */
import { riders } from "../../model/roles";
import { Shuttle } from "../../model/shuttles";
import { resultPage } from "../patterns/resultPage";
import { DataView } from "../runtime/DataView";
import { page } from "../runtime/pages";
import { IconButton } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Text } from "../widgets/Text";
import { ShuttleCard } from "./cards";
import { DS_ShuttleViewModal } from "./place";
import { RouteMap } from "./RouteMap";
import {
  ACT_PinShuttleRequestLocation,
  ACT_SaveShuttleRequest,
  ACT_ShuttleRequest_SelectShuttle,
  DS_Shuttles,
} from "./request";

// Serves new registrations and address changes alike; the reason is already set in the request
// when the page opens.
page("Kalto_Shuttle_Mobile.ShuttleRequest_SelectShuttle", {
  title: ["Servis kayıt talebi", "Shuttle request"],
  layout: "BottomBar_AppsArea",
  class: "backgroundBrandInfo",
  // A tap writes the shuttle into the request and passes the same object on. Whoever goes back and
  // taps another shuttle overwrites the first choice, and no second request arises.
  content: ({ ShuttleRequest: request }) => (
    <Container class="spacingInnerMedium">
      <DataView source={DS_Shuttles} of={Shuttle} may={riders}>
        {(shuttles) => (
          <ListView
            class="gapMedium"
            of={shuttles}
            page={10}
            empty={<Empty icon={icons.bus} text={["Şu anda servis yok.", "There are no shuttles at the moment."]} />}
            onTap={(shuttle) => ACT_ShuttleRequest_SelectShuttle(request, shuttle)}
            may={riders}
          >
            {(shuttle) => (
              <ShuttleCard class="cardShuttle" of={shuttle}>
                <Icon class={["iconThemeColor", "searchListIcon"]} of={icons.right} />
              </ShuttleCard>
            )}
          </ListView>
        )}
      </DataView>
    </Container>
  ),
});

// The user stays on this page if the check of the pickup point or the sending fails, and can tap
// the arrow again with the same request.
page("Kalto_Shuttle_Mobile.ShuttleRequest_PinLocation", {
  title: ["Konumunu seç", "Pin your location"],
  layout: "BottomBar_Map",
  class: "backgroundBrandInfo",
  // The view doubles as the pin: it first takes the phone's position, if there is one, and then
  // each tapped spot. Only a tap copies the coordinates into the request and sets
  // ShowShuttleDetails, which brings up the card with the send button. With a position of 40, 30
  // and no tap, the pin has a place but nothing can be sent yet. Without a shuttle in the request,
  // nothing is drawn, as there is no route to show.
  content: ({ ShuttleRequest: request }) => (
    <DataView source={DS_ShuttleViewModal} may={riders}>
      {(view) =>
        request.ShuttleRequest_Shuttle && (
          <>
            <RouteMap
              of={request.ShuttleRequest_Shuttle}
              isCovered
              pin={view}
              onTap={(spot) => ACT_PinShuttleRequestLocation(request, view, spot)}
            />
            <Container class={["shuttleCarousel", "gapSmall"]}>
              <Container class={["spacingInnerSmall", "carouselCardShuttle"]}>
                <Text
                  class="textCenter"
                  text={
                    view.ShowShuttleDetails
                      ? ["Talebini göndermek için oka dokun.", "Tap the arrow to send your request."]
                      : ["Alınmak istediğin noktaya dokun.", "Tap where you want to be picked up."]
                  }
                />
              </Container>
              {view.ShowShuttleDetails && (
                <ShuttleCard class="carouselCardShuttle" of={request.ShuttleRequest_Shuttle}>
                  <IconButton
                    class="shuttleSave"
                    icon={icons.right}
                    label={["Talebi gönder", "Send request"]}
                    may={riders}
                    onTap={() => ACT_SaveShuttleRequest(request)}
                  />
                </ShuttleCard>
              )}
            </Container>
          </>
        )
      }
    </DataView>
  ),
});

// Passes no button, unlike the result pages for cancellations, which offer a new request.
page(
  "Kalto_Shuttle_Mobile.ShuttleRequest_Confirmed",
  resultPage(["Servis talebiniz alınmıştır.", "We have received your shuttle request."]),
);
