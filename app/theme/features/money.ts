import type { StyleBlocks } from "../blocks";
import { brand, grey, rule, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, line, pad, round, row, size } from "../shapes";
import { framed, labelled } from "./shapes";

/** A third of a row, or more when texts are large. */
const rewardTile = `flex:1 0 calc(88*var(--px));${centred}${gap(8)}min-height:88px;${pad(8)}${line("#9e9d9d")}${round(7)}`;

/** What the forms are filled in with. */
const formField = { ...labelled, selectBox: round(8) };

/** Sales bonus, expense entry and the instant reward. */
export const money = {
  appItemSalesBonus: { container: `${framed}min-height:96px;${pad(12)}justify-content:space-between` },
  chartBackground: { container: `${card}${pad(16)}` },
  salesBonusChart: { columns: "fill:#3f5fa4" },
  salesBonusDot: { container: `${circle(10)}${fill("#3f5fa4")}` },
  salesbonusContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  /** Half of a row, or a row of its own when texts are large. */
  salesBonusHalf: { container: "flex:1 0 calc(130*var(--px))" },
  salesbonusNotice: { container: `${centred}${gap(12)}${pad(32, 16)}${fill("#e7e7ea")}${round(12)}` },
  salesbonusMobile: { container: `${gap(16)}${pad(16)}` },

  expenseEntryContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${fill(white)}${line("#9e9d9d")}${round(3)}`,
  },
  expenseEntryField: formField,
  /** Half of a row, or a row of its own when texts are large. */
  expenseEntryHalf: { text: "flex:1 0 calc(130*var(--px))" },
  expenseEntryAdd: { icon: "font-size:48px" },
  expenseEntryFoot: { container: `${pad(8, 16)}${fill(white)}border-top:1px solid ${rule}` },
  expenseentrytext: { text: `color:${grey}` },
  expenseentrytextreg: { text: "font-weight:300" },
  expenseentrytitle: { text: semibold(16, brand) },

  grivoInstantRewardButton: { container: rewardTile },
  grivoInstantRewardButtonOnClick: { container: `${rewardTile}${fill("#d3d3d3")}` },
  grivoInstantRewardHeaderImg: { image: "width:100%;height:clamp(72px,16dvh,160px);object-fit:cover" },
  grivoInstantRewardPage: { container: fill(white) },
  grivoInstantRewardCategory: { image: `${size(45)}object-fit:cover;${round(7)}` },
  grivoInstantRewardField: formField,
  grivoInstantRewardForm: { container: `${gap(20)}${pad(20, 16, 32)}` },
  grivoInstantRewardTiles: { container: `flex-wrap:wrap;align-items:stretch;${gap(8)}` },
  grivoinstantrewardtext: { text: "font-size:13px;text-align:center" },
} satisfies Record<string, StyleBlocks>;
