/** When a meeting begins and ends on its day, as HH:mm: as the clock in its room shows them, wherever the phone is. */
export interface MeetingHours {
  StartTime: string;
  EndTime: string;
}

/** Whether two meetings of one day can't share a room. One may begin when the other ends. */
export const clashes = (asked: MeetingHours, taken: MeetingHours): boolean =>
  taken.StartTime === taken.EndTime
    ? asked.StartTime <= taken.StartTime && asked.EndTime >= taken.EndTime
    : asked.StartTime < taken.EndTime && asked.EndTime > taken.StartTime;

/** Whether a meeting may begin or end at a time. */
export const isOfficeTime = (time: string): boolean => time >= "08:00" && time < "18:00";

/** Why a room was not booked. */
export type BookingRefusal = "Taken" | "VIP" | "Time";
