import type { StyleBlocks } from "../blocks";
import { grey, pale, rule } from "../faces";
import { gap, line, pad, round, row } from "../shapes";
import { framed } from "./shapes";

/** The weekly working plan. */
export const workingplan = {
  planDay: { container: `align-items:flex-start;${gap(8)}border-top:1px solid ${rule};padding-top:8px` },
  planDayIcon: { icon: `font-size:20px;color:${grey}` },
  planDaySign: { container: "flex:none;width:44px;min-height:44px;align-items:center;justify-content:center" },
  planHours: { container: "flex:1;min-width:0" },
  locationText: { text: `color:${grey}` },
  qdxWorkingPlanContainer: { container: `${framed}${gap(8)}margin-bottom:12px;${pad(12, 16)}` },
  qdxWorkingPlanDropdown: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${line(pale)}${round(4)}`,
  },
} satisfies Record<string, StyleBlocks>;
