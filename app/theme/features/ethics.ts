import type { StyleBlocks } from "../blocks";
import { centred, fill, pad, round } from "../shapes";

/** Ethics reports. */
export const ethics = {
  ethicalFeedbackWarningContainer: { container: `${centred}${pad(16)}${fill("rgba(128,128,128,.4)")}${round(12)}` },
} satisfies Record<string, StyleBlocks>;
