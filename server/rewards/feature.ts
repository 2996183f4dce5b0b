/*
 * Offers the reward actions, seeds the demo's approvers, and looks every minute for rewards whose
 * day has come.
 */
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { deliverRewards } from "./approval";
import { seedPartners } from "./demoPartners";
import { rewards } from "./rewards";

export const feature = {
  actions: { rewards },
  demoData: [seedPartners],
  // Runs that find nothing due change nothing.
  start: (server) => everyMinute(server, () => deliverRewards(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
