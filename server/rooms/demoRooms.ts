import { type Company, sites, type UserName } from "../company/demoCompany";
import type { Db } from "../runtime/db";
import { MeetingBuilding, MeetingRoom, Reservation } from "./reservations";

/** Rooms at every site; in A Blok one is for VIPs, one is closed, and some are taken today and tomorrow. */
export function seedRooms(db: Db, { users, day }: Company): void {
  const buildings = sites.flatMap(({ name: Site, code }) =>
    (code === "IST" ? ["A Blok", "B Blok"] : [Site]).map((Name) => ({ Name, Site })),
  );
  const rooms = buildings.flatMap((building, index) => {
    const Building = db.insert(MeetingBuilding, building).id;
    const usual = sizes.map(({ Capacity, names }) => ({ Name: names.split(" ")[index], Capacity }));
    return [...usual, ...(index ? [] : special)].map((room) => db.insert(MeetingRoom, { ...room, Building }));
  });
  for (const [who, room, later, StartTime, EndTime] of bookings) {
    const Room = rooms.find(({ Name }) => Name === room)?.id;
    db.insert(Reservation, { Room, Booker: users[who].account.id, Day: day(later), StartTime, EndTime });
  }
}

/** One name for each building: a reservation shows the room's name alone, so no two rooms share one. */
const sizes = [
  { Capacity: 6, names: "Çınar Meşe Kayın Ladin Defne Akasya" },
  { Capacity: 10, names: "Ihlamur Söğüt Kestane Ceviz Zeytin Gürgen" },
  { Capacity: 4, names: "Sedir Servi Kavak Erguvan Ardıç Köknar" },
];
const special = [
  { Name: "Boğaziçi", Capacity: 16, isVIP: true },
  { Name: "Lale", Capacity: 8, Enabled: false },
];

/** All in the first building. */
const bookings: [who: UserName, room: string, daysAhead: number, from: string, to: string][] = [
  ["kemal", "Boğaziçi", 0, "14:00", "15:30"],
  ["hasan", "Çınar", 0, "12:00", "13:30"],
  ["kemal", "Ihlamur", 1, "09:00", "10:30"],
  ["hasan", "Ihlamur", 1, "11:00", "12:00"],
  ["zeynep", "Çınar", 1, "10:00", "11:30"],
];
