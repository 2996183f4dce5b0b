import { randomInt } from "node:crypto";

/**
 * One-time codes of six digits, each for a purpose: "sms +90…". Whoever guesses has five tries for a
 * code, and after five codes an hour to wait. They live in memory only, where no copy of the database reveals them.
 */

/** A new code, which takes the place of an earlier one for the same purpose; nothing when there were too many. */
export function makeCode(now: Date, purpose: string): string | undefined {
  const time = now.getTime();
  for (const [key, { made }] of codes) if (time - made > hour) codes.delete(key);
  const { count = 0 } = codes.get(purpose) ?? {};
  if (count === 5) return;
  const digits = String(randomInt(1_000_000)).padStart(6, "0");
  codes.set(purpose, { digits, made: time, tries: 0, count: count + 1 });
  return digits;
}

/** What there is to say of a typed code. Only the right one is told that it comes too late. */
export function checkCode(now: Date, purpose: string, typed: string): "valid" | "invalid" | "expired" {
  const code = codes.get(purpose);
  if (!code || code.tries === 5) return "invalid";
  if (code.digits !== typed) {
    code.tries++;
    return "invalid";
  }
  return now.getTime() - code.made < hour / 4 ? "valid" : "expired";
}

/** Checks a code that is good for one use. */
export function spendCode(now: Date, purpose: string, typed: string): boolean {
  const isValid = checkCode(now, purpose, typed) === "valid";
  if (isValid) codes.delete(purpose);
  return isValid;
}

const hour = 60 * 60 * 1000;

interface Code {
  digits: string;
  made: number;
  tries: number;
  /** How many there were for this purpose, without an hour's pause. */
  count: number;
}

const codes = new Map<string, Code>();
