/*
 * Describes purchase requests, with a form that asks for a budget, a receiver and a tick for
 * compared quotes.
 */
import { approveOrReject, liras, note, type System } from "./system";

/**
 * Inputs with `needed: true` block the decision while empty or not valid: an unticked `quotes`
 * counts as empty, and `budget` must equal a choice's text in either language, so rewording a
 * choice invalidates answers that carry the old text.
 */
export const Marven: System = {
  from: 7300,
  hasPages: true,
  kinds: {
    purchase: {
      title: ["Satın alma talebi", "Purchase request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Teslim tarihi", "Delivery date"],
      reason: ["Üretim hattı için yedek parça gerekiyor.", "The production line needs spare parts."],
      amounts: [],
      actions: approveOrReject({
        budget: {
          type: "DropDown",
          label: ["Bütçe", "Budget"],
          needed: true,
          choices: [{ text: ["Yatırım", "Investment"] }, { text: ["İşletme giderleri", "Operating costs"] }],
        },
        receiver: { type: "SearchUserInTolvik", label: ["Teslim alacak kişi", "Who receives it"], needed: true },
        quotes: {
          type: "CheckBox",
          label: ["Teklifler", "Quotes"],
          needed: true,
          choices: [{ text: ["Teklifleri karşılaştırdım", "I have compared the quotes"] }],
        },
        comment: note,
      }),
    },
  },
};
