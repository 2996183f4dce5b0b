import { inAYear, parseDate, startOf } from "../../model/dates";
import { date, Entity } from "../../model/entity";
import { isOfficeTime } from "../../model/meetings";
import { launcher } from "../patterns/launcher";
import { formatDate, formatDay, formatTime } from "../runtime/format";
import { isChanged } from "../runtime/forms";
import { change, create } from "../runtime/objects";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { invalid, valid } from "../runtime/validation";

/** When the user wants a room. Once this was checked, start and end lie on the day. */
export class MeetingMobile extends Entity {
  Day = date();
  StartTime = date();
  EndTime = date();
}

export const NAV_Meetings = launcher("Toplantı Odaları", () =>
  open(
    "Kalto_Meeting.Meeting_Overview_2",
    { MeetingReservation: newReservation() },
    // Behind a new reservation, the way back would lead to the confirmation of the last one.
    { close: "Kalto_Meeting.Meeting_Confirmation" },
  ),
);

export const newReservation = (): MeetingMobile => create(MeetingMobile, noonOfToday());

/** On a new day, what the user has chosen stays. */
export const OCH_MeetingNewDay = (meeting: MeetingMobile) => isChanged(meeting) || change(meeting, noonOfToday());

function noonOfToday() {
  const at = (hour: number) => new Date(startOf("day", new Date()).setHours(hour));
  return { Day: at(8), StartTime: at(12), EndTime: at(13) };
}

export async function ACT_ShowAvailableRooms_2(meeting: MeetingMobile): Promise<void> {
  valid(meeting);
  const [at, problem] = problemWith(meeting) ?? [];
  if (at) return invalid(meeting, at, problem);
  const { Day, StartTime, EndTime } = meeting;
  change(meeting, { StartTime: onDay(Day, StartTime), EndTime: onDay(Day, EndTime) });
  await open(
    "Kalto_Meeting.Meeting_AvailableRooms",
    { Meeting: meeting },
    { close: "Kalto_Meeting.Meeting_Overview_2" },
  );
}

/**
 * The first thing that is wrong with the day and the two times, and where. Of the times only the clock counts:
 * they carry the date on which the page was opened, which may be yesterday's.
 */
export function problemWith({ Day, StartTime, EndTime }: MeetingMobile, now = new Date()) {
  const [start, end] = [formatTime(StartTime), formatTime(EndTime)];
  const tomorrow = startOf("day", now, 1);
  if (Day && Day < tomorrow && start && start < formatDate(now, "HH:00")) return ["StartTime", lateStart] as const;
  if (!Day || Day < startOf("day", now) || Day > inAYear(now)) return ["Day", noDay] as const;
  if (!isOfficeTime(start)) return ["StartTime", noStart] as const;
  if (!isOfficeTime(end) || end <= start) return ["EndTime", noEnd] as const;
}

/** Also for a room whose hour has passed while the user was choosing it. */
export const lateStart: Wording = ["Lütfen geçerli bir saat giriniz.", "Please pick a valid start time."];
const noDay: Wording = ["Lütfen geçerli bir gün girin.", "Please pick a valid day."];
const noStart: Wording = ["Lütfen geçerli bir saat girin.", "Please pick a valid start time."];
const noEnd: Wording = ["Lütfen geçerli bir saat girin.", "Please pick a valid end time."];

const onDay = (day: Date | undefined, time: Date | undefined) =>
  parseDate(`${formatDay(day)} ${formatTime(time)}`, "dd.MM.yyyy HH:mm");
