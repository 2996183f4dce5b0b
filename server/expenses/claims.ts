import { Entity, one, type Row, stored } from "../../model/entity";
import { latin } from "../../model/latin";
import { hundredths, totalsOf } from "../../model/money";
import { Employee } from "../company/company";
import { StoredTask } from "../company/task";
import { liras, same } from "../company/words";
import type { Db } from "../runtime/db";
import type { Offers } from "./offers";

/** A request as it was sent, to recognise it if it comes twice. Whether it was approved stands in its task. */
export class ExpenseRequest extends Entity {
  static stored = stored<ExpenseRequest>("Kalto_ExpenseEntry.Request", "server", { lookups: ["Form"] });
  /** The id that the phone gave to the form that was filled in. */
  Form = "";
  Content = "";
  Requester = one(() => Employee);
}

/** One line of a request. */
class Receipt extends Entity {
  static stored = stored<Receipt>("Kalto_ExpenseEntry.Receipt", "server", { lookups: ["Number", "Budget"] });
  Task = one(() => StoredTask);
  /** Firm, serial and order number: nobody may claim the same receipt twice. */
  Number = "";
  /** Company, expense centre and expense type. */
  Budget = "";
  /** With VAT, in hundredths of a lira. */
  Amount = 0;
}

export interface Line {
  /** What it was for, in words. */
  name: string;
  /** Why, in the employee's own words: the manager decides by it. */
  reason: string;
  firm: string;
  serial: string;
  order: string;
  budget: string;
  amount: string;
  vat: string;
  includesVat: boolean;
}

export const numberOf = ({ firm, serial, order }: Line) =>
  JSON.stringify([firm, serial, order].map((text) => latin(text.trim())));

export const isClaimed = (db: Db, number: string) =>
  db.all(Receipt, { Number: number }).some(({ Task }) => {
    const outcome = db.get(StoredTask, Task)?.CompletedAction;
    return outcome === "" || outcome === "approve";
  });

/** Sends the lines to whoever decides on them. */
export function claim(
  db: Db,
  person: Row<Employee>,
  lines: readonly Line[],
  rate: string,
  task: Partial<Row<StoredTask>>,
): void {
  const grossOf = (some: readonly Line[]) => {
    const totals = totalsOf(some, rate);
    if (!totals) throw new Error("An amount is no number");
    return hundredths(totals.gross);
  };
  const amounts = lines.map((line) => grossOf([line]));
  const [newest] = db.sql<{ count: number }>`SELECT count(*) AS count FROM ${ExpenseRequest}`;
  const sent = db.insert(StoredTask, {
    Source: "Zelta",
    Kind: "expense",
    AppItemId: String(880_001 + (newest?.count ?? 0)),
    Requester: person.id,
    // Not the sum of the rounded amounts: it may differ from the total that the employee has seen.
    Amount: grossOf(lines) / 100,
    Details: lines.map(({ name, firm, reason }, place) => {
      const [turkish, english] = liras((amounts[place] ?? 0) / 100);
      return [same(`${place + 1}. ${name}`), [`${firm}, ${turkish}: ${reason}`, `${firm}, ${english}: ${reason}`]];
    }),
    ...task,
  });
  lines.forEach((line, place) => {
    db.insert(Receipt, { Task: sent.id, Number: numberOf(line), Budget: line.budget, Amount: amounts[place] });
  });
}

/** The figures of a budget, in liras: what waits for a decision is not spent yet, but no longer free. */
export function budgetOf(db: Db, budget: string, { budgets }: Offers) {
  const [Butce, before] = budgets[budget.split(" ").at(-1) ?? ""] ?? [0, 0];
  const sums = db.sql<{ outcome: string; total: number }>`
    SELECT task.CompletedAction AS outcome, sum(receipt.Amount) AS total
    FROM ${Receipt} receipt JOIN ${StoredTask} task ON task.id = receipt.Task
    WHERE receipt.Budget = ${budget} GROUP BY task.CompletedAction`;
  const sum = (wanted: string) => sums.find(({ outcome }) => outcome === wanted)?.total ?? 0;
  const [spent, OnayBekleyen] = [before * 100 + sum("approve"), sum("")];
  const Kullanilabilir = (Butce * 100 - spent - OnayBekleyen) / 100;
  return { Butce, FiiliButce: spent / 100, OnayBekleyen: OnayBekleyen / 100, Kullanilabilir };
}
