import { seedInbox } from "../company/demoMessages";
import type { Feature } from "../feature";
import { home, seedHome } from "./home";
import { inbox } from "./inbox";

export const feature = {
  actions: { home, inbox },
  basics: [seedHome],
  demoData: [seedInbox],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
