/*
 * Shows the start page for meeting rooms, with one tab for a new request and one for the user's
 * reservations, and the page that confirms a deletion. The pickers of the first tab write into the
 * meeting that the page was given, and its button passes that object on to the search. The second
 * tab loads its own list and does not use the meeting. Removing a reservation takes two steps: the
 * card opens the confirmation, and only that runs the deletion.
 */
import { parseDate } from "../../model/dates";
import { bookers } from "../../model/roles";
import { confirmPage } from "../patterns/confirmPage";
import { PictureHead } from "../patterns/PictureHead";
import { DataView } from "../runtime/DataView";
import { formatDate } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { Button, IconButton } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { DatePicker } from "../widgets/DatePicker";
import { Empty } from "../widgets/Empty";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import picture from "./pictures/rooms.svg";
import { ACT_ShowAvailableRooms_2, MeetingMobile, OCH_MeetingNewDay } from "./request";
import { ACT_DeleteMeetingMobile, DS_Meetings, type OwnReservation } from "./reservations";

// The meeting has to exist before this page opens, since it comes in as a parameter and the
// pickers need an object to write to.
page("Kalto_Meeting.Meeting_Overview_2", {
  title: ["Toplantı Odası Rezervasyonu", "Meeting Room Reservation"],
  layout: "BottomBar_Documents",
  renewed: ({ MeetingReservation: meeting }) => OCH_MeetingNewDay(meeting),
  content: ({ MeetingReservation: meeting }) => (
    <>
      <PictureHead picture={picture} />
      <TabContainer class="meetingTabContainer">
        <Tab title={["Yeni Rezervasyon", "New reservation"]}>
          <Request of={meeting} />
        </Tab>
        <Tab title={["Rezervasyonlarım", "My reservations"]}>
          <Container class="tabContainerContent">
            <Text
              class="textCenter"
              text={[
                "Değişen toplantılarınızın rezervasyonunu iptal etmeyi unutmayınız.",
                "Don't forget to cancel the appointed meetings if they are changed.",
              ]}
            />
            <DataView source={DS_Meetings} of={MeetingMobile} may={bookers} loading={<Loading />}>
              {(reservations) => (
                <ListView
                  class="gapMedium"
                  of={reservations}
                  page={10}
                  empty={<Empty icon={icons.calendar} text={["Rezervasyonunuz yok.", "You have no reservations."]} />}
                >
                  {(reservation) => <ReservationCard of={reservation} />}
                </ListView>
              )}
            </DataView>
          </Container>
        </Tab>
      </TabContainer>
    </>
  ),
});

// Gets the whole reservation from the card, so the flow that deletes it needs no further lookup
// here.
page(
  "Kalto_Meeting.Meeting_Delete",
  confirmPage({
    title: ["Toplantıyı sil", "Delete reservation"],
    text: ["Toplantı talebiniz iptal edilecektir.", "Your reservation request will be canceled."],
    may: bookers,
    run: ({ Meeting }) => ACT_DeleteMeetingMobile(Meeting),
  }),
);

/**
 * The three pickers are bound to attributes of one meeting, so no values are held in this
 * component. When the button is tapped, ACT_ShowAvailableRooms_2 gets the object with whatever has
 * been picked by then.
 */
const Request = ({ of: meeting }: { of: MeetingMobile }) => (
  <Container class="tabContainerContent">
    <DatePicker class="reservationDatePicker" of={meeting} at="Day" label={["Gün", "Day"]} />
    <DatePicker
      class="reservationDatePicker"
      of={meeting}
      at="StartTime"
      kind="time"
      label={["Başlangıç", "Beginning"]}
    />
    <DatePicker class="reservationDatePicker" of={meeting} at="EndTime" kind="time" label={["Bitiş", "End "]} />
    <Button
      caption={["Uygun toplantı odası ara", "Find available meeting rooms"]}
      for={bookers}
      onTap={() => ACT_ShowAvailableRooms_2(meeting)}
    />
  </Container>
);

/**
 * A reservation comes with its day and times as text, unlike the meeting of the request, whose
 * values are formatted before they are sent. The times can therefore be shown as they are.
 */
function ReservationCard({ of: reservation }: { of: OwnReservation }) {
  const { Day, StartTime, EndTime, Room } = reservation;
  // The day is parsed and written again in a shorter form: 31.12.2030 becomes 31/12/30. The
  // pattern for parsing must follow the way the day arrives, with dots and a year of four digits.
  const day = formatDate(parseDate(Day, "dd.MM.yyyy"), "dd/MM/yy");
  // The button only opens the confirmation and passes the reservation along, so a tap by mistake
  // deletes nothing.
  return (
    <Container class="reservationContainer">
      <Container class="flexMain">
        <Text class="textSemiBold" text={[`Gün: ${day}`, `Day: ${day}`]} />
        <Text text={`${StartTime} - ${EndTime}`} />
        <Text text={[`Oda: ${Room.Name}`, `Room: ${Room.Name}`]} />
        <Text text={[`Kapasite: ${Room.Capacity}`, `Capacity: ${Room.Capacity}`]} />
      </Container>
      <IconButton
        class="meetingDeleteButton"
        icon={icons.remove}
        label={["Toplantıyı sil", "Delete reservation"]}
        may={bookers}
        onTap={() => open("Kalto_Meeting.Meeting_Delete", { Meeting: reservation })}
      />
    </Container>
  );
}
