import { dayLength } from "../../model/dates";
import { date, Entity, stored } from "../../model/entity";
import type { Server, Session } from "./action";

/*
 * What phones have had done. A browser sends a request again by itself when its connection is cut, up to
 * six times for one tap, and a phone sends a change again whose answer got lost: whatever has a key that
 * its account has used before is done already.
 */

/** Whether this was done, and what was answered; the answer is empty where nobody needs it. */
export const findDone = ({ db, account }: Session, key: string): { Answer: string } | undefined =>
  db.get(Done, `${account.id} ${key}`);

/** Belongs into the transaction of what it notes. */
export function noteDone({ db, account, now }: Session, key: string, Answer = ""): void {
  // A browser gives up within minutes, a phone may lie in a drawer for weeks.
  const Until = new Date(now().getTime() + (Answer ? 1 : 14) * dayLength);
  db.insert(Done, { id: `${account.id} ${key}`, Until, Answer });
}

/** Forgets what nobody sends again. */
export const forgetDone = ({ db, now }: Server): void => void db.sql`DELETE FROM ${Done} WHERE Until < ${now()}`;

class Done extends Entity {
  static stored = stored<Done>("System.Done", "server", { lookups: ["Until"] });
  Until = date();
  Answer = "";
}
