/**
 * What many classes are made of: a text with its weight, size and colour, and a few shapes.
 *
 *     taskValueTitle: { text: semibold(16, black) },
 */
export const light = weight(300);
export const regular = weight(400);
export const medium = weight(500);
export const semibold = weight(600);
export const bold = weight(700);
export const extrabold = weight(800);

export const brand = "var(--brand)";
export const black = "#000";
export const white = "#fff";
export const grey = "#626264";
export const pale = "#a4a4a6";
export const rule = "#ddd";
export const blue = "#3f5fa4";

export const fill = (colour: string) => `background:${colour};`;
export const line = (colour = rule, width = 1) => `border:${width}px solid ${colour};`;
export const round = (radius: number) => `border-radius:${radius}px;`;
export const size = (width: number, height = width) => `flex:none;width:${width}px;height:${height}px;`;
export const circle = (diameter: number) => `${size(diameter)}padding:0;min-width:0;min-height:0;border-radius:50%;`;
export const pad = (...sides: number[]) => `padding:${sides.join("px ")}px;`;
export const gap = (distance: number) => `gap:${distance}px;`;

export const row = "flex-direction:row;align-items:center;";
export const centred = "align-items:center;justify-content:center;text-align:center;";
/** Laid over the whole of the nearest positioned box. */
export const over = "position:absolute;inset:0;";
export const cover = "width:100%;height:100%;object-fit:cover;";
export const card = `${fill(white)}${round(12)}box-shadow:var(--shadow);`;
/** A white sheet with round upper corners that overlaps the picture above it and fills the page. */
export const sheet = `position:relative;flex:1 0 auto;margin-top:-20px;${pad(24, 16)}${fill(white)}border-radius:16px 16px 0 0;`;
export const dimmed = `${over}z-index:10;${centred}${fill("rgba(0,0,0,.5)")}`;
/** So many lines of text at most; an ellipsis stands for the rest. */
export const lines = (count: number) =>
  `display:-webkit-box;-webkit-box-orient:vertical;-webkit-line-clamp:${count};overflow:hidden;`;

function weight(value: number) {
  return (pixels: number, colour?: string) =>
    `font-weight:${value};font-size:${pixels}px;${colour ? `color:${colour};` : ""}`;
}
