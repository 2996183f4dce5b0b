import { type Answer, server } from "../runtime/server";
import { open } from "../runtime/stack";
import { newReservation } from "./request";

export type OwnReservation = Answer<"meetings", "mine">[number];

export const DS_Meetings = () => server.meetings.mine();

export async function ACT_DeleteMeetingMobile({ id }: OwnReservation): Promise<void> {
  await server.meetings.remove({ id });
  await open("Kalto_Meeting.Meeting_Overview_2", { MeetingReservation: newReservation() }, { close: "Kalto_Meeting" });
}
