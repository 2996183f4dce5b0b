import type { Entity, Values } from "../../model/entity";
import { warn } from "../runtime/messages";
import type { Wording } from "../runtime/texts";
import { invalid, valid } from "../runtime/validation";

/** Something that a form needs before it is sent, and what to say without it: at a field, or in a message. */
type Check<T extends Entity> = readonly [isThere: unknown, text: Wording, at?: keyof Values<T> & string];

/** Says all that is wrong with a form at once; true when nothing is. */
export async function checkForm<T extends Entity>(view: T, checks: readonly Check<T>[]): Promise<boolean> {
  valid(view);
  const missing = checks.filter(([isThere]) => !isThere);
  for (const [, text, at] of missing) {
    if (at) invalid(view, at, text);
    else await warn(text);
  }
  return !missing.length;
}

export const needed: Wording = ["Bu alan zorunlu.", "This field is required."];
