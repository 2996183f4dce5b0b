import { taskSystems } from "../model/tasks.ts";
import { Employee } from "../server/company/company.ts";
import { StoredTask } from "../server/company/task.ts";
import { type Phone, server } from "./harness.ts";

/** What the page on top shows in one of its parts. */
export const textOf = ({ page }: Phone, part: string) => page.locator(`.page:not([data-covered]) ${part}`).innerText();

/** The count on the Tasks item of the bottom bar, and that of the source's tile; none is 0. */
export const badge = async (phone: Phone) => count(await textOf(phone, "nav"), /(?:Tasks|Görevler)\s+(\d+)/);
export const tile = async (phone: Phone, title = "SAP HR") =>
  count(await textOf(phone, "main"), new RegExp(`${title.replace("+", "\\+")}\\s+.+\\s+(\\d+)`));
const count = (text: string, pattern: RegExp) => Number(pattern.exec(text)?.[1] ?? 0);

/** How many tasks wait for somebody, as the badge counts them: 20 of each system at most. */
export function waiting(FullName: string) {
  const { id: Approver } = server.db.first(Employee, { FullName }) ?? {};
  const open = server.db.all(StoredTask, { Approver }).filter(({ CompletedOn }) => !CompletedOn);
  return taskSystems.reduce(
    (sum, system) => sum + Math.min(20, open.filter(({ Source }) => Source === system).length),
    0,
  );
}

/** The number of rows of the list on top. */
export const rows = ({ page }: Phone) => page.locator(".page:not([data-covered]) main li").count();
