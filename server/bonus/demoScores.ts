import type { Row } from "../../model/entity";
import type { Employee } from "../company/company";
import type { Pair } from "../runtime/action";
import type { MonthScore } from "./score";

/**
 * The points that somebody has earned in a year, by months that are over. They begin in the year after somebody
 * joined; its August is left out, so that the demo also has a year with a gap.
 */
export function demoScore({ EmploymentDate, EmployeeNumber }: Row<Employee>, year: number, today: Date): MonthScore[] {
  const first = EmploymentDate && EmploymentDate.getFullYear() + 1;
  if (!first || year < first) return [];
  const isOver = (month: number) => new Date(year, month) <= today;
  const wasAway = (month: number) => year === first && month === 8;
  return Array.from({ length: 12 }, (_, index) => index + 1)
    .filter((month) => isOver(month) && !wasAway(month))
    .map((month) => ({
      month,
      items: goals.map(([what, most], index) => {
        const missed = (Number(EmployeeNumber) + year * 5 + month * (index + 3) * 7) % 45;
        return [what, Math.round(most * (1 - missed / 100))];
      }),
    }));
}

/** What counts, and the most points for it: a hundred in all. */
const goals: [Pair, number][] = [
  [["Ciro", "Revenue"], 40],
  [["Yeni müşteri", "New customers"], 20],
  [["Ziyaret planı", "Planned visits made"], 15],
  [["Tahsilat", "Payments collected"], 15],
  [["Ürün yayılımı", "Product coverage"], 10],
];
