import type { Feature } from "../feature";
import { home, seedHome } from "./home";
import { inbox } from "./inbox";
import { resumeDeliveries, seedInbox } from "./messages";
import { keepPushKeys } from "./push";

export const feature = {
  actions: { home, inbox },
  basics: [seedHome],
  demoData: [seedInbox],
  start(server) {
    keepPushKeys(server);
    resumeDeliveries(server);
  },
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
