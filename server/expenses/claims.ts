import { startOf } from "../../model/dates";
import { Entity, one, type Row, stored } from "../../model/entity";
import { latin } from "../../model/latin";
import { hundredths, totalsOf } from "../../model/money";
import type { Employee } from "../company/company";
import { changingDetails, nextNumber, StoredTask } from "../company/task";
import type { Table } from "../company/taskSystems/system";
import { liras, same } from "../company/words";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import { codeOf, type Offers, offersOf } from "./offers";

/** One line of a request. */
export class Receipt extends Entity {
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
  /** The receipt's day, as the manager reads it. */
  day: string;
  firm: string;
  serial: string;
  order: string;
  budget: string;
  amount: string;
  /** The amount in words, as it was entered. */
  entered: Pair;
  vat: string;
  includesVat: boolean;
  /** The licence plate, or for how long the vehicle was rented. */
  vehicle?: Pair;
  project?: string;
}

export const numberOf = ({ firm, serial, order }: Line) =>
  JSON.stringify([firm, serial, order].map((text) => latin(text.trim())));

export const isClaimed = (db: Db, number: string) =>
  db.all(Receipt, { Number: number }).some(({ Task }) => {
    const outcome = db.get(StoredTask, Task)?.CompletedAction;
    return outcome === "" || outcome === "approve";
  });

/** Sends the lines to whoever decides on them; the task's `Details` say for whom the money was spent. */
export function claim(
  db: Db,
  person: Row<Employee>,
  lines: readonly Line[],
  rate: string,
  task: Partial<Row<StoredTask>>,
): Row<StoredTask> {
  const grossOf = (some: readonly Line[]) => {
    const totals = totalsOf(some, rate);
    if (!totals) throw new Error("An amount is no number");
    return hundredths(totals.gross);
  };
  const amounts = lines.map((line) => grossOf([line]));
  const sent = db.insert(StoredTask, {
    Source: "Zelta",
    Kind: "expense",
    AppItemId: String(nextNumber(db)),
    Requester: person.id,
    // Not the sum of the rounded amounts: it may differ from the total that the employee has seen.
    Amount: grossOf(lines) / 100,
    Table: tableOf(lines, amounts),
    ...task,
  });
  lines.forEach((line, place) => {
    db.insert(Receipt, { Task: sent.id, Number: numberOf(line), Budget: line.budget, Amount: amounts[place] });
  });
  return sent;
}

/** Each budget once, less all that waits: approving several requests, in whatever order, must not overdraw it unseen. */
changingDetails.expense = async (session, { id, SentOn }) => {
  const year = startOf("year", session.now());
  // This year's budget says nothing about what last year's has to pay.
  if (!SentOn || SentOn < year) return [];
  const offers = await offersOf(session);
  const budgets = new Set(session.db.all(Receipt, { Task: id }).map(({ Budget }) => Budget));
  return [...budgets].map((budget) => {
    const type = offers.lineItems.HarcamaTuruList.find((item) => codeOf(item) === typeOf(budget));
    const name = type?.Text ?? typeOf(budget);
    return [
      [`Bekleyen tüm taleplerden sonra kalan bütçe: ${name}`, `Budget left after all pending requests: ${name}`],
      liras(budgetOf(session.db, budget, offers, year).Kullanilabilir),
    ];
  });
};

/** The code of the expense type that a budget is for. */
const typeOf = (budget: string) => budget.split(" ").at(-1) ?? "";

/** The receipts as the manager sees them, without the columns that none of them fills. */
function tableOf(lines: readonly Line[], amounts: readonly number[]): Table {
  const facts: readonly [Pair, (line: Line, place: number) => Pair | undefined][] = [
    [["Harcama türü", "Expense type"], ({ name }) => same(name)],
    [["Açıklama", "Description"], ({ reason }) => same(reason)],
    [["Firma", "Firm"], ({ firm }) => same(firm)],
    [["Belge tarihi", "Date"], ({ day }) => same(day)],
    [["Seri ve sıra no", "Serial and order number"], ({ serial, order }) => same(`${serial} ${order}`)],
    [["Girilen tutar", "Amount as entered"], ({ entered }) => entered],
    [["KDV oranı", "VAT rate"], ({ vat }) => percent(vat)],
    [["KDV dahil tutar", "Amount with VAT"], (_, place) => liras((amounts[place] ?? 0) / 100)],
    [["Araç", "Vehicle"], ({ vehicle }) => vehicle],
    [["Proje", "Project"], ({ project }) => (project ? same(project) : undefined)],
  ];
  const filled = facts.filter(([, tell]) => lines.some(tell));
  return {
    title: ["Belgeler", "Receipts"],
    columns: filled.map(([label]) => label),
    rows: lines.map((line, place) => filled.map(([, tell]) => tell(line, place) ?? same("-"))),
  };
}

/** A rate as it is offered, "0,10", in words. */
function percent(rate: string): Pair {
  const count = Math.round(Number(rate.replace(",", ".")) * 100);
  return [`%${count}`, `${count}%`];
}

/**
 * The figures of this year's budget, in liras: what waits for a decision is not spent yet, but no longer free. Money that
 * is given back counts once that is approved.
 */
export function budgetOf(db: Db, budget: string, { budgets }: Offers, now: Date) {
  const [Butce, before] = budgets[budget] ?? [0, 0];
  const sums = db.sql<{ outcome: string; total: number }>`
    SELECT task.CompletedAction AS outcome, sum(receipt.Amount) AS total
    FROM ${Receipt} receipt JOIN ${StoredTask} task ON task.id = receipt.Task
    WHERE receipt.Budget = ${budget} AND task.SentOn >= ${startOf("year", now)}
      AND (receipt.Amount > 0 OR task.CompletedAction = 'approve')
    GROUP BY task.CompletedAction`;
  const sum = (wanted: string) => sums.find(({ outcome }) => outcome === wanted)?.total ?? 0;
  const [spent, OnayBekleyen] = [before * 100 + sum("approve"), sum("")];
  const Kullanilabilir = (Butce * 100 - spent - OnayBekleyen) / 100;
  return { Butce, FiiliButce: spent / 100, OnayBekleyen: OnayBekleyen / 100, Kullanilabilir };
}
