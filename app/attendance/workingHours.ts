import { endOf, startOf } from "../../model/dates";
import { date, Entity } from "../../model/entity";
import { saying } from "../runtime/flow";
import { formatDay } from "../runtime/format";
import { inform } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";

/** The month that is shown, and the day that the user has chosen. */
export class PunchTimesOverviewViewModel extends Entity {
  StartDate = date();
  EndDate = date();
  SelectedDate = date();
}

export type WorkingHoursItem = Answer<"workingHours", "marks">[number];

export function DS_PuchTimesOverviewViewModel(): PunchTimesOverviewViewModel {
  const now = new Date();
  return create(PunchTimesOverviewViewModel, { ...monthOf(now), SelectedDate: now });
}

/** The month's marks. */
export const DS_CalendarItems = ({ StartDate, EndDate }: PunchTimesOverviewViewModel) =>
  server.workingHours
    .marks({ BeginDate: formatDay(StartDate), EndDate: formatDay(EndDate) })
    .catch(saying(failed, inform));

/** The punches of the chosen day, together with the day: the user may choose another one before they come. */
export const DS_PunchTimes = async ({ SelectedDate }: PunchTimesOverviewViewModel) => ({
  ...(await server.workingHours.punches({ Date: formatDay(SelectedDate) }).catch(saying(failed))),
  day: SelectedDate,
});

/** Committing the view fetches the punches of the day. */
export async function OCH_Date(view: PunchTimesOverviewViewModel): Promise<void> {
  change(view, monthOf(view.SelectedDate));
  await commit(view);
}

/** What the business calls `OCH_PunchTimes_DatePreviousMonth` and `OCH_PunchTimes_DateNextMonth`. */
export const OCH_PunchTimes_DateMonth = (view: PunchTimesOverviewViewModel, later: 1 | -1) =>
  change(view, monthOf(view.StartDate, later));

const monthOf = (day = new Date(), later = 0) => ({
  StartDate: startOf("month", day, later),
  EndDate: endOf("month", day, later),
});

const failed = [
  "Çalışma saatleriniz alınırken bir hata oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
  "An error occurred retrieving your punch times, please retry or try again at a later moment.",
] as const;
