import type { Entity, Values } from "../../model/entity";
import type { Wording } from "../runtime/texts";
import { invalid, valid, warnAt } from "../runtime/validation";

/** Something that a form needs before it is sent, and what to say without it: at its field, or in a dialog. */
type Check<T extends Entity> = readonly [isThere: unknown, text: Wording, at: keyof Values<T> & string, as?: "dialog"];

/** Says all that is wrong with a form at once; true when nothing is. */
export async function checkForm<T extends Entity>(view: T, checks: readonly Check<T>[]): Promise<boolean> {
  valid(view);
  const missing = checks.filter(([isThere]) => !isThere);
  for (const [, text, at, as] of missing) {
    if (as) await warnAt(view, [at], text);
    else invalid(view, at, text);
  }
  return !missing.length;
}

export const needed: Wording = ["Bu alan zorunlu.", "This field is required."];
