import type { StyleBlocks } from "./blocks.ts";

const steps = { Smallest: 2, Smaller: 4, Small: 8, Medium: 16, Large: 24, Larger: 32, Largest: 40 };
const sides = { "": "", Top: "-top", Bottom: "-bottom", Left: "-left", Right: "-right", Horizontal: "-inline", Vertical: "-block" };
type Spacing = `spacing${"Inner" | "Outer"}${keyof typeof sides}${keyof typeof steps}`;

const spacing = Object.fromEntries(
  Object.entries(sides).flatMap(([side, css]) =>
    Object.entries(steps).flatMap(([step, size]) => [
      [`spacingInner${side}${step}`, { container: `padding${css}:${size}px` }],
      [`spacingOuter${side}${step}`, { container: `margin${css}:${size}px` }],
    ]),
  ),
) as Record<Spacing, { container: string }>;

/** The small classes that pages combine with the kinds. */
export const utilities = {
  ...spacing,
  Layout: {},
  Page: {},
  ActionButton: {},
} satisfies Record<string, StyleBlocks>;
