import { date, Entity, stored } from "./entity";

/** An official holiday, or an event of the whole group. */
export class WorkHoliday extends Entity {
  static stored = stored<WorkHoliday>("Kalto_Holiday.WorkHoliday", "down", { few: true });
  TitleTr = "";
  TitleEng = "";
  StartDate = date();
  /** The last day. */
  EndDate = date();
  Duration: "OneDay" | "MultipleDays" | "" = "";
  HolidayType: "OfficialHoliday" | "GlobalEvent" | "" = "";
}
