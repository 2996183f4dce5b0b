/*
 * Follows rewards and thank-you notes from the form to what the server stores, with answers that
 * get lost on the way. The sender cannot tell a lost answer from a lost request and sends again,
 * so the server has to recognise what it already has. The tests look into its database to see that
 * nothing was stored twice and that the right version counts. A second phone, opened as the
 * approver or the person thanked, shows what became of it.
 */
import { expect, test } from "vitest";
import { Message, Notice } from "../server/company/messages.ts";
import { StoredTask } from "../server/company/task.ts";
import { loseAnswers, openPhone, server } from "./harness.ts";

test("a manager rewards a colleague whom she finds by name, and the HR business partner approves it", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Grivo Instant Reward");
  await phone.tap("Please select a person.");
  // Typed without the accent, and still has to find the name that is written with one.
  await phone.type("Find people", "ayse");
  await phone.tap("Ayşe Demir");
  await phone.tap("Please select a category.");
  await phone.tap("Teamwork");
  await phone.tap("Send");
  // The checks come one at a time: first the missing date, then one 36 years ahead, and once the
  // date fits, the reward message that is still empty.
  await phone.sees("Date in the past cannot be selected or cannot be empty.");
  await phone.type("Delivery Date", "2062-03-05");
  await phone.tap("Send");
  await phone.sees("The date can be at most one year from now.");
  await phone.type("Delivery Date", "2026-03-05");
  await phone.type("Project Title", "New packaging");
  await phone.tap("Send");
  await phone.sees("Please fill in all the fields.");
  await phone.tap("Ok");
  await phone.type("Reward Message", "Nobody else would have seen it.");
  // Both together suggest a level, but the user may choose another.
  await phone.tap("Global");
  await phone.tap("High");
  // Tells at once what is pressed, without waiting, which is why its use below is polled.
  const isChosen = (name: string) => phone.page.getByRole("button", { name, pressed: true }).isVisible();
  await expect.poll(() => isChosen("Gold 1,000.00 TL")).toBe(true);
  // Overrides the suggested 1,000. The 750 has to last through the change to the other form and
  // back, and is the amount that the approved task holds at the end.
  await phone.tap("Silver 750.00 TL");
  await phone.tap("Felicitation");
  await phone.tap("Please select a category.");
  await phone.tap("For your hard work");
  await phone.tap("Reward");
  await phone.tap("Send");
  await phone.sees("Human Resources Business Partner to be Sent for Approval: Esra Korkmaz");
  // The first answer gets lost, and she changes what is decided meanwhile.
  const answer = await loseAnswers(phone);
  await phone.tap("Ok");
  await phone.tap("OK");
  answer();
  // The first version has reached the server although the phone was told of a failure. Rejecting
  // it here, behind the user's back, makes her changed second version meet a task that is already
  // decided.
  const [first] = server.db.all(StoredTask, { Kind: "reward" });
  server.db.update(StoredTask, first?.id ?? "", { CompletedAction: "reject", CompletedOn: server.now() });
  await phone.tap("Cancel");
  await phone.type("Project Title", "New boxes");
  await phone.tap("Send");
  await phone.tap("Ok");
  await phone.sees(/^The first version of your request had arrived and was rejected/);
  await phone.tap("OK");
  // She has been told of the rejection, so this confirms the changed version as a new request.
  await phone.tap("Ok");
  await phone.sees("Your Grivo Instant Reward request has been sent.");
  // The form that wasn't sent is as it was left, and what was only chosen counts, too.
  await phone.tap("Go to Grivo Instant Reward");
  await phone.tap("Keep writing");
  await phone.sees("For your hard work");
  await phone.tap("Reward");
  await phone.sees("Please select a category.");

  const partner = await openPhone({ as: "esra", language: "en_US" });
  await partner.tap("Tasks");
  await partner.tap("SAP HR");
  await partner.tap("Delivery date: 05.03.2026");
  await partner.sees("Nobody else would have seen it.");
  await partner.tap("Approve");
  await partner.sees("Approved");
  // The rejected first version is stored as well, so the last reward is the one that the partner
  // approved.
  const reward = server.db.all(StoredTask, { Kind: "reward" }).at(-1);
  expect(reward).toMatchObject({ Amount: 750, CompletedAction: "approve" });
});

test("without an approver a manager still thanks people, once although the answer gets lost", async () => {
  const phone = await openPhone({ as: "hasan", language: "tr_TR" });
  await phone.tap("Uygulamalar");
  await phone.tap("Grivo Anlık Ödüllendirme");
  await phone.sees(/Yine de teşekkür mesajı gönderebilirsiniz/);
  await phone.tap("Teşekkür mesajı yaz");
  await phone.tap("Lütfen bir kişi seçiniz.");
  await phone.type("Kişi ara", "mehmet");
  await phone.tap("Mehmet Kaya");
  await phone.tap("Lütfen bir kategori seçiniz.");
  await phone.tap("Emeğin İçin");
  await phone.type("Proje Başlığı", "Gece vardiyası");
  await phone.type("Tebrik Mesajı", "Eline sağlık!");
  await phone.tap("Gönder");
  const answer = await loseAnswers(phone);
  await phone.tap("Tamam");
  await phone.tap("Ok");
  answer();
  // Sends the same note a second time, now that answers get through. The server has stored it
  // before, and must report success without thanking again.
  await phone.tap("Tamam");
  await phone.sees("Teşekkür mesajınız gönderildi.");

  const worker = await openPhone({ as: "mehmet", language: "tr_TR" });
  await worker.tap("Bildirimler");
  await worker.sees("Hasan Çetin size teşekkür etti");
  // Takes the first notice apart from any others, so that a second one shows up in the comparison.
  // The single notice must in turn have led to a single message.
  const [notice, ...others] = server.db.all(Notice).filter(({ TitleEng }) => TitleEng === "Hasan Çetin thanked you");
  expect(others).toEqual([]);
  expect(server.db.all(Message, { Message_Notification: notice?.id })).toHaveLength(1);
});
