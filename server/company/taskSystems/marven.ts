/*
 * Describes requests for investments and projects, which are decided in two different ways. An
 * investment has one button from `decide`, so its outcome comes from the choice in the form and
 * not from the button. The person and the checkbox given here are added after the decision and its
 * comment; both are needed for either outcome, while the comment is needed only for a rejection. A
 * project has the two usual buttons, each with its outcome. Both kinds have a `demo`, so
 * `isMadeUp` holds and the system is listed as unconnected; a kind without one would change that.
 */
import { liras } from "../words";
import { approveOrReject, decide, type System } from "./system";

/** Projects and investments. */
export const Marven: System = {
  hasDemoPages: true,
  kinds: {
    investment: {
      title: ["Yatırım talebi", "Investment request"],
      amount: liras,
      amountLabel: ["Tutar", "Amount"],
      startLabel: ["Devreye alma", "In use from"],
      demo: {
        reason: ["İkinci paketleme hattı için robot kol.", "A robot arm for the second packaging line."],
        amounts: [480000, 1250000],
        rejection: ["Bakım masrafları hesaba katılmamış.", "Maintenance costs have been left out."],
      },
      texts: [
        {
          title: ["Gerekçe", "Business case"],
          html: [
            "<p>Elle paketleme vardiya başına <b>üç kişiyi</b> bağlıyor ve sırt ağrılarına yol açıyor.</p><ul><li>Kendini 22 ayda öder</li><li>İzmir fabrikamızda denendi</li></ul>",
            "<p>Packing by hand ties up <b>three people</b> per shift and strains their backs.</p><ul><li>Pays for itself in 22 months</li><li>Proven in our Izmir plant</li></ul>",
          ],
        },
        {
          title: ["Yatırım ilkeleri", "Investment rules"],
          html: [
            '<p>Karar vermeden önce <a href="https://example.com/yatirim">yatırım ilkelerini</a> okuyun.</p>',
            '<p>Read the <a href="https://example.com/investments">investment rules</a> before you decide.</p>',
          ],
        },
      ],
      documents: [["Fizibilite raporu", "Feasibility study"]],
      actions: decide(
        {
          approve: ["Onayla", "Approve"],
          reject: ["Reddet", "Reject"],
          comment: ["Karar - Açıklama", "Decision - Comment"],
        },
        {
          contact: { type: "SearchUserInTolvik", label: ["Takip edecek kişi", "Person to follow up"], needed: true },
          rules: {
            type: "CheckBox",
            label: ["İlkeler", "Rules"],
            needed: true,
            choices: [{ text: ["Yatırım ilkelerini okudum", "I have read the investment rules"] }],
          },
        },
      ),
      // Exactly 1,000,000 still passes. The demo's 480,000 returns undefined, which means no
      // objection, and its 1,250,000 returns the reason, so a manager can meet both cases.
      // Projects have no such limit.
      refusal: ({ Amount }) =>
        Amount > 1000000
          ? ["Bu tutara önce yönetim kurulu karar verir.", "The board has to decide on this amount first."]
          : undefined,
    },
    project: {
      title: ["Yeni proje", "New project"],
      amount: liras,
      amountLabel: ["Bütçe", "Budget"],
      startLabel: ["Başlangıç", "Starts on"],
      demo: {
        reason: [
          "Depo adreslerini barkodla yönetmek istiyoruz.",
          "We want to manage warehouse locations with barcodes.",
        ],
        amounts: [95000, 240000],
        rejection: ["Bu yıl aynı ekipte iki proje daha var.", "The same team has two other projects this year."],
      },
      actions: approveOrReject(),
    },
  },
};
