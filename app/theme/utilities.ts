import type { StyleBlocks } from "./blocks";
import { brand, rule, white } from "./faces";
import { atOnce, fill, line, readFirst } from "./shapes";

/** The small classes of the design system, which pages combine with the kinds. */
export const utilities = {
  // spacingInnerMedium, spacingOuterTopSmall …, gapSmall
  ...spacing("spacingInner", "padding"),
  ...spacing("spacingOuter", "margin"),
  ...family(steps(), (step) => [`gap${step}`, container(`gap:${length(step)}`)]),

  flexRow: container("flex-direction:row"),
  flexWrap: container("flex-wrap:wrap"),
  /** Takes the room that is left. What scrolls may become smaller than what it holds; a button keeps its height. */
  flexMain: container("flex:1 1 0;&:not(button){min-height:0}"),
  ...places("justifyContent", "justify-content"),
  justifyContentSpaceBetween: container("justify-content:space-between"),
  ...places("alignChildren", "align-items"),
  ...places("alignSelf", "align-self"),

  textSmallest: text("font-size:var(--size-smallest)"),
  textSmall: text("font-size:var(--size-small)"),
  textLarge: text("font-size:var(--size-large)"),
  textLargest: text("font-size:var(--size-largest)"),
  textSemiBold: text("font-weight:600"),
  textBold: text("font-weight:700"),
  textCenter: text("text-align:center"),
  textRight: text("text-align:right"),
  textPrimary: colour(brand),
  textSuccess: colour(dark("success")),
  textWarning: colour(dark("warning")),
  textDanger: colour(brand),
  textParagraph: colour("var(--paragraph)"),
  textWhite: colour(white),
  textBlack: colour("#000"),

  backgroundPrimary: container(fill("var(--background)")),
  backgroundSecondary: container(fill("var(--background-secondary)")),
  backgroundBrandPrimary: container(fill(brand)),
  backgroundBrandInfo: container(fill("var(--info)")),
  /** A line between the rows of a list. */
  listItemBorderBottom: container(`border-bottom:1px solid ${rule};&:is(li:last-child>*){border-bottom:0}`),

  /** A way out or on: what decides has `readFirst` besides. */
  btnSecondary: container(`color:${brand};${fill(white)}${line(brand, 2)}${atOnce}`),
  readFirst: container(readFirst),
  /** For a `Button` that only opens or closes a page. */
  atOnce: container(atOnce),
  badgeSuccess: badge("success"),
  badgeWarning: badge("warning"),

  imageSmall: image(24),
  imageMedium: image(40),
  imageLarge: image(56),
  imageLarger: image(72),
  /** Paints the inside of a drawn icon. */
  iconFilled: { icon: "fill:currentColor" },
  imageCircle: { image: "border-radius:50%;object-fit:cover" },
  /** The picture at the head of an overview page. On a low screen it leaves room for what stands below it. */
  headerImageFull: { image: "width:100%;height:clamp(72px,100dvh - 420px,280px);object-fit:cover" },

  /** A label to the left of its field. */
  TextBoxHorizontal: beside(),
  DatePickerHorizontal: beside(),

  // Pages name these three by habit; the kinds already say it all.
  Layout: {},
  ActionButton: {},
  tab: {},
} satisfies Record<string, StyleBlocks>;

function steps() {
  return ["Smallest", "Smaller", "Small", "Medium", "Large", "Larger", "Largest"] as const;
}
type Step = ReturnType<typeof steps>[number];

function length(step: Step) {
  return `var(--spacing-${step === "Medium" ? "regular" : step.toLowerCase()})`;
}

function spacing<Prefix extends string>(prefix: Prefix, property: string) {
  const sides = {
    "": "",
    Top: "-top",
    Bottom: "-bottom",
    Left: "-left",
    Right: "-right",
    Horizontal: "-inline",
    Vertical: "-block",
  };
  const names = Object.entries(sides) as [keyof typeof sides, string][];
  return Object.assign(
    {},
    ...names.map(([side, css]) =>
      family(steps(), (step) => [`${prefix}${side}${step}`, container(`${property}${css}:${length(step)}`)]),
    ),
  ) as Record<`${Prefix}${keyof typeof sides}${Step}`, StyleBlocks>;
}

function places<Prefix extends string>(prefix: Prefix, property: string) {
  const values = {
    Start: "flex-start",
    Center: "center",
    End: "flex-end",
    Stretch: "stretch",
  };
  return family(Object.keys(values) as (keyof typeof values)[], (name) => [
    `${prefix}${name}`,
    container(`${property}:${values[name]}`),
  ]);
}

/** A class for each member, typed by its name. */
function family<Member, Name extends string>(
  members: readonly Member[],
  make: (member: Member) => [Name, StyleBlocks],
) {
  return Object.fromEntries(members.map(make)) as Record<Name, StyleBlocks>;
}

function container(css: string) {
  return { container: css };
}

function text(css: string) {
  return { text: css, caption: css };
}

function colour(value: string) {
  return { ...text(`color:${value}`), icon: `color:${value}` };
}

function image(size: number) {
  return { image: `width:${size}px;height:${size}px`, icon: `font-size:${size}px` };
}

/** A colour with a meaning, dark enough to be read. */
function dark(name: string) {
  return `color-mix(in srgb,var(--${name}) 55%,#000)`;
}

function badge(name: string) {
  return { container: `color:${dark(name)};background:var(--${name}-light);border-color:currentColor` };
}

function beside() {
  return { container: "display:grid;grid-template-columns:1fr 2fr;align-items:center", label: "margin:0" };
}
