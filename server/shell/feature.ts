import type { Feature } from "../feature";
import { session } from "./session";
import { seedStartup, startup } from "./startup";

export const feature = {
  actions: { session, startup },
  basics: [seedStartup],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
