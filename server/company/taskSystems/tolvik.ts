import { liras } from "../words";
import { approveOrReject, note, type System } from "./system";

/** Contracts and resolutions, which are signed. */
export const Tolvik: System = {
  hasDemoPages: true,
  kinds: {
    contract: {
      title: ["Sözleşme imzası", "Contract to sign"],
      amount: liras,
      amountLabel: ["Sözleşme bedeli", "Value"],
      startLabel: ["Yürürlük tarihi", "In force from"],
      demo: {
        reason: ["Yıllık bakım sözleşmesinin yenilenmesi.", "Renewal of the yearly maintenance contract."],
        amounts: [180000, 64000, 310000, 95000],
        rejection: ["Fesih süresi sözleşmede eksik.", "The contract names no period of notice."],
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
      refusal: ({ Amount }) =>
        Amount > 5000000
          ? ["Bu kararı önce hukuk ekibi inceler.", "The legal team reviews this resolution first."]
          : undefined,
    },
    brand: {
      title: ["Marka kullanımı", "Use of the brand"],
      amount: (count) => [`${count} ürün`, `${count} products`],
      amountLabel: ["Kapsam", "Covers"],
      startLabel: ["Kullanım başlangıcı", "Used from"],
      demo: {
        reason: ["Bayi, logomuzu kendi kataloğunda göstermek istiyor.", "A dealer wants our logo in its catalogue."],
        amounts: [12],
        rejection: ["Logo eski renklerle kullanılmış.", "The logo has its old colours."],
      },
      documents: [["Katalog taslağı", "Draft of the catalogue"]],
      actions: approveOrReject({
        contact: { type: "SearchUserInTolvik", label: ["Bayi sorumlusu", "Who looks after the dealer"] },
        comment: note,
      }),
    },
  },
};
