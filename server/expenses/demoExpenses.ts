import { dayText } from "../../model/dates";
import type { Company } from "../company/demoCompany";
import type { Db } from "../runtime/db";
import { claim } from "./claims";

/** Ayşe has been paid for a taxi ride: whoever claims receipt A 1001 of this firm again is refused. */
export function seedExpenses(db: Db, { users: { ayse }, day }: Company): void {
  const ride = { name: "Taksi ve toplu taşıma", reason: "Havaalanı", firm: "Yıldız Taksi", serial: "A", order: "1001" };
  const Approver = ayse.employee.Manager;
  const decided = { CompletedOn: day(-38), CompletedAction: "approve", CompletedBy: Approver } as const;
  const paid = {
    amount: "240",
    entered: ["240,00 TL, KDV dahil", "240.00 TL, with VAT"] as const,
    vat: "0,20",
    includesVat: true,
  };
  const line = { ...ride, ...paid, budget: "1000 1010 TAX", day: dayText(day(-41)) };
  claim(db, ayse.employee, [line], "1", { Approver, SentOn: day(-40), StartDate: day(-41), ...decided });
}
