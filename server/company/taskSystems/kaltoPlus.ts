/*
 * Describes procedure changes, improvement ideas and weekly office plans as plain data plus small
 * functions that word or judge an amount. `approveOrReject` builds the buttons of each kind; for a
 * procedure, the note it gets is an optional comment on the approval, while the rejection keeps
 * its own required reason. `officePlan` has no `demo`, which makes `isMadeUp` false for the whole
 * system, although its other two kinds hold made-up requests.
 */
import type { Pair } from "../../runtime/action";
import { days, liras } from "../words";
import { approveOrReject, note, type System } from "./system";

/**
 * The number goes into both texts as it is, without separators: 64 gives "64 sayfa" and "64
 * pages".
 */
const pages = (count: number): Pair => [`${count} sayfa`, `${count} pages`];

/** How the company works: its procedures, and ideas to better them. */
export const KaltoPlus: System = {
  hasDemoPages: true,
  kinds: {
    procedure: {
      title: ["Prosedür değişikliği", "Procedure change"],
      amount: pages,
      amountLabel: ["Uzunluk", "Length"],
      startLabel: ["Yürürlük tarihi", "Effective from"],
      demo: {
        reason: ["Vardiya devir teslimi artık tabletten yapılıyor.", "Shift handovers are now done on the tablet."],
        amounts: [12, 64],
        rejection: ["Form numaraları eski listeden alınmış.", "The form numbers are from the old list."],
      },
      documents: [["Yeni prosedür", "New procedure"]],
      actions: approveOrReject({ comment: note }),
      // The limit itself still passes: of the demo's two procedures, the one with 12 pages can be
      // approved and the one with 64 is refused.
      refusal: ({ Amount }) =>
        Amount > 50
          ? ["Kalite ekibi bu prosedürü henüz incelemedi.", "The quality team has not reviewed this procedure yet."]
          : undefined,
    },
    improvement: {
      title: ["İyileştirme önerisi", "Improvement idea"],
      amount: liras,
      amountLabel: ["Yıllık kazanç", "Yearly savings"],
      startLabel: ["Uygulama başlangıcı", "Starts on"],
      demo: {
        reason: [
          "Boş paletleri aynı gün geri göndererek depoda yer açabiliriz.",
          "Sending empty pallets back on the same day frees space in the warehouse.",
        ],
        amounts: [85000, 30000],
        rejection: ["Nakliye masrafı kazançtan fazla.", "Transport would cost more than it saves."],
      },
      actions: approveOrReject(),
    },
    /** People send their office plans from the app's own pages. */
    officePlan: {
      title: ["Haftalık ofis planı", "Weekly office plan"],
      amount: days,
      amountLabel: ["Ofis günleri", "Office days"],
      startLabel: ["Hafta başlangıcı", "Week of"],
      actions: approveOrReject(),
    },
  },
};
