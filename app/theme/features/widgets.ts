import type { StyleBlocks } from "../blocks";
import { bold, brand, deepBrand, grey, pale, rule, semibold, white } from "../faces";
import { box, field, unseen } from "../kinds";
import { atOnce, chosen, circle, cover, fill, gap, line, mark, pad, readFirst, round, row, size } from "../shapes";
import { searchBar, searchInput } from "./shapes";

/** The default classes of the kinds of widgets that no page of the shell holds. */
export const widgets = {
  FloatingActionButton: {
    container: `display:grid;place-items:center;${circle(56)}color:${white};${fill(brand)}box-shadow:var(--shadow-high);`,
    icon: "font-size:24px;",
  },
  TextArea: field({ input: `${box()}display:block;resize:none;` }),
  DatePicker: list(),
  DropDown: list(),
  /** A closed field that opens a sheet with the choices and a button that closes it. */
  Picker: field({
    selectBox: `display:flex;${row}justify-content:space-between;${gap(8)}${box()}`,
    selectBoxText: `margin-right:auto;text-align:left;&[data-empty]{color:${grey}}`,
    image: `${size(32)}object-fit:cover;${round(4)}`,
    icon: `font-size:20px;color:${grey};`,
    item: `display:flex;${row}width:100%;min-height:48px;${pad(8, 12)}${round(8)}font-size:16px;`,
    selected: `color:${white};${fill(brand)}${chosen}`,
    // Stays at the foot of a long list, on a ground that covers the rows behind it.
    button: `position:sticky;bottom:0;width:100%;min-height:48px;margin-top:16px;text-align:center;${fill(brand)}${round(24)}box-shadow:0 0 0 16px ${white}`,
    buttonText: semibold(16, white),
  }),
  BottomSheet: {
    backdrop: "align-items:end;padding:0;",
    container: `width:100%;max-height:90%;overflow:auto;${pad(16)}padding-bottom:calc(env(safe-area-inset-bottom) + 16px);${fill(white)}border-radius:16px 16px 0 0;animation:rise var(--time) ease-out;color:var(--title);`,
  },
  /** A line of a bottom sheet. */
  SheetItem: {
    container: `display:flex;${row}${gap(12)}width:100%;min-height:52px;border-bottom:1px solid ${rule};${readFirst}&:last-child{border:0}`,
    icon: `font-size:24px;color:${grey};`,
    caption: "font-size:16px;",
  },
  /** A white pill with a magnifier, a text box and a button that empties it. */
  SearchBox: {
    container: `display:flex;${searchBar}`,
    icon: `font-size:20px;color:${grey};`,
    button: `display:grid;place-items:center;${size(44)}margin-right:-16px;font-size:16px;color:${grey};`,
  },
  SearchInput: searchInput,
  /** Opens while one pulls the page down. */
  Refresh: {
    container: `display:grid;flex:none;place-items:center;width:100%;height:0;overflow:hidden;color:${brand};transition:height var(--time);&:is(:focus-visible,[aria-busy=true]){height:64px}`,
  },
  /** On a low screen, or above a keyboard, its picture would take the room of what it speaks of. */
  Empty: {
    container: `flex:1;align-items:center;justify-content:center;${gap(16)}${pad(32, 24)}color:${grey};@media (height<480px){padding-block:8px;&>svg{display:none}}`,
  },
  CheckBox: field({
    container: `display:flex;${row}${gap(12)}min-height:44px;`,
    label: "min-width:0;font-size:var(--size);overflow-wrap:break-word;hyphens:auto;color:var(--title);",
    checkboxInput:
      `display:grid;place-items:center;${size(30)}color:${brand};${fill(white)}${line(pale)}${round(4)}` +
      "&::after{content:'';width:15px;height:15px;background:currentColor;scale:0;transition:scale var(--time);" +
      `clip-path:polygon(14% 44%,0 60%,40% 96%,100% 18%,84% 4%,38% 66%);${mark}}` +
      `&:checked::after{scale:1}&[aria-invalid=true]{border-color:${brand}}`,
  }),
  /** Its input is a check box. */
  Switch: field({
    container: `display:flex;${row}justify-content:space-between;${gap(12)}min-height:44px;`,
    label: "font-size:var(--size);color:var(--title);",
    input:
      `order:1;${size(50, 30)}${pad(1)}${line("transparent")}${fill("var(--border)")}${round(15)}transition:background var(--time);` +
      `&::after{content:'';display:block;${size(26)}${fill(white)}${round(13)}box-shadow:0 1px 3px #0003;transition:translate var(--time);${mark}}` +
      `&:checked{${fill(brand)}}&:checked::after{translate:20px}&:disabled{opacity:.5}`,
  }),
  RadioButtons: field({
    itemContainer: `display:flex;${row}${gap(12)}min-height:44px;`,
    item: "font-size:var(--size);",
    input:
      `display:grid;place-items:center;${size(24)}${fill(white)}${line(pale)}${round(12)}` +
      `&::after{content:'';${size(12)}${fill(brand)}${round(6)}scale:0;transition:scale var(--time);${mark}}&:checked::after{scale:1}`,
  }),
  /** Choices beside each other; large texts take more rows. */
  ToggleButtons: field({
    container:
      `display:grid;grid-template-columns:repeat(auto-fit,minmax(min(100%,66*var(--px)),1fr));${gap(4)}` +
      // Where not all have room in one row, none is left alone in the last one.
      `${inRows(3, 1)}${inRows(4, 2)}`,
    itemContainer:
      `position:relative;display:grid;place-items:center;min-height:44px;${pad(4, 2)}${fill("var(--background)")}${round(8)}` +
      `&:has(:checked){color:${white};${fill(brand)}${chosen}}&:has(:disabled:not(:checked)){opacity:.5}&:has(:focus-visible){outline:2px solid var(--title)}`,
    item: semibold(12),
    input: unseen,
  }),
  /** Stars, each an `item` as large as its box; those up to the chosen one shine. */
  Rating: field({
    container: `display:flex;flex-wrap:wrap;${gap(4)}&>:not(label){width:100%}`,
    itemContainer:
      `position:relative;${size(44)}${pad(4)}color:${pale};transition:color var(--time);` +
      "&:has(:checked),&:has(~label>:checked){color:var(--warning)}&:has(:checked)>span{animation:pulse .3s}" +
      "&:has(:focus-visible){outline:2px solid var(--title);border-radius:8px}",
    // The text is for those who hear it.
    item:
      "display:block;height:100%;font-size:0;background:currentColor;forced-color-adjust:none;" +
      "clip-path:polygon(50% 3%,62% 36%,97% 37%,69% 58%,79% 92%,50% 72%,21% 92%,31% 58%,3% 37%,38% 36%);",
    // The cut star would otherwise lie over it.
    input: `${unseen}z-index:1;`,
  }),
  /** What was typed so far, over a pad of buttons. Small phones show all of it, too. */
  PinPad: {
    container: `display:flex;flex-direction:column;align-items:center;gap:min(24px,2dvh)`,
    readonlyText: `font-size:40px;line-height:1;letter-spacing:.2em;text-indent:.2em;& span{color:${pale}}`,
    content: `display:grid;grid-template-columns:repeat(3,72px);gap:min(16px,2dvh);`,
    button: `display:grid;place-items:center;height:min(72px,9dvh);${fill("var(--contrast-lowest)")}${round(36)}`,
    buttonText: "font-size:28px;line-height:1;",
    validationMessage: `color:${deepBrand};`,
  },

  /** A month as a table: `button` turns it, `item` is a day, `dotStyle` a mark on it. */
  MonthCalendar: {
    container: `display:flex;flex-direction:column;${gap(8)}`,
    header: `display:flex;${row}justify-content:space-between;`,
    caption: `${semibold(16, "var(--title)")}text-align:center`,
    button: `display:grid;place-items:center;${size(44)}font-size:20px;color:${brand};`,
    content: "width:100%;table-layout:fixed;border-collapse:collapse;& td{padding:0}",
    // Seven columns leave large texts no more room than this.
    label: `${semibold(12, grey)}font-size:min(12*var(--px),4.4vw);${pad(4, 0)}`,
    item: `display:grid;place-items:center;position:relative;width:100%;min-height:46px;${round(12)}font-size:min(16*var(--px),7vw);line-height:1;color:var(--title);&[aria-current]{font-weight:800;color:${brand}}`,
    selected: `color:${white};${fill(brand)}&[aria-current]{color:${white}}${chosen}`,
    group: `display:flex;${gap(2)}position:absolute;bottom:3px;`,
    dotStyle: `${circle(8)}box-shadow:0 0 0 1px ${white};forced-color-adjust:none;`,
  },

  Accordion: {
    group: `border-bottom:1px solid ${rule};`,
    header: `display:flex;${row}justify-content:space-between;${gap(8)}width:100%;min-height:48px;`,
    text: semibold(16),
    icon: "font-size:20px;transition:rotate var(--time);&:is([open]>summary>*){rotate:.5turn}",
    content: "padding-bottom:16px;",
  },
  TabContainer: {
    tabBar: `display:flex;border-bottom:1px solid ${rule};`,
    tab: `position:relative;flex:1;min-width:0;min-height:48px;${pad(8, 4)}text-align:center;`,
    label: semibold(14, grey),
    activeLabel: `color:${brand};`,
    indicator: `position:absolute;inset:auto 0 -1px;height:3px;${fill(brand)}border-radius:3px 3px 0 0;${mark}`,
    content: "display:flex;flex:1;flex-direction:column;min-height:0;&[hidden]{display:none}",
  },

  /** Full-page slides over a bar with buttons and dots. */
  IntroScreen: {
    container:
      "display:flex;flex:1;min-height:0;overflow:auto hidden;scroll-snap-type:x mandatory;scrollbar-width:none;",
    cardLayout: "display:grid;grid-template-rows:minmax(0,1fr);flex:none;width:100%;scroll-snap-align:center;",
    pagination: `display:flex;${row}flex-wrap:wrap;justify-content:space-between;column-gap:12px;min-height:64px;${pad(8, 16)}${fill(brand)}&>:last-child{flex-direction:row-reverse;margin-left:auto}`,
    // Between the captions there is no room for the dots where these are large or the phone is small.
    content: `display:flex;justify-content:center;${gap(6)}@container (width<22rem){order:-1;flex-basis:100%}`,
    dotStyle: `${circle(8)}${fill(white)}${mark}`,
    inactiveDotStyle: "opacity:.4;",
    button: `display:flex;align-items:center;${gap(4)}min-width:56px;min-height:44px;`,
    buttonText: bold(14, white),
  },
  /** A drawing 150 wide, whatever the width it is shown in. Its texts grow as far as there is room. */
  ColumnChart: {
    container: "width:100%;height:auto;",
    xAxis: "font-size:min(5*var(--px),6px);fill:var(--paragraph);",
    yAxis: "font-size:min(5*var(--px),6px);fill:var(--paragraph);",
    group: `stroke:${rule};stroke-width:.4;`,
    columns: `fill:${brand};`,
  },
  QRCode: { container: "width:100%;height:auto;aspect-ratio:1;image-rendering:pixelated;" },
  /** What the camera sees; `content` marks where to hold the code. */
  Scanner: {
    container: `position:relative;display:flex;flex:none;overflow:clip;background:#000;${round(16)}`,
    image: `position:absolute;inset:0;${cover}`,
    content: `position:relative;margin:auto;height:64%;aspect-ratio:1;${line(white, 3)}${round(24)}box-shadow:0 0 0 100vmax rgb(0 0 0/.45);`,
  },
  scannerMessage: { container: `flex:1;align-items:center;justify-content:center;${gap(16)}${pad(24)}color:${white}` },
  /** Over the foot of a web page, which can be read and tapped long before its last picture comes. */
  webLoading: { container: "position:absolute;inset:auto 0 0;width:fit-content;pointer-events:none" },
  WebView: { container: `flex:1;width:100%;min-height:0;${fill(white)}` },
  HtmlViewer: {
    container:
      "contain:paint;overflow-wrap:anywhere;&>*+*{margin-top:12px}& a[href]{color:var(--brand)}& :is(ul,ol){padding-left:1.5em;list-style:revert}",
  },
  /** Pictures are shown as the pages of a document are. */
  PdfViewer: {
    container: "flex:1;min-height:0;overflow:auto;touch-action:pan-x pan-y;background:var(--border);",
    content: `display:grid;${gap(8)}&>img{width:100%}`,
    /** A page, with the sign of waiting over it until it is drawn. */
    item: "position:relative;display:grid;&>*{grid-area:1/1}",
    image: `width:100%;max-width:none;${fill(white)}`,
  },
  /** `group` is the land in the sea, `text` the name of a town; `icon` marks a place, `selected` one between, `activeIcon` the user's pin. */
  Map: {
    container: "position:relative;isolation:isolate;display:flex;flex:1 0 auto;min-height:240px;",
    valueContainer:
      "flex:1;font:inherit;background:#cfe3ee;& .leaflet-top{top:60px}& .leaflet-bar a{width:44px;height:44px;line-height:44px}" +
      "& .leaflet-bar::before{content:'';position:absolute;inset:-12px;z-index:-1}",
    header: `position:absolute;inset:12px 12px auto;z-index:1000;display:flex;justify-content:space-between;${gap(8)}pointer-events:none;&>*{pointer-events:auto}`,
    group: "fill:#f5f3ee;fill-opacity:1;",
    text: `${semibold(12, grey)}padding:0;background:none;border:0;box-shadow:none;`,
    content: "font:inherit;white-space:pre-line;",
    fill: "stroke:#1379e3;stroke-width:8;",
    icon: `color:${brand};&>svg{width:100%;height:100%;fill:currentColor;filter:drop-shadow(0 1px 2px #0006)}& circle{fill:${white}}`,
    activeIcon: "color:#000;",
    selected: `${fill(white)}border:4px solid ${brand};border-radius:50%;`,
    dotStyle: `${fill("#1379e3")}border:3px solid ${white};border-radius:50%;box-shadow:0 0 0 6px #1379e340;`,
  },

  mapButton: {
    container: `min-height:44px;color:#000;${fill(white)}border:0;${atOnce}box-shadow:var(--shadow-high);position:relative;&::after{content:'';position:absolute;inset:-8px}`,
  },
} satisfies Record<string, StyleBlocks>;

/** A field that opens the phone's own list, calendar or clock: its input lies over the box, unseen. */
function list() {
  return field({
    valueContainer: `position:relative;display:flex;${row}justify-content:space-between;${gap(8)}${box()}&:has(:focus-visible){outline:2px solid var(--title)}`,
    icon: `font-size:20px;color:${grey};`,
    input: unseen,
    value: `min-width:0;overflow-wrap:anywhere;&[data-empty]{color:${grey}}`,
  });
}

/**
 * For `count` choices: all in one row or, where they have no room there, `each` in a row. CSS knows no "if", so
 * `narrow` is huge while any room is missing, and negative while none is. Three choices need 206 pixels: of 200,
 * 6 are missing, and 6 * 999 makes `min()` take the wide columns; of 210, none, and `max()` takes the narrow ones.
 */
function inRows(count: number, each: number): string {
  const narrow = `(${count * 66}*var(--px) + ${(count - 1) * 4}px - 100%)*999`;
  const width = `max(66*var(--px),min(${100 / each - 4}%,${narrow}))`;
  return `&:has(>label:nth-of-type(${count}):last-of-type){grid-template-columns:repeat(auto-fit,minmax(min(100%,${width}),1fr))}`;
}
