import * as v from "valibot";
import { toJson } from "../../model/json";
import { confirmPhone } from "./accounts";
import { type Action, Refusal, type Session } from "./action";
import { findDone, noteDone } from "./done";
import { type HeldCalls, maySendHeld } from "./held";

/** The largest page asks a dozen things at once. */
export const callsSchema = v.pipe(
  v.array(v.unknown()),
  v.maxLength(100),
  v.array(v.strictObject({ id: v.number(), action: v.string(), input: v.optional(v.unknown()) })),
);
type Call = v.InferOutput<typeof callsSchema>[number];

/**
 * Makes a server's way to carry out a call, which gives the line with the answer. A browser repeats a
 * request by itself when its connection is cut: a call that comes again, in a request of the same key,
 * gets the first answer again.
 */
export function answering(held: HeldCalls) {
  /**
   * Also to calls that still run, that change nothing in the database, such as one that sends a code,
   * or whose answer must not be written down.
   */
  const lately = new Map<string, Promise<string>>();
  return (act: Act | undefined, call: Call, session: Session, request?: string): Promise<string> => {
    if (!request) return carryOut(held, act, call, session);
    const key = `${request} ${call.id}`;
    const own = `${session.signedIn ? session.account.id : ""} ${key}`;
    const known = lately.get(own);
    if (known) return known;
    const line = carryOut(held, act, call, session, key);
    lately.set(own, line);
    const [oldest = ""] = lately.size > 20_000 ? lately.keys() : [];
    lately.delete(oldest);
    // Lists and documents are only read; all of them together would fill the memory.
    void line.then(({ length }) => length > 4000 && lately.delete(own));
    return line;
  };
}

/** Refuses what a held session asks, unless it `may`. */
export function hold(session: Session, may: boolean): Session {
  if (session.isHeld && !may) throw new Refusal("forbidden", "the phone is not confirmed");
  return session;
}

/** What the phone learns of an error. The rest stays in the server's log. */
export function codeOf(error: unknown, { log }: Session, where: string): string {
  if (!(error instanceof Refusal)) log(`${where} failed: ${error instanceof Error ? error.stack : error}`);
  else if (error.message) log(`${where} refused: ${error.code}, ${error.message}`);
  return error instanceof Refusal ? error.code : "failed";
}

type Act = Action<unknown, unknown>;

async function carryOut(
  held: HeldCalls,
  act: Act | undefined,
  { id, action, input }: Call,
  session: Session,
  key?: string,
): Promise<string> {
  const { db } = session;
  try {
    if (!act) throw new Refusal("invalid", "no such action");
    hold(session, held.mayCall(action));
    const known = key && session.signedIn && findDone(session, key)?.Answer;
    if (known) return known;

    const written = db.written;
    const finish = (value: unknown) => {
      if (held.isConfirmedBy(action, value)) confirmPhone(session);
      const objects = session.isHeld ? session.brought.filter(maySendHeld) : session.brought;
      const line = `${toJson({ id, value, ...(objects.length && { objects, upTo: db.upTo }) })}\n`;
      if (key && session.signedIn && db.written > written && !session.isSecret) noteDone(session, key, line);
      return line;
    };
    // What was written and the note that it is done last together or not at all.
    const line = db.transaction(() => {
      const value = act(input, session);
      return value instanceof Promise ? { later: value } : finish(value);
    });
    return typeof line === "string" ? line : finish(await line.later);
  } catch (error) {
    return `${toJson({ id, error: codeOf(error, session, action) })}\n`;
  }
}
