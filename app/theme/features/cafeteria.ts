import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, semibold, white } from "../faces";
import { atOnce, card, circle, fill, gap, line, pad, round, row } from "../shapes";
import { labelled } from "./shapes";

/** The menu and the restaurants. */
export const cafeteria = {
  gridLunch: { container: `display:grid;grid-template-columns:1fr 1fr;${gap(12)}${pad(16)}` },
  kemsiFendroContainer: { container: `${pad(4, 12)}${fill("#fbebeb")}${line(black)}${round(24)}` },
  kemsiFendroText: { text: "font-size:10px" },
  likeLunch: { container: `${row}${gap(6)}min-height:44px`, icon: `font-size:22px;color:${brand}` },
  lunchCamera: { container: `${circle(44)}color:${white};${fill(brand)}` },
  lunchCard: { container: `${card}${gap(8)}${pad(16)}` },
  lunchChange: {
    container: `flex-direction:row-reverse;min-height:44px;${pad(0)}color:${brand};background:none;border:0;${gap(4)}${atOnce}`,
    icon: "font-size:16px",
  },
  lunchfeedbackCommentBox: labelled,
  lunchFirstCard: { container: `${card}${gap(8)}margin:-40px 16px 16px;${pad(16)}` },
  lunchImage: { image: `width:100%;height:160px;${round(12)}object-fit:cover` },
  lunchLine: { container: `${row}flex-wrap:wrap;justify-content:space-between;${gap(8)}` },
  lunchLoc: { text: medium(14, grey) },
  lunchLocation: { container: `${row}min-height:36px;${pad(6, 14)}${fill(grey)}${round(18)}` },
  lunchLocationContainer: { container: `flex-flow:row wrap;${gap(8)}${pad(8, 16)}` },
  lunchLocText: { text: medium(14, white) },
  lunchRating: { container: "justify-content:center", itemContainer: "width:min(60px,16vw);height:min(60px,16vw)" },
  lunchRatingTitle: { text: `${semibold(20, black)}text-align:center` },
  lunchSection: { container: `${gap(12)}${pad(16)}` },
  lunchText: { text: "font-size:12px" },
  lunchVideo: { container: "flex:1;min-height:0;aspect-ratio:auto;object-fit:contain" },
  lunchTopCard: { container: `${card}${row}justify-content:space-between;${pad(12, 16)}` },
  overviewHeaderLunch: { container: `flex:none;${fill(brand)}` },

  overviewCardContainerLunch: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
} satisfies Record<string, StyleBlocks>;
