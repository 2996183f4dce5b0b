/*
 * Describes purchases, new suppliers, expenses, overtime and ideas. The first two have made-up
 * requests; the other three have no `demo`, which keeps `isMadeUp` false for the system. Only a
 * purchase looks at its request: the amount fills its table of items and decides whether an
 * approval is refused. Its approval also takes an optional comment, while the other kinds approve
 * without a form.
 */
import { hours, liras, same } from "../words";
import { approveOrReject, note, type System } from "./system";

/** Purchasing, what people have spent for the company, and what else they ask for by a form of the app. */
export const Zelta: System = {
  hasDemoPages: true,
  kinds: {
    purchase: {
      title: ["Satın alma talebi", "Purchase request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Teslim tarihi", "Delivery date"],
      demo: {
        reason: ["Üretim hattının yedek parçaları bitmek üzere.", "The production line is running out of spare parts."],
        amounts: [48500, 6200, 240000],
        rejection: ["Depoda aynı parçalardan var.", "The warehouse still has these parts."],
      },
      // The two shares, 0.4 and 0.6, must add up to 1, or the items would no longer sum to the
      // amount requested. A purchase of 48,500 is shown as 19,400 and 29,100. The numbers of
      // pieces are fixed and don't follow the amount.
      table: ({ Amount }) => ({
        title: ["Kalemler", "Items"],
        columns: [
          ["Malzeme", "Material"],
          ["Adet", "Pieces"],
          ["Tutar", "Amount"],
        ],
        rows: [
          [["Rulman", "Bearing"], same("12"), liras(Amount * 0.4)],
          [["Konveyör kayışı", "Conveyor belt"], same("2"), liras(Amount * 0.6)],
        ],
      }),
      documents: [["Teklif", "Quote"]],
      papers: [["İmzalı teklif (arşivde)", "Signed quote (in the archive)"]],
      actions: approveOrReject({ comment: note }),
      // Of the demo's three purchases, 48,500 and 6,200 can be approved and 240,000 is refused;
      // exactly 200,000 would pass.
      refusal: ({ Amount }) =>
        Amount > 200000
          ? [
              "Bu tutar yıllık bütçeyi aşıyor. Lütfen önce Mali İşler ile görüşün.",
              "This amount exceeds the yearly budget. Please talk to Finance first.",
            ]
          : undefined,
    },
    supplier: {
      title: ["Yeni tedarikçi", "New supplier"],
      amount: liras,
      amountLabel: ["Yıllık alım", "Yearly purchases"],
      startLabel: ["İlk sipariş", "First order"],
      demo: {
        reason: ["Ambalaj için ikinci bir tedarikçiye ihtiyacımız var.", "We need a second supplier for packaging."],
        amounts: [750000, 120000],
        rejection: ["Kalite belgesinin süresi dolmuş.", "The quality certificate has expired."],
      },
      documents: [["Tedarikçi değerlendirmesi", "Supplier assessment"]],
      actions: approveOrReject(),
    },
    expense: {
      title: ["Masraf talebi", "Expense request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["İlk belge", "First receipt"],
      actions: approveOrReject(),
    },
    overtime: {
      title: ["Fazla mesai talebi", "Overtime request"],
      amount: hours,
      amountLabel: ["Toplam süre", "Total time"],
      startLabel: ["Çalışma günü", "Work date"],
      actions: approveOrReject(),
    },
    idea: {
      title: ["Dravix önerisi", "Dravix idea"],
      // Zero is falsy and gets words of its own instead of a number. One needs the English
      // singular, and Turkish keeps the noun unchanged after a number: 3 gives "3 görsel" and "3
      // pictures".
      amount: (count) =>
        count ? [`${count} görsel`, count === 1 ? "1 picture" : `${count} pictures`] : ["Görsel yok", "No pictures"],
      amountLabel: ["Görseller", "Pictures"],
      startLabel: ["Öneri tarihi", "Submitted on"],
      actions: approveOrReject(),
    },
  },
};
