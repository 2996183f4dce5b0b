import { Account } from "./account";
import { formatDate, startOf } from "./dates";
import { date, one, stored } from "./entity";
import { FileDocument } from "./file";

/** The letter with which somebody shows that they work here and travel to work. */
export class WorkLetter extends FileDocument {
  static stored = stored<WorkLetter>("Kalto_Web.WorkLetter", "down");
  createdDate = date();
  /** The last moment at which it is valid. */
  ExpiryDate = date();
  WorkLetter_Account = one(() => Account);
}

/**
 * The months of which somebody can have a payslip, newest first and as yyyyMM: from that of their first
 * day to the last published one. Up to and with the publishing day, last month's is not published yet.
 */
export function payslipMonths(firstDay: Date | undefined, today: Date, publishingDay: number): string[] {
  const months: string[] = [];
  const first = firstDay && startOf("month", firstDay);
  let month = startOf("month", today, today.getDate() > publishingDay ? -1 : -2);
  for (; first && month >= first; month = startOf("month", month, -1)) months.push(formatDate(month, "yyyyMM"));
  return months;
}
