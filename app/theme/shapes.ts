import { rule, white } from "./faces";

/** What boxes are made of, as CSS declarations. Sizes are pixels. */
export const fill = (colour: string) => `background:${colour};`;
export const line = (colour = rule, width = 1) => `border:${width}px solid ${colour};`;
export const round = (radius: number) => `border-radius:${radius}px;`;
export const pad = (...sides: number[]) => `padding:${sides.join("px ")}px;`;
export const gap = (distance: number) => `gap:${distance}px;`;
export const size = (width: number, height = width) => `flex:none;width:${width}px;height:${height}px;`;
export const circle = (diameter: number) => `${size(diameter)}min-width:0;min-height:0;padding:0;border-radius:50%;`;

/** For what decides, sends or deletes: it takes no tap until one has had the time to read it. */
export const readFirst = "animation:var(--read-first);";
/** For a button that only leads on or back. */
export const atOnce = "animation:none;";

/** Where the phone forces its own colours on all pages, grounds vanish: for a mark that is one, and for what is chosen. */
export const mark = "@media (forced-colors:active){background:CanvasText}";
export const chosen =
  "@media (forced-colors:active){forced-color-adjust:none;color:HighlightText;background:Highlight}";

export const row = "flex-direction:row;align-items:center;";
export const centred = "align-items:center;justify-content:center;text-align:center;";
/** Not in narrow columns, where the words would be torn apart. */
export const justified = "text-align:justify;@container (width<22rem){text-align:start}";
export const cover = "width:100%;height:100%;object-fit:cover;";
/** Covers the whole app, with a box in the middle. */
export const dimmed = `position:fixed;inset:0;z-index:10;${centred}${fill("rgba(0,0,0,.5)")}`;
/** So many lines of text at most, an ellipsis for the rest; large texts show all they say. */
export const lines = (count: number) =>
  `display:-webkit-box;-webkit-box-orient:vertical;-webkit-line-clamp:${count};overflow:hidden;@container (width<18rem){-webkit-line-clamp:none}`;

/** A round button with an icon on a ground in the brand colour, whichever that is. */
export const onBrand = {
  container: `${circle(40)}${fill("rgb(255 255 255/.2)")}${line("rgb(255 255 255/.7)")}`,
  icon: `font-size:20px;color:${white}`,
};

export const card = `${fill(white)}${round(12)}box-shadow:var(--shadow);`;
/** For what is white and ends its page: so is then the strip below, which an iPhone keeps for its own bar. */
export const whiteEnd = `.page:has(&)>.page-notices:last-child{${fill(white)}}`;
/** A white sheet that overlaps the picture above it, if there is one, and fills the page. */
export const sheet = `flex:1 0 auto;margin-top:-20px;${pad(24, 16)}${fill(white)}border-radius:16px 16px 0 0;&:first-child{margin-top:0}${whiteEnd}`;
