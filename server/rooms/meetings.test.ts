/*
 * Checks through a demo server who gets a meeting room, when, and for how long a reservation stays
 * listed. The tests share one database, so reservations add up from test to test, and the clock
 * only moves forward, from 5 to 10 March. A successful save answers undefined; a refused one names
 * its reason.
 */
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import { startDemo } from "../testing";
import { keyOf, MeetingRoom, Reservation } from "./reservations";

const server = await startDemo();
const [esra, ayse, kemal] = [await server.signIn("esra"), await server.signIn("ayse"), await server.signIn("kemal")];
const roomOf = (Name: string) => server.db.first(MeetingRoom, { Name })?.id ?? "";
const Booker = server.db.first(Account, { Name: "kemal" })?.id;
const Day = "05.03.2026";
const ask = (Room: string, StartTime: string, EndTime: string, day = Day) => ({ Room, Day: day, StartTime, EndTime });

test("nobody gets a room while somebody else has it", async () => {
  const Room = roomOf("Sedir");
  // Months count from zero, so this is 5 March, the same day as Day. The row goes straight into
  // the store, as somebody else's reservation.
  server.db.insert(Reservation, { Room, Booker, Day: new Date(2026, 2, 5), StartTime: "10:00", EndTime: "11:00" });
  const cases = [
    ["10:00", "11:00", "Taken"],
    ["10:15", "10:45", "Taken"],
    ["09:00", "12:00", "Taken"],
    ["09:30", "10:01", "Taken"],
    ["10:59", "12:00", "Taken"],
    ["09:00", "10:00", undefined],
    ["11:00", "12:00", undefined],
    // What the user has booked is in the way, too, unless it is the very same.
    ["11:30", "12:30", "Taken"],
    ["11:00", "12:00", undefined],
  ] as const;
  const answers = [];
  // One after the other, since later cases meet what earlier ones have booked: 11:30 is taken only
  // because 11:00 to 12:00 was saved before.
  for (const [start, end] of cases) answers.push(await esra.meetings.save(ask(Room, start, end)));
  expect(answers).toEqual(cases.map(([, , answer]) => answer));
  // The row inserted above, 09:00 to 10:00 and 11:00 to 12:00; the repeated request adds none.
  expect(server.db.all(Reservation, { Key: keyOf(Room, new Date(2026, 2, 5)) })).toHaveLength(3);
  expect(await esra.meetings.save(ask(Room, "10:00", "11:00", "06.03.2026"))).toBeUndefined();
  // Both ask at once for the same free hour, and exactly one may get it.
  const both = await Promise.all([esra, ayse].map((one) => one.meetings.save(ask(Room, "15:00", "16:00"))));
  expect(both.filter((answer) => answer === "Taken")).toHaveLength(1);
});

test("closed rooms, those for VIPs, hours that have passed and mistyped years are refused", async () => {
  server.setTime("2026-03-05T14:35");
  // The demo data has this room disabled; the answer is the same as for an occupied one.
  expect(await kemal.meetings.save(ask(roomOf("Lale"), "15:00", "16:00"))).toBe("Taken");
  expect(await ayse.meetings.save(ask(roomOf("Boğaziçi"), "15:00", "16:00"))).toBe("VIP");
  expect(await kemal.meetings.save(ask(roomOf("Boğaziçi"), "15:00", "16:00"))).toBeUndefined();
  const Room = roomOf("Ihlamur");
  for (const [start, end] of [
    ["13:59", "15:00"],
    ["16:00", "16:00"],
    ["17:00", "18:00"],
  ] as const)
    expect(await ayse.meetings.save(ask(Room, start, end))).toBe("Time");
  // The hours are fine here, so it is the year that gets refused.
  expect(await ayse.meetings.save(ask(Room, "10:00", "11:00", "05.03.2062"))).toBe("Time");
  // At 14:35 a start at 14:00 is still accepted, while 13:59 was refused above.
  expect(await ayse.meetings.save(ask(Room, "14:00", "15:00"))).toBeUndefined();
});

test("a reservation is its booker's own, is listed until it ends, and can be taken back twice", async () => {
  server.setTime("2026-03-10T09:00");
  const Room = roomOf("Çınar");
  await ayse.meetings.save(ask(Room, "10:00", "11:00", "10.03.2026"));
  const [own, ...others] = await ayse.meetings.mine();
  // The id is compared with itself, as it can't be known beforehand. Reservations of 5 March from
  // the test before are over and must not appear.
  expect([own, others]).toEqual([
    { id: own?.id, Day: "10.03.2026", StartTime: "10:00", EndTime: "11:00", Room: { Name: "Çınar", Capacity: 6 } },
    [],
  ]);
  server.setTime("2026-03-10T10:59");
  expect(await ayse.meetings.mine()).toHaveLength(1);
  // The end is exclusive: listed at 10:59, gone at 11:00.
  server.setTime("2026-03-10T11:00");
  expect(await ayse.meetings.mine()).toEqual([]);
  const id = own?.id ?? "";
  await expect(esra.meetings.remove({ id })).rejects.toMatchObject({ code: "forbidden" });
  await ayse.meetings.remove({ id });
  // Removing what is already gone must succeed quietly, so a repeated request does no harm.
  await ayse.meetings.remove({ id });
  expect(server.db.get(Reservation, id)).toBeUndefined();
  const mehmet = await server.signIn("mehmet");
  await expect(mehmet.meetings.buildings()).rejects.toMatchObject({ code: "forbidden" });
});
