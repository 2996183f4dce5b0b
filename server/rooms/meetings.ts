import * as v from "valibot";
import { dayText, formatDate, inAYear, startOf } from "../../model/dates";
import { type BookingRefusal, clashes, isOfficeTime, type MeetingHours } from "../../model/meetings";
import { bookers } from "../../model/roles";
import { employeeOf } from "../company/company";
import { formId, keyOfForm, makeWayFor } from "../company/forms";
import { action, day, Refusal, type Session, text } from "../runtime/action";
import { endOf, keyOf, MeetingBuilding, MeetingRoom, Reservation, stampOf } from "./reservations";

const time = v.pipe(v.string(), v.regex(/^([01]\d|2[0-3]):[0-5]\d$/));

export const meetings = {
  /** All buildings; those of the user's own site come first. */
  buildings: action(
    {},
    (_, session) => {
      const { Site } = employeeOf(session);
      const all = session.db.all(MeetingBuilding);
      const [near, far] = [all.filter((one) => one.Site === Site), all.filter((one) => one.Site !== Site)];
      return [...near, ...far].map(({ id, Name }) => ({ id, Name }));
    },
    bookers,
  ),

  /** All rooms of a building, closed ones included. */
  rooms: action(
    { Building: text },
    ({ Building }, { db }) =>
      db
        .all(MeetingRoom, { Building })
        .map(({ id, Name, Capacity, isVIP, Enabled }) => ({ id, Name, Capacity, isVIP, Enabled })),
    bookers,
  ),

  /** When the rooms of a building are taken on a day; by whom is nobody's business. */
  reservations: action(
    { Building: text, Day: day },
    ({ Building, Day }, { db }) => {
      const Key = db.all(MeetingRoom, { Building }).map(({ id }) => keyOf(id, Day));
      return db.all(Reservation, { Key }).map(({ Room, StartTime, EndTime }) => ({ Room, StartTime, EndTime }));
    },
    bookers,
  ),

  hasVipRole: action({}, (_, { roles }) => roles.includes("VIP"), bookers),

  /** Books a room for the user, or answers why they can't have it. */
  save: action(
    { id: formId, Room: text, Day: day, StartTime: time, EndTime: time },
    ({ id, ...wanted }, session): BookingRefusal | undefined => {
      const { db, account, roles } = session;
      const { Room, Day, StartTime, EndTime } = wanted;
      const room = db.get(MeetingRoom, Room);
      if (!room) throw new Refusal("invalid", "a room that does not exist");
      const own = { Booker: account.id };
      const key = keyOfForm(id, { ...own, ...wanted });
      if (!makeWayFor(session, Reservation, key, own, wanted)) return;
      if (!isPossible(Day, { StartTime, EndTime }, session)) return "Time";
      if (room.isVIP && !roles.includes("VIP")) return "VIP";
      const taken = db.all(Reservation, { Key: keyOf(Room, Day) });
      if (!room.Enabled || taken.some((other) => clashes({ StartTime, EndTime }, other))) return "Taken";
      db.insert(Reservation, { id: key, ...own, ...wanted });
    },
    bookers,
  ),

  /** The user's bookings that have not ended yet, the next one first. */
  mine: action(
    {},
    (_, { db, account, now }) =>
      db
        .all(Reservation, { Booker: account.id })
        .filter((reservation) => endOf(reservation) > stampOf(now(), formatDate(now(), "HH:mm")))
        .sort((a, b) => (endOf(a) < endOf(b) ? -1 : 1))
        .flatMap(({ id, Day, StartTime, EndTime, Room }) => {
          const room = db.get(MeetingRoom, Room);
          const { Name = "", Capacity = 0 } = room ?? {};
          return room ? [{ id, Day: dayText(Day), StartTime, EndTime, Room: { Name, Capacity } }] : [];
        }),
    bookers,
  ),

  remove: action(
    { id: text },
    ({ id }, { db, account }) => {
      const reservation = db.get(Reservation, id);
      if (reservation && reservation.Booker !== account.id) throw new Refusal("forbidden", "somebody else's room");
      db.remove(Reservation, id);
    },
    bookers,
  ),
};

/** A meeting may have begun in the present hour. A phone abroad may have tomorrow's date already. */
const isPossible = (day: Date, { StartTime, EndTime }: MeetingHours, { now }: Session) =>
  StartTime < EndTime &&
  [StartTime, EndTime].every(isOfficeTime) &&
  stampOf(day, StartTime) >= stampOf(now(), formatDate(now(), "HH:00")) &&
  day <= inAYear(startOf("day", now(), 1));
