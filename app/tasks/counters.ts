import type { TaskHelper } from "../../model/tasks";
import type { Role } from "../../model/roles";
import { hasRole } from "../runtime/session";

/**
 * The flows that count a source's open tasks for the badge; each adds its count to the helper and
 * keeps it in the badge cache. A task source adds its own here.
 */
const counters: readonly Counter[] = [];

export interface Counter {
  count: (helper: TaskHelper) => unknown;
  /** Whose badge asks this source. */
  roles: readonly Role[];
  /** A setting may leave a source out. */
  isOn?: () => boolean;
}

/** Asks all sources of the user side by side; one that fails adds nothing and holds up nobody. */
export const countTasks = (helper: TaskHelper): Promise<unknown> =>
  Promise.allSettled(
    counters.filter(({ roles, isOn }) => hasRole(...roles) && (isOn?.() ?? true)).map(async ({ count }) => count(helper)),
  );
