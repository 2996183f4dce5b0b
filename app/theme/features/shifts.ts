import type { StyleBlocks } from "../blocks";
import { black, brand, grey, regular, semibold } from "../faces";
import { card, centred, fill, gap, line, pad, round, row } from "../shapes";
import { labelled, outlined } from "./shapes";

/** Working hours: shift plans, punch times and overtime; ethics reports. */
export const shifts = {
  fendroShiftConfirmButton: outlined,
  fendroShiftConfirmButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  fendroShiftRejectButton: outlined,
  fendroShiftRejectButtonText: { text: semibold(16, brand), caption: semibold(16, brand) },
  punchCalendarContainer: { container: `${card}${pad(16)}` },
  shiftCardTitle: { text: semibold(14, black) },
  shiftConfirmationPageButtons: { ...outlined, caption: regular(16) },
  shiftDateText: { text: `${semibold(12, grey)}font-style:italic;text-align:right` },
  shiftProfileCard: { container: `${card}${centred}${gap(2)}${pad(16)}` },
  shiftShiftCard: { container: `${card}${gap(2)}margin-bottom:12px;${pad(12, 16)}` },
  shiftTextBox: labelled,

  overTimeContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${line("#9e9d9d")}${round(3)}`,
  },
  ethicalFeedbackWarningContainer: { container: `${centred}${pad(16)}${fill("rgba(128,128,128,.4)")}${round(12)}` },
} satisfies Record<string, StyleBlocks>;
