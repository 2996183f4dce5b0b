import type { Feature } from "../feature";
import { keepSendingReports } from "./reports";

export const feature = { start: keepSendingReports } satisfies Feature;
