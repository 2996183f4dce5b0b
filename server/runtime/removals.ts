import { dayLength } from "../../model/dates";
import { date, Entity, stored } from "../../model/entity";
import type { Server } from "./action";

/*
 * Phones learn which rows were removed since they last asked. Whoever has not used the app for `SessionDays` signs in
 * anew, and their phone then begins with nothing: so no removed row needs to be remembered for longer.
 */

/** Whether removals have been forgotten that a phone has not learned of: only if it begins anew do those rows leave it. */
export const isTooOld = (server: Clocked, since: number): boolean => since > 0 && since < forgottenUpTo(server);

/** Forgets some old removals at a time, so that nobody has to wait for it. */
export function forgetRemovals(server: Clocked): void {
  const { db, now } = server;
  const last = db.all(DayMark).at(-1)?.At;
  if (!last || last.getTime() <= now().getTime() - dayLength) db.insert(DayMark, { At: now(), UpTo: db.upTo });
  const upTo = forgottenUpTo(server);
  db.sql`DELETE FROM _removed WHERE rowid IN (SELECT rowid FROM _removed WHERE _changed <= ${upTo} LIMIT 1000)`;
  for (const { id } of pastMarks(server).slice(0, -1)) db.remove(DayMark, id);
}

type Clocked = Pick<Server, "db" | "now" | "settings">;

/** How far the database's changes had come on a day: removals are numbered like them, and have no date. */
export class DayMark extends Entity {
  static stored = stored<DayMark>("System.DayMark", "server", { few: true });
  At = date();
  UpTo = 0;
}

const forgottenUpTo = (server: Clocked) => pastMarks(server).at(-1)?.UpTo ?? 0;

function pastMarks({ db, now, settings }: Clocked) {
  const oldest = now().getTime() - settings.SessionDays * dayLength;
  return db.all(DayMark).filter(({ At }) => At && At.getTime() < oldest);
}
