import type { StyleBlocks } from "../blocks";
import { grey, rule } from "../faces";
import { gap, pad } from "../shapes";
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
    selectBox: pad(8, 12),
    selectBoxText: "font-size:18px",
  },
} satisfies Record<string, StyleBlocks>;
