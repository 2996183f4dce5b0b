/*
 * Asks the server for reservations and cancels one of them, after which the user gets a new, empty
 * request and a message.
 */
import { about } from "../runtime/forms";
import { toast } from "../runtime/messages";
import { refresh } from "../runtime/objects";
import { isOver } from "../runtime/openPages";
import { type Answer, server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { MeetingMobile, newReservation } from "./request";

/**
 * Derived from what the server call answers, so a change there shows up here as a type error.
 */
export type OwnReservation = Answer<"meetings", "mine">[number];

export const DS_Meetings = () => server.meetings.mine();

export async function ACT_DeleteMeetingMobile(reservation: OwnReservation): Promise<void> {
  // Comes first and is awaited: if it fails, the pages stay as they are and no cancellation is
  // announced.
  await server.meetings.remove({ id: reservation.id });
  refresh(MeetingMobile);
  // Whoever has gone back meanwhile may be filling in another reservation, which stays.
  const isHere = isOver([reservation]);
  const close = isHere ? (["Kalto_Meeting", reservation] as const) : reservation;
  await open("Kalto_Meeting.Meeting_Overview_2", { MeetingReservation: newReservation() }, { close });
  toast(isHere ? canceled : about([reservation], canceled));
}

const canceled: Wording = ["Rezervasyonunuz iptal edildi.", "Your reservation has been canceled."];
