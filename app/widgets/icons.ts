/**
 * The app's icons: lines on a grid of 24 by 24, each an export of its own so that unused ones cost nothing. Here stand those
 * that phones need until the landing page is drawn.
 */
export * from "./moreIcons";

// Directions and marks
export const right = "m9 5 7 7-7 7";
export const play = "M7 4.5v15L19 12Z";
export const check = "m4.5 12.5 5 5 10-11";

// Lists
export const search = "M10.5 17a6.5 6.5 0 1 0 0-13 6.5 6.5 0 0 0 0 13Zm4.7-1.8L20 20";
/**
 * The arc runs from 4,12 by way of the foot, the right and the top to 6.3,6.3, so the gap at the
 * upper left has room for the arrowhead, whose corner is 4,8.5.
 */
export const history = "M4 12a8 8 0 1 0 2.3-5.7L4 8.5M4 4v4.5h4.5M12 8v4.5l3 1.8";

// The bottom bar
export const home = "m3.5 11.5 8.5-7.5 8.5 7.5M5.5 10v10h4.5v-5.5h4V20h4.5V10";
/**
 * Two rows are ticked, the third has only a dot: `h.01` is a line with almost no length, which
 * shows as a round dot only when lines are drawn with round ends.
 */
export const tasks = "m3.5 6.5 1.5 1.5L8 5m-4.5 7 1.5 1.5L8 10.5M4.8 18h.01M11.5 6.5h9m-9 5.5h9m-9 6h9";
/**
 * After `Z`, a small `m` counts from the start of the square just closed: 5.5 + 10 = 15.5. The
 * capital `A` counts from the grid, so another start alone bends a square instead of moving it.
 */
export const apps =
  "M5.5 4h3A1.5 1.5 0 0 1 10 5.5v3A1.5 1.5 0 0 1 8.5 10h-3A1.5 1.5 0 0 1 4 8.5v-3A1.5 1.5 0 0 1 5.5 4Zm10 0h3A1.5 1.5 0 0 1 20 5.5v3a1.5 1.5 0 0 1-1.5 1.5h-3A1.5 1.5 0 0 1 14 8.5v-3A1.5 1.5 0 0 1 15.5 4Zm-10 10h3a1.5 1.5 0 0 1 1.5 1.5v3A1.5 1.5 0 0 1 8.5 20h-3A1.5 1.5 0 0 1 4 18.5v-3A1.5 1.5 0 0 1 5.5 14Zm10 0h3a1.5 1.5 0 0 1 1.5 1.5v3a1.5 1.5 0 0 1-1.5 1.5h-3a1.5 1.5 0 0 1-1.5-1.5v-3a1.5 1.5 0 0 1 1.5-1.5Z";
/**
 * The shoulder stops at 11 because a magnifying glass stands at the lower right: its circle around
 * 16.5,16 begins at 13.5.
 */
export const people =
  "M9.5 11a3.5 3.5 0 1 0 0-7 3.5 3.5 0 0 0 0 7ZM3 20v-.5A5.5 5.5 0 0 1 8.5 14H11m5.5 5a3 3 0 1 0 0-6 3 3 0 0 0 0 6Zm2.2-.8L21 20.5";
export const bell = "M6 16.5V11a6 6 0 0 1 12 0v5.5l1.5 1.5h-15ZM10 20.5a2 2 0 0 0 4 0M12 5V3";

// People and messages
export const person = "M12 12a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm-7.5 8.5a7.5 7.5 0 0 1 15 0";
export const group =
  "M9 11.5A3.5 3.5 0 1 0 9 4.5a3.5 3.5 0 0 0 0 7ZM2.5 19.5a6.5 6.5 0 0 1 13 0M16 4.8a3.5 3.5 0 0 1 0 6.4m2 2.6a6.5 6.5 0 0 1 3.5 5.7";
export const phone =
  "M8.5 4H5a1 1 0 0 0-1 1c0 8.3 6.7 15 15 15a1 1 0 0 0 1-1v-3.5l-4.2-1.7-1.8 2.2a12 12 0 0 1-6-6l2.2-1.8Z";
export const mail = "M4 5.5h16v13H4Zm0 1 8 6.5 8-6.5";
export const chat = "M4 5h16v11.5h-8.5L7 20v-3.5H4Zm4 4h8m-8 3.5h5";
/**
 * From 4.9,12.8 to 11.4,6.3 are about 9.2, so a radius of 4.6 makes just half a circle. `Z` draws
 * the right side down to the tip.
 */
export const like = "M12 20 4.9 12.8a4.6 4.6 0 0 1 6.5-6.5l.6.6.6-.6a4.6 4.6 0 0 1 6.5 6.5Z";
export const star = "m12 3.5 2.6 5.4 5.9.8-4.3 4.1 1.1 5.9-5.3-2.9-5.3 2.9 1.1-5.9L3.5 9.7l5.9-.8Z";
export const idea = "M9 18h6m-5 2.5h4M8.5 15a6 6 0 1 1 7 0v3h-7Z";
export const gift =
  "M4 8.5h16V12H4Zm1.5 3.5h13v8.5h-13ZM12 8.5v12m0-12C9 8.5 7.5 7 7.5 5.5a2 2 0 0 1 2-2c1.5 0 2.5 1.5 2.5 5Zm0 0c3 0 4.5-1.5 4.5-3a2 2 0 0 0-2-2c-1.5 0-2.5 1.5-2.5 5Z";

// Time and places
export const calendar = "M4 6h16v14H4Zm0 4.5h16M8.5 3.5V8m7-4.5V8M8 14h.01M12 14h.01M16 14h.01M8 17h.01M12 17h.01";
/**
 * A circle takes two half arcs, here from 20.5 up to 3.5 and back, because an arc that ends where
 * it starts is not drawn.
 */
export const clock = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM12 7v5.5l3.5 2";
/**
 * With no curve before it, `s` takes the tip itself as its first control point, which makes the
 * right side mirror the `C` on the left.
 */
export const place = "M12 21s7-6.2 7-11.5a7 7 0 0 0-14 0C5 14.8 12 21 12 21Zm0-9a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5Z";
export const sun =
  "M12 16a4 4 0 1 0 0-8 4 4 0 0 0 0 8Zm0-13.5v2m0 15v2M2.5 12h2m15 0h2M5.3 5.3l1.4 1.4m10.6 10.6 1.4 1.4M5.3 18.7l1.4-1.4M17.3 6.7l1.4-1.4";
export const cake =
  "M4 20.5h16V12H4Zm0-4.2c2 0 2 1.7 4 1.7s2-1.7 4-1.7 2 1.7 4 1.7 2-1.7 4-1.7M8 12V9m4 3V9m4 3V9M8 6v.01M12 6v.01M16 6v.01";
export const school = "m2.5 9.5 9.5-4.5 9.5 4.5L12 14Zm4 2v5c3 2.5 8 2.5 11 0v-5m4-2V15";
export const building = "M5 20.5v-17h9v17m0-12h5v12M3 20.5h18M8.5 7.5h2m-2 4h2m-2 4h2";
export const bus = "M5 4.5h14v13H5Zm0 8h14M7.5 17.5v2.5m9-2.5v2.5M8.5 15h.01M15.5 15h.01M3 8v3m18-3v3";
export const car = "M4 12.5 6 7h12l2 5.5V18H4Zm0 0h16M6.5 18v2m11-2v2M7.5 15.2h.01M16.5 15.2h.01";
export const food = "M7 3.5v17M4.5 3.5v4.5a2.5 2.5 0 0 0 5 0V3.5M17 20.5V14h-3c0-6 1-9.5 3-10.5Z";

// Files and devices
export const document = "M6 3.5h8l4.5 4.5v12.5H6Zm8 0V8h4.5M9 12.5h6.5M9 16h6.5";
/** An arrow that leaves a box: what opens outside the app. */
export const outside = "M13 4.5h6.5V11m0-6.5L11 13M10 5.5H4.5v14h14V14";
/**
 * All four bars stand on 19 and grow to the right: 3, 6.5, 10 and 14 high.
 */
export const signal = "M5 19v-3m4.7 3v-6.5m4.6 6.5V9M19 19V5";
export const scan = "M4 8.5V4h4.5M15.5 4H20v4.5m0 7V20h-4.5m-7 0H4v-4.5M4 12h16";

// States and security
export const warning = "M12 4 2.5 20h19Zm0 6v4.5m0 2.5h.01";
/**
 * The step of 10.99 makes up for the .01 of the first dot: 6.51 + 10.99 = 17.5, as far from the
 * right edge as 6.5 is from the left.
 */
export const money = "M3.5 6.5h17v11h-17Zm8.5 8a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5ZM6.5 12h.01m10.99 0h.01";
export const work = "M4 8h16v11.5H4Zm4.5 0V4.5h7V8M4 13h16";
