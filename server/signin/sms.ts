import { randomInt } from "node:crypto";
import { Entity, type Row, stored } from "../../model/entity";
import { Employee, subscriberNumber } from "../company/company";
import { pretendToSend, sendMessage } from "../company/gateway";
import { tokenFor } from "../runtime/accounts";
import { Refusal, type Session } from "../runtime/action";
import { Limit } from "../runtime/limit";

/*
 * Signing in with a code by SMS. Anybody can ask for a code for any number and try one, so strangers must
 * neither learn whose it is nor lock its owner out. All numbers are answered alike; however often a code is
 * asked for, the last message holds a good one; and what limits the guesses of strangers doesn't touch a
 * phone on which the worker has signed in before.
 */

/** Sends a code to this number, if a worker has it; false when nothing can be sent to it, whoever has it. */
export async function sendSignInCode(session: Session, PhoneNumber: string, DeviceId: string): Promise<boolean> {
  const number = subscriberNumber(PhoneNumber);
  if (number.length < 10) return false;
  const worker = workerWith(number, session);
  if (!isOwnPhone(session, worker, DeviceId) && !asked.take(session.now(), session.network))
    throw new Refusal("wait", "too many sign-in codes for one network");
  const code = worker && codeFor(session.now(), worker.id);
  if (!code || code.sent === 5) return pretendToSend(session);
  code.sent++;
  const isSent = await sendMessage(session, worker.Phone, `KALTO+ giriş kodunuz / Your sign-in code: ${code.digits}`);
  if (!isSent) code.sent--;
  return isSent;
}

/** The token of a session for the code; empty when it is not accepted. */
export function signInWithCode(session: Session, PhoneNumber: string, DeviceId: string, typed: string): string {
  const { db, network } = session;
  const now = session.now();
  const number = subscriberNumber(PhoneNumber);
  const worker = workerWith(number, session);
  const isOwn = isOwnPhone(session, worker, DeviceId);
  const limits: [Limit, string][] = [[wrong.number, `${number} ${isOwn ? DeviceId : network}`]];
  if (!isOwn) limits.push([wrong.network, network], [wrong.everywhere, ""]);
  if (limits.some(([limit, key]) => limit.isReached(now, key))) throw new Refusal("wait", "too many wrong codes");

  const code = codes.get(worker?.id ?? "");
  const isOpen = code && code.until > now.getTime() && [undefined, DeviceId].includes(code.usedBy);
  if (!worker?.Employee_Account || !isOpen || code.digits !== typed) {
    // Where no code waits, there is nothing to guess: made-up numbers must not keep every new phone out.
    for (const [limit, key] of limits) if (isOpen || limit !== wrong.everywhere) limit.take(now, key);
    return "";
  }
  code.usedBy = DeviceId;
  code.until = Math.min(code.until, now.getTime() + minute);
  if (!isOwn) db.insert(OwnPhone, { id: `${worker.id} ${DeviceId}` });
  return tokenFor(session, worker.Employee_Account);
}

/** The codes that strange phones of one network may ask for in an hour: a whole plant can stand behind one address. */
const asked = new Limit(3000, 60);

/**
 * The wrong codes that strange phones may send in an hour: for one number from one network, from one
 * network, and all. Of a million codes a thousand are tried: the odds of a hit stay at 1 to 1000.
 */
const wrong = { number: new Limit(10, 60), network: new Limit(300, 60), everywhere: new Limit(1000, 60) };

interface Code {
  digits: string;
  until: number;
  /** How many messages have brought it. */
  sent: number;
  /** The phone that has signed in with it. It may do so again for a minute, for the answer may have got lost. */
  usedBy?: string;
}

/** By worker, oldest first. They live in memory only, where no copy of the database reveals them. */
const codes = new Map<string, Code>();
const minute = 60_000;
const quarter = 15 * minute;

/** For a quarter of an hour a worker's code stays the same; after that it is good for another, until the next has come. */
function codeFor(now: Date, worker: string): Code {
  const time = now.getTime();
  for (const [old, { until }] of codes) {
    if (until > time) break;
    codes.delete(old);
  }
  const known = codes.get(worker);
  if (known && known.until - quarter > time) return known;
  const code = { digits: String(randomInt(1_000_000)).padStart(6, "0"), until: time + 2 * quarter, sent: 0 };
  codes.delete(worker);
  codes.set(worker, code);
  return code;
}

/** A phone on which a worker has signed in; the id names both. */
class OwnPhone extends Entity {
  static stored = stored<OwnPhone>("Administration.OwnPhone", "server");
}

const isOwnPhone = ({ db }: Session, worker: Row<Employee> | undefined, DeviceId: string) =>
  !!worker && !!db.get(OwnPhone, `${worker.id} ${DeviceId}`);

/** The blue-collar employee who has an account and this number. */
const workerWith = (SubscriberNumber: string, { db }: Session): Row<Employee> | undefined =>
  db.all(Employee, { SubscriberNumber, BlueCollar: true }).find(({ Employee_Account }) => Employee_Account);
