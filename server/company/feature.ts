import type { Part } from "../runtime/http";
import { resumeDeliveries } from "./messages";
import { keepPushKeys } from "./push";
import { keepSendingReports } from "./reports";

export const feature = {
  start(server) {
    keepPushKeys(server);
    resumeDeliveries(server);
    keepSendingReports(server);
  },
} satisfies Part;
