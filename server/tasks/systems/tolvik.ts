import { approveOrReject, liras, type System } from "./system";

/** Contracts and resolutions, which are signed. */
export const Tolvik: System = {
  from: 510,
  hasPages: true,
  kinds: {
    contract: {
      title: ["Sözleşme imzası", "Contract to sign"],
      amount: liras,
      amountLabel: ["Sözleşme bedeli", "Value"],
      startLabel: ["Yürürlük tarihi", "In force from"],
      reason: ["Yıllık bakım sözleşmesinin yenilenmesi.", "Renewal of the yearly maintenance contract."],
      amounts: [],
      documents: [["Sözleşme", "Contract"]],
      signature: "Pades",
      actions: approveOrReject(),
    },
    resolution: {
      title: ["Yönetim kararı", "Management resolution"],
      amount: liras,
      amountLabel: ["Bütçe", "Budget"],
      startLabel: ["Karar tarihi", "Date of the resolution"],
      reason: ["Yeni üretim hattı için bütçe ayrılması.", "A budget for the new production line."],
      amounts: [],
      documents: [["Karar metni", "Resolution"]],
      signature: "Cades",
      actions: approveOrReject(),
    },
  },
};
