import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { session } from "./session";
import { seedStartup, startup } from "./startup";
import { forgetUsage } from "./usage";

export const feature = {
  actions: { session, startup },
  basics: [seedStartup],
  start: (server) => everyMinute(server, () => forgetUsage(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
