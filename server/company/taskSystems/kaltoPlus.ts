import type { Pair } from "../../runtime/action";
import { days, liras } from "../words";
import { approveOrReject, note, type System } from "./system";

const pages = (count: number): Pair => [`${count} sayfa`, `${count} pages`];

/** How the company works: its procedures, and ideas to better them. */
export const KaltoPlus: System = {
  hasDemoPages: true,
  kinds: {
    procedure: {
      title: ["Prosedür değişikliği", "Change of a procedure"],
      amount: pages,
      amountLabel: ["Uzunluk", "Length"],
      startLabel: ["Yürürlük tarihi", "In force from"],
      demo: {
        reason: [
          "Vardiya devir teslimi artık tabletten yapılıyor.",
          "Shifts are handed over on the tablet from now on.",
        ],
        amounts: [12, 64],
        rejection: ["Form numaraları eski listeden alınmış.", "The form numbers are from the old list."],
      },
      documents: [["Yeni prosedür", "New procedure"]],
      actions: approveOrReject({ comment: note }),
      refusal: ({ Amount }) =>
        Amount > 50
          ? ["Kalite ekibi bu prosedürü henüz incelemedi.", "The quality team has not reviewed this procedure yet."]
          : undefined,
    },
    improvement: {
      title: ["İyileştirme önerisi", "Idea for improvement"],
      amount: liras,
      amountLabel: ["Yıllık kazanç", "Saves a year"],
      startLabel: ["Uygulama başlangıcı", "Starts on"],
      demo: {
        reason: [
          "Boş paletleri aynı gün geri göndererek depoda yer açabiliriz.",
          "Sending empty pallets back on the same day frees space in the warehouse.",
        ],
        amounts: [85000, 30000],
        rejection: ["Nakliye masrafı kazançtan fazla.", "The transport would cost more than it saves."],
      },
      actions: approveOrReject(),
    },
    /** People send their office plans from the app's own pages. */
    officePlan: {
      title: ["Haftalık ofis planı", "Weekly office plan"],
      amount: days,
      amountLabel: ["Ofis günleri", "Days at the office"],
      startLabel: ["Hafta başlangıcı", "Week from"],
      actions: approveOrReject(),
    },
  },
};
