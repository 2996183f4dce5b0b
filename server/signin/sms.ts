import { randomInt } from "node:crypto";
import { Entity, type Row, stored } from "../../model/entity";
import { Employee, subscriberNumber } from "../company/company";
import { pretendToSend, sendMessage } from "../company/gateway";
import { tokenFor } from "../runtime/accounts";
import { Refusal, type Session } from "../runtime/action";
import { Limit } from "../runtime/limit";
import { ownershipOf } from "./owner";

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
  const { worker, sharer, problem } = workerWith(number, session);
  if (!isOwnPhone(session, worker, DeviceId) && !asked.take(session.now(), session.network))
    throw new Refusal("wait", "too many sign-in codes for one network");
  if (problem) session.log(`A phone number signs nobody in: ${problem}`);
  // What is sent to a shared number counts like a code, though nobody can use that.
  const code = worker ? codeFor(session.now(), worker.id) : sharer && codeFor(session.now(), `shared ${number}`);
  const { Phone } = worker ?? sharer ?? {};
  if (!code || !Phone || code.sent === 5) return pretendToSend(session);
  code.sent++;
  const text = worker ? `KALTO+ giriş kodunuz / Your sign-in code: ${code.digits}` : sharedNumber;
  const isSent = await sendMessage(session, Phone, text);
  if (!isSent) code.sent--;
  return isSent;
}

/** The page answers all numbers alike, so whoever reads the message learns it here. */
const sharedNumber =
  "KALTO+: Bu numara birden fazla çalışanda kayıtlı olduğu için kod gönderilemiyor. Lütfen İnsan Kaynaklarına başvurunuz. / Several employees have this number on record, so no code can be sent. Please contact Human Resources.";

/** The token of a session for the code; empty when it is not accepted. */
export function signInWithCode(session: Session, PhoneNumber: string, DeviceId: string, typed: string): string {
  const { db, network } = session;
  const now = session.now();
  const number = subscriberNumber(PhoneNumber);
  const { worker } = workerWith(number, session);
  const isOwn = isOwnPhone(session, worker, DeviceId);
  const here = `${number} ${isOwn ? DeviceId : network}`;
  const counts: [Limit, string][] = [[wrong.here, here]];
  if (!isOwn) counts.push([wrong.number, number], [wrong.network, network], [wrong.everywhere, ""]);
  if (counts.some(([limit, key]) => limit.isReached(now, key)) || (!isOwn && isSuspect(now, number, network)))
    throw new Refusal("wait", "too many wrong codes");

  const code = codes.get(worker?.id ?? "");
  const isOpen = code && code.until > now.getTime() && [undefined, DeviceId].includes(code.usedBy);
  if (!worker?.Employee_Account || !isOpen || code.digits !== typed) {
    for (const [limit, key] of counts) limit.take(now, key);
    return "";
  }
  // Whoever gets it right in the end had only mistyped, so those tries don't count. Many do when a plant signs in.
  const slips = wrong.here.countOf(now, here);
  for (const [limit, key] of counts) limit.giveBack(key, slips);
  if (!isOwn) asked.giveBack(network, code.sent);
  code.usedBy = DeviceId;
  code.until = Math.min(code.until, now.getTime() + minute);
  if (!isOwn) db.insert(OwnPhone, { id: `${worker.id} ${DeviceId}` });
  return tokenFor(session, worker.Employee_Account);
}

/**
 * How many codes the strange phones of one network may ask for in ten minutes without using them. A whole plant can
 * stand behind one address, and on its first day all phones are strange.
 */
const asked = new Limit(3000, 10);

/**
 * How many wrong codes may come in five minutes. `here` counts those for one number from one network, or from the
 * worker's own phone; the others count only strange phones. So at most ten thousand of a million codes can be tried in
 * an hour, and that takes a hundred networks; yet whom a stranger keeps out gets in a few minutes later.
 */
const wrong = {
  // A colleague who tries codes by hand must not keep the others of the plant's Wi-Fi out.
  here: new Limit(8, 5),
  number: new Limit(80, 5),
  network: new Limit(25, 5),
  everywhere: new Limit(800, 5),
};

/**
 * Whether a strange phone must wait before a limit is reached: once a part of it is used, only those go on who have sent
 * few wrong codes themselves. Otherwise somebody with a few dozen networks could keep everybody out.
 */
const isSuspect = (now: Date, number: string, network: string) =>
  (wrong.number.isReached(now, number, 8) && wrong.here.isReached(now, `${number} ${network}`, 2)) ||
  shares.some(([used, own]) => wrong.everywhere.isReached(now, "", used) && wrong.network.isReached(now, network, own));

/**
 * How many wrong codes a network may send once so many have come from everywhere. On a plant's first day, many mistype at
 * the same time: it takes 16 networks that guess to keep out a plant where ten have, and 36 where three have.
 */
const shares = [
  [400, 10],
  [600, 3],
] as const;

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

/** A worker's code stays the same for a quarter of an hour. Then it is good for another, unless a new one is sent. */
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
export class OwnPhone extends Entity {
  static stored = stored<OwnPhone>("Administration.OwnPhone", "server");
}

const isOwnPhone = ({ db }: Session, worker: Row<Employee> | undefined, DeviceId: string) =>
  !!worker && !!db.get(OwnPhone, `${worker.id} ${DeviceId}`);

/** The blue-collar employee who signs in with this number or, where several could, one of them to write to. */
function workerWith(SubscriberNumber: string, session: Session) {
  const workers = session.db.all(Employee, { SubscriberNumber, BlueCollar: true });
  const { owner, isShared, problem } = ownershipOf(
    session,
    workers.map(({ Employee_Account }) => Employee_Account),
  );
  const worker = workers.find(({ Employee_Account }) => owner && Employee_Account === owner);
  return { worker, sharer: isShared ? workers[0] : undefined, problem };
}
