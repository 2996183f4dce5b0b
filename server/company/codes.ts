import { randomInt } from "node:crypto";
import { Limit } from "../runtime/limit";

/**
 * One-time codes, each for a person and a purpose. A code allows five wrong tries. After five codes, whatever they
 * were for, a person waits an hour for the next; typing one correctly starts the count anew. Codes live in memory
 * only, so no copy of the database reveals them.
 *
 *     const code = documentCodes.make(now(), account.id, "payslip");
 *     if (documentCodes.check(now(), account.id, "payslip", typed) === "valid") …
 */
export class Codes {
  private readonly codes = new Map<string, Code>();
  private readonly made = new Limit(5, 60);

  /** For so many minutes after its first use a code is still good, within its own time. */
  constructor(
    private readonly digits: number,
    private readonly useFor = 15,
  ) {}

  /** A new code, which takes the place of an earlier one for the same purpose; nothing when the person had too many. */
  make(now: Date, person: string, purpose: string): string | undefined {
    const time = now.getTime();
    for (const [key, { made }] of this.codes) if (time - made > hour) this.codes.delete(key);
    if (!this.made.take(now, person)) return;
    const digits = String(randomInt(10 ** this.digits)).padStart(this.digits, "0");
    this.codes.set(`${person} ${purpose}`, { digits, made: time, tries: 0 });
    return digits;
  }

  /** Forgets a code that could not be sent. It counts only if somebody has guessed at it meanwhile. */
  cancel(person: string, purpose: string, digits: string): void {
    const key = `${person} ${purpose}`;
    const code = this.codes.get(key);
    if (code?.digits !== digits) return;
    if (!code.tries) this.made.giveBack(person);
    this.codes.delete(key);
  }

  /** Checks a typed code. It is good for 15 minutes at most; only a right one is called expired, to tell guessers nothing. */
  check(now: Date, person: string, purpose: string, typed: string): "valid" | "invalid" | "expired" {
    const code = this.codes.get(`${person} ${purpose}`);
    if (!code || code.tries === 5) return "invalid";
    if (code.digits !== typed) {
      code.tries++;
      return "invalid";
    }
    const time = now.getTime();
    if (time - code.made >= hour / 4 || time - (code.used ?? time) >= this.useFor * minute) return "expired";
    code.used ??= time;
    this.made.clear(person);
    return "valid";
  }

  /** Uses up a code that is good for one use. `check` still accepts it: whoever lost the answer types it again. */
  spend(now: Date, person: string, purpose: string, typed: string): boolean {
    const code = this.codes.get(`${person} ${purpose}`);
    if (!code || code.isSpent || this.check(now, person, purpose, typed) !== "valid") return false;
    code.isSpent = true;
    return true;
  }
}

/**
 * The codes that open personal documents; their purpose is the kind of document. They are used up soon, because a code
 * stays typed on its page: whoever picks up the phone later would see the salary with one tap.
 */
export const documentCodes = new Codes(5, 2);

const minute = 60 * 1000;
const hour = 60 * minute;

interface Code {
  digits: string;
  made: number;
  tries: number;
  /** When it was first typed correctly. */
  used?: number;
  isSpent?: boolean;
}
