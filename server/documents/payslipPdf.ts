/*
 * Draws a month's pay on one page: the person's details, earnings and deductions side by side, the
 * net pay, the tax bases and the foot. Both tables are given the same number of rows, and
 * everything below them is placed by that number. Rows get lower as their number grows, so the
 * blocks beneath stay clear of the foot.
 */
import { amountText } from "../../model/amountText";
import { dayText, formatDate } from "../../model/dates";
import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import { type Paper, widthOf } from "../company/pdf";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { drawFacts, drawFoot, drawPair, grey, left, letterhead, red, right, rule } from "./letterhead";
import type { Line, Payroll } from "./payroll";

/** The payslip of a month on paper. */
export function payslipPdf(db: Db, person: Row<Employee>, year: number, month: number, pay: Payroll): Buffer {
  const paper = letterhead(db, person, ["Ücret Bordrosu", "Payslip"]);
  const period = new Date(year, month - 1);
  // The payment date may be missing. Eight facts still take three rows like nine, so they end at
  // 130 + 3 × 36 = 238, above the tables at 250.
  drawFacts(paper, 130, [
    [["Adı soyadı", "Name"], person.FullName],
    [["Sicil no", "Employee no."], person.EmployeeNumber],
    [["Dönem", "Period"], formatDate(period, "MMMM yyyy")],
    [["Görevi", "Position"], person.Title],
    [["Bölümü", "Department"], person.Team],
    ...(pay.paidOn ? [[["Ödeme tarihi", "Paid on"], dayText(pay.paidOn)] as const] : []),
    [["İşyeri", "Workplace"], person.Site],
    [["İşe giriş", "Employed since"], dayText(person.EmploymentDate)],
    [["Prim günü", "Insured days"], String(pay.insuredDays)],
  ]);

  const rows = Math.max(pay.earnings.length, pay.deductions.length);
  const earned: Line = [["Brüt ücret", "Gross pay"], pay.Gross];
  // Derived from gross and net, not added up from the lines, so the two totals always differ by
  // the net pay shown below.
  const deducted: Line = [["Kesintiler toplamı", "Total"], pay.Gross - pay.Net];
  drawTable(paper, left, rows, ["Kazançlar", "Earnings"], pay.earnings, earned);
  drawTable(paper, right - width, rows, ["Kesintiler", "Deductions"], pay.deductions, deducted);

  // Two more rows for heading and total. Four lines give 250 + 6 × 24 + 32 = 426. From 14 lines on
  // the tables fill 376 and this stays at 658, which puts the last values at 760, above the foot's
  // rule at 772.
  const below = top + (rows + 2) * heightOf(rows) + 32;
  paper.box(left, below, right - left, 58, "#fdeef0");
  paper.box(left, below, 4, 58, red);
  paper.text(left + 20, below + 27, "Net ödenen", { size: 13, bold: true });
  paper.text(left + 20, below + 42, "Net pay", { size: 9, colour: grey });
  paper.text(right - 18, below + 37, amountText(pay.Net, "tr_TR"), { size: 21, bold: true, right: true });

  drawFacts(paper, below + 88, [
    [["Gelir vergisi matrahı", "Taxable income"], amountText(pay.taxable, "tr_TR")],
    [["Kümülatif matrah", "Taxable year to date"], amountText(pay.taxableInYear, "tr_TR")],
  ]);
  drawFoot(paper, smallPrint, `${person.EmployeeNumber}-${formatDate(period, "yyyy-MM")}`);
  return paper.toPdf();
}

const smallPrint: Pair = [
  "Bu bordro elektronik ortamda düzenlenmiştir, imza gerektirmez. İçeriği kişiye özeldir.",
  "Issued electronically and valid without a signature. Personal and confidential.",
];

const top = 250;
/**
 * Two tables of 242 between the margins at 48 and 547 leave a gap of 15.
 */
const width = 242;

/** Of one of so many rows. Some payslips have dozens: they get lower, so that all stand above the foot. */
const heightOf = (rows: number) => Math.min(24, 376 / (rows + 2));

/** A heading, a row for each amount, and the total, which stands below `rows` rows to be level in both tables. */
function drawTable(paper: Paper, x: number, rows: number, title: Pair, lines: readonly Line[], total: Line): void {
  const rowHeight = heightOf(rows);
  // The letters shrink with the row: at 24 high they have size 10, and with 40 lines, at about
  // 8.95 high, about 6.1.
  const size = Math.min(10, 0.68 * rowHeight);
  const baseline = rowHeight / 2 + 0.4 * size;
  paper.box(x, top, width, rowHeight, "#0a1326");
  drawPair(paper, x + 10, top + baseline, title, { size, bold: true, colour: "#ffffff" });
  const drawLine = ([what, amount]: Line, row: number, bold: boolean) => {
    const y = top + row * rowHeight + baseline;
    const money = amountText(amount, "tr_TR", "");
    // The name gets what the amount leaves over, less 10 at each edge and 8 between the two.
    drawPair(paper, x + 10, y, what, { size, bold, within: width - 28 - widthOf(money, size, bold) });
    paper.text(x + width - 10, y, money, { size, bold, right: true });
  };
  lines.forEach((line, index) => {
    // Row 0 is the heading, so the first line goes into row 1.
    drawLine(line, index + 1, false);
    paper.box(x, top + (index + 2) * rowHeight, width, 0.5, rule);
  });
  paper.box(x, top + (rows + 1) * rowHeight, width, rowHeight, "#f4f4f4");
  drawLine(total, rows + 1, true);
}
