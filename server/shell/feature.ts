import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { forgetOld } from "./forgetOld";
import { session } from "./session";
import { seedStartup, startup } from "./startup";

export const feature = {
  actions: { session, startup },
  basics: [seedStartup],
  start: (server) => everyMinute(server, () => forgetOld(server)),
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
