/*
 * Joins office planning to the server: its actions, its demo data, and the weekly post, which is
 * handed to `everyMinute` when the server starts.
 */
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { seedOfficePlans } from "./demoPlans";
import { officePlan } from "./officePlan";
import { weeklyPost } from "./post";
import { tally } from "./tally";

export const feature = {
  actions: { officePlan, tally },
  demoData: [seedOfficePlans],
  start: (server) => everyMinute(server, weeklyPost(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
