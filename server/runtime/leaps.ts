import { Entity, stored } from "../../model/entity";
import type { Server } from "./action";
import { isTooOld } from "./removals";

/*
 * A database that was restored from its backup lacks the last changes, which phones know and count by their numbers.
 * If the next changes got the same numbers, those phones would miss them. So at each start the numbers leap to the
 * clock's microseconds: changes are never so fast that counting them could reach these. Nothing has a number that was
 * leapt over: a phone that has come so far knows what is lost, and begins anew.
 */

type Clocked = Pick<Server, "db" | "now" | "settings">;

export function leapAhead(server: Clocked): void {
  const { db, now } = server;
  const [From, To] = [db.upTo, now().getTime() * 1000];
  if (To <= From) return;
  db.transaction(() => {
    for (const { id, To } of db.all(Leap)) if (isTooOld(server, To)) db.remove(Leap, id);
    db.sql`UPDATE _counter SET n = ${To}`;
    db.insert(Leap, { From, To });
  });
}

/** Whether a phone has followed changes that the database doesn't have. */
export const knowsTooMuch = ({ db }: Pick<Server, "db">, since: number): boolean =>
  since > 0 && db.all(Leap).some(({ From, To }) => From < since && since < To);

/** Numbers that no change has: those between the two. */
export class Leap extends Entity {
  static stored = stored<Leap>("System.Leap", "server", { few: true });
  From = 0;
  To = 0;
}
