import * as v from "valibot";
import { toJson } from "../../model/json";
import { confirmPhone } from "./accounts";
import { type Action, list, Refusal, type RefusalCode, type Session, text } from "./action";
import { findDone, noteDone } from "./done";
import { describeFault } from "./fault";
import { type HeldCalls, maySendHeld } from "./held";

/** The largest page makes a dozen calls at once. */
const most = 100;

export const callsSchema = v.pipe(
  // Counted first: a million calls would take long to look at.
  list(v.unknown(), most),
  v.array(v.strictObject({ id: v.number(), action: text, input: v.optional(v.unknown()) })),
);
type Call = v.InferOutput<typeof callsSchema>[number];

/** The calls of a request whose answers did not come. */
export const lostSchema = v.strictObject({ request: text, ids: list(v.number(), most) });

/**
 * Carries out what phones call, each call once: a browser repeats a request by itself when its connection is
 * cut, and a phone asks what has become of a call whose answer did not come.
 */
export class Calls {
  /**
   * The latest answers, by account, request and call. The database lacks some of them: to calls that still run, that
   * write nothing there, such as one that sends a code, or whose answer is secret.
   */
  private readonly lately = new Map<string, Promise<string>>();

  constructor(
    private readonly actions: ReadonlyMap<string, Action<unknown, unknown>>,
    private readonly held: HeldCalls,
  ) {}

  /** The line with the answer to a call; `request` is the key of its request. */
  answer(call: Call, session: Session, request: string | undefined): Promise<string> {
    return request
      ? this.once(call.id, session, request, (key) => this.carryOut(call, session, key))
      : this.carryOut(call, session);
  }

  /** The answer to a call, if it has arrived. If not, it will never be carried out, and the phone may say so. */
  answerLost(id: number, session: Session, request: string): Promise<string> {
    return this.once(
      id,
      session,
      request,
      async (key) => (session.signedIn && findDone(session, key)?.Answer) || failure(id, "offline"),
    );
  }

  private once(id: number, session: Session, request: string, act: (key: string) => Promise<string>): Promise<string> {
    const key = `${request} ${id}`;
    const own = `${session.signedIn ? session.account.id : ""} ${key}`;
    const known = this.lately.get(own);
    if (known) return known;
    const line = act(key);
    this.lately.set(own, line);
    const [oldest = ""] = this.lately.size > 20_000 ? this.lately.keys() : [];
    this.lately.delete(oldest);
    const forget = () => this.lately.delete(own);
    // Long answers are lists and documents. They would fill the memory, and reading them twice does no harm. Where the
    // search for a lost answer fails, the phone asks again.
    void line.then(({ length }) => length > 4000 && forget(), forget);
    return line;
  }

  private async carryOut({ id, action, input }: Call, session: Session, key?: string): Promise<string> {
    const { db } = session;
    try {
      const act = this.actions.get(action);
      if (!act) throw new Refusal("outdated", "no such action");
      hold(session, this.held.mayCall(action));
      const known = key && session.signedIn && findDone(session, key)?.Answer;
      if (known) return known;

      const written = { rows: 0 };
      const finish = (value: unknown) => {
        if (this.held.isConfirmedBy(action, value)) confirmPhone(session);
        const objects = session.isHeld ? session.brought.filter(maySendHeld) : session.brought;
        const line = `${toJson({ id, value, ...(objects.length && { objects, upTo: db.upTo }) })}\n`;
        if (key && session.signedIn && written.rows && !session.isSecret) noteDone(session, key, line);
        return line;
      };
      // In one transaction: what the call writes and the note that it is done are both kept, or neither.
      const line = db.transaction(() => {
        const value = db.counted(written, () => act(input, session));
        return value instanceof Promise ? { later: value } : finish(value);
      });
      return typeof line === "string" ? line : finish(await line.later);
    } catch (error) {
      return failure(id, codeOf(error, session, action));
    }
  }
}

/** Refuses what a held session asks, unless it `may`. */
export function hold(session: Session, may: boolean): Session {
  if (session.isHeld && !may) throw new Refusal("forbidden", "the phone is not confirmed");
  return session;
}

/** What the phone learns of an error. The rest stays in the server's log. */
export function codeOf(error: unknown, session: Session, where: string): RefusalCode {
  // Not even the log may tell who has tried to report something in confidence.
  const { log } = where.startsWith("ethics.") ? session.server : session;
  if (!(error instanceof Refusal)) log(`${where} failed: ${describeFault(error)}`);
  else if (error.message) log(`${where} refused: ${error.code}, ${error.message}`);
  return error instanceof Refusal ? error.code : "failed";
}

const failure = (id: number, error: RefusalCode | "offline") => `${toJson({ id, error })}\n`;
