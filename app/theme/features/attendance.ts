import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, semibold } from "../faces";
import { card, centred, circle, fill, gap, line, pad, round, row } from "../shapes";
import { labelled, outlined } from "./shapes";

/** Leave, holidays, shift plans and punch times. */
export const attendance = {
  actionContainer: { container: `${gap(12)}padding-bottom:12px` },
  leaveRequestSummaryText: { text: medium(14, grey) },
  leaveRequestSummaryValue: { text: semibold(26, black) },
  scrollContainerFix: { container: "flex:1;min-height:0" },
  leaveNewRequestSentTitle: { text: `${semibold(20, black)}text-align:center` },

  leaveRequestHistoryCard: { container: `${card}width:100%;${pad(16)}` },
  leaveRequestHistoryCardTitle: { text: `${bold(14, grey)}text-transform:uppercase;letter-spacing:.6px` },
  leaveRequestHistoryItem: { container: `${gap(2)}${pad(12, 0)}` },
  leaveRequestHistoryItemSubTitle: { text: regular(14, grey) },
  leaveRequestHistoryItemTitle: { text: medium(16, black) },

  // Days that are off
  leaveBalances: { container: `flex-flow:row wrap;${gap(12)}` },
  dayColor: { text: `color:${grey}` },
  vacCard: { container: `${card}overflow:clip;margin-bottom:12px` },
  vacCardDate: { container: `${row}${gap(8)}${pad(0, 16, 12)}`, text: regular(14, grey) },
  vacCardTop: { container: `${gap(4)}${pad(12, 16)}`, text: semibold(16, black) },

  // Shift plans and punch times
  fendroShiftConfirmButton: outlined,
  fendroShiftConfirmButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  fendroShiftRejectButton: outlined,
  fendroShiftRejectButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  // Marks of the calendar, and their dots in the legend
  markBlue: { container: fill("#00f") },
  markOrange: { container: fill("#ffa500") },
  markPurple: { container: fill("#800080") },
  markRed: { container: fill("#f00") },
  markDot: { container: `${circle(10)}forced-color-adjust:none` },
  punchCalendarContainer: { container: `${card}${pad(12)}` },
  punchCheckIn: { icon: "font-size:24px;color:#008000" },
  punchCheckOut: { icon: "font-size:24px;color:#f00" },
  punchItem: { container: `${row}${gap(12)}min-height:56px;${pad(8, 0)}border-top:1px solid ${rule}` },
  punchLegend: {
    container: `display:grid;grid-template-columns:repeat(auto-fit,minmax(min(100%,140*var(--px)),1fr));${gap(8)}`,
  },
  shiftCardTitle: { text: `${semibold(14, black)}white-space:pre-wrap` },
  shiftConfirmationPageButtons: { ...outlined, caption: "font-weight:400" },
  shiftDateText: { text: `${semibold(12, grey)}font-style:italic;text-align:right` },
  shiftProfileCard: { container: `${card}${centred}${gap(2)}${pad(16)}` },
  shiftShiftCard: { container: `${card}${gap(2)}margin-bottom:12px;${pad(12, 16)}` },
  shiftTextBox: labelled,
  overTimeContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${line("#9e9d9d")}${round(3)}`,
  },
} satisfies Record<string, StyleBlocks>;
