import { Account } from "../../model/account";
import { dayText, formatDate } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";

export class MeetingBuilding extends Entity {
  static stored = stored<MeetingBuilding>("Kalto_Meeting.Building", "server", { few: true });
  Name = "";
  /** The name of one of the company's sites. */
  Site = "";
}

export class MeetingRoom extends Entity {
  static stored = stored<MeetingRoom>("Kalto_Meeting.MeetingRoom", "server", { few: true });
  Name = "";
  Capacity = 0;
  isVIP = false;
  /** Whether it can be booked at all. */
  Enabled = true;
  Building = one(() => MeetingBuilding);
}

export class Reservation extends Entity {
  static stored = stored<Reservation>("Kalto_Meeting.Reservation", "server", {
    lookups: ["Key"],
    kept: { Key: ({ Room, Day }) => keyOf(Room, Day) },
  });
  /** The room and the day, by which clashes are found. */
  Key = "";
  Room = one(() => MeetingRoom);
  Booker = one(() => Account);
  Day = date();
  /** Both as HH:mm. */
  StartTime = "";
  EndTime = "";
}

export const keyOf = (room: string | undefined, day: Date | undefined) => `${room} ${dayText(day)}`;

/** A day and a time as one text: such texts sort by time. */
export const stampOf = (day: Date | undefined, time: string) => `${formatDate(day, "yyyy-MM-dd")} ${time}`;

export const endOf = ({ Day, EndTime }: Row<Reservation>) => stampOf(Day, EndTime);
