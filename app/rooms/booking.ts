/*
 * Finds free rooms for a requested meeting and books one. The meeting is turned into text for the
 * server in one place, so the search and the booking ask for the same day and hours. Choosing a
 * room opens its page, and saving from there ends in a confirmation or in a refusal with its own
 * wording.
 */
import { type BookingRefusal, clashes } from "../../model/meetings";
import { sendOnce } from "../patterns/sendOnce";
import { refusalText, Told } from "../runtime/flow";
import { formatDay, formatTime } from "../runtime/format";
import { inform } from "../runtime/messages";
import { numbered, refresh, sortBy } from "../runtime/objects";
import { sending } from "../runtime/running";
import { type Answer, server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { lateStart, type MeetingMobile } from "./request";

export type BuildingMobile = Answer<"meetings", "buildings">[number];
export type MeetingRoomMobile = Answer<"meetings", "rooms">[number];

export const DS_BuildingMobile = () => server.meetings.buildings();

/** The rooms of a building that are free for the whole meeting. */
export async function DS_Meeting_AvailableRooms(
  meeting: MeetingMobile,
  { id: Building }: BuildingMobile,
): Promise<MeetingRoomMobile[]> {
  // The day goes into the query, so only the hours are left to compare with the reservations that
  // come back.
  const { Day, ...hours } = wanted(meeting);
  const [rooms, reservations] = await Promise.all([
    server.meetings.rooms({ Building }),
    server.meetings.reservations({ Building, Day }),
  ]);
  // One clash is enough to take a room out; a set of ids keeps the test for each room quick,
  // however many reservations there are.
  const taken = new Set(reservations.filter((other) => clashes(hours, other)).map(({ Room }) => Room));
  return sortBy(
    rooms.filter(({ id, Enabled }) => Enabled && !taken.has(id)),
    ({ Name }) => numbered(Name),
    "down",
  );
}

export async function ACT_SelectMeetingRoom_2(room: MeetingRoomMobile, meeting: MeetingMobile): Promise<void> {
  // The role is asked for only when the room is VIP, so other rooms open without this call. A
  // refused user gets the message and no page opens.
  if (room.isVIP && !(await server.meetings.hasVipRole())) await inform(refusals.VIP);
  else await open("Kalto_Meeting.MeetingRoom_View", { Meeting: meeting, MeetingRoom: room });
}

/** Only the server knows whether the room is still free. */
export async function ACT_SaveMeeting(room: MeetingRoomMobile, meeting: MeetingMobile): Promise<void> {
  const save = (id: string) => server.meetings.save({ id, Room: room.id, ...wanted(meeting) });
  // The answer is the reason for a refusal, so an empty one means that the room is booked.
  const refusal = await sending(sendOnce(meeting, save));
  if (!refusal) return open("Kalto_Meeting.Meeting_Confirmation", {}, { close: meeting });
  // The list of free rooms is out of date.
  refresh(meeting);
  throw new Told(refusalText(refusals, refusal));
}

/**
 * The Record demands a wording for each reason the server can give. The VIP text also serves the
 * earlier check in ACT_SelectMeetingRoom_2.
 */
const refusals: Record<BookingRefusal, Wording> = {
  Taken: [
    "Bu toplantı odası daha önceden rezerve edilmiştir lütfen başka bir oda deneyiniz.",
    "This meeting room has been reserved please try another room to reserve.",
  ],
  VIP: [
    "Bu toplantı odasını rezerve etmek için lütfen idari işler ile görüşün.",
    "If you'd like to reserve a VIP room, you can talk to administration.",
  ],
  Time: lateStart,
};

const wanted = ({ Day, StartTime, EndTime }: MeetingMobile) => ({
  Day: formatDay(Day),
  StartTime: formatTime(StartTime),
  EndTime: formatTime(EndTime),
});
