import { randomUUID } from "node:crypto";

/** The address at which the demo's academy greets somebody by name. */
export function signOnAtDemo(name: string): string {
  const learner = randomUUID();
  learners.set(learner, name);
  return `/api/demo/academy?learner=${learner}`;
}

/** The name that belongs to such an address. */
export const nameOfLearner = (learner = ""): string | undefined => learners.get(learner);

const learners = new Map<string, string>();
