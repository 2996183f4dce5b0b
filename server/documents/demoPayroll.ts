import { endOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { unpaidDays } from "../company/leaveRequests";
import { workdaysIn } from "../company/workdays";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import type { Line, Payroll } from "./payroll";

/*
 * The payroll of the demo company. Everything follows from somebody's place in the company, their leave
 * and the year's lowest pay, so payslips, letters and calendar always agree with one another.
 */

type Person = Pick<Row<Employee>, "EmployeeNumber" | "BlueCollar" | "DirectorLevel" | "EmploymentDate">;

/** What somebody was paid for a month in which they worked here. */
export function demoPayroll(db: Db, person: Row<Employee>, year: number, month: number): Payroll {
  const lowest = lowestPay(year);
  const insured = (gross: number) => Math.min(gross, 9 * lowest);
  const taxableIn = (month: number) => {
    const gross = sum(earningsOf(db, person, year, month));
    return gross - 0.15 * insured(gross);
  };
  const months = monthsOfYear.slice(0, month).filter((month) => hasBegun(person, year, month));
  const taxable = taxableIn(month);
  const taxableInYear = months.reduce((all, month) => all + taxableIn(month), 0);
  /** What a month adds to the year's tax: the months before it may lie in a lower bracket. */
  const added = (upTo: number, monthly: number) => taxOn(upTo, lowest) - taxOn(upTo - monthly, lowest);
  // The lowest pay is free of tax, and so is that part of every higher one.
  const free = 0.85 * lowest;

  const earnings = earningsOf(db, person, year, month);
  const Gross = sum(earnings);
  const deductions: Line[] = [
    [["SGK primi (%14)", "Social security"], cents(0.14 * insured(Gross))],
    [["İşsizlik sigortası (%1)", "Unemployment"], cents(0.01 * insured(Gross))],
    // At least 0: a month with much unpaid leave would get a negative tax.
    [
      ["Gelir vergisi", "Income tax"],
      cents(Math.max(0, added(taxableInYear, taxable) - added(free * months.length, free))),
    ],
    [["Damga vergisi", "Stamp duty"], cents(0.00759 * Math.max(0, Gross - lowest))],
  ];
  return {
    earnings,
    deductions,
    Gross,
    Net: cents(Gross - sum(deductions)),
    taxable,
    taxableInYear,
    // A bit more, since whole days may have come out as 9.999….
    insuredDays: 30 - Math.floor(30 * unpaidPart(db, person, year, month) + 1e-9),
    paidOn: endOf("month", new Date(year, month - 1)),
    noPdf: hasBegun(person, year, month - 1) ? undefined : firstPayslip,
  };
}

const firstPayslip: Pair = [
  "İlk bordronuz, işe giriş evraklarınızla birlikte elden teslim edilmiştir.",
  "Your first payslip was handed to you with your employment papers.",
];

/** The letters about the reviews of white-collar salaries, which take effect each January. */
export const demoSalaryLetters = (person: Person, today: Date) =>
  yearsWith(1, person, today).map((year) => {
    const [BET01, BET02] = [salaryOf(person, year - 1), salaryOf(person, year)];
    return { Year: String(year), Month: "01", BET01, BET02, rate: Math.round((BET02 / BET01 - 1) * 1000) / 10 };
  });

/** The letters about the bonuses for the year before, which are paid with the salary of April. */
export const demoBonusLetters = (person: Person, today: Date) =>
  yearsWith(bonusMonth, person, today).map((year) => ({
    Year: String(year),
    Month: "04",
    PreviousYear: String(year - 1),
    ...bonusOf(person, year),
  }));

const monthsOfYear = Array.from({ length: 12 }, (_, index) => index + 1);
const bonusMonth = 4;

function earningsOf(db: Db, person: Row<Employee>, year: number, month: number): Line[] {
  const salary = salaryOf(person, year);
  const unpaid = cents(salary * unpaidPart(db, person, year, month));
  const hasBonus = month === bonusMonth && !person.BlueCollar && yearOf(person) < year;
  return [
    [["Aylık ücret", "Monthly salary"], salary],
    ...(unpaid ? [[["Ücretsiz izin", "Unpaid leave"], -unpaid] as const] : []),
    ...(hasBonus ? [[["Performans primi", "Performance bonus"], bonusOf(person, year).Amount] as const] : []),
  ];
}

/** Which part of a month's work somebody was away without pay. */
function unpaidPart(db: Db, person: Row<Employee>, year: number, month: number): number {
  const first = new Date(year, month - 1);
  const last = endOf("month", first);
  return unpaidDays(db, person, first, last) / workdaysIn(person, first, last).length;
}

function salaryOf(person: Person, year: number): number {
  const level = levels[person.DirectorLevel] ?? (person.BlueCollar ? 1.6 : 2.9);
  const own = (Number(person.EmployeeNumber) % 9) / 30 + Math.max(0, year - yearOf(person)) / 40;
  return Math.round((level + own) * lowestPay(year));
}

function bonusOf(person: Person, year: number) {
  const [rating, months] = ratings[(Number(person.EmployeeNumber) + year) % ratings.length] ?? ratings[0];
  return { rating, Amount: Math.round(salaryOf(person, year - 1) * months) };
}

/** The years in which a white-collar employee has got a letter in this month: never the year in which they joined. */
function yearsWith(month: number, person: Person, today: Date): number[] {
  const last = today.getFullYear() - Number(today.getMonth() + 1 < month);
  const count = person.BlueCollar ? 0 : Math.max(0, last - yearOf(person));
  return Array.from({ length: count }, (_, index) => last - index);
}

const yearOf = ({ EmploymentDate }: Person) => EmploymentDate?.getFullYear() ?? Number.NaN;

const hasBegun = ({ EmploymentDate }: Person, year: number, month: number) =>
  !!EmploymentDate && EmploymentDate < new Date(year, month);

const levels: Record<string, number | undefined> = { DirektorUst: 14, Direktor: 8.4, DirektorAlt: 6.2 };

const ratings = [
  [["Beklentileri karşılıyor", "Meets expectations"], 1],
  [["Beklentilerin üzerinde", "Exceeds expectations"], 1.5],
  [["Üstün performans", "Outstanding"], 2],
] as const;

/** A month's lowest gross pay in each year from 2011 on, in round figures; after the last it rises by 30% a year. */
const lowestPays = [
  800, 900, 1000, 1100, 1250, 1600, 1800, 2050, 2450, 2950, 4000, 6500, 10_800, 17_500, 25_500, 33_000,
];

function lowestPay(year: number): number {
  const place = Math.max(0, year - 2011);
  const beyond = Math.max(0, place - lowestPays.length + 1);
  return (lowestPays[place - beyond] ?? 0) * 1.3 ** beyond;
}

/** The tax on a year's income. The brackets are multiples of the lowest pay, and so rise with it. */
function taxOn(income: number, lowest: number): number {
  const [tax] = brackets.reduce(
    ([tax, from], [to, rate]) => [tax + rate * Math.max(0, Math.min(income, to * lowest) - from), to * lowest],
    [0, 0],
  );
  return tax;
}

const brackets = [
  [5.75, 0.15],
  [12.1, 0.2],
  [45.4, 0.27],
  [160, 0.35],
  [Number.POSITIVE_INFINITY, 0.4],
] as const;

const cents = (value: number) => Math.round(value * 100) / 100;
const sum = (lines: readonly Line[]) => cents(lines.reduce((all, [, amount]) => all + amount, 0));
