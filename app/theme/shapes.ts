import { brand, pale, rule, semibold, white } from "./faces";

/** What boxes are made of, as CSS declarations. Sizes are pixels. */
export const fill = (colour: string) => `background:${colour};`;
export const line = (colour = rule, width = 1) => `border:${width}px solid ${colour};`;
export const round = (radius: number) => `border-radius:${radius}px;`;
export const pad = (...sides: number[]) => `padding:${sides.join("px ")}px;`;
export const gap = (distance: number) => `gap:${distance}px;`;
export const size = (width: number, height = width) => `flex:none;width:${width}px;height:${height}px;`;
export const circle = (diameter: number) => `${size(diameter)}min-width:0;min-height:0;padding:0;border-radius:50%;`;

export const row = "flex-direction:row;align-items:center;";
export const centred = "align-items:center;justify-content:center;text-align:center;";
export const cover = "width:100%;height:100%;object-fit:cover;";
/** Laid over the whole of the box that it stands in. */
export const over = "position:absolute;inset:0;";
export const dimmed = `${over}z-index:10;${centred}${fill("rgba(0,0,0,.5)")}`;
/** So many lines of text at most; an ellipsis stands for the rest. */
export const lines = (count: number) =>
  `display:-webkit-box;-webkit-box-orient:vertical;-webkit-line-clamp:${count};overflow:hidden;`;

export const card = `${fill(white)}${round(12)}box-shadow:var(--shadow);`;
export const framed = `${fill(white)}${line()}${round(12)}`;
/** A white sheet that overlaps the picture above it and fills the page. */
export const sheet = `flex:1 0 auto;margin-top:-20px;${pad(24, 16)}${fill(white)}border-radius:16px 16px 0 0;`;

/** A pair of buttons for forms. */
export const filled = { container: `${fill(brand)}border-color:${brand};color:${white};`, caption: semibold(16) };
export const outlined = { container: `${fill("none")}${line(brand, 2)}color:${brand};`, caption: semibold(16) };

/** A white pill with a text box in it. */
export const searchBar = `${row}${gap(8)}min-height:48px;${pad(0, 16)}${fill(white)}${round(24)}`;
export const searchInput = {
  container: "flex:1;",
  input: `padding:0;font-size:16px;${fill("none")}border:0;&::placeholder{color:${pale}}`,
};

/** A form field with a clear label and softer corners. */
export const labelled = { label: semibold(16, "#000"), input: round(8), valueContainer: round(8) };

/** A bar with buttons at the lower edge of a page, over what scrolls behind it. */
export const foot = `position:absolute;inset:auto 0 0;z-index:5;${row}${gap(12)}${pad(12, 16)}${fill(white)}border-top:1px solid ${rule};`;

/** The choices of a period, a person … in the brand colour. */
export const picker = {
  selectBox: `height:48px;${line(brand)}`,
  selectBoxText: "font-size:16px;color:#000;",
  item: "font-size:16px;color:#000;",
  selected: `color:${white};${fill(brand)}`,
  button: fill(brand),
  buttonText: `font-size:16px;color:${white};`,
};
