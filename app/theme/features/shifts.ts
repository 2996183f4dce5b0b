import type { StyleBlocks } from "../blocks";
import { black, brand, grey, rule, semibold } from "../faces";
import { card, centred, circle, fill, gap, line, pad, round, row } from "../shapes";
import { labelled, outlined } from "./shapes";

/** Working hours: shift plans, punch times and overtime; ideas and ethics reports. */
export const shifts = {
  fendroShiftConfirmButton: outlined,
  fendroShiftConfirmButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  fendroShiftRejectButton: outlined,
  fendroShiftRejectButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  // Marks of the calendar, and their dots in the legend
  markBlue: { container: fill("#00f") },
  markOrange: { container: fill("#ffa500") },
  markPurple: { container: fill("#800080") },
  markRed: { container: fill("#f00") },
  markDot: { container: circle(10) },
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

  requestField: { ...labelled, selectBox: round(8) },
  choiceLabel: { text: semibold(16, black) },
  overTimeContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${line("#9e9d9d")}${round(3)}`,
  },
  ethicalFeedbackWarningContainer: { container: `${centred}${pad(16)}${fill("rgba(128,128,128,.4)")}${round(12)}` },
} satisfies Record<string, StyleBlocks>;
