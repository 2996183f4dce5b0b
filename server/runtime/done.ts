import { dayLength } from "../../model/dates";
import { date, Entity, stored } from "../../model/entity";
import type { Server, Session } from "./action";

/*
 * Notes which calls and changes are done, by account and by the key that the phone gave them, so that none is done
 * twice. A browser repeats a request by itself when its connection is cut, up to six times for one tap, and a phone
 * sends a change again if its answer got lost.
 */

/** Whether this was done, and what was answered; the answer is empty where nobody needs it. */
export const findDone = ({ db, account }: Session, key: string): { Answer: string } | undefined =>
  db.get(Done, `${account.id} ${key}`);

/** Call it in the transaction of what is done, so that both are stored or neither. */
export function noteDone({ db, account, now, settings }: Session, key: string, Answer = ""): void {
  // Only calls have an answer, and browsers stop repeating them within minutes. A change waits until the app is used again.
  const Until = new Date(now().getTime() + (Answer ? 1 : settings.SessionDays) * dayLength);
  db.insert(Done, { id: `${account.id} ${key}`, Until, Answer });
}

/** Forgets what nobody will send again. */
export const forgetDone = ({ db, now }: Server): void => void db.sql`DELETE FROM ${Done} WHERE Until < ${now()}`;

export class Done extends Entity {
  static stored = stored<Done>("System.Done", "server", { lookups: ["Until"] });
  Until = date();
  Answer = "";
}
