/*
 * Describes payments and credit limits, and names the outside firm that each request is about. The
 * ids of the two buttons are "1" for approval and "2" for rejection here, in place of the usual
 * words, so code that looks for "approve" must go by `outcome` instead. A payment's approval needs
 * a comment under the key `ApprovalComment`; spreading `note` into a new object leaves the shared
 * one optional for the other systems.
 */
import { liras } from "../words";
import { approveOrReject, note, type System } from "./system";

/** Finance: payments to other companies, and what they may owe us. */
export const Morpa: System = {
  hasDemoPages: true,
  kinds: {
    payment: {
      title: ["Ödeme talebi", "Payment request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Vade", "Due on"],
      demo: {
        reason: [
          "Teslimat eksiksiz yapıldı, fatura kontrol edildi.",
          "Everything was delivered and the invoice has been checked.",
        ],
        amounts: [18400, 126000],
        rejection: ["Faturadaki tutar siparişle uyuşmuyor.", "The invoice doesn't match the order."],
      },
      // The amount picks the firm, so one request keeps its firm: 18,400 gives the second name and
      // 126,000 the first.
      firm: ({ Amount }) => (Amount > 100000 ? "Poyraz Ambalaj" : "Kuzey Nakliyat"),
      // Only the heading and columns are given; `rows` is left out, which `Table` allows.
      table: () => ({
        title: ["Geciken ödemeler", "Overdue payments"],
        columns: [
          ["Fatura", "Invoice"],
          ["Tutar", "Amount"],
        ],
      }),
      documents: [["Fatura", "Invoice"]],
      papers: [["İrsaliye (muhasebede)", "Delivery note (in accounting)"]],
      actions: approveOrReject({ ApprovalComment: { ...note, needed: true } }, ["1", "2"]),
    },
    credit: {
      title: ["Kredi limiti artışı", "Credit limit increase"],
      amount: liras,
      amountLabel: ["Yeni limit", "New limit"],
      startLabel: ["Geçerlilik tarihi", "Valid from"],
      demo: {
        reason: ["Müşteri iki yıldır zamanında ödüyor.", "The customer has paid on time for two years."],
        amounts: [500000],
        rejection: ["Son iki fatura hâlâ ödenmedi.", "The last two invoices are still unpaid."],
      },
      firm: () => "Defne Marketleri",
      actions: approveOrReject(
        { contact: { type: "SearchUserInMorpa", label: ["Müşteri sorumlusu", "Customer's contact person"] } },
        ["1", "2"],
      ),
    },
  },
};
