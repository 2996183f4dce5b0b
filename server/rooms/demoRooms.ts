import { type Company, sites, type UserName } from "../company/company";
import type { Db } from "../runtime/db";
import { MeetingBuilding, MeetingRoom, Reservation } from "./reservations";

/** Rooms at every site; in A Blok one is for VIPs, one is closed, and some are taken today and tomorrow. */
export function seedRooms(db: Db, { users, day }: Company): void {
  const rooms = sites.flatMap(({ name: Site, code }) =>
    (code === "IST" ? ["A Blok", "B Blok"] : [Site]).flatMap((Name) => {
      const Building = db.insert(MeetingBuilding, { Name, Site }).id;
      const own = Name === "A Blok" ? [...usual, ...special] : usual;
      return own.map((room) => db.insert(MeetingRoom, { ...room, Building }));
    }),
  );
  for (const [who, room, later, StartTime, EndTime] of bookings) {
    const Room = rooms.find(({ Name }) => Name === room)?.id;
    db.insert(Reservation, { Room, Booker: users[who].account.id, Day: day(later), StartTime, EndTime });
  }
}

const usual = [
  { Name: "Çınar", Capacity: 6 },
  { Name: "Ihlamur", Capacity: 10 },
  { Name: "Sedir", Capacity: 4 },
];
const special = [
  { Name: "Boğaziçi", Capacity: 16, isVIP: true },
  { Name: "Lale", Capacity: 8, Enabled: false },
];

/** In the first building, which has a room of each name. */
const bookings: [who: UserName, room: string, daysAhead: number, from: string, to: string][] = [
  ["kemal", "Boğaziçi", 0, "14:00", "15:30"],
  ["hasan", "Çınar", 0, "12:00", "13:30"],
  ["kemal", "Ihlamur", 1, "09:00", "10:30"],
  ["hasan", "Ihlamur", 1, "11:00", "12:00"],
  ["zeynep", "Çınar", 1, "10:00", "11:30"],
];
