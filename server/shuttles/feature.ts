/*
 * Offers the shuttle actions to phones, and gives the demo its routes, seat and waiting request.
 */
import type { Feature } from "../feature";
import { seedShuttles } from "./demoShuttles";
import { shuttles } from "./shuttles";

export const feature = {
  actions: { shuttles },
  demoData: [seedShuttles],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
