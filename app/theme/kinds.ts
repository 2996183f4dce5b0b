import type { StyleBlocks } from "./blocks";
import { bold, brand, grey, pale, rule, semibold, white } from "./faces";
import { circle, fill, gap, line, pad, round, row, size } from "./shapes";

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
  ScrollContainer: {
    container:
      "position:relative;display:flex;flex:1;flex-direction:column;min-height:0;overflow:hidden auto;overscroll-behavior:contain;&>*{flex-shrink:0}",
  },
  ListView: { container: "display:flex;flex-direction:column;min-width:0;" },
  ListViewItem: { container: "position:relative;display:flex;flex-direction:column;min-width:0;" },
  Gallery: { container: `display:grid;grid-template-columns:1fr 1fr;${gap(12)}` },

  Text: { text: "font-size:var(--size);line-height:1.5;overflow-wrap:anywhere;color:var(--title);" },
  TextHeading1: heading(1),
  TextHeading2: heading(2),
  TextHeading3: heading(3),
  TextHeading4: heading(4),
  TextHeading5: heading(5),
  TextHeading6: heading(6),
  Image: { image: "object-fit:contain;" },
  Icon: { icon: "font-size:16px;" },
  Badge: {
    container: `display:inline-flex;align-items:center;justify-content:center;min-width:22px;${pad(2, 8)}color:${brand};${fill("var(--brand-light)")}${round(11)}`,
    caption: "font-size:var(--size-small);font-weight:700;",
  },

  Button: {
    container:
      `display:flex;${row}justify-content:center;${gap(8)}min-width:48px;min-height:48px;${pad(8, 20)}text-align:center;` +
      `color:${white};${fill(brand)}${line(brand)}${round(24)}` +
      "&:disabled{color:var(--disabled);background:var(--border);border-color:var(--border)}",
    icon: "font-size:calc(var(--size-small)*1.5);",
    caption: "font-size:var(--size-small);font-weight:700;&:is(:disabled *){color:inherit}",
  },
  /** A button in the header bar. */
  ButtonHeader: {
    container: "display:grid;place-items:center;min-width:44px;min-height:44px;",
    icon: "font-size:20px;",
    caption: "font-size:var(--size-small);",
  },
  FloatingActionButton: {
    container: `display:grid;place-items:center;${circle(56)}color:${white};${fill(brand)}box-shadow:var(--shadow-high);`,
    icon: "font-size:24px;",
  },

  TextBox: field({ input: box() }),
  TextArea: field({ input: `${box()}display:block;resize:none;` }),
  DatePicker: list(),
  DropDown: list(),
  ReferenceSelector: list(),
  /** A text box with suggestions under it. */
  AutoComplete: field({
    container: "position:relative;",
    input: box(),
    dropdown: `overflow:auto;max-height:50vh;${fill(white)}${round(8)}box-shadow:var(--shadow-high);`,
    item: `display:flex;${row}${gap(12)}width:100%;min-height:50px;${pad(8, 16)}`,
  }),
  /** A closed field that opens the choices with a button that confirms. */
  Picker: {
    selectBox: `display:flex;${row}justify-content:space-between;${box()}`,
    item: `display:flex;${row}min-height:48px;${pad(8, 12)}${round(8)}font-size:16px;`,
    selected: `color:${white};${fill(brand)}`,
    button: `width:100%;min-height:48px;text-align:center;${fill(brand)}${round(24)}`,
    buttonText: semibold(16, white),
  },
  CheckBox: field({
    container: `display:flex;${row}${gap(12)}min-height:44px;`,
    label: "font-size:var(--size);color:var(--title);",
    checkboxInput:
      `display:grid;place-items:center;${size(30)}color:${brand};${fill(white)}${line(pale)}${round(4)}` +
      "&::after{content:'';width:15px;height:15px;background:currentColor;scale:0;transition:scale .15s;" +
      "clip-path:polygon(14% 44%,0 60%,40% 96%,100% 18%,84% 4%,38% 66%)}" +
      `&:checked::after{scale:1}&[aria-invalid=true]{border-color:${brand}}`,
  }),
  /** Its input is a check box. */
  Switch: field({
    container: `display:flex;${row}justify-content:space-between;${gap(12)}min-height:44px;`,
    label: "font-size:var(--size);color:var(--title);",
    input:
      `${size(50, 30)}${pad(2)}${fill("var(--border)")}${round(15)}transition:background .2s;` +
      `&::after{content:'';display:block;${size(26)}${fill(white)}${round(13)}box-shadow:0 1px 3px #0003;transition:translate .2s}` +
      `&:checked{${fill(brand)}}&:checked::after{translate:20px}&:disabled{opacity:.5}`,
  }),
  RadioButtons: field({
    itemContainer: `display:flex;${row}${gap(12)}min-height:44px;`,
    item: "font-size:var(--size);",
    input:
      `display:grid;place-items:center;${size(24)}${fill(white)}${line(pale)}${round(12)}` +
      `&::after{content:'';${size(12)}${fill(brand)}${round(6)}scale:0;transition:scale .15s}&:checked::after{scale:1}`,
  }),
  Slider: field({ input: `appearance:auto;width:100%;height:44px;accent-color:${brand};` }),
  /** Stars: `icon` is an empty one, `activeIcon` a chosen one. */
  Rating: {
    container: `display:flex;${gap(4)}`,
    icon: "font-size:32px;color:var(--border);",
    activeIcon: "color:var(--warning);",
  },
  /** What was typed so far, over a pad of buttons. */
  PinPad: {
    container: `display:flex;flex-direction:column;align-items:center;${gap(24)}`,
    readonlyText: "min-height:1.2em;font-size:40px;line-height:1.2;letter-spacing:.2em;",
    content: `display:grid;grid-template-columns:repeat(3,72px);${gap(16)}`,
    button: `display:grid;place-items:center;height:72px;${fill("var(--contrast-lowest)")}${round(36)}`,
    buttonText: "font-size:28px;",
  },

  TabContainer: {
    tabBar: `display:flex;border-bottom:1px solid ${rule};`,
    tab: `position:relative;flex:1;min-width:0;min-height:48px;${pad(8, 4)}text-align:center;`,
    label: semibold(14, grey),
    activeLabel: `color:${brand};`,
    indicator: `position:absolute;inset:auto 0 -1px;height:3px;${fill(brand)}border-radius:3px 3px 0 0;`,
  },
  Accordion: {
    group: `border-bottom:1px solid ${rule};`,
    header: `display:flex;${row}justify-content:space-between;${gap(8)}width:100%;min-height:48px;`,
    text: semibold(16),
    icon: "font-size:16px;",
    content: "padding-bottom:16px;",
  },
  /** Slides beside each other, each in a `cardLayout`, and a dot for each. */
  Carousel: {
    container: `display:flex;${gap(12)}overflow:auto hidden;scroll-snap-type:x mandatory;scrollbar-width:none;`,
    cardLayout: "flex:none;width:88%;scroll-snap-align:center;",
    pagination: `display:flex;justify-content:center;${gap(6)}${pad(12, 0)}`,
    dotStyle: `${circle(8)}${fill("var(--title)")}`,
    inactiveDotStyle: "opacity:.25;",
  },
  /** Full-page slides over a bar with buttons and dots. */
  IntroScreen: {
    container:
      "display:flex;flex:1;min-height:0;overflow:auto hidden;scroll-snap-type:x mandatory;scrollbar-width:none;",
    cardLayout: "flex:none;width:100%;scroll-snap-align:center;",
    pagination: `display:flex;${row}justify-content:space-between;min-height:64px;${pad(8, 16)}${fill(brand)}`,
    paginationText: bold(14, white),
    dotStyle: `${circle(8)}${fill(white)}`,
    inactiveDotStyle: "opacity:.4;",
    button: "min-width:72px;min-height:44px;text-align:center;",
    buttonText: bold(14, white),
  },

  /** A box in a dialog. */
  Modal: {
    container: `width:85%;max-height:100%;overflow:auto;${pad(24)}${fill(white)}${round(16)}box-shadow:var(--shadow-high);`,
  },
  BottomSheet: {
    backdrop: "align-items:end;padding:0;",
    container: `width:100%;max-height:90%;overflow:auto;${pad(16)}padding-bottom:calc(env(safe-area-inset-bottom) + 16px);${fill(white)}border-radius:16px 16px 0 0;animation:rise .25s ease-out;`,
    itemContainer: `display:flex;${row}${gap(12)}width:100%;min-height:48px;`,
    item: "font-size:16px;",
  },

  ActivityIndicator: { container: `align-self:center;margin:24px auto;color:${brand};` },
  ProgressBar: {
    container: `overflow:hidden;height:6px;${fill("var(--border)")}${round(3)}`,
    fill: `height:100%;${fill(brand)}transition:width .3s;`,
  },
  ProgressCircle: {
    container: `position:relative;display:grid;place-items:center;${size(64)}color:var(--border);`,
    fill: `color:${brand};`,
    text: semibold(14, "var(--title)"),
  },

  /** The palette stands in `columns`, one declaration for all bars. */
  ColumnChart: {
    container: "width:100%;height:auto;",
    xAxis: "font-size:10px;fill:var(--paragraph);",
    yAxis: "font-size:10px;fill:var(--paragraph);",
    columns: `fill:${brand};`,
  },
  QRCode: { container: "width:200px;height:auto;aspect-ratio:1;margin:auto;" },
  Scanner: { container: "position:relative;overflow:clip;background:#000;" },
  HtmlViewer: {
    container:
      "overflow-wrap:anywhere;&>*+*{margin-top:12px}&a{color:#00e}&:is(ul,ol){padding-left:20px;list-style:revert}",
  },
  WebView: { container: `flex:1;width:100%;min-height:0;${fill(white)}` },
  PdfViewer: { container: "flex:1;min-height:0;overflow:auto;" },
  Map: { container: "flex:1;min-height:240px;" },
  VideoPlayer: { container: "width:100%;aspect-ratio:16/9;background:#000;" },
} satisfies Record<string, StyleBlocks>;

function heading(level: number) {
  return { text: `font-weight:600;font-size:var(--size-h${level});line-height:1.5;color:var(--title);` };
}

function field<B extends StyleBlocks>(blocks: B) {
  return {
    label: `display:block;margin-bottom:6px;font-size:var(--size-small);color:var(--title);`,
    validationMessage: `margin-top:6px;font-size:var(--size);color:${brand};`,
    ...blocks,
  };
}

/** The box that a value stands in, typed or chosen. */
function box() {
  return (
    `width:100%;min-width:48px;min-height:48px;${pad(11, 14)}font-size:16px;line-height:24px;` +
    `color:#000;${fill(white)}${line(pale)}${round(4)}&::placeholder{color:#000;opacity:1}` +
    `&:disabled,&[aria-disabled=true]{color:${pale};background:var(--background);border-color:${pale}}` +
    `&[aria-invalid=true]{&,&::placeholder{color:${brand}}background:var(--danger-light);border-color:${brand}}`
  );
}

/** A field that opens a list to choose from. */
function list() {
  return field({
    valueContainer: `display:flex;${row}justify-content:space-between;${gap(8)}${box()}`,
    value: "min-width:0;overflow:hidden;text-overflow:ellipsis;white-space:nowrap;",
    menuWrapper: `display:grid;${gap(4)}`,
    itemContainer: `display:flex;${row}width:100%;min-height:48px;${pad(8, 12)}${fill("var(--background)")}${line("transparent")}${round(8)}`,
    item: "font-size:var(--size);color:var(--title);",
    selectedItemContainer: `background:none;border-color:${brand};`,
  });
}
