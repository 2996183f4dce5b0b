import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { fromCompany } from "../company/fromCompany";
import type { Pair } from "../runtime/action";
import { demoBonusLetters, demoPayroll, demoSalaryLetters } from "./demoPayroll";

/** A month's pay. All money is in TL. */
export interface Payroll {
  earnings: readonly Line[];
  deductions: readonly Line[];
  Gross: number;
  Net: number;
  /** Of the 30 that a whole month has. */
  insuredDays: number;
  /** What income tax is paid on: of this month, and of the year so far. */
  taxable: number;
  taxableInYear: number;
  /** The day of the payment, if the payslip is to tell it. */
  paidOn?: Date;
  /** Why there is no PDF of it, where there is none. */
  noPdf?: Pair;
}

export type Line = readonly [what: Pair, amount: number];

/** A letter about a new salary. */
interface SalaryLetter {
  /** Of the month from which it is paid, as 2026 and 01. */
  Year: string;
  Month: string;
  /** A month's pay before and after. */
  BET01: number;
  BET02: number;
  /** In percent. */
  rate: number;
}

/** A letter about the bonus for the year before. */
export interface BonusLetter {
  Year: string;
  Month: string;
  PreviousYear: string;
  rating: Pair;
  Amount: number;
}

type Person = Row<Employee>;

/** What somebody was paid for a month in which they worked here. */
export const payrollOf = fromCompany("payslips", {
  demo: ({ db }, person: Person, year: number, month: number): Payroll => demoPayroll(db, person, year, month),
});

export const salaryLettersOf = fromCompany("salary letters", {
  demo: ({ now }, person: Person): SalaryLetter[] => demoSalaryLetters(person, now()),
});

export const bonusLettersOf = fromCompany("bonus letters", {
  demo: ({ now }, person: Person): BonusLetter[] => demoBonusLetters(person, now()),
});
