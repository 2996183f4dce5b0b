/*
 * Describes requests for access to systems and for laptops. Access is decided in a single form:
 * the drop-down's choice carries the outcome, and the person to inform must be given for an
 * approval as well as a rejection. A laptop has separate buttons, where approving asks for nothing
 * and rejecting asks for a reason. Both kinds come with demo data, which is what makes `isMadeUp`
 * true for the system.
 */
import { days, liras } from "../words";
import { approveOrReject, decide, type System } from "./system";

/** Information technology: accounts and devices. */
export const Quendor: System = {
  hasDemoPages: true,
  kinds: {
    access: {
      title: ["Sistem erişimi talebi", "System access request"],
      amount: days,
      amountLabel: ["Süre", "Duration"],
      startLabel: ["Erişim başlangıcı", "Access from"],
      demo: {
        reason: ["Ay sonu raporlarını kendim hazırlayacağım.", "I will prepare the month-end reports myself."],
        amounts: [30, 90],
        rejection: [
          "Bu raporları erişim yetkiniz olmadan da portaldan alabilirsiniz.",
          "You can get these reports from the portal without access of your own.",
        ],
      },
      // The rows don't depend on the request: those for 30 and for 90 days list the same two
      // rights. Each row holds one cell per column, in the columns' order, and each cell is a
      // pair, so the table reads in either language.
      table: () => ({
        title: ["İstenen yetkiler", "Requested rights"],
        columns: [
          ["Sistem", "System"],
          ["Yetki", "Right"],
        ],
        rows: [
          [
            ["Rapor portalı", "Report portal"],
            ["Okuma ve yazma", "Read and write"],
          ],
          [
            ["Stok kayıtları", "Stock records"],
            ["Okuma", "Read"],
          ],
        ],
      }),
      // The Turkish choices contain the English word, too: by it the app's form knows an approval.
      actions: decide(
        {
          approve: ["Onayla (Approve)", "Approve"],
          reject: ["Reddet (Reject)", "Reject"],
          comment: ["Karar açıklaması", "Decision comment"],
        },
        {
          informed: { type: "SearchUserInQuendor", label: ["Bilgi verilecek kişi", "Person to inform"], needed: true },
        },
      ),
    },
    laptop: {
      title: ["Dizüstü bilgisayar talebi", "Laptop request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Teslim tarihi", "Delivery date"],
      demo: {
        reason: ["Bilgisayarımın pili bir saatten az dayanıyor.", "My laptop battery lasts less than an hour."],
        amounts: [38900],
        rejection: ["Pil değişimi yeterli olacaktır.", "A new battery will do."],
      },
      documents: [["Arıza raporu", "Fault report"]],
      actions: approveOrReject(),
    },
  },
};
