import { startOf } from "../../model/dates";
import { date, Entity, type Row, stored } from "../../model/entity";
import { MissingDay } from "../company/missingDay";
import type { Db } from "../runtime/db";
import { absencesOf } from "./tally";

/**
 * Takes what the doors of a site have reported up to a day: who was expected there and didn't come. Of later days nobody
 * knows yet whether its people kept to their plans. A report that comes again changes nothing.
 */
export function takeDoorReport(
  db: Db,
  Site: string,
  UpTo: Date,
  missing: readonly Pick<Row<MissingDay>, "Person" | "Day">[],
): void {
  const known = db.first(DoorReport, { Site }) ?? db.insert(DoorReport, { Site });
  db.transaction(() => {
    for (const { Person, Day: moment } of missing) {
      const Day = moment && startOf("day", moment);
      const isKnown = absencesOf(db, Person).some((absence) => Number(absence.Day) === Number(Day));
      if (!isKnown) db.insert(MissingDay, { Person, Day });
    }
    if (!isReported(known, { Day: UpTo })) db.update(DoorReport, known.id, { UpTo });
  });
}

/** Tells for each day whether the doors of a site have reported it. */
export function reportedDays(db: Db, Site: string): (day: Date) => boolean {
  const known = db.first(DoorReport, { Site });
  return (Day) => !!known && isReported(known, { Day });
}

/** There is one for each site. */
export class DoorReport extends Entity {
  static stored = stored<DoorReport>("Kalto_Lunvik.DoorReport", "server", { few: true });
  Site = "";
  /** The last day that was reported. */
  UpTo = date();
}

const isReported = ({ UpTo }: Row<DoorReport>, { Day }: Pick<Row<MissingDay>, "Day">) => !!UpTo && !!Day && Day <= UpTo;
