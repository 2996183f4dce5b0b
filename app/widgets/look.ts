import type { Role } from "../../model/roles";
import { hasRole } from "../runtime/session";
import type { Classes } from "../theme/style";

/** What every control takes. */
export interface Look {
  class?: Classes;
  /** The roles that see it; everybody without it. */
  for?: readonly Role[];
}

/** What every control takes that can be tapped. */
export interface Tap {
  /** The flow that a tap runs; further taps do nothing until it ends. */
  onTap?: () => unknown;
  /** The roles whose tap does something; everybody's without it. */
  may?: readonly Role[];
  /** Changes the page's form, and so takes no tap while that is sent. */
  changes?: boolean;
}

export const seen = (look: Look) => !look.for || hasRole(...look.for);

/** For lists: a row keeps its elements when the list around it changes. */
export function keyOf(item: unknown, index: number) {
  const { id, _GUID } = (item ?? {}) as { id?: string; _GUID?: string };
  return id ?? _GUID ?? index;
}
