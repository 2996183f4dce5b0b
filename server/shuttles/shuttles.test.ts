/*
 * Tries out uploads, actions and approval on one demo server, and the search for addresses with a
 * made-up session. The tests on the server share its database and build on each other: the seeded
 * rows are counted before anything is added, and approval empties the requests afterwards. Most
 * checks go through `sync`, which sends writes as a phone does and reads back what that person may
 * see.
 */
import { afterEach, expect, test, vi } from "vitest";
import type { Entity, EntityClass, Row } from "../../model/entity";
import { newId } from "../../model/id";
import { fromJson } from "../../model/json";
import { Shuttle, ShuttleRequest, ShuttleStop, ShuttleUser } from "../../model/shuttles";
import type { Session } from "../runtime/action";
import type { Sent } from "../runtime/db";
import { startDemo, type TestPhone } from "../testing";
import { findAddresses } from "./addresses";
import { approveShuttleRequests } from "./demoShuttles";

const server = await startDemo();
const { db } = server;
const [ayse, mehmet, zeynep] = [
  await server.signIn("ayse"),
  await server.signIn("mehmet"),
  await server.signIn("zeynep"),
];
/**
 * Relies on `db.all` listing the shuttles in the order in which they were seeded.
 */
const [toPlant, toOffice] = db.all(Shuttle).map(({ id }) => id);

// Takes back the replaced `fetch` even when a check has failed.
afterEach(() => void vi.unstubAllGlobals());

/** Sends changes. Answers those that were not taken, and the rows that a new phone would then get. */
async function sync(phone: TestPhone, ...writes: object[]) {
  // The write is spread last, so its own id wins: that is how a removal names a row that exists.
  const sent = writes.map((write) => ({ key: newId(), id: newId(), ...write }));
  // Asking since 0 brings all rows rather than the latest changes, so one answer shows the whole
  // state.
  const { left, objects } = fromJson(await (await phone.request("POST", "sync", { since: 0, writes: sent })).text());
  const rows = <T extends Entity>(type: EntityClass<T>): Row<T>[] =>
    objects.filter(({ entity }: Sent) => entity === type.stored?.name).map(({ row }: Sent) => row);
  return { left: Object.values(left), rows };
}

/**
 * A valid request for the office's shuttle; each test overrides just what it wants to be wrong or
 * different.
 */
const request = (values: object = {}) => ({
  entity: ShuttleRequest.stored.name,
  isNew: true,
  values: {
    ShuttleRequestReason: "NewRegistration",
    Latitude: "40.98",
    Longitude: "29.03",
    ShuttleRequest_Shuttle: toOffice,
    ...values,
  },
});

test("drivers are known to riders only, and a seat to whoever has it", async () => {
  const counts = async (phone: TestPhone) => {
    const { rows } = await sync(phone);
    return [rows(Shuttle), rows(ShuttleStop), rows(ShuttleUser), rows(ShuttleRequest)].map(({ length }) => length);
  };
  // The two routes have 6 and 5 stops, hence 11. Hasan's request is in the database, yet none of
  // these three gets it.
  expect([await counts(mehmet), await counts(ayse), await counts(zeynep)]).toEqual([
    [2, 11, 1, 0],
    [2, 11, 0, 0],
    [0, 0, 0, 0],
  ]);
  expect((await sync(zeynep, request())).left).toEqual(["refused"]);
  await expect(zeynep.shuttles.addresses({ Text: "Kadıköy" })).rejects.toMatchObject({ code: "forbidden" });
});

test("one asks for a shuttle that there is, from a place on earth, and gives up one's own seat only", async () => {
  // This is Mehmet's seat, which Ayşe tries to remove below.
  const seat = { entity: ShuttleUser.stored.name, id: db.first(ShuttleUser)?.id, remove: true };
  // A latitude ends at 90, and an empty text is no decimal. "toString" is inherited by plain
  // objects, so only a check for own keys refuses it.
  const wrong = [
    request({ ShuttleRequest_Shuttle: newId() }),
    request({ ShuttleRequest_Shuttle: undefined }),
    request({ Latitude: "91" }),
    request({ Longitude: "" }),
    request({ ShuttleRequestReason: "toString" }),
    seat,
  ];
  expect((await sync(ayse, ...wrong)).left).toEqual(wrong.map(() => "refused"));
  expect(db.all(ShuttleUser)).toHaveLength(1);
});

test("an approved request gives a seat, or moves the one that there is", async () => {
  // Her other phone does not know of the first request yet.
  await sync(ayse, request({ ShuttleRequest_Shuttle: toPlant }));
  // The upload of the second request removes the first, so one row is left, and it names the
  // office.
  const [asked, ...others] = (await sync(ayse, request())).rows(ShuttleRequest);
  expect([asked?.ShuttleRequest_Shuttle, others]).toEqual([toOffice, []]);
  await sync(mehmet, request({ ShuttleRequestReason: "AddressChange" }));
  const seatOf = async (phone: TestPhone) =>
    (await sync(phone)).rows(ShuttleUser).map((seat) => seat.ShuttleUser_Shuttle);
  // Asking alone changes no seat: Ayşe has none yet, and Mehmet keeps his to the plant.
  expect([await seatOf(ayse), await seatOf(mehmet)]).toEqual([[], [toPlant]]);
  approveShuttleRequests(server);
  // Ayşe's seat is inserted and Mehmet's is updated, so each has exactly one. Hasan's request is
  // gone as well.
  expect([await seatOf(ayse), await seatOf(mehmet), db.all(ShuttleRequest)]).toEqual([[toOffice], [toOffice], []]);
});

// Sirkeci lies about 0.0214 degrees north and 0.0459 west of the harbour; the latter shrinks to
// 0.0346 by the cosine of the latitude, which makes some 4.5 km. Ankara is far beyond the reach of
// 15 km from any stop.
test.each([
  ["Kadıköy", "40.9912", "29.0331", "Kadıköy İskele"],
  ["Sirkeci, across the water", "41.0130", "28.9770", "Kadıköy İskele"],
  ["Ankara", "39.9032", "32.8598", undefined],
])("the stop nearest to %s", async (_, UserLatitude, UserLongitude, title) => {
  // As Turkish spreadsheets write it.
  const harbour = db.first(ShuttleStop, { Title: "Kadıköy İskele" }) ?? expect.fail();
  // `Number` makes NaN of "40,9916", and NaN is never the shorter distance. The harbour can thus
  // be found only if its row gives back a decimal point.
  const [Latitude, Longitude] = [harbour.Latitude, harbour.Longitude].map((degrees) => degrees.replace(".", ","));
  db.update(ShuttleStop, harbour.id, { Latitude, Longitude });
  const id = await ayse.shuttles.nearestStop({ UserLatitude, UserLongitude });
  expect(db.get(ShuttleStop, id)?.Title).toBe(title);
});

test("addresses come from the provider, and what is typed stays out of the log", async () => {
  const log: string[] = [];
  const settings = { AddressSearchTr: "https://maps.example/?lang=tr&text=", AddressSearchEn: "" };
  // Holds just the three members that `findAddresses` takes from a session, hence the cast below.
  const session = { settings, say: ([turkish]: string[]) => turkish, log: (line: string) => log.push(line) };
  const find = () => findAddresses("Ev & iş", session as unknown as Session);
  // Longitude first, as in GeoJSON; the expected address has the two the other way round.
  const point = { properties: { label: "Ev" }, geometry: { coordinates: [29.03, 40.99] } };
  const fetch = vi.fn(async () => Response.json({ features: [point] }));
  vi.stubGlobal("fetch", fetch);
  expect(await find()).toEqual([{ FullStreetAddress: "Ev", Latitude: "40.99", Longitude: "29.03" }]);
  // Left as it is, the "&" would end the text and begin another parameter.
  expect(fetch).toHaveBeenCalledWith("https://maps.example/?lang=tr&text=Ev%20%26%20i%C5%9F", expect.anything());
  // The message carries the typed text on purpose; only the code of its cause may reach the log.
  fetch.mockRejectedValue(new TypeError("no way to https://maps.example/?text=Ev", { cause: { code: "ENOTFOUND" } }));
  await expect(find()).rejects.toMatchObject({ code: "failed" });
  expect(log).toEqual(["The search for addresses answered ENOTFOUND"]);
});
