import { randomUUID } from "node:crypto";

/** The address at which the demo's academy greets somebody by name. */
export function signOnAtDemo(name: string): string {
  const learner = randomUUID();
  learners.set(learner, name);
  return `/api/demo/academy?learner=${learner}`;
}

/** Whom such an address stands for, for the academy's page. */
export const nameOfLearner = (learner = ""): string | undefined => learners.get(learner);

const learners = new Map<string, string>();
