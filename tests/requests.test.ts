/*
 * Sends requests through their forms and follows them to where they end up: overtime to the
 * decisions of two chiefs, an idea with photos to the list of the user's own requests, and a
 * confidential report to the mail that the server has yet to deliver. On the way, entries are left
 * out, refused by the server or cut off by the network, and the form has to keep what was filled
 * in until it is accepted. The helpers fillIn and pickPicture do the steps that several tests or
 * passes share, and leave the sending to the test.
 */
import { readFileSync } from "node:fs";
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { undelivered } from "../server/company/gateway.ts";
import { openPhone, type Phone } from "./harness.ts";

test("a form for overtime says at once all that is missing", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Overtime");
  await phone.tap("Send");
  // The messages come one after the other, and each OK makes way for the next. The fields behind
  // them are all marked at once, five in number.
  await phone.sees("Please select overtime type!");
  await phone.tap("OK");
  await phone.sees("Please select justification reason!");
  await phone.tap("OK");
  await phone.sees("Total time cannot be 0.");
  await expect.poll(() => phone.page.getByText("This field is required.").count()).toBe(5);
  // It lies out of sight, far above the button.
  await expect.poll(() => phone.page.getByLabel("Overtime type").and(phone.page.locator(":focus")).count()).toBe(1);
});

test("overtime that is refused can be mended, also when its question was left before the answer came", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Overtime");
  // Starting at 18:00 and ending at 06:00 makes twelve hours into the next morning without a
  // break, which the server refuses. The mended end of 20:00 leaves two.
  await fillIn(phone, "06:00");
  await phone.tap("Send");
  let answer = () => {};
  const late = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds the request itself, so the server does not see it until answer is called, by when the
  // user is back at the form. Further calls are not held, as the route serves once.
  await phone.page.route("**/api/call", (route) => late.then(() => route.continue()), { times: 1 });
  await phone.tap("Yes");
  await phone.back();
  await phone.sees("To be approved by");
  answer();
  await phone.sees("ZELTA Error: No one may work more than 11 hours a day.");
  // Entries may be promises, so they are awaited before they are compared. The refusal has to be
  // logged exactly once, and taking it out leaves the list empty.
  const logged = await Promise.all(phone.faults.splice(0));
  expect(logged.filter(Boolean)).toEqual(["No one may work more than 11 hours a day."]);
  await phone.tap("OK");
  // A label that fits several fields would make selectOption throw, so the last one is taken.
  await phone.page.getByLabel("End time").last().selectOption("20:00");
  await phone.tap("Send");
  await phone.tap("Yes");
  await phone.sees("Your request has been received.");
});

test("overtime goes from the form to the second chief's decision", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Overtime");
  await fillIn(phone, "20:30", "2026-03-06");
  await phone.sees("Hasan Çetin, Kemal Aksoy");
  await phone.tap("Send");
  // Declining the question sends nothing and must leave the choices in the form.
  await phone.tap("Go back");
  await phone.sees("Weekday overtime");
  await phone.tap("Send");
  await phone.tap("Yes");
  await phone.sees("Your request has been received.");
  await phone.tap("Go to tasks");
  await phone.sees("ZELTA");

  // One after the other, in the order in which the form named them: the first has decided before
  // the second opens the app. No language is given, and the labels are Turkish.
  for (const as of ["hasan", "kemal"] as const) {
    const chief = await openPhone({ as });
    await chief.tap("Görevler");
    await chief.tap("ZELTA");
    await chief.tap("Fazla mesai talebi");
    await chief.sees("18:00 - 20:30");
    await chief.tap("Onayla");
    await chief.sees("Onaylandı");
  }
});

/**
 * Fills in a complete form with a start at 18:00, so the end alone decides how long the overtime
 * is: "20:30" is what the chiefs later see as "18:00 - 20:30".
 */
async function fillIn(phone: Phone, end: string, day = "2026-03-05") {
  await phone.type("Date", day);
  for (const [label, choice] of [
    ["Start time", "18:00"],
    ["End time", end],
    ["Lunch break", "None"],
  ] as const)
    await phone.page.getByLabel(label).selectOption(choice);
  await phone.type("Justification", "The order leaves tomorrow.");
  await phone.tap("Overtime type");
  await phone.tap("Weekday overtime");
  await phone.tap("Justification reason");
  await phone.tap("Urgent order");
}

const pickPicture = async (phone: Phone, button: string) => {
  await phone.tap(button);
  // The wait starts before the tap, since a file chooser that opens unobserved cannot be caught
  // afterwards.
  const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), phone.tap("Choose from gallery")]);
  await chooser.setFiles({ name: photoName, mimeType: "image/png", buffer: readFileSync("public/icon-512.png") });
};
const photoName = "Screenshot_20260302_103344_Instagram.png";
/**
 * Pages lying beneath others stay in the document, so their pictures have to be left out of the
 * count.
 */
const pictures = (phone: Phone) => phone.page.locator(".page:not([data-covered]) img");

test("an idea with two photos is refused, mended, and sent", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  // The landing page has this tile, too.
  await phone.sees("OTHER APPS");
  const isForCategories = (route: Route) => route.request().postData()?.includes("ideas.categories");
  // Other calls go on, so the form opens and lacks nothing but its categories.
  await phone.page.route("**/api/call", (route) => (isForCategories(route) ? route.abort() : route.continue()));
  await phone.tap("Dravix");
  await phone.sees(/error occurred retrieving your categories/);
  await phone.page.unroute("**/api/call");
  // The app has logged the failure, as it should.
  phone.faults.splice(0);
  await phone.tap("OK");
  await phone.type("Description", "Pallets");
  await phone.tap("Send");
  await phone.sees("Please select category.");
  await phone.tap("OK");
  // The name goes on with what is chosen, so the pattern fits the button both before and after the
  // choice.
  const category = phone.page.getByRole("button", { name: /^Category / });
  await category.and(phone.page.locator(":focus[aria-invalid=true]")).waitFor();
  await phone.type("Earning", "Room in the warehouse");
  // The same file is picked twice, and must count as two pictures.
  for (const count of [1, 2]) {
    await pickPicture(phone, "You can choose more than one");
    await expect.poll(() => pictures(phone).count()).toBe(count);
  }
  await phone.picture("idea with photos");
  // However long a name is, its picture can be taken out again.
  const endOf = (name: string) =>
    phone.onTop(phone.page.getByRole("button", { name })).evaluate((button) => button.getBoundingClientRect().right);
  expect(await endOf("Remove the picture")).toBeLessThanOrEqual(await endOf("Send"));
  await phone.tap("Please select category");
  await phone.tap("Costs");
  await phone.onTop(category.and(phone.page.locator("[aria-invalid=false]"))).waitFor();
  await phone.tap("Cancel");
  await phone.tap("Keep writing");
  await phone.tap("Send");
  await phone.tap("Yes");
  await phone.sees(/^ZELTA Error: Your idea is too short/);
  // A refusal by the server must not cost the user the photos, which would have to be picked
  // again.
  await phone.tap("OK");
  await expect.poll(() => pictures(phone).count()).toBe(2);
  await phone.type("Description", "We could send empty pallets back on the same day.");
  await phone.tap("Send");
  await phone.tap("Yes");
  await phone.tap("Create new Dravix request");
  await phone.sees("Please select category");
  // The form for the next idea starts empty, without the pictures of the one just sent.
  expect(await pictures(phone).count()).toBe(0);
  await phone.tap("Cancel");
  await phone.tap("Tasks");
  await phone.tap("My requests");
  await phone.tap("ZELTA");
  await phone.tap("Dravix idea");
  await phone.sees(photoName);
  const [tab] = await Promise.all([phone.page.waitForEvent("popup"), phone.tap("View file")]);
  expect(await tab.locator("img").count()).toBe(1);
  await tab.close();

  // From the home screen, an iPhone has no viewer for it.
  await phone.page.evaluate(() => Object.assign(navigator, { standalone: true }));
  await phone.tap("View file");
  await phone.sees("Attached picture");
  const photo = phone.onTop(phone.page.getByAltText("Attached picture"));
  await photo.dblclick();
  // clientWidth ignores transforms, so the picture has to be laid out at 720 pixels, twice 360,
  // for the user to scroll over it. Polled, as the new width need not be there at once.
  await expect.poll(() => photo.evaluate(({ clientWidth }) => clientWidth)).toBe(2 * 360);
  await phone.back();
  await phone.sees("Attached file");
});

test("a report in confidence leaves nothing on the phone, and nothing leaves the phone before it is posted", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const arrived = () => undelivered.filter(({ to }) => to === "ethics@kalto.example").length;
  const sent: string[] = [];
  // Records addresses as well as bodies from the start, so that the test can show both what was
  // not sent before Post and what no address gave away.
  phone.page.on("request", (request) => sent.push(request.url(), request.postData() ?? ""));
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await phone.tap("Post");
  await phone.sees("Please enter a title for the feedback.");
  await phone.type("Title", "A gift");
  // The page has the same name as its text field.
  await phone.page.getByRole("textbox", { name: "Ethical Feedback" }).fill("A supplier gave somebody a watch.");
  await pickPicture(phone, "Feedback Image (Optional)");
  await phone.sees(photoName);
  expect(sent.join()).not.toMatch(/A gift|ethics\./);

  await phone.context.setOffline(true);
  await phone.tap("Post");
  await phone.sees(/^There was a problem sending your feedback/);
  await phone.tap("OK");
  await phone.context.setOffline(false);
  // Unlike an answer about shifts, a report that failed offline is not sent by itself once the
  // network is back. The user has to post it again.
  expect(arrived()).toBe(0);
  await phone.tap("Post");
  await phone.sees("Your ethical feedback was succesfully sent.");
  await expect.poll(arrived).toBe(1);
  // Runs in the browser, where the database is, and is therefore passed as text. It opens the
  // first database that is listed and counts the entries of its store "contents", of which the
  // report must leave none.
  const files = `new Promise((resolve) => {
    indexedDB.databases().then(([{ name }]) => {
      const open = indexedDB.open(name);
      open.onsuccess = () => {
        const all = open.result.transaction("contents").objectStore("contents").count();
        all.onsuccess = () => resolve(all.result);
      };
    });
  })`;
  expect(await phone.page.evaluate(files)).toBe(0);
  // Proxies keep the addresses that a phone asks for.
  expect(sent.join()).not.toContain("EthicalFeedbackImage/");
});
