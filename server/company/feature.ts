/*
 * Runs the start-up work of five modules, one after the other, handing each the same server when
 * `start` is called.
 */
import type { Part } from "../runtime/http";
import { mendAddresses } from "./company";
import { resumeDeliveries } from "./messages";
import { keepPushKeys } from "./push";
import { keepSendingReports } from "./reports";
import { followNumbers } from "./task";

export const feature = {
  start(server) {
    mendAddresses(server);
    followNumbers(server);
    keepPushKeys(server);
    resumeDeliveries(server);
    keepSendingReports(server);
  },
} satisfies Part;
