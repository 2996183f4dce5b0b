/** The faces of Figtree and the colours that never change: `taskValueTitle: { text: semibold(16, black) }`. */
export const light = weight(300);
export const regular = weight(400);
export const medium = weight(500);
export const semibold = weight(600);
export const bold = weight(700);
export const extrabold = weight(800);

export const brand = "var(--brand)";
/** For small texts, which must be readable on the grey of a page, too. */
export const deepBrand = "color-mix(in srgb,var(--brand) 85%,#000)";
export const black = "#000";
export const white = "#fff";
export const grey = "#626264";
export const pale = "#a4a4a6";
export const rule = "#ddd";

function weight(value: number) {
  return (size: number, colour?: string) =>
    `font-weight:${value};font-size:${size}px;${colour ? `color:${colour};` : ""}`;
}
