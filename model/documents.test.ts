/*
 * Runs payslipMonths around the publishing day and the turn of the year, with each list joined
 * into one text.
 */
import { expect, test } from "vitest";
import { payslipMonths } from "./documents";

// Payslips of a month are published after the 5th of the next one.
test.each([
  ["2026-01-31", "2026-05-05", "202603 202602 202601"],
  ["2026-01-31", "2026-05-06", "202604 202603 202602 202601"],
  ["2025-10-15", "2026-01-05", "202511 202510"],
  ["2025-10-15", "2026-01-06", "202512 202511 202510"],
  ["2025-10-15", "2026-02-05", "202512 202511 202510"],
  ["2025-12-31", "2026-01-06", "202512"],
  ["2026-01-01", "2026-01-31", ""],
])("somebody who began on %s has on %s the payslips of %j", (firstDay, today, months) => {
  // On 5 May the months start two back, at March; on the 6th, one back, at April.
  expect(payslipMonths(new Date(`${firstDay}T08:00`), new Date(`${today}T09:00`), 5).join(" ")).toBe(months);
});
