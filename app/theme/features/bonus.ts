import type { StyleBlocks } from "../blocks";
import { card, centred, circle, fill, gap, pad, round } from "../shapes";
import { framed } from "./shapes";

/** The sales bonus. */
export const bonus = {
  appItemSalesBonus: { container: `${framed}min-height:96px;${pad(12)}justify-content:space-between` },
  chartBackground: { container: `${card}${pad(16)}` },
  salesBonusChart: { columns: "fill:#3f5fa4" },
  salesBonusDot: { container: `${circle(10)}${fill("#3f5fa4")}` },
  salesbonusContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  /** Half of a row, or a row of its own when texts are large. */
  salesBonusHalf: { container: "flex:1 0 calc(130*var(--px))" },
  salesbonusNotice: { container: `${centred}${gap(12)}${pad(32, 16)}${fill("#e7e7ea")}${round(12)}` },
  salesbonusMobile: { container: `${gap(16)}${pad(16)}` },
} satisfies Record<string, StyleBlocks>;
