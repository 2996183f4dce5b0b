import { randomInt } from "node:crypto";

/**
 * One-time codes of six digits, each for a person and a purpose. Whoever guesses has five tries for a
 * code, and after five codes of a person an hour to wait, whatever they were for. They live in memory
 * only, where no copy of the database reveals them.
 */

/** A new code, which takes the place of an earlier one for the same purpose; nothing when the person had too many. */
export function makeCode(now: Date, person: string, purpose: string): string | undefined {
  const time = now.getTime();
  for (const [key, { made }] of codes) if (time - made > hour) codes.delete(key);
  const lately = (made.get(person) ?? []).filter((moment) => time - moment < hour);
  if (lately.length === 5) return;
  made.set(person, [...lately, time]);
  const digits = String(randomInt(1_000_000)).padStart(6, "0");
  codes.set(purpose, { person, digits, made: time, tries: 0 });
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
  const code = codes.get(purpose);
  if (!code || checkCode(now, purpose, typed) !== "valid") return false;
  codes.delete(purpose);
  made.delete(code.person);
  return true;
}

const hour = 60 * 60 * 1000;

interface Code {
  person: string;
  digits: string;
  made: number;
  tries: number;
}

const codes = new Map<string, Code>();
/** When a person's last codes were made, since one of them was used. */
const made = new Map<string, number[]>();
