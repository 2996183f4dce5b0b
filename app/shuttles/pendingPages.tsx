/*
 * Shows the request that waits for approval, and the form with which somebody who has a seat asks
 * for another. The first page creates a view and looks up the request; a tap on the card stores
 * the request in the view and raises the sheet, from which the way leads to the question about
 * cancelling. The second page shows the present shuttle and begins a new request.
 */
import { riders } from "../../model/roles";
import { ShuttleRequest, ShuttleUser, shuttleRequestReasons } from "../../model/shuttles";
import { RequestCard } from "../patterns/RequestCard";
import { DataView } from "../runtime/DataView";
import { formatDay } from "../runtime/format";
import { page } from "../runtime/pages";
import { BottomSheet, SheetItem } from "../widgets/BottomSheet";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { Text } from "../widgets/Text";
import { DriverCard, InfoCard } from "./cards";
import {
  ACT_ShowAwaitingApprovalActions,
  DS_ShuttleRequest_Existing,
  DS_ShuttleRequestViewModal,
  NAV_ShuttleRequest_CancelConfirmation,
} from "./pending";
import { DS_ShuttleUser } from "./registration";
import { NAV_ShuttleRequest_AddressChange } from "./request";

// Takes no parameters: the request is looked up when the page is shown. NAV_ShuttleRequest leads
// here whenever a request is stored, before it looks for a seat.
page("Kalto_Shuttle_Mobile.ShuttleRequest_Details", {
  title: ["Yeni servis talebi", "New shuttle request"],
  layout: "BottomBar_AppsArea",
  class: "backgroundPrimary",
  // The view is loaded outside the request because card and sheet share it: the card sets
  // BottomSheetToggle, and the sheet is bound to it. The sheet stands outside the inner DataView
  // and so does not depend on a request being found, but the card is what raises it here. The date
  // shown is createdDate, which is set just before a request is sent. The route name is read with
  // ?. since a request need not have a shuttle.
  content: () => (
    <DataView source={DS_ShuttleRequestViewModal} may={riders}>
      {(view) => (
        <Container class={["spacingInnerMedium", "leaveRequestApprovalCard"]}>
          <DataView source={DS_ShuttleRequest_Existing} of={ShuttleRequest} may={riders} empty={<NoRequest />}>
            {(request) => (
              <>
                <Text
                  class="leaveRequestApprovalCardTitle"
                  text={[
                    "Onayda bekleyen servis talebinizi düzenleyebilir veya iptal edebilirsiniz.",
                    "You may edit or reject your shuttle request that is waiting for approval.",
                  ]}
                />
                <RequestCard
                  date={formatDay(request.createdDate)}
                  icon={icons.clock}
                  look="textWarning"
                  status={["Onayda", "Pending"]}
                  onTap={() => ACT_ShowAwaitingApprovalActions(request, view)}
                  may={riders}
                >
                  <Text
                    class="leaveRequestApprovalItemTitle"
                    text={shuttleRequestReasons[request.ShuttleRequestReason]}
                  />
                  <Text class="leaveRequestApprovalItemSubTitle" text={request.ShuttleRequest_Shuttle?.RouteName} />
                </RequestCard>
              </>
            )}
          </DataView>
          <BottomSheet of={view} at="BottomSheetToggle" class="leaveRequestActionsBottomSheet">
            <SheetItem
              class="iconThemeColor"
              icon={icons.remove}
              caption={["Talebi sil", "Cancel the request"]}
              onTap={() => NAV_ShuttleRequest_CancelConfirmation(view)}
            />
          </BottomSheet>
        </Container>
      )}
    </DataView>
  ),
});

// Reached from the hub when there is a seat and no waiting request, and from the page of the seat
// itself. Nothing here gives up the seat: the button only begins a request with the reason
// AddressChange, which then takes the same path as a first registration, from the choice of a
// shuttle to the pin.
page("Kalto_Shuttle_Mobile.ShuttleRequest_AddressChange", {
  title: ["Yeni kayıt talebi", "Shuttle request"],
  layout: "BottomBar_AppsArea",
  class: "backgroundBrandInfo",
  // The parameter is renamed because ShuttleUser is also the imported entity class, which is
  // passed to the DataView below. The seat is looked up again by its id instead of being drawn as
  // it was handed in. A seat without a shuttle draws no cards, while the notice and the button
  // stand outside the DataView and do not depend on it.
  content: ({ ShuttleUser: registration }) => (
    <Container class={["spacingInnerMedium", "gapMedium"]}>
      <Container class="shuttleRequestInfo">
        <Icon class="shuttleRequestIcon" of={icons.warning} />
        <Text
          class={["flexMain", "textWhite"]}
          text={[
            "Yeni servis talebiniz onaylandıktan sonra mevcut servisiniz iptal edilecektir. Lütfen sadece adres değişikliği durumunda bu formu kullanarak talep yapınız.",
            "Once your new service request is approved, your current service will be canceled.",
          ]}
        />
      </Container>
      <DataView source={DS_ShuttleUser} args={[registration]} of={ShuttleUser} may={riders}>
        {({ ShuttleUser_Shuttle: shuttle }) =>
          shuttle && (
            <Container>
              <Text
                class="shuttleDetailItemHeader"
                heading={2}
                text={["KAYITLI OLDUĞUNUZ SERVİS", "REGISTERED SHUTTLE"]}
              />
              <DriverCard of={shuttle} />
              <InfoCard title={["ARAÇ BİLGİLERİ", "VEHICLE INFORMATION"]}>
                <Text class="shuttleSubtitle" text={shuttle.RouteName} />
                <Text class="shuttleSubtitle" text={shuttle.CarLicensePlate} />
                <Text class="shuttlePhoneText" text={shuttle.CarBrand} />
              </InfoCard>
            </Container>
          )
        }
      </DataView>
      <Button
        class="atOnce"
        caption={["Servisini seç", "Select a shuttle"]}
        for={riders}
        onTap={NAV_ShuttleRequest_AddressChange}
      />
    </Container>
  ),
});

/** Stands where a request was that has been answered or taken back since. */
const NoRequest = () => (
  <Empty icon={icons.done} text={["Onay bekleyen talebiniz yok.", "You have no requests waiting for approval."]} />
);
