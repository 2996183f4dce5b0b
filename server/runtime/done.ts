import { startOf } from "../../model/dates";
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
export const noteDone = ({ db, account, now }: Session, key: string, Answer = ""): void =>
  void db.insert(Done, { id: `${account.id} ${key}`, At: now(), Answer });

/** Forgets what nobody sends again: a browser gives up within minutes, a phone may lie in a drawer for weeks. */
export function forgetDone({ db, now }: Server): void {
  const [lately, longAgo] = [startOf("day", now(), -1), startOf("day", now(), -90)];
  db.sql`DELETE FROM ${Done} WHERE At < ${longAgo} OR (At < ${lately} AND Answer != '')`;
}

class Done extends Entity {
  static stored = stored<Done>("System.Done", "server");
  At = date();
  Answer = "";
}
