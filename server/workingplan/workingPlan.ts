/*
 * Shows a week of the unit's working plan and stores single days of it. Saving checks the person
 * and the date, turns the place names into Turkish, tests the day against the rest of its week,
 * and then writes one row per person and day. It answers through the same function that shows a
 * week, so the phone gets its current view back with the change in it. Names are stored in Turkish
 * and translated only on the way in and out.
 */
import * as v from "valibot";
import { dayText, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { unitPlanners } from "../../model/roles";
import {
  mostLocations,
  noRecord,
  type PlannedLocation,
  type WorkingPlanSaveErrorType,
  workingPlanHours,
} from "../../model/workingPlan";
import { Employee, worksHere } from "../company/company";
import { isPublicHoliday, publicHolidayOn } from "../company/holidays";
import { mondayToFriday } from "../company/workdays";
import { action, day, list, Refusal, type Session, text } from "../runtime/action";
import { errorIn, isRemote, keyOf, locationTypes, PlanMember, PlannedDay } from "./days";

/**
 * An empty hour passes here, because only errorIn can tell whether the day may do without it.
 */
const time = v.picklist(["", ...workingPlanHours]);
const location = v.strictObject({ Name: text, StartTime: time, EndTime: time });

/** Which week is shown, and what of it: without people or types, all of them. */
const shown = {
  FirstDayOfWeek: v.optional(day),
  People: v.optional(list(text, 1000)),
  Types: v.optional(list(text, 1000)),
};

/** Where the people of the unit work. */
export const workingPlan = {
  week: action(shown, (asked, session) => weekOf(session, asked), unitPlanners),

  /** Stores a person's day. Answers the week as it is now, or what is wrong with the day. */
  save: action(
    {
      Shown: v.strictObject(shown),
      Person: text,
      PlanDate: day,
      isAllDay: v.boolean(),
      Description: v.pipe(v.string(), v.maxLength(1000)),
      Locations: v.pipe(list(location, mostLocations), v.minLength(1)),
    },
    ({ Shown, Person, PlanDate, isAllDay, Description, Locations: named }, session): SaveAnswer => {
      const { db } = session;
      // Looking among the members also refuses a person who exists but takes no part in the plan.
      const person = peopleOf(session).find(({ id }) => id === Person);
      if (!person || !isUpdatable(session, person, PlanDate))
        throw new Refusal("forbidden", "a day that the user may not change");
      // Somebody who is at one place all day is at no other.
      const Locations = named.slice(0, isAllDay ? 1 : undefined).map((one) => ({ ...one, Name: keptName(one.Name) }));
      // The day itself is left out, or saving a remote day again would count it twice. With two
      // other remote days a third is accepted; with three, a fourth is refused. Days are compared
      // as text, since two Date objects are never equal by ===.
      const others = mondayToFriday(startOf("week", PlanDate)).filter((other) => dayText(other) !== dayText(PlanDate));
      const planned = db.all(PlannedDay, { Key: others.map((other) => keyOf(Person, other)) });
      const ErrorType = errorIn({ isAllDay, Locations }, planned.filter(isRemote).length);
      // A mistake in the day is an answer that the phone can explain, not a refusal, and nothing
      // has been stored yet.
      if (ErrorType) return { isSuccess: false, ErrorType };

      const Key = keyOf(Person, PlanDate);
      // Looking first keeps to one row for each key. Nothing is awaited between this and the
      // write, so no other call in this process can insert the same day meanwhile.
      const known = db.first(PlannedDay, { Key });
      const values = { isAllDay, Description: Description.trim(), Locations };
      if (known) db.update(PlannedDay, known.id, values);
      else db.insert(PlannedDay, { Key, ...values });
      return { isSuccess: true, Week: weekOf(session, Shown) };
    },
    unitPlanners,
  ),
};

type SaveAnswer =
  { isSuccess: true; Week: ReturnType<typeof weekOf> } | { isSuccess: false; ErrorType: WorkingPlanSaveErrorType };

type Shown = v.InferOutput<v.StrictObjectSchema<typeof shown, undefined>>;

/**
 * Any day of the week will do: 22.04.2026 leads to Monday, 20.04.2026.
 */
function weekOf(session: Session, { FirstDayOfWeek = session.now(), People, Types }: Shown) {
  const { db, say } = session;
  const monday = startOf("week", FirstDayOfWeek);
  const all = peopleOf(session);
  // Only a missing list means everybody; an empty one shows nobody. The full list is still needed
  // below, for the choice of people.
  const people = all.filter(({ id }) => !People || People.includes(id));
  // noRecord becomes an empty name here, so asking for it finds the days without a chosen place.
  const types = Types?.map(keptName);
  // All keys of the week are read at once and then looked up by person and day; eight people make
  // 40 keys.
  const keys = mondayToFriday(monday).flatMap((date) => people.map(({ id }) => keyOf(id, date)));
  const planned = new Map(db.all(PlannedDay, { Key: keys }).map((plan) => [plan.Key, plan]));
  return {
    FirstDayOfWeek: dayText(monday),
    Days: mondayToFriday(monday).map((date) => ({
      PlanDate: dayText(date),
      Holiday: say(publicHolidayOn(date) ?? ["", ""]),
      Users: people.flatMap((person) => {
        const { isAllDay, Description, Locations } = planned.get(keyOf(person.id, date)) ?? unplanned;
        // Nobody needs to plan a holiday.
        if (!Locations.some(({ Name }) => Name) && isPublicHoliday(date)) return [];
        if (types && !Locations.some(({ Name }) => types.includes(Name))) return [];
        // save applies the same isUpdatable, so what the phone is told agrees with what the server
        // accepts, as long as neither roles nor week change.
        return {
          Person: person.id,
          FullName: person.FullName,
          isAllDay,
          Description,
          isUpdatable: isUpdatable(session, person, date),
          Locations: Locations.map((one) => ({ ...one, Name: shownName(one.Name, session) })),
        };
      }),
    })),
    People: all.map(({ id, FullName }) => ({ id, FullName })),
    Types: locationTypes.map(say),
  };
}

/**
 * It has one nameless location instead of none, so that the day is shown as noRecord and can be
 * found by it.
 */
const unplanned = { isAllDay: true, Description: "", Locations: [{ Name: "", StartTime: "", EndTime: "" }] } as const;

/** Who takes part: the user first, then the others by their names. */
function peopleOf({ db, account }: Session): Row<Employee>[] {
  // A membership alone isn't enough: whoever fails worksHere is dropped, though their row stays.
  // The user ranks 0 and all others 1, so names decide only among the others, in Turkish
  // alphabetical order.
  const everybody = db.all(Employee, { id: db.all(PlanMember).map(({ Person = "" }) => Person) });
  const members = everybody.filter((person) => worksHere(db, person));
  const rank = (person: Row<Employee>) => Number(person.Employee_Account !== account.id);
  return members.sort((a, b) => rank(a) - rank(b) || a.FullName.localeCompare(b.FullName, "tr"));
}

/** Everybody plans their own days, from this week on; who looks after the plan changes those of the others, too. */
const isUpdatable = ({ account, roles, now }: Session, person: Row<Employee>, date: Date): boolean =>
  (person.Employee_Account === account.id || roles.includes("QDXAdmin")) &&
  date >= startOf("week", now()) &&
  [1, 2, 3, 4, 5].includes(date.getDay()) &&
  !isPublicHoliday(date);

/** The Turkish name of a location, in whichever language the phone showed it; empty where none was chosen. */
function keptName(name: string): PlannedLocation["Name"] {
  // Both mean that nothing was chosen. When a day is saved, errorIn answers the empty name with
  // "AllDay".
  if (!name || name === noRecord) return "";
  const type = locationTypes.find((type) => type.includes(name));
  if (!type) throw new Refusal("invalid", "a location that was not offered");
  return type[0];
}

/**
 * A name that isn't among the types, such as the empty one, shows as noRecord in either language.
 */
const shownName = (name: string, { say }: Session) =>
  say(locationTypes.find(([turkish]) => turkish === name) ?? [noRecord, noRecord]);
