import type { StyleBlocks } from "../blocks";
import { black, semibold } from "../faces";

/** Ideas and other requests. */
export const requests = {
  choiceLabel: { text: semibold(16, black) },
} satisfies Record<string, StyleBlocks>;
