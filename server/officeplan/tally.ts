import * as v from "valibot";
import { dayText, endOf, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { type TallyPlanType, tallyPlanTypes } from "../../model/officePlan";
import { planners } from "../../model/roles";
import type { Employee } from "../company/company";
import { approvedLeaveDays } from "../company/leaveRequests";
import { MissingDay } from "../company/missingDay";
import { action, day, type Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { ownPlanner, requirePlanner } from "./workers";

const typed = v.strictObject({
  PlanDate: day,
  PlanType: v.picklist(Object.keys(tallyPlanTypes) as TallyPlanType[]),
});

/** The days on which the company doesn't know where the user was. */
export const tally = {
  /** Nothing for somebody who takes no part in office planning. */
  days: action(
    {},
    (_, session) => {
      const planner = ownPlanner(session);
      return planner && missingDays(session.db, planner.person).map(({ Day }) => dayText(Day));
    },
    planners,
  ),

  /** Takes all days or none: one that is not missing any more refuses them all. */
  send: action(
    { Days: v.pipe(v.array(typed), v.minLength(1), v.maxLength(366)) },
    ({ Days }, session) => {
      const { db, say } = session;
      const { person } = requirePlanner(session);
      const missing = new Map(missingDays(db, person).map(({ id, Day }) => [dayText(Day), id]));
      const all = absencesOf(db, person.id);
      // The answer to an earlier try may have got lost: what is on record as it was sent has been taken.
      const isTaken = ({ PlanDate, PlanType }: (typeof Days)[number]) =>
        all.some((day) => Number(day.Day) === Number(PlanDate) && day.PlanType === PlanType);
      const open = Days.filter((day) => !isTaken(day));
      const refused = open.find(({ PlanDate }) => !missing.has(dayText(PlanDate)));
      if (!refused) {
        for (const { PlanDate, PlanType } of open)
          db.update(MissingDay, missing.get(dayText(PlanDate)) ?? "", { PlanType });
      }
      return {
        TallyPlanCreateUserListStatu: !refused,
        TallyPlanCreateUserListMessage: refused ? `${dayText(refused.PlanDate)}: ${say(noLongerMissing)}` : "",
      };
    },
    planners,
  ),
};

const noLongerMissing: Pair = [
  "Bu gün artık eksik değil. Lütfen eksik günlerinizi yeniden açınız.",
  "This day is no longer missing. Please reopen your missing days.",
];

/** All days on which somebody was missing. Earlier releases kept some with the hour that the doors had named. */
export const absencesOf = (db: Db, Person: string | undefined): Row<MissingDay>[] =>
  db.all(MissingDay, { Person }).map((row) => ({ ...row, Day: row.Day && startOf("day", row.Day) }));

/** The days for which somebody has yet to say where they were. Leave that was approved later explains a day, too. */
function missingDays(db: Db, person: Row<Employee>): Row<MissingDay>[] {
  const days = absencesOf(db, person.id)
    .filter(({ PlanType }) => !PlanType)
    .sort((a, b) => Number(a.Day) - Number(b.Day));
  const [first, last] = [days[0]?.Day, days.at(-1)?.Day];
  if (!first || !last) return [];
  const away = approvedLeaveDays(db, person, first, endOf("day", last)).map(Number);
  return days.filter(({ Day }) => !away.includes(Number(Day)));
}
