/*
 * Registers the popups around sending a form: the notice about empty fields, a confirmation for
 * each kind, and the results. The checks in the rewards flows open the first three, OK on a
 * confirmation calls sendNote, and sendNote opens the result.
 */
import { rewardManagers } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { SentMessage } from "../patterns/SentMessage";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { NAV_GrivoInstantRewardOverview, sendNote } from "./rewards";

page(
  "Kalto_GrivoInstantReward.GrivoInstantReward_Error_Page",
  infoPage(["Lütfen tüm alanları doldurunuz.", "Please fill in all the fields."]),
);

// The wording is a function here because the approver's name is in the view and is known only when
// the page opens.
page(
  "Kalto_GrivoInstantReward.GrivoInstantReward_ConfirmationReward",
  infoPage(
    ({ GrivoInstantRewardViewModel: { HRFullName } }) => [
      `Onayına Gönderilecek İnsan Kaynakları İş Ortağı: ${HRFullName}`,
      `Human Resources Business Partner to be Sent for Approval: ${HRFullName}`,
    ],
    { asks: rewardManagers, onOk: ({ GrivoInstantRewardViewModel: view }) => sendNote(view, "Reward") },
  ),
);
page(
  "Kalto_GrivoInstantReward.GrivoInstantReward_ConfirmationFelicitation",
  infoPage(["Teşekkür gönderilecektir, onaylıyor musunuz?", "The thank you message will be sent, do you confirm ?"], {
    asks: rewardManagers,
    onOk: ({ GrivoInstantRewardViewModel: view }) => sendNote(view, "Felicitation"),
  }),
);

const results = {
  ResultReward: ["Grivo Anlık Ödüllendirme talebiniz gönderildi.", "Your Grivo Instant Reward request has been sent."],
  ResultFelicatation: ["Teşekkür mesajınız gönderildi.", "Your thank you message has been sent."],
} as const satisfies Record<string, Wording>;

// These names must match the results listed for sendNote letter by letter, including the spelling
// of ResultFelicatation, since both sides build the page name from them.
for (const name of ["ResultReward", "ResultFelicatation"] as const) {
  page(`Kalto_GrivoInstantReward.GrivoInstantReward_${name}`, {
    title: ["Gönderildi", "Sent"],
    layout: "PopOver_NoHeader",
    class: "backgroundSecondary",
    message: () => results[name],
    content: () => (
      <SentMessage
        text={results[name]}
        again={{
          caption: ["Grivo Anlık Ödüllendirmeye Git", "Go to Grivo Instant Reward"],
          for: rewardManagers,
          onTap: NAV_GrivoInstantRewardOverview,
        }}
      />
    ),
  });
}
