import type { StyleBlocks } from "../blocks";
import { brand, grey, semibold, white } from "../faces";
import { card, centred, fill, gap, line, pad, round, row } from "../shapes";
import { framed } from "./shapes";

/** Sales bonus, expense entry and the instant reward. */
export const money = {
  appItemSalesBonus: { container: `${framed}width:48%;min-height:96px;${pad(12)}justify-content:space-between` },
  chartBackground: { container: `${card}${pad(16)}` },
  salesBonusChart: { columns: `fill:${brand}`, xAxis: "font-size:4.7px" },
  salesbonusContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  salesbonusMobile: { container: `${gap(16)}${pad(16)}` },

  expenseEntryContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${fill(white)}${line("#9e9d9d")}${round(3)}`,
  },
  expenseentrytext: { text: `color:${grey}` },
  expenseentrytextreg: { text: "font-weight:300" },
  expenseentrytitle: { text: semibold(16, brand) },

  grivoInstantRewardButton: { container: `${centred}${gap(8)}min-height:88px;${pad(8)}${line("#9e9d9d")}${round(7)}` },
  grivoInstantRewardButtonOnClick: {
    container: `${centred}${gap(8)}min-height:88px;${pad(8)}${line("#9e9d9d")}${round(7)}${fill("#d3d3d3")}`,
  },
  grivoInstantRewardHeaderImg: { image: "width:384px;height:288px;margin:auto;object-fit:cover" },
  grivoInstantRewardPage: { container: fill(white) },
  grivoinstantrewardtext: { text: "font-size:13px;text-align:center" },
} satisfies Record<string, StyleBlocks>;
