/*
 * Registers the hub of the shuttle service and the pages about one's own seat: its details, its
 * route on a map, and the message for users without one. The hub refreshes the stored data, and
 * its tiles lead to the seat, the search or a request. From the details, the seat is handed on to
 * the pages that change or cancel it, and the shuttle to the map.
 */
import { atCompany } from "../../model/dates";
import { riders } from "../../model/roles";
import { type Shuttle, ShuttleUser } from "../../model/shuttles";
import { PictureHead } from "../patterns/PictureHead";
import { Tile } from "../patterns/Tile";
import { DataView } from "../runtime/DataView";
import { formatTime } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { DriverCard, InfoCard } from "./cards";
import picture from "./pictures/shuttle.svg";
import { RouteMap } from "./RouteMap";
import { DS_ShuttleUser, myShuttle, NAV_ShuttleDetails, NAV_ShuttleRequest, OL_Shuttle } from "./registration";

// The same refresh serves load and focus, so coming back to the hub also updates what the tiles
// decide by. OL_Shuttle catches its own errors, which is why it can be given here directly.
page("Kalto_Shuttle_Mobile.Shuttle_Overview", {
  title: ["Ulaşım Hizmeti", "Transportation Service"],
  layout: "BottomBar_LeaveShuttle",
  load: OL_Shuttle,
  focus: OL_Shuttle,
  // The tiles for the seat and for a request refresh once more before they choose a page, since
  // that choice depends on which seat and request are stored. The search depends on neither and
  // opens at once.
  content: () => (
    <>
      <PictureHead picture={picture} />
      <Container class="overviewContent">
        <Container class="shuttleTiles">
          <Tile title={myShuttle} icon={icons.bus} may={riders} onTap={NAV_ShuttleDetails} />
          <Tile
            title={["Uygun servisi bul", "Find a shuttle"]}
            icon={icons.map}
            may={riders}
            onTap={() => open("Kalto_Shuttle_Mobile.Shuttle_Search")}
          />
          <Tile
            title={["Yeni Kayıt / Adres Değişikliği Talebi", "Route change request"]}
            icon={icons.add}
            may={riders}
            onTap={NAV_ShuttleRequest}
          />
        </Container>
      </Container>
    </>
  ),
});

page("Kalto_Shuttle_Mobile.Shuttle_Details", {
  title: myShuttle,
  layout: "BottomBar_AppsArea",
  class: "backgroundPrimary",
  // DS_ShuttleUser looks the seat up by its id, so a seat that is no longer stored gives NoShuttle
  // instead of old details. A seat that is stored but has no shuttle ends in the same message,
  // because Details needs a shuttle to draw.
  content: ({ ShuttleUser: registration }) => (
    <DataView source={DS_ShuttleUser} args={[registration]} of={ShuttleUser} may={riders} empty={<NoShuttle />}>
      {(seat) => (seat.ShuttleUser_Shuttle ? <Details of={seat.ShuttleUser_Shuttle} seat={seat} /> : <NoShuttle />)}
    </DataView>
  ),
});

// A page of its own, because Shuttle_Details cannot be opened without a seat. NAV_ShuttleDetails
// chooses between the two after its refresh.
page("Kalto_Shuttle_Mobile.Shuttle_Details_NoShuttle", {
  title: myShuttle,
  layout: "BottomBar_NoScroll",
  class: "backgroundPrimary",
  // The arrow function is needed: NoShuttle is a const declared further down, and reading it while
  // the module is still being evaluated would throw.
  content: () => <NoShuttle />,
});

page("Kalto_Shuttle_Mobile.Shuttle_Details_Map", {
  title: myShuttle,
  layout: "BottomBar_Map",
  class: "backgroundPrimary",
  // Gets the shuttle and not the seat, and passes neither pin nor onTap, so the map is for looking
  // only.
  content: ({ Shuttle }) => <RouteMap of={Shuttle} />,
});

/**
 * Takes the seat beside its shuttle because the buttons need both: the map opens with the Shuttle,
 * the pages for changing and cancelling with the ShuttleUser. Both times go through atCompany
 * before they are formatted, so a new time shown here should take the same path.
 */
const Details = ({ of: shuttle, seat }: { of: Shuttle; seat: ShuttleUser }) => (
  <Container class="spacingInnerMedium">
    <DriverCard of={shuttle} />
    <InfoCard title={["ARAÇ BİLGİLERİ", "VEHICLE INFORMATION"]}>
      <Text class="shuttleSubtitle" text={shuttle.CarLicensePlate} />
      <Text class="shuttlePhoneText" text={shuttle.CarBrand} />
    </InfoCard>
    <InfoCard title={["SERVİS HAREKET BİLGİLERİ", "SCHEDULE INFORMATION"]}>
      <Text class="shuttleSubtitle" text={shuttle.RouteName} />
      <Text class="shuttlePhoneText" text={formatTime(atCompany(shuttle.DepartTime))} />
      <Text class="shuttlePhoneText" text={formatTime(atCompany(shuttle.ReturnTime))} />
    </InfoCard>
    <Container class={["gapMedium", "spacingOuterTopMedium"]}>
      <Button
        class="atOnce"
        caption={["Haritada gör", "View in map"]}
        for={riders}
        onTap={() => open("Kalto_Shuttle_Mobile.Shuttle_Details_Map", { Shuttle: shuttle })}
      />
      <Button
        class="btnSecondary"
        caption={["Adres değişikliği yap", "Change address"]}
        for={riders}
        onTap={() => open("Kalto_Shuttle_Mobile.ShuttleRequest_AddressChange", { ShuttleUser: seat })}
      />
      <Button
        class="btnSecondary"
        caption={["Servisi iptal et", "Cancel shuttle"]}
        for={riders}
        onTap={() => open("Kalto_Shuttle_Mobile.Shuttle_CancelConfirmation", { ShuttleUser: seat })}
      />
    </Container>
  </Container>
);

/**
 * Stands on the page without parameters and in both empty cases of Shuttle_Details. Its button
 * calls NAV_ShuttleRequest and not NAV_ShuttleRequest_New, so a request that already waits is
 * opened instead of a second one being begun.
 */
const NoShuttle = () => (
  <Container class="shuttleMessage">
    <Empty
      class="shuttleMessageText"
      icon={icons.bus}
      text={[
        "Mevcut bir servis kaydınız bulunmamaktadır. Servis talebinde bulunabilirsiniz. Halihazırda bir başvurunuz varsa Yeni Kayıt / Adres Değişikliği Talebi bölümünden takip edebilirsiniz.",
        "You do not have an existing shuttle record. You can request for a shuttle. If you already have an application, you can review it in the requests section.",
      ]}
    />
    <Button
      class={["shuttleButton", "atOnce"]}
      caption={["Servis talebinde bulun", "Make a shuttle request"]}
      for={riders}
      onTap={NAV_ShuttleRequest}
    />
  </Container>
);
