import { type Block, blocks, type StyleBlocks, startsFrom } from "./blocks";
import type { features } from "./features";
import type { widgets } from "./features/widgets";
import { kinds } from "./kinds";
import { shell } from "./shell";
import { utilities } from "./utilities";
import "./variables";

/** Every name that a page may put into a widget's `class`. */
export type StyleClass = Kind | keyof typeof utilities | keyof typeof shell | keyof typeof features;
export type Classes = StyleClass | "" | false | undefined | readonly Classes[];
/** A kind of widget; its default class stands in `kinds.ts` or `features/widgets.ts`. */
export type Kind = keyof typeof kinds | keyof typeof widgets;

/**
 * The CSS class for each block of a widget, "" for a block that nothing styles. The default class of
 * its kind comes first, then the named classes in their order; the last one to set a property wins.
 *
 *     const style = styleOf("Button", props.class);
 *     <button class={style.container}><span class={style.caption}>…</span></button>
 *
 * A widget of one element wears its blocks together: `${style.container} ${style.text}`.
 */
export function styleOf(kind: Kind, classes?: Classes): Record<Block, string> {
  const key = `${kind} ${names(classes)}`;
  let style = made.get(key);
  if (!style) made.set(key, (style = make(merge(key.split(" ").map((name) => table.get(name))))));
  return style;
}

/** Brings the classes of the features; no page outside the shell is drawn before. */
export async function loadFeatureClasses(): Promise<void> {
  const { features } = await import("./features");
  if (hasFeatures) return;
  hasFeatures = true;
  for (const [name, style] of Object.entries(features)) table.set(name, style);
  // What was drawn without them is made anew; the others would only stand in the style sheet twice.
  for (const key of made.keys()) if (key.split(" ").some((name) => name in features)) made.delete(key);
}
let hasFeatures = false;

/** Lays classes over one another, block by block; in CSS the last declaration of a property wins. */
export function merge(classes: readonly (StyleBlocks | undefined)[]): StyleBlocks {
  const merged: { -readonly [B in Block]?: string } = {};
  for (const style of classes)
    for (const block in style) merged[block as Block] = `${merged[block as Block] ?? ""}${style[block as Block]};`;
  for (const block in startsFrom) {
    const plain = merged[startsFrom[block as Block] as Block];
    if (plain) merged[block as Block] = plain + (merged[block as Block] ?? "");
  }
  return merged;
}

const table = new Map<string, StyleBlocks>(Object.entries({ ...utilities, ...kinds, ...shell }));
const made = new Map<string, Record<Block, string>>();
const unstyled = Object.fromEntries(blocks.map((block) => [block, ""])) as Record<Block, string>;

// Constructed, since the page's security policy forbids inline styles. Outside a browser there is none.
const sheet = typeof CSSStyleSheet === "undefined" ? undefined : new CSSStyleSheet();
if (sheet) document.adoptedStyleSheets.push(sheet);
let count = 0;

function make(merged: StyleBlocks): Record<Block, string> {
  const style = { ...unstyled };
  // In this order, so that a widget of one element looks the same whatever class came first.
  for (const block of blocks) {
    if (!merged[block]) continue;
    const name = `s${count++}`;
    sheet?.insertRule(`.${name}{${growing(block, merged[block])}}`, sheet.cssRules.length);
    style[block] = name;
  }
  return style;
}

/**
 * Sizes are written in pixels as drawn. Those of texts grow with the size that the user has set; icons stay. An iPhone
 * brings the page closer when a field with letters below 16 pixels is tapped, and leaves it so.
 */
function growing(block: Block, css: string): string {
  if (icons.includes(block)) return css;
  const least = block === "input" ? 16 : 0;
  return css.replace(/(font-size|line-height):([\d.]+)px/g, `$1:max(${least}px,$2*var(--px))`);
}

const icons: readonly Block[] = ["icon", "activeIcon", "image"];

function names(classes: Classes): string {
  if (typeof classes === "string") return classes;
  return classes ? classes.map(names).filter(Boolean).join(" ") : "";
}
