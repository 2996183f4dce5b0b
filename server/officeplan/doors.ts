import { date, Entity, type Row, stored } from "../../model/entity";
import type { Db } from "../runtime/db";
import { MissingDay } from "./tally";

/**
 * Takes what the offices' doors have reported up to a day: who was expected there and didn't come. Of later days
 * nobody knows yet whether people kept to their plans. A report that comes again changes nothing.
 */
export function takeDoorReport(db: Db, UpTo: Date, missing: readonly Pick<Row<MissingDay>, "Person" | "Day">[]): void {
  const known = db.first(DoorReport) ?? db.insert(DoorReport, {});
  db.transaction(() => {
    for (const day of missing) if (!isReported(known, day)) db.insert(MissingDay, day);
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
