/*
 * Follows a newcomer through the weekly plan in one long test, whose steps build on each other: a
 * day saved in one step is changed in the next. Days are edited on a page above the week, and the
 * test checks the week below after each return. It writes to the database to prepare the account
 * and to play somebody else, and it cuts the network or holds a save to see what a late answer
 * does to the page on top.
 */
import { expect, test } from "vitest";
import { Profile } from "../model/account.ts";
import { Employee } from "../server/company/company.ts";
import { keyOf, PlannedDay } from "../server/workingplan/days.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

/**
 * Finds the list item of one day by its heading. Covered pages stay in the document, so without
 * the first selector a day could be found on a page below.
 */
const dayOf = (phone: Phone, day: string) =>
  phone.page
    .locator(".page:not([data-covered])")
    .getByRole("listitem")
    .filter({ has: phone.page.getByRole("heading", { name: day }) });

test("the newcomer plans a day that was open, and looks at a colleague's week only", async () => {
  const { id = "" } = server.db.first(Profile, { FullName: "Deniz Yıldız" }) ?? {};
  server.db.update(Profile, id, { AgreedToUserAgreement: true, ShowTutorial: false });
  const phone = await openPhone({ as: "deniz", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("QDX Working Plan");
  await phone.sees("02 - 06 March 2026");
  await phone.context.setOffline(true);
  await phone.tap("Next week");
  await phone.sees(/connection error/);
  await phone.tap("OK");
  // The week that could not be loaded must not leave its title behind: the old one stays.
  await phone.sees("02 - 06 March 2026");
  await phone.context.setOffline(false);

  // Somebody else has changed the day since the week was loaded.
  const wednesday = dayOf(phone, "04 March Wednesday").getByRole("button", { name: "Deniz Yıldız: edit the day" });
  await wednesday.waitFor();
  // Months count from 0, so 2 is March.
  const Key = keyOf(server.db.first(Employee, { FullName: "Deniz Yıldız" })?.id ?? "", new Date(2026, 2, 4));
  server.db.update(PlannedDay, server.db.first(PlannedDay, { Key })?.id ?? "", { Description: "At gate 3" });
  await wednesday.tap();
  await phone.sees("04 March 2026 Wednesday");
  // The week was loaded without this text, so the day has to be fetched anew when it is opened.
  expect(await phone.onTop(phone.page.getByLabel("Description (Optional)")).inputValue()).toBe("At gate 3");
  await phone.back();

  const thursday = dayOf(phone, "05 March Thursday");
  const change = thursday.getByRole("button", { name: "Deniz Yıldız: edit the day" });
  await change.tap();
  await phone.sees("05 March 2026 Thursday");
  await phone.tap("Save");
  await phone.sees("Please add location.");
  await phone.tap("OK");
  await phone.tap("Kayıt Yok");
  await phone.tap("Field Work");
  await phone.back();
  // What was not saved is forgotten.
  await thursday.getByText("Kayıt Yok", { exact: true }).waitFor();

  await change.tap();
  await phone.tap("Kayıt Yok");
  await phone.tap("Field Work");
  await phone.tap("All Day");
  const add = phone.page.getByRole("button", { name: "Add location to day" });
  await add.tap();
  await add.tap();
  // The day starts with one location and takes three at most: after two more the button is gone.
  // One is deleted again, which leaves two, with four fields for the hours.
  await add.waitFor({ state: "hidden" });
  await phone.tap("Delete the location");
  await phone.tap("Kayıt Yok");
  await phone.tap("Training");
  const hours = phone.page.locator(".page:not([data-covered]) select");
  // The fields are start and end of the first location, then of the second. 09:00-12:00 and
  // 11:00-15:00 overlap by an hour and are refused; with 12:00 as the second start they only
  // touch, which is allowed.
  for (const [place, hour] of ["09:00", "12:00", "11:00", "15:00"].entries())
    await hours.nth(place).selectOption({ label: hour });
  await phone.tap("Save");
  await phone.sees("Same time ranges cannot be selected between two different locations.");
  await phone.tap("OK");
  await hours.nth(2).selectOption({ label: "12:00" });
  // Somebody goes back before the day is saved, and stays on the week.
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  await phone.page.route("**/api/call", (route) => late.then(() => route.continue()), { times: 1 });
  await phone.tap("Save");
  await phone.back();
  await phone.sees("02 - 06 March 2026");
  answer();
  await thursday.getByText("09:00-12:00 Field Work").waitFor();
  await thursday.getByText("12:00-15:00 Training").waitFor();
  // Or turns the page, which stays turned.
  await change.tap();
  await phone.type("Description (Optional)", "In the morning at gate 3");
  const arrive = await holdAnswers(phone, "workingPlan.save");
  await phone.tap("Save");
  await phone.back();
  await phone.tap("Next week");
  await phone.sees("09 - 13 March 2026");
  // Has to listen before the answer is let go, or it could miss it.
  const saved = phone.page.waitForResponse((response) => !!response.request().postData()?.includes("workingPlan.save"));
  arrive();
  await saved;
  // Shows which week the app is really on: had the late answer led back to 02 - 06 March, this tap
  // would end at 09 - 13 March.
  await phone.tap("Next week");
  await phone.sees("16 - 20 March 2026");

  await phone.tap("Filter");
  // All are selected at first, so tapping each one leaves nobody.
  for (const name of ["Deniz Yıldız", "Elif Koç", "Kaan Özdemir", "Ozan Balcı", "Selin Toprak"]) await phone.tap(name);
  // The page's title says the same.
  const apply = phone.page.locator(".page:not([data-covered]) main").getByRole("button", { name: "Filter" });
  await apply.tap();
  await phone.sees("You have to select at least 1 user and 1 type !");
  await phone.tap("OK");
  // A Turkish capital İ has to find the small i in the name; plain lowercasing in JavaScript makes
  // it an i with an extra dot, which doesn't match.
  await phone.type("Search", "SELİN");
  await phone.seesNo("Kaan Özdemir");
  await phone.tap("Selin Toprak");
  // A Wednesday, which has to open its whole week from Monday on.
  await phone.type("Date", "2026-04-22");
  await apply.tap();
  await phone.sees("20 - 24 April 2026");
  await phone.sees("National Sovereignty and Children's Day");
  await phone.seesNo("Deniz Yıldız");
  expect(await phone.page.getByRole("button", { name: /edit the day/ }).count()).toBe(0);
});
