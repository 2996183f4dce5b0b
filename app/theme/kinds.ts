import type { StyleBlocks } from "./blocks";
import { brand, deepBrand, grey, pale, white } from "./faces";
import { circle, fill, gap, line, mark, pad, readFirst, round, row } from "./shapes";

/** For an input that takes taps and typing while something else shows its value. */
export const unseen = "position:absolute;inset:0;width:100%;height:100%;font-size:16px;opacity:0;";

/** Where texts stand in the middle, a long address or number would otherwise be cut at both ends. */
const wraps = "max-width:100%;overflow-wrap:break-word;";

/**
 * The default class of each kind of widget; its blocks are the elements that the widget draws.
 * States come from the elements themselves: `:disabled`, `:checked`, `aria-invalid`. Drawn icons are
 * as large as their text.
 */
export const kinds = {
  /** Class names of a whole page start from this one. */
  Page: { container: fill("var(--background)") },
  /** A column; `flexRow` makes it a row. */
  Container: { container: "position:relative;display:flex;flex-direction:column;min-width:0;" },
  /**
   * On a low screen the page scrolls in its place, and takes along what stands beside it. A form with nothing above it goes
   * on to scroll, or it would be back at its head when the keyboard comes or goes.
   */
  ScrollContainer: {
    container:
      "position:relative;display:flex;flex:1;flex-direction:column;min-height:0;overflow:hidden auto;&>*{flex-shrink:0}" +
      "@media (height<30em){&&:not(:first-child:has(input,textarea)){min-height:max-content;overflow:visible}}",
  },
  ListView: { container: "display:flex;flex-direction:column;min-width:0;" },
  ListViewItem: { container: "position:relative;display:flex;flex-direction:column;min-width:0;" },
  Gallery: {
    container: `display:grid;grid-template-columns:repeat(auto-fill,minmax(min(100%,max(40%,120*var(--px))),1fr));${gap(12)}&>*{display:grid}`,
  },

  Text: {
    text: `${wraps}font-size:var(--size);line-height:1.5;white-space:pre-line;color:var(--title);`,
  },
  TextHeading1: heading(1),
  TextHeading2: heading(2),
  TextHeading3: heading(3),
  TextHeading4: heading(4),
  TextHeading5: heading(5),
  TextHeading6: heading(6),
  Image: { image: "object-fit:contain;" },
  Icon: { icon: "font-size:16px;" },
  Badge: {
    container: `display:inline-flex;align-items:center;justify-content:center;min-width:22px;${pad(2, 8)}color:${brand};${fill(white)}${line(brand)}${round(11)}`,
    caption: "font-size:var(--size-small);font-weight:700;",
  },

  Button: {
    container:
      `display:flex;${row}justify-content:center;${gap(8)}min-width:48px;min-height:48px;${pad(8, 20)}text-align:center;` +
      `color:${white};${fill(brand)}${line(brand)}${round(24)}${readFirst}` +
      "&:disabled{color:var(--disabled);background:var(--border);border-color:var(--border)}",
    icon: "font-size:calc(var(--size-small)*1.5);",
    caption: "font-size:var(--size-small);font-weight:700;&:is(:disabled *){color:inherit}",
  },

  /** An icon to tap, as in the header bar. */
  ButtonHeader: {
    container:
      "display:grid;place-items:center;min-width:44px;min-height:44px;color:var(--contrast-highest);&:disabled{opacity:.6}",
    icon: "font-size:20px;",
    caption: "font-size:var(--size-small);",
  },
  TextBox: field({ input: box() }),
  /** A code in boxes of one digit each; over them lies the input itself. */
  CodeInput: field({
    container: "max-width:100%",
    content: `position:relative;display:flex;justify-content:center;${gap(8)}`,
    item: `display:grid;place-items:center;width:44px;min-width:0;height:56px;font-size:24px;${fill(white)}${line(pale)}${round(4)}&:has(~[aria-invalid=true]){border-color:${brand}}`,
    selectedItem: `&:has(~:focus){background:var(--danger-light);border-color:${brand}}`,
    input: unseen,
  }),
  /** Slides beside each other, each in a `cardLayout`, and a dot for each. */
  Carousel: {
    container: `display:flex;${gap(12)}overflow:auto hidden;scroll-snap-type:x mandatory;scrollbar-width:none;`,
    cardLayout: "flex:none;width:88%;scroll-snap-align:center;&:only-child{width:100%}",
    pagination: `display:flex;flex-wrap:wrap;justify-content:center;${gap(6)}${pad(4, 16, 12)}`,
    dotStyle: `${circle(8)}${fill("var(--title)")}${mark}`,
    inactiveDotStyle: "opacity:.25;",
  },

  /** A box in a dialog. */
  Modal: {
    container: `display:flex;flex-direction:column;${gap(16)}width:85%;max-height:100%;overflow:auto;${pad(24)}${fill(white)}${round(16)}box-shadow:var(--shadow-high);color:var(--title);`,
  },

  /** Comes after a moment: what is there at once must not flicker. */
  ActivityIndicator: {
    container: `align-self:center;margin:24px auto;color:${brand};animation:fade-in var(--time) .4s backwards;`,
  },
  VideoPlayer: { container: "width:100%;aspect-ratio:16/9;background:#000;" },
} satisfies Record<string, StyleBlocks>;

function heading(level: number) {
  return { text: `${wraps}font-weight:600;font-size:var(--size-h${level});line-height:1.5;color:var(--title);` };
}

export function field<B extends StyleBlocks>(blocks: B) {
  return {
    label: `display:block;margin-bottom:6px;font-size:var(--size-small);color:var(--title);`,
    validationMessage: `margin-top:6px;font-size:var(--size);color:${deepBrand};`,
    ...blocks,
  };
}

/** The box that a value stands in, typed or chosen. */
export function box() {
  return (
    `width:100%;min-width:48px;min-height:48px;${pad(11, 14)}font-size:16px;line-height:24px;` +
    `color:#000;${fill(white)}${line(pale)}${round(4)}&::placeholder{color:${grey};opacity:1}` +
    `&:is(:disabled,:has(:disabled)){color:${pale};background:var(--background);border-color:${pale}}` +
    `&:is([aria-invalid=true],:has([aria-invalid=true])){background:var(--danger-light);border-color:${brand}}`
  );
}
