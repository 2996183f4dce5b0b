/*
 * Fills the demo with shuttles, and stands in for the office that decides on requests. Seeding
 * turns each route into one shuttle and its stops, which belong to everyone, then adds a seat and
 * a request that belong to one person each. Approval later reads the requests, turns them into
 * seats and removes them.
 */
import type { Row } from "../../model/entity";
import { Shuttle, ShuttleRequest, ShuttleStop, ShuttleUser } from "../../model/shuttles";
import type { Company } from "../company/demoCompany";
import type { Server } from "../runtime/action";
import { type Db, everyone } from "../runtime/db";

/** Mehmet has a seat, Hasan waits for one, and Ayşe has yet to ask. */
export function seedShuttles(db: Db, { users, day }: Company): void {
  // The names rely on the order of `routes`: first the plant, then the office. What is left in
  // `values` is columns of the shuttle only.
  const [toPlant, toOffice] = routes.map(({ stops, departs, returns, ...values }) => {
    const times = { DepartTime: day(0, ...departs), ReturnTime: day(0, ...returns) };
    const shuttle = db.insert(Shuttle, { ...values, ...times }, everyone);
    // Positions count from 0: of the plant's six stops, 0 is the origin and 5 the destination.
    for (const [Index, [Title, latitude, longitude]] of stops.entries()) {
      const stop = {
        Index,
        Title,
        ShuttleStop_Shuttle: shuttle.id,
        StopGUID: `${shuttle.CarLicensePlate} ${Index}`,
        Latitude: String(latitude),
        Longitude: String(longitude),
        IsOrigin: !Index,
        IsDestination: Index === stops.length - 1,
      };
      db.insert(ShuttleStop, stop, everyone);
    }
    return shuttle;
  });
  // The last argument is the owner, by which approval later finds the seat.
  db.insert(ShuttleUser, { ShuttleUser_Shuttle: toPlant?.id }, users.mehmet.account.id);
  const request = { Latitude: "40.981204", Longitude: "28.874113", createdDate: day(-1, 17) };
  db.insert(ShuttleRequest, { ...request, ShuttleRequest_Shuttle: toOffice?.id }, users.hasan.account.id);
}

/** Approves all requests, as a transport office would: whoever has a seat moves, everybody else gets one. */
export function approveShuttleRequests({ db }: Pick<Server, "db">): void {
  // A seat and the removal of its request belong together, so both happen in one transaction.
  db.transaction(() => {
    // Oldest first: should one owner have two requests, the later one moves the seat that the
    // earlier one gave.
    for (const { id } of db.sql<Pick<Row<ShuttleRequest>, "id">>`SELECT id FROM ${ShuttleRequest} ORDER BY id`) {
      const owner = db.ownerOf(ShuttleRequest, id) ?? "";
      const seat = { ShuttleUser_Shuttle: db.get(ShuttleRequest, id)?.ShuttleRequest_Shuttle };
      // Looked up anew for each request, so a seat given earlier in this loop is found and not
      // doubled.
      const [known] = db.sql<Pick<Row<ShuttleUser>, "id">>`SELECT id FROM ${ShuttleUser} WHERE _owner = ${owner}`;
      if (known) db.update(ShuttleUser, known.id, seat);
      else db.insert(ShuttleUser, seat, owner);
      // The ids were read before the loop began, so removing a request skips none.
      db.remove(ShuttleRequest, id);
    }
  });
}

/**
 * A shuttle's columns, plus three fields that seeding takes out, because they become times and
 * stops.
 */
interface Route extends Partial<Row<Shuttle>> {
  departs: [hour: number, minute: number];
  returns: [hour: number, minute: number];
  stops: [name: string, latitude: number, longitude: number][];
}

const routes: Route[] = [
  {
    RouteName: "Kadıköy - Gebze Fabrika",
    DriverName: "Cengiz Uysal",
    DriverPhoneNumber: "+905000000101",
    CarLicensePlate: "34 KLT 101",
    CarBrand: "Mercedes-Benz Sprinter",
    ShuttleContact: "Onur Bayram",
    departs: [6, 45],
    returns: [17, 15],
    stops: [
      ["Kadıköy İskele", 40.9916, 29.0229],
      ["Bostancı", 40.9533, 29.0945],
      ["Maltepe Meydan", 40.9247, 29.131],
      ["Kartal", 40.8889, 29.1856],
      ["Pendik", 40.8789, 29.2329],
      ["Gebze Fabrika", 40.8027, 29.4307],
    ],
  },
  {
    RouteName: "Beylikdüzü - Genel Müdürlük",
    DriverName: "Nuri Sarı",
    DriverPhoneNumber: "+905000000102",
    CarLicensePlate: "34 KLT 102",
    CarBrand: "Ford Transit",
    ShuttleContact: "Sibel Tunç",
    departs: [7, 10],
    returns: [18, 5],
    stops: [
      ["Beylikdüzü", 41.002, 28.641],
      ["Avcılar", 40.9797, 28.7215],
      ["Bakırköy", 40.9807, 28.8728],
      ["Zincirlikuyu", 41.0665, 29.0133],
      ["Genel Müdürlük", 40.9923, 29.1244],
    ],
  },
];
