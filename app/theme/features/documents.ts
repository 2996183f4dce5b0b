import type { StyleBlocks } from "../blocks";
import { black, bold, rule, semibold } from "../faces";
import { gap, pad, round, row } from "../shapes";

/** What somebody earns: the payslip, and the letters about salary and bonus. */
export const documents = {
  payslipAmount: { text: bold(20, black) },
  payslipLine: { container: `${row}justify-content:space-between;${pad(0, 0, 12)}border-bottom:1px solid ${rule}` },
  salaryBox: { container: `${round(12)}${gap(12)}margin:16px;overflow:clip;${pad(16)}` },
  salaryFigure: { container: `${round(8)}overflow:clip;border:1px solid ${rule}` },
  salaryLabel: { container: pad(6, 12) },
  salaryTitle: { text: semibold(16, black) },
  salaryValue: { text: `${bold(20, black)}${pad(10, 12)}` },
} satisfies Record<string, StyleBlocks>;
