/** The icons of all other pages. Import them from `icons`. */

// Directions and marks
export const left = "m15 5-7 7 7 7";
export const down = "m5 9 7 7 7-7";
export const forward = "m5 5 7 7-7 7m7-14 7 7-7 7";
export const close = "m6 6 12 12M18 6 6 18";
export const plus = "M12 5v14M5 12h14";
export const add = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM12 8v8m-4-4h8";
export const more = "M5 12h.01M12 12h.01M19 12h.01";

// Lists
export const filter = "M4 5h16l-6.3 7.4V19l-3.4-1.7v-4.9Z";
export const sort = "M8 5v14m0 0-3.5-3.5M8 19l3.5-3.5M16 19V5m0 0-3.5 3.5M16 5l3.5 3.5";
/**
 * The mirror image of `history` without its hands: each x is 24 less the other's, and the arc's
 * last flag is 1 instead of 0 so that it turns the other way.
 */
export const refresh = "M20 12a8 8 0 1 1-2.3-5.7L20 8.5M20 4v4.5h-4.5";
export const edit = "m4 20 .9-4L16.4 4.5a1.7 1.7 0 0 1 2.4 0l.7.7a1.7 1.7 0 0 1 0 2.4L8 19.1Zm10.5-13.5 3 3";
export const remove = "M4.5 7h15M9 7V4.5h6V7m-8.5 0 .8 12.5h9.4L17.5 7M10 11v5m4-5v5";
/**
 * Each line breaks off for its knob: the upper one from 12 to 18, around a circle that reaches
 * from 12.5 to 17.5. A knob that moves needs its gap moved too.
 */
export const settings =
  "M4 7.5h8m6 0h2M15 10a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5ZM4 16.5h2m6 0h8M9 19a2.5 2.5 0 1 0 0-5 2.5 2.5 0 0 0 0 5Z";

// People and messages
export const team =
  "M12 12a3 3 0 1 0 0-6 3 3 0 0 0 0 6Zm-5 7a5 5 0 0 1 10 0M5 10.5a2 2 0 1 0 0-4 2 2 0 0 0 0 4Zm14 0a2 2 0 1 0 0-4 2 2 0 0 0 0 4ZM1.5 16.5a3.7 3.7 0 0 1 4-3.3m17 3.3a3.7 3.7 0 0 0-4-3.3";
export const send = "M20.5 3.5 10 14m10.5-10.5L14 20.5 10 14l-6.5-4Z";
export const dislike = "M17 4v9l-4 7a2 2 0 0 1-2-2v-4H6a2 2 0 0 1-2-2.4l1.3-6A2 2 0 0 1 7.3 4Zm0 0h3v9h-3";
export const news =
  "M4 5h13v12.5a2 2 0 0 0 2 2H6a2 2 0 0 1-2-2Zm13 4h3v8.5a2 2 0 0 1-1 1.8M7.5 8.5h6m-6 3.5h6m-6 3.5h3.5";
export const pointing =
  "M9.5 13V5a1.5 1.5 0 0 1 3 0v5.5l5 1a2 2 0 0 1 1.6 2.3l-.9 4.7a2.5 2.5 0 0 1-2.5 2h-4.2a3 3 0 0 1-2.3-1.1L5 14.8a1.4 1.4 0 0 1 2-1.9l2.5 2";

// Time and places
export const atHome = "m3.5 11.5 8.5-7.5 8.5 7.5M5.5 10v10h13V10M8.5 14.5l2.5 2.5 4.5-5";
/** A calendar with a clock: a day that is planned by the hour. */
export const schedule =
  "M20 10V6H4v14h6M4 10.5h9M8.5 3.5V8m7-4.5V8m1 13.5a5 5 0 1 0 0-10 5 5 0 0 0 0 10Zm0-7.5v2.7l1.8 1.3";
export const compass =
  "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM12 6.5l1.6 3.9 3.9 1.6-3.9 1.6L12 17.5l-1.6-3.9L6.5 12l3.9-1.6Z";
/**
 * The folds at 9 and 15 join corners of the outline, 4 to 17.5 and 6.5 to 20, so they must change
 * together with it.
 */
export const map = "m3.5 6.5 5.5-2.5 6 2.5L20.5 4v13.5L15 20l-6-2.5L3.5 20ZM9 4v13.5m6-11V20";
export const party =
  "m4 20 4.5-11.5 7 7Zm3-7.5 4.5 4.5M14 9.5c.2-2.5 1-4 3-5m-.5 8c1.5-.8 2.8-.9 4-.5M11 6.5V5m7.5 3h.01M20 15.5h.01";

// Files and devices
export const image = "M4 5h16v14H4Zm0 11 4.5-4.5L13 16l2.5-2.5L20 18M15 9h.01";
export const camera = "M4 7.5h4l1.5-2.5h5L16 7.5h4V19H4ZM12 16.5a3.5 3.5 0 1 0 0-7 3.5 3.5 0 0 0 0 7Z";
/**
 * The second half is the first one turned by half a circle around 12,12: 10,14 becomes 14,10. A
 * change to one half needs the same in the other.
 */
export const link =
  "M10 14a4 4 0 0 0 5.7 0l3.1-3.1a4 4 0 0 0-5.7-5.7L12 6.3m2 3.7a4 4 0 0 0-5.7 0l-3.1 3.1a4 4 0 0 0 5.7 5.7l1.1-1.1";
export const globe = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17Zm-8.5-8.5h17M12 3.5c5 5 5 12 0 17-5-5-5-12 0-17Z";
export const textSize = "M3 19 8.5 5.5 14 19M5 14.5h7m3 4.5 3-7.5 3 7.5m-5-2.5h4";
/**
 * Three corners have a square of 6 with a dot in its middle, as 4 + 3 = 7; the fourth has only
 * loose pieces, as on a real code.
 */
export const qrCode =
  "M4 4h6v6H4Zm10 0h6v6h-6ZM4 14h6v6H4Zm10 0h2.5v2.5H14Zm6 0v2.5M17.5 20H20v-1M14 20v-.5M7 7h.01M17 7h.01M7 17h.01";

// States and security
export const info = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17Zm0-9v5M12 8h.01";
/**
 * The stroke stands above the dot, 7.5 to 13 and then 16; in `info` the dot is on top. Little else
 * tells the two apart.
 */
export const alert = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17Zm0-13v5.5M12 16h.01";
export const question =
  "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM9.5 9.5a2.5 2.5 0 1 1 3.6 2.3c-.7.4-1.1.9-1.1 1.7m0 3h.01";
export const done = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17Zm-4-8.3 2.8 2.8L16 9.5";
export const refused = "M12 20.5a8.5 8.5 0 1 0 0-17 8.5 8.5 0 0 0 0 17ZM9 9l6 6m0-6-6 6";
export const lock = "M6 11h12v9.5H6Zm2.5 0V7.5a3.5 3.5 0 0 1 7 0V11M12 14.5v2.5";
/**
 * `S` mirrors the control point before it: 6,5.5 becomes 18,5.5 across 12,5.5, which keeps the lid
 * smooth. At 21.5,12 the control point is the end itself, which leaves the corner of the eye
 * sharp.
 */
export const show =
  "M2.5 12S6 5.5 12 5.5 21.5 12 21.5 12 18 18.5 12 18.5 2.5 12 2.5 12Zm9.5 3a3 3 0 1 0 0-6 3 3 0 0 0 0 6Z";
/**
 * The box stays open on the right, where the arrow passes from 9.5 to its tip at 18.
 */
export const leave = "M10 4H5v16h5m4-4 4-4-4-4m4 4H9.5";
export const erase = "M8.5 5.5h12v13h-12L3 12Zm3 4 5 5m0-5-5 5";
