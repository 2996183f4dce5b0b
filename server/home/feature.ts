import type { Feature } from "../feature";
import { home, seedHome } from "./home";
import { inbox, seedInbox } from "./inbox";
import { keepPushKeys } from "./push";

export const feature = {
  actions: { home, inbox },
  basics: [seedHome],
  demoData: [seedInbox],
  start: keepPushKeys,
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
