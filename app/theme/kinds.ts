import type { StyleBlocks } from "./blocks.ts";
import { bold, semibold } from "./faces.ts";

// What several kinds share. States come from the elements themselves: `disabled`, `aria-invalid`.
const label = "display:block;margin-bottom:6px;font-size:var(--size-small);color:var(--title);text-align:left;";
const field =
  "width:100%;min-width:48px;min-height:48px;padding:11px 14px;font-size:16px;line-height:24px;" +
  "color:#000;background:#fff;border:1px solid #a4a4a6;border-radius:4px;" +
  "&:focus-within{border-color:var(--title)}" +
  "&:disabled,&[aria-disabled=true]{color:#a4a4a6;background:#f4f4f4}" +
  "&[aria-invalid=true]{color:var(--brand);background:var(--danger-light);border-color:var(--brand)}";
const input = `${field}&::placeholder{color:var(--placeholder,#000);opacity:1}&[aria-invalid=true]::placeholder{color:var(--brand)}`;
const validationMessage = "margin-top:6px;font-size:var(--size);color:var(--brand);";
const choices = {
  menuWrapper: "display:grid;gap:4px;padding:8px;background:#fff;border-radius:16px;",
  itemContainer:
    "display:flex;align-items:center;width:100%;min-height:48px;padding:8px 12px;text-align:left;" +
    "border:1px solid transparent;border-radius:8px;",
  item: "font-size:var(--size);color:var(--title);",
  selectedItemContainer: "border-color:var(--brand);",
};
const picked = {
  label,
  valueContainer: `${field}display:flex;align-items:center;justify-content:space-between;gap:8px;text-align:left;`,
  value: "min-width:0;overflow:hidden;text-overflow:ellipsis;white-space:nowrap;",
  validationMessage,
  ...choices,
};
const heading = (size: string) => ({
  text: `color:var(--title);font-weight:600;font-size:var(--size-${size});line-height:1.5;`,
});

/** The default class of each kind of widget. Its blocks are the elements that the widget draws. */
export const kinds = {
  Text: { text: "color:var(--title);font-size:var(--size);line-height:1.5;" },
  TextHeading1: heading("h1"),
  TextHeading2: heading("h2"),
  TextHeading3: heading("h3"),
  TextHeading4: heading("h4"),
  TextHeading5: heading("h5"),
  TextHeading6: heading("h6"),

  Container: {},
  ScrollContainer: { container: "overflow:auto;overscroll-behavior:contain;" },
  ListView: {},
  ListViewItem: {},

  Button: {
    container:
      "display:inline-flex;align-items:center;justify-content:center;gap:8px;min-width:48px;min-height:48px;" +
      "padding:8px 20px;color:#fff;background:var(--brand);border:1px solid var(--brand);border-radius:24px;" +
      "&:disabled{color:var(--disabled);background:var(--border);border-color:var(--border)}",
    icon: "font-size:var(--size-small);",
    caption: "font-size:var(--size-small);font-weight:700;",
  },
  /** A button in the header bar. */
  ButtonHeader: {
    container: "display:inline-grid;place-items:center;min-width:44px;min-height:44px;color:inherit;",
    icon: "font-size:20px;",
    caption: "font-size:var(--size-small);",
  },
  FloatingActionButton: {
    container:
      "display:grid;place-items:center;width:56px;height:56px;color:#fff;background:var(--brand);" +
      "border-radius:50%;box-shadow:var(--shadow-high);",
    icon: "font-size:24px;",
  },

  TextBox: { label, input, validationMessage },
  TextArea: { label, input: `${input}min-height:96px;resize:none;`, validationMessage },
  DatePicker: picked,
  DropDown: picked,
  ReferenceSelector: picked,
  /** A text box with suggestions under it. */
  AutoComplete: {
    container: "position:relative;",
    label,
    input,
    validationMessage,
    dropdown: "overflow:auto;max-height:50vh;background:#fff;border-radius:8px;box-shadow:var(--shadow-high);",
    item: "display:flex;align-items:center;gap:12px;width:100%;min-height:50px;padding:8px 16px;text-align:left;",
  },
  /** A closed field that opens a sheet with the choices and a button that confirms. */
  Picker: {
    selectBox: `${field}display:flex;align-items:center;justify-content:space-between;gap:8px;text-align:left;`,
    menuWrapper: choices.menuWrapper,
    item: `${choices.itemContainer}font-size:16px;`,
    button: "width:100%;min-height:48px;background:var(--brand);border-radius:24px;",
    buttonText: semibold(16, "#fff"),
  },
  CheckBox: {
    container: "display:flex;align-items:center;gap:12px;min-height:44px;",
    label: "font-size:var(--size);color:var(--title);",
    checkboxInput:
      "display:grid;place-items:center;flex:none;width:30px;height:30px;color:var(--brand);background:#fff;" +
      "border:1px solid #a4a4a6;border-radius:4px;&[aria-invalid=true]{border-color:var(--brand)}" +
      "&::after{content:'';width:15px;height:15px;background:currentColor;mask:var(--tick) center/contain no-repeat;scale:0;transition:scale .15s}" +
      "&:checked::after{scale:1}",
    validationMessage,
  },
  /** Its input is a check box. */
  Switch: {
    container: "display:flex;align-items:center;justify-content:space-between;gap:12px;min-height:44px;",
    label: "font-size:var(--size);color:var(--title);",
    input:
      "position:relative;flex:none;width:50px;height:30px;background:var(--border);border-radius:15px;transition:background .2s;" +
      "&::after{content:'';position:absolute;inset:2px auto 2px 2px;width:26px;background:#fff;border-radius:50%;" +
      "box-shadow:0 1px 3px #0003;transition:translate .2s}" +
      "&:checked{background:var(--brand)}&:checked::after{translate:20px}&:disabled{opacity:.5}",
  },
  RadioButtons: {
    label,
    itemContainer: "display:flex;align-items:center;gap:12px;min-height:44px;",
    input:
      "display:grid;place-items:center;flex:none;width:24px;height:24px;background:#fff;border:1px solid #a4a4a6;border-radius:50%;" +
      "&::after{content:'';width:12px;height:12px;background:var(--brand);border-radius:50%;scale:0;transition:scale .15s}" +
      "&:checked::after{scale:1}",
    item: "font-size:var(--size);color:var(--title);",
    validationMessage,
  },
  Slider: { label, input: "width:100%;height:44px;accent-color:var(--brand);", validationMessage },
  /** Stars: `icon` is an empty one, `activeIcon` a chosen one. */
  Rating: {
    container: "display:flex;gap:4px;",
    icon: "font-size:32px;color:var(--border);",
    activeIcon: "color:var(--warning);",
  },
  /** The digits typed so far, and a pad of buttons. */
  PinPad: {
    container: "display:grid;justify-items:center;gap:24px;",
    readonlyText: "letter-spacing:.2em;color:var(--title);",
    content: "display:grid;grid-template-columns:repeat(3,72px);gap:16px 24px;",
    button: "display:grid;place-items:center;height:72px;background:var(--background);border-radius:50%;",
    buttonText: "font-size:28px;color:var(--title);",
  },

  Badge: {
    container:
      "display:inline-grid;place-items:center;min-width:22px;padding:2px 8px;color:var(--brand);" +
      "background:var(--brand-light);border-radius:11px;",
    caption: bold(12),
  },
  Image: { image: "display:block;max-width:100%;object-fit:contain;" },
  /** A drawn icon takes the colour and the size of the text. */
  Icon: { icon: "width:1em;height:1em;font-size:16px;" },

  TabContainer: {
    tabBar: "display:flex;border-bottom:1px solid #ddd;",
    tab: "flex:1;position:relative;min-height:48px;padding:8px;",
    label: semibold(14, "#626264"),
    activeLabel: "color:var(--brand);",
    indicator: "position:absolute;inset:auto 0 -1px;height:3px;background:var(--brand);border-radius:3px 3px 0 0;",
  },
  Accordion: {
    group: "border-bottom:1px solid #ddd;",
    header: "display:flex;align-items:center;justify-content:space-between;gap:8px;width:100%;min-height:48px;text-align:left;",
    text: semibold(16, "var(--title)"),
    icon: "font-size:16px;",
    content: "padding-bottom:16px;",
  },
  /** Slides beside each other, and a dot for each: `dotStyle` is the current one's. */
  Carousel: {
    container:
      "display:flex;gap:12px;overflow:auto hidden;scroll-snap-type:x mandatory;scrollbar-width:none;overscroll-behavior-x:contain;",
    cardLayout: "flex:none;width:88%;scroll-snap-align:center;",
    pagination: "display:flex;justify-content:center;gap:6px;padding:12px 0;",
    dotStyle: "width:8px;height:8px;background:var(--title);border-radius:50%;",
    inactiveDotStyle: "opacity:.3;",
  },
  Gallery: { container: "display:grid;grid-template-columns:1fr 1fr;gap:12px;" },
  /** Full-page slides with buttons under them. */
  IntroScreen: {
    container: "display:flex;flex-direction:column;height:100%;background:#fff;",
    cardLayout: "flex:none;width:100%;",
    pagination: "display:flex;align-items:center;justify-content:space-between;gap:16px;padding:12px 16px;background:var(--brand);",
    paginationText: "color:#fff;",
    dotStyle: "width:8px;height:8px;background:#fff;border-radius:50%;",
    inactiveDotStyle: "opacity:.4;",
    button: "min-width:64px;min-height:44px;",
    buttonText: bold(14, "#fff"),
  },

  /** A box over the dimmed page. */
  Modal: {
    backdrop: "background:rgba(0,0,0,.5);",
    container: "margin:auto;width:85%;padding:24px;background:#fff;border-radius:16px;box-shadow:var(--shadow-high);",
  },
  BottomSheet: {
    backdrop: "background:rgba(0,0,0,.5);",
    container: "margin:auto 0 0;width:100%;padding:16px;background:#fff;border-radius:16px 16px 0 0;",
    itemContainer: "display:flex;align-items:center;gap:12px;width:100%;min-height:48px;text-align:left;",
    item: "font-size:16px;color:var(--title);",
  },

  ProgressBar: {
    container: "overflow:hidden;height:6px;background:var(--border);border-radius:3px;",
    fill: "height:100%;background:var(--brand);border-radius:3px;transition:width .3s;",
  },
  ProgressCircle: {
    container: "position:relative;display:grid;place-items:center;width:64px;color:var(--border);",
    fill: "color:var(--brand);",
    text: semibold(14, "var(--title)"),
  },
  ActivityIndicator: { container: "display:grid;place-items:center;padding:24px;color:var(--brand);", icon: "font-size:32px;" },

  ColumnChart: {
    container: "width:100%;",
    xAxis: "font-size:10px;fill:var(--paragraph);",
    yAxis: "font-size:10px;fill:var(--paragraph);",
    columns: "fill:var(--brand);",
  },
  QRCode: { container: "width:200px;max-width:100%;aspect-ratio:1;margin:auto;" },
  Scanner: { container: "position:relative;overflow:hidden;background:#000;" },
  HtmlViewer: { container: "line-height:1.5;overflow-wrap:anywhere;" },
  WebView: { container: "width:100%;height:100%;border:0;background:#fff;" },
  PdfViewer: { container: "width:100%;height:100%;overflow:auto;background:var(--background);" },
  Map: { container: "width:100%;height:100%;min-height:240px;" },
  VideoPlayer: { container: "width:100%;aspect-ratio:16/9;background:#000;" },
} satisfies Record<string, StyleBlocks>;
