/*
 * Builds size rules for plain text and headings, each through `windowSize`; headings add a
 * unitless line height, so that it follows their own font size.
 */
import type { StyleBlocks } from "../blocks";
import { windowSize } from "../variables";

/** Texts that grow with the window. */
export const typography = {
  normalText: { text: `font-size:${windowSize(14)}px` },
  h1Text: heading(40),
  h2Text: heading(34),
  h3Text: heading(28),
  h4Text: heading(24),
  h5Text: heading(20),
  h6Text: heading(16),
} satisfies Record<string, StyleBlocks>;

function heading(size: number) {
  return { text: `font-size:${windowSize(size)}px;line-height:1.5` };
}
