import type { Feature } from "../feature";
import { seedOfficePlans } from "./demoPlans";
import { officePlan } from "./officePlan";
import { tally } from "./tally";

export const feature = {
  actions: { officePlan, tally },
  demoData: [seedOfficePlans],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
