import { atCompany } from "../../model/dates";
import { payslipMonths } from "../../model/documents";
import { currentProfile } from "../patterns/current";
import { saying } from "../runtime/flow";
import { sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { setting } from "../runtime/session";
import type { Wording } from "../runtime/texts";

/** A month to choose: what the server is sent, and what is shown. */
export type Month = readonly [key: string, text: string];

/** The months of the user's payslips, newest first. */
export const DS_PayslipList = (): Month[] =>
  payslipMonths(
    currentProfile()?.EmploymentDate,
    atCompany(new Date()),
    setting("Kalto_Mobile.PayslipPublishingDay"),
  ).map((key) => [key, `${key.slice(0, 4)}-${key.slice(4)}`]);

/** The months for which the user has a letter; what the business calls `DS_SalaryList` and `DS_BonusList`. */
export async function DS_LetterMonths(name: "Salary" | "BonusLetter", failed: Wording): Promise<Month[]> {
  const months = await server.documents.months({ name }).catch(saying(failed));
  const newest = sortBy(months, ({ Year, Month }) => Number(Year) * 12 + Number(Month), "down");
  return newest.map(({ Year, Month }) => [`${Year}-${Month}`, `${Year} - ${Month}`]);
}
