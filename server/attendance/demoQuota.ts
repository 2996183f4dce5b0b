import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";

/** Annual leave grows with the years in the company; the first year has none. */
export function demoQuota({ EmploymentDate }: Row<Employee>, year: Date): number {
  const years = year.getFullYear() - (EmploymentDate ?? year).getFullYear();
  return years < 1 ? 0 : years < 6 ? 14 : years < 15 ? 20 : 26;
}
