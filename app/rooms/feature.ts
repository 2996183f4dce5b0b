/*
 * Declares the room pages and the parameters each one takes, while their code and the start flow
 * are brought in by dynamic imports. The other modules are imported here for their types only,
 * which adds nothing at run time.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { MeetingRoomMobile } from "./booking";
import type { MeetingMobile } from "./request";
import type { OwnReservation } from "./reservations";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Meeting.Meeting_Overview_2": params<{ MeetingReservation: MeetingMobile }>(),
  "Kalto_Meeting.Meeting_AvailableRooms": params<{ Meeting: MeetingMobile }>(),
  "Kalto_Meeting.MeetingRoom_View": params<{ Meeting: MeetingMobile; MeetingRoom: MeetingRoomMobile }>(),
  "Kalto_Meeting.Meeting_Confirmation": noParams,
  "Kalto_Meeting.Meeting_Delete": params<{ Meeting: OwnReservation }>(),
});

defineStarts({ NAV_Meetings: async () => (await import("./request")).NAV_Meetings() });

type Own = typeof pages;
/**
 * Merges the names and parameters above into the shared Pages interface, so a new page has to be
 * listed there to be known to it.
 */
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
