/*
 * Adds the inbox and landing page actions to the server, along with their start-up work and first
 * data.
 */
import { seedInbox } from "../company/demoMessages";
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { tellUnheard } from "./disaster";
import { home, offerTiles, seedHome } from "./home";
import { inbox } from "./inbox";

export const feature = {
  actions: { home, inbox },
  start(server) {
    offerTiles(server);
    // Sends what `keepAnswer` stored but could not send at once.
    everyMinute(server, async () => tellUnheard(server));
  },
  basics: [seedHome],
  demoData: [seedInbox],
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
