import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";

/** The days of annual leave in the year of this day. They grow with the years in the company; the first one has none. */
export function demoQuota({ EmploymentDate: hired }: Pick<Row<Employee>, "EmploymentDate">, day: Date): number {
  if (!hired || day < new Date(hired.getFullYear() + 1, hired.getMonth(), hired.getDate())) return 0;
  const years = day.getFullYear() - hired.getFullYear();
  return years < 6 ? 14 : years < 15 ? 20 : 26;
}
