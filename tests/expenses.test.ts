import { expect, test } from "vitest";
import { StoredTask } from "../server/company/task.ts";
import { holdAnswers, loseAnswers, openPhone, type Phone, server } from "./harness.ts";

/** Chooses from the page that a row of the form opens. */
async function choose(phone: Phone, row: string, item: string) {
  await phone.tap(row);
  await phone.tap(item);
}

async function enter(phone: Phone, order: string, amount: string) {
  await choose(phone, "Document Type", "Fiş");
  await phone.type("Document Date", "2026-02-27");
  await phone.type("Serial Number", "C");
  await phone.type("Order Number", order);
  await choose(phone, "Expense Type", "Yemek");
  await phone.type("Firm", "Lokanta");
  await phone.type("Amount", amount);
  await choose(phone, "Amount Type", "KDV dahil");
  await choose(phone, "VAT Rate", "0,10");
  await phone.tap("Save Expense");
  await phone.sees("Please fill all the required fields.");
  await phone.tap("OK");
  await phone.type("Description", "Dinner");
  await phone.tap("Save Expense");
}

test("two receipts are entered, one is changed and one deleted; sent again after a lost answer, they count once", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Expense Entry");
  await phone.tap("Continue");
  await phone.tap("OK");
  await phone.page.locator(":focus[aria-invalid=true]").waitFor();
  await phone.tap("Expense Center");
  await phone.sees("Select the company to see the choices.");
  await phone.back();
  await choose(phone, "Billing Company", "Kalto Üretim A.Ş.");
  await choose(phone, "Expense Center", "Montaj");
  await phone.tap("Continue");
  await phone.tap("Add Expense");
  await enter(phone, "1", "110");
  await phone.page.getByText(/^Total Amount\s*110\.00 TL$/).waitFor();
  await phone.tap("Add Expense");
  await enter(phone, "2", "220");
  await phone.sees("330.00 TL");

  await phone.tap("Edit expense");
  await phone.type("Amount", "55");
  await phone.back();
  await phone.sees("330.00 TL");
  await phone.tap("Edit expense");
  await phone.type("Amount", "55");
  await phone.tap("Save Expense");
  await phone.sees("275.00 TL");
  await phone.tap("Delete expense");
  await phone.tap("Yes");
  await phone.sees("220.00 TL");
  // One step back are the choices that all receipts share, and from there the way leads to the saved ones again.
  await phone.back();
  await phone.tap("Continue");
  await phone.sees("220.00 TL");
  await phone.tap("Home");
  await phone.sees("Personnel Expense Request");
  await phone.sees("Your saved expenses will be deleted.");
  await phone.tap("Stay here");

  await phone.tap("Send");
  // Read out when the page opens: it is not sent yet.
  await phone.sees("Personnel Expense Request: Do you confirm? Your request will be forwarded.");
  const answer = await loseAnswers(phone);
  await phone.tap("Yes");
  await phone.tap("OK");
  answer();
  const arrive = await holdAnswers(phone, "expenses.sendExpense");
  await phone.tap("Yes");
  await phone.sees(/^The connection is slow/);
  // The first step leaves the message, the second one the question.
  await phone.back();
  await phone.back();
  // What is entered now would belong to no request.
  for (const name of ["Add Expense", "Edit expense", "Delete expense"])
    await expect.poll(() => phone.onTop(phone.page.getByRole("button", { name })).isEnabled()).toBe(false);
  arrive();
  await phone.sees("Your request has been received.");
  const sent = server.db.all(StoredTask).filter(({ Kind, CompletedOn }) => Kind === "expense" && !CompletedOn);
  expect(sent.map(({ Amount }) => Amount)).toEqual([220]);

  // Whoever gives up the next request must not read that it has been received.
  await phone.tap("Create new expense entry request");
  await phone.sees("Billing Company");
  await phone.back();
  await phone.sees("Expense Entry");
});
