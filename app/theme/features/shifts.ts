import type { StyleBlocks } from "../blocks";

export const shifts = {
  // Shift plans
  fendroShiftConfirmButton: {},
  fendroShiftConfirmButtonText: {},
  fendroShiftRejectButton: {},
  fendroShiftRejectButtonText: {},
  punchCalendarContainer: {},
  shiftCardTitle: {},
  shiftConfirmationPageButtons: {},
  shiftDateText: {},
  shiftHeader: {},
  shiftNoButton: {},
  shiftProfileCard: {},
  shiftShiftCard: {},
  shiftText: {},
  shiftTextBox: {},
  shiftYesButton: {},
  // Salary
  salaryBox: {},
  salaryTitle: {},
  // Overtime
  overTimeContainer: {},
  // Ethics reports
  ethicalFeedbackWarningContainer: {},
} satisfies Record<string, StyleBlocks>;
