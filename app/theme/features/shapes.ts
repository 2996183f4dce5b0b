import { brand, rule, semibold, white } from "../faces";
import { fill, gap, line, pad, round, row, whiteEnd } from "../shapes";

export const framed = `${fill(white)}${line()}${round(12)}`;
/** A pair of buttons for forms. */
export const filled = { container: `${fill(brand)}border-color:${brand};color:${white};`, caption: semibold(16) };
export const outlined = { container: `${fill(white)}${line(brand, 2)}color:${brand};`, caption: semibold(16) };
/** A white pill with a text box in it. */
export const searchBar = `${row}${gap(8)}min-height:48px;${pad(0, 16)}${fill(white)}${round(24)}&:has(input:focus-visible){outline:2px solid var(--title)}`;
export const searchInput = {
  container: "flex:1;",
  input: `outline:0;padding:0;font-size:16px;${fill("none")}border:0;`,
};
/** The ground of a search bar, which stays at the head of the page. */
export const searchHead = `position:sticky;top:0;z-index:1;flex:none;${pad(8, 16, 16)}${fill(brand)}`;
/** A form field with a clear label and softer corners. */
export const labelled = { label: semibold(16, "#000"), input: round(8), valueContainer: round(8) };
/** A bar with buttons that stays at the lower edge of the page. */
export const foot = `position:sticky;bottom:0;z-index:5;margin-top:auto;${row}${gap(12)}${pad(12, 16)}${fill(white)}border-top:1px solid ${rule};${whiteEnd}`;
/** The choices of a period, a person … in the brand colour. */
export const picker = {
  selectBox: `min-height:48px;${line(brand)}`,
  selectBoxText: "font-size:16px;color:#000;",
  item: "font-size:16px;color:#000;",
  selected: `color:${white};${fill(brand)}`,
  button: fill(brand),
  buttonText: `font-size:16px;color:${white};`,
};
