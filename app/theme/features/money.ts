import type { StyleBlocks } from "../blocks";

export const money = {
  // Sales bonus
  appItemSalesBonus: {},
  chartBackground: {},
  salesBonusChart: {},
  salesbonusContainer: {},
  salesbonusMobile: {},
  // Expense entry
  expenseEntryContainer: {},
  expenseentrytext: {},
  expenseentrytextreg: {},
  expenseentrytitle: {},
  // Instant reward
  grivoInstantRewardButton: {},
  grivoInstantRewardButtonOnClick: {},
  grivoInstantRewardHeaderImg: {},
  grivoInstantRewardPage: {},
  grivoinstantrewardtext: {},
} satisfies Record<string, StyleBlocks>;
