import { randomInt } from "node:crypto";
import { Limit } from "../runtime/limit";

/**
 * One-time codes, each for a person and a purpose. Whoever guesses has five tries for a code, and after
 * five codes of a person an hour to wait, whatever they were for; a right one ends the count. They live
 * in memory only, where no copy of the database reveals them.
 *
 *     const code = documentCodes.make(now(), account.id, "payslip");
 *     if (documentCodes.check(now(), account.id, "payslip", typed) === "valid") …
 */
export class Codes {
  private readonly codes = new Map<string, Code>();
  private readonly made = new Limit(5, 60);

  constructor(private readonly digits: number) {}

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

  /** What there is to say of a typed code, which stays good for 15 minutes. Only the right one is told that it comes too late. */
  check(now: Date, person: string, purpose: string, typed: string): "valid" | "invalid" | "expired" {
    const code = this.codes.get(`${person} ${purpose}`);
    if (!code || code.tries === 5) return "invalid";
    if (code.digits !== typed) {
      code.tries++;
      return "invalid";
    }
    if (now.getTime() - code.made >= hour / 4) return "expired";
    this.made.clear(person);
    return "valid";
  }

  /** Checks a code that is good for one use. To `check` it stays right: whoever lost the answer types it again. */
  spend(now: Date, person: string, purpose: string, typed: string): boolean {
    const code = this.codes.get(`${person} ${purpose}`);
    if (!code || code.isSpent || this.check(now, person, purpose, typed) !== "valid") return false;
    code.isSpent = true;
    return true;
  }
}

/** Those that open somebody's personal documents, by their kind. */
export const documentCodes = new Codes(5);

const hour = 60 * 60 * 1000;

interface Code {
  digits: string;
  made: number;
  tries: number;
  isSpent?: boolean;
}
