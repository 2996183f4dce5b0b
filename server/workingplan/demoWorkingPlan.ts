/*
 * Fills the demo database with the unit's members and their planned days. It first settles which
 * Mondays to plan, then goes through week, weekday and person, giving each person one of five
 * fixed plans in turn. The rows use the same keys and Turkish place names as saved days, so the
 * working plan's actions read them alike.
 */
import { startOf } from "../../model/dates";
import type { PlannedLocation } from "../../model/workingPlan";
import type { Company } from "../company/demoCompany";
import { isPublicHoliday } from "../company/holidays";
import { mondayToFriday } from "../company/workdays";
import type { Db } from "../runtime/db";
import { keyOf, PlanMember, PlannedDay } from "./days";

/** The plans of the QDX unit for this week and the next; if neither has a holiday, also for the next week that has. */
export function seedWorkingPlan(db: Db, { people, day }: Company): void {
  const unit = people.filter(({ Team }) => Team === "QDX");
  for (const { id: Person } of unit) db.insert(PlanMember, { Person });
  const today = day(0);
  const weeks = [startOf("week", today), startOf("week", today, 1)];
  // Starts at 2 because weeks 0 and 1 are already in the list. With the first holiday in week 5,
  // weeks 2 to 4 stay unplanned.
  for (let week = 2; !weeks.some((monday) => mondayToFriday(monday).some(isPublicHoliday)); week++) {
    const monday = startOf("week", today, week);
    if (mondayToFriday(monday).some(isPublicHoliday)) weeks.push(monday);
  }
  for (const monday of weeks)
    for (const [place, date] of mondayToFriday(monday).entries()) {
      // A row here would make its person appear on the holiday, where weekOf leaves out whoever
      // has no place.
      if (isPublicHoliday(date)) continue;
      for (const [number, { id, FullName }] of unit.entries()) {
        // The newcomer has yet to plan the end of the week.
        if (FullName === "Deniz Yıldız" && place > 2) continue;
        // Steps of two through five plans give neighbours different days: on Wednesday (place 2)
        // person 0 gets plan 2 and person 1 plan 4. A full week uses each plan once, so nobody
        // exceeds the limit of remote days.
        const plan = plans[(number * 2 + place) % plans.length];
        db.insert(PlannedDay, { Key: keyOf(id, date), ...plan });
      }
    }
}

const at = (Name: string, StartTime = "", EndTime = ""): PlannedLocation => ({ Name, StartTime, EndTime });
const plans = [
  { isAllDay: true, Locations: [at("İzmir Ofis")] },
  { isAllDay: true, Locations: [at("Uzaktan Çalışma")] },
  {
    Locations: [at("İzmir Ofis", "09:00", "12:00"), at("Müşteri Ziyareti", "13:30", "17:30")],
    Description: "Öğleden sonra Manisa'dayım.",
  },
  { isAllDay: true, Locations: [at("İzmir Ofis")] },
  { Locations: [at("Eğitim", "09:00", "16:00")] },
];
