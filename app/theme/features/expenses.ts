import type { StyleBlocks } from "../blocks";
import { brand, grey, rule, semibold, white } from "../faces";
import { fill, line, pad, round, row } from "../shapes";
import { labelled } from "./shapes";

/** The fields of the forms. */
const formField = { ...labelled, selectBox: round(8) };

const half = "flex:1 0 calc(120*var(--px))";

/** Expense entry. */
export const expenses = {
  expenseEntryContainer: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${fill(white)}${line("#9e9d9d")}${round(3)}`,
  },
  expenseEntryField: formField,
  /** Half of a row, or a row of its own when texts are large. */
  expenseEntryHalf: { container: half, text: half },
  expenseEntryAdd: { icon: "font-size:48px" },
  expenseEntryFoot: { container: `${pad(8, 16)}${fill(white)}border-top:1px solid ${rule}` },
  expenseentrytext: { text: `color:${grey}` },
  expenseentrytextreg: { text: "font-weight:300" },
  expenseentrytitle: { text: semibold(16, brand) },
} satisfies Record<string, StyleBlocks>;
