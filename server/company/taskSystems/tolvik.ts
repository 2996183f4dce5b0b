/*
 * Describes contracts, management resolutions and the use of the brand. Contracts and resolutions
 * name different signatures, so the two can't be decided together, though several of one kind can.
 * Brand use names no signature, and its approval form offers a contact person and a comment,
 * neither of them needed. Each kind has a `demo`, so the system counts as made up as long as no
 * kind without one is added.
 */
import { liras } from "../words";
import { approveOrReject, note, type System } from "./system";

/** Contracts and resolutions, which are signed. */
export const Tolvik: System = {
  hasDemoPages: true,
  kinds: {
    contract: {
      title: ["Sözleşme imzası", "Contract signature"],
      amount: liras,
      amountLabel: ["Sözleşme bedeli", "Value"],
      startLabel: ["Yürürlük tarihi", "Effective from"],
      demo: {
        reason: ["Yıllık bakım sözleşmesinin yenilenmesi.", "Renewal of the annual maintenance contract."],
        amounts: [180000, 64000, 310000, 95000],
        rejection: ["Fesih süresi sözleşmede eksik.", "The notice period is missing from the contract."],
      },
      documents: [["Sözleşme", "Contract"]],
      signature: "Pades",
      actions: approveOrReject(),
    },
    resolution: {
      title: ["Yönetim kararı", "Management resolution"],
      amount: liras,
      amountLabel: ["Bütçe", "Budget"],
      startLabel: ["Karar tarihi", "Date of the resolution"],
      demo: {
        reason: ["Yeni üretim hattı için bütçe ayrılması.", "A budget for the new production line."],
        amounts: [2500000, 9000000],
        rejection: ["Teklifler henüz tamamlanmadı.", "Some of the offers are still missing."],
      },
      documents: [["Karar metni", "Resolution"]],
      signature: "Cades",
      actions: approveOrReject(),
      // Only amounts above 5,000,000 are refused. The demo has one on each side: 2,500,000 can be
      // approved, 9,000,000 gets this reason.
      refusal: ({ Amount }) =>
        Amount > 5000000
          ? ["Bu kararı önce hukuk ekibi inceler.", "The legal team reviews this resolution first."]
          : undefined,
    },
    brand: {
      title: ["Marka kullanımı", "Brand use"],
      // This amount counts products and not money, so `liras` won't do. The demo's 12 becomes "12
      // ürün" and "12 products".
      amount: (count) => [`${count} ürün`, `${count} products`],
      amountLabel: ["Kapsam", "Covers"],
      startLabel: ["Kullanım başlangıcı", "Start of use"],
      demo: {
        reason: [
          "Bayi, logomuzu kendi kataloğunda göstermek istiyor.",
          "A dealer wants to show our logo in its catalog.",
        ],
        amounts: [12],
        rejection: ["Logo eski renklerle kullanılmış.", "The logo uses the old colors."],
      },
      documents: [["Katalog taslağı", "Draft catalog"]],
      actions: approveOrReject({
        contact: { type: "SearchUserInTolvik", label: ["Bayi sorumlusu", "Dealer's contact person"] },
        comment: note,
      }),
    },
  },
};
