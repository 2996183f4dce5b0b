/*
 * Puts the session and start-up actions on the server; its start writes the agreement first, then
 * hands the clearing of old records to `everyMinute`.
 */
import type { Feature } from "../feature";
import { everyMinute } from "../runtime/everyMinute";
import { forgetOld } from "./forgetOld";
import { session } from "./session";
import { keepAgreement, startup } from "./startup";

export const feature = {
  actions: { session, startup },
  start(server) {
    keepAgreement(server);
    everyMinute(server, () => forgetOld(server));
  },
} satisfies Feature;

type Actions = typeof feature.actions;
declare module "../feature" {
  interface Api extends Actions {}
}
