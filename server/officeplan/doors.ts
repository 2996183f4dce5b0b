import { startOf } from "../../model/dates";
import { date, Entity, type Row, stored } from "../../model/entity";
import { MissingDay } from "../company/missingDay";
import type { Db } from "../runtime/db";
import { absencesOf } from "./tally";

/**
 * Takes what the offices' doors have reported up to a day: who was expected there and didn't come. Of later days
 * nobody knows yet whether people kept to their plans. Each site may send its own; one that comes again changes nothing.
 */
export function takeDoorReport(db: Db, UpTo: Date, missing: readonly Pick<Row<MissingDay>, "Person" | "Day">[]): void {
  const known = db.first(DoorReport) ?? db.insert(DoorReport, {});
  db.transaction(() => {
    for (const { Person, Day: moment } of missing) {
      const Day = moment && startOf("day", moment);
      const isKnown = absencesOf(db, Person).some((absence) => Number(absence.Day) === Number(Day));
      if (!isKnown) db.insert(MissingDay, { Person, Day });
    }
    if (!isReported(known, { Day: UpTo })) db.update(DoorReport, known.id, { UpTo });
  });
}

/** Tells for each day whether the doors have reported it. */
export function reportedDays(db: Db): (day: Date) => boolean {
  const known = db.first(DoorReport);
  return (Day) => !!known && isReported(known, { Day });
}

/** There is one for the whole company. */
export class DoorReport extends Entity {
  static stored = stored<DoorReport>("Kalto_Lunvik.DoorReport", "server", { few: true });
  /** The last day that was reported. */
  UpTo = date();
}

const isReported = ({ UpTo }: Row<DoorReport>, { Day }: Pick<Row<MissingDay>, "Day">) => !!UpTo && !!Day && Day <= UpTo;
