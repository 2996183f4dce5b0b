/*
 * Shows the steps from a requested meeting to a booked room: free rooms by building, a summary to
 * confirm, and the result. The same meeting object is handed from page to page, and a tap on a
 * room adds the room to it. Nothing is reserved until the button on the summary calls
 * ACT_SaveMeeting; the lists only read.
 */
import { bookers, employees } from "../../model/roles";
import { DataView } from "../runtime/DataView";
import { formatDate, formatTime } from "../runtime/format";
import { page } from "../runtime/pages";
import { leavePages } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { Loading } from "../widgets/Loading";
import { Text } from "../widgets/Text";
import {
  ACT_SaveMeeting,
  ACT_SelectMeetingRoom_2,
  type BuildingMobile,
  DS_BuildingMobile,
  DS_Meeting_AvailableRooms,
} from "./booking";
import { type MeetingMobile, NAV_Meetings } from "./request";

// The buildings are loaded first, without regard to the meeting. Each one then gets its own
// FreeRooms, which is where the day and hours come in.
page("Kalto_Meeting.Meeting_AvailableRooms", {
  title: ["Uygun odalar", "Available rooms"],
  layout: "BottomBar_AppsArea",
  content: ({ Meeting: meeting }) => (
    <Container class="availableRooms">
      <Text class="textCenter" text={["Rezervasyon yapacağınız odayı seçiniz.", "Please select the meeting room."]} />
      <DataView source={DS_BuildingMobile} may={bookers} loading={<Loading />}>
        {(buildings) => (
          <ListView class="gapMedium" of={buildings} page={10}>
            {(building) => <FreeRooms of={building} meeting={meeting} />}
          </ListView>
        )}
      </DataView>
    </Container>
  ),
});

/**
 * Each building loads its rooms by itself, so one still waiting does not hold back the others. The
 * args stand in the order of the parameters of DS_Meeting_AvailableRooms. A building with no free
 * room keeps its heading, with null given as the content for the empty list.
 */
const FreeRooms = ({ of: building, meeting }: { of: BuildingMobile; meeting: MeetingMobile }) => (
  <Container class="availableRoomsList">
    <Text heading={5} text={building.Name} />
    <DataView source={DS_Meeting_AvailableRooms} args={[meeting, building]} may={bookers} loading={<Loading />}>
      {(rooms) => (
        <ListView
          class="availableRoomList"
          of={rooms}
          page={10}
          row="availableRoom"
          may={bookers}
          onTap={(room) => ACT_SelectMeetingRoom_2(room, meeting)}
          empty={null}
        >
          {({ Name, Capacity, isVIP }) => (
            <Row>
              <Container class="flexMain">
                <Text
                  class="textSemiBold"
                  text={[`Oda İsmi: ${Name}${isVIP ? " (VIP)" : ""}`, `Room: ${Name}${isVIP ? " (VIP)" : ""}`]}
                />
                <Text text={[`Kapasite: ${Capacity}`, `Capacity: ${Capacity}`]} />
              </Container>
              <Icon class="searchListIcon" of={icons.right} />
            </Row>
          )}
        </ListView>
      )}
    </DataView>
  </Container>
);

/**
 * Spread into both popups below, so they share title and layout. The constant assertion keeps the
 * layout a literal instead of a plain string.
 */
const popup = { title: ["Toplantıyı onayla", "Confirm meeting"], layout: "Plain_PopOver" } as const;
/**
 * Shown before booking and again after it.
 */
const reminder = [
  "Toplantı saatiniz değişirse rezervasyonunuzu iptal etmeyi unutmayınız.",
  "Do not forget to cancel your reservation if your meeting time changes.",
] as const;

// Gets the room as it was in the list, so it may have been taken since. That is settled only when
// Reserve is tapped and the server answers; Cancel just leaves the page and sends nothing.
page("Kalto_Meeting.MeetingRoom_View", {
  ...popup,
  // Day and times are formatted from the meeting, not from the room, so this shows the same values
  // that ACT_SaveMeeting will send.
  content: ({ Meeting: meeting, MeetingRoom: room }) => (
    <Container class="meetingRoomView">
      <Text
        class="textCenter"
        heading={4}
        text={["Toplantı odası talebinizi onaylayınız.", "Confirm your reservation."]}
      />
      <Text class="meetingRoomViewText" text={reminder} />
      <Container class="meetingRoomViewContainer">
        <Text class={["meetingRoomViewText", "textSemiBold"]} text={formatDate(meeting.Day, "dd MMMM EEEE")} />
        <Text
          class={["meetingRoomViewText", "textSemiBold"]}
          text={`${formatTime(meeting.StartTime)} - ${formatTime(meeting.EndTime)}`}
        />
        <Text class="meetingRoomViewText" text={[`Oda: ${room.Name}`, `Room: ${room.Name}`]} />
        <Text class="meetingRoomViewText" text={[`Kapasite: ${room.Capacity}`, `Capacity: ${room.Capacity}`]} />
      </Container>
      <Row class="meetingRoomViewButton">
        <Button class={["btnSecondary", "flexMain"]} caption={["Vazgeç", "Cancel"]} onTap={() => leavePages()} />
        <Button
          class="flexMain"
          caption={["Rezerve et", "Reserve"]}
          for={bookers}
          onTap={() => ACT_SaveMeeting(room, meeting)}
        />
      </Row>
    </Container>
  ),
});

/**
 * One wording for both the page's message and its heading, so the two cannot differ.
 */
const reserved: Wording = ["Toplantı yeri ve saati rezerve edildi.", "Reservation is made."];

// Takes no parameters: ACT_SaveMeeting passes the meeting to be closed when it opens this page.
// The texts are therefore fixed and name neither room nor time.
page("Kalto_Meeting.Meeting_Confirmation", {
  ...popup,
  message: () => reserved,
  // Both buttons lead away from the finished booking. The first runs NAV_Meetings to start another
  // request, the second leaves all pages, and each has its own roles: bookers for a new request,
  // employees for the way home.
  content: () => (
    <Container class="resultPage">
      <Container class={["infoIcon", "infoIconDone"]}>
        <Icon of={icons.check} class="imageMedium" />
      </Container>
      <Text class="meetingConfirmationText" heading={2} text={reserved} />
      <Text class="textCenter" text={reminder} />
      <Button
        class="atOnce"
        caption={["Yeni toplantı rezervasyonu yap", "Make a new reservation"]}
        for={bookers}
        onTap={NAV_Meetings}
      />
      <Button
        class="btnSecondary"
        caption={["Ana sayfaya git", "Go home page"]}
        for={employees}
        onTap={() => leavePages("all")}
      />
    </Container>
  ),
});
