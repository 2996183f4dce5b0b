/*
 * Follows users through announcements, campaigns and job postings on the phone, and checks in the
 * database what they left there. The tests without a network first open the pages with one, so
 * that the phone has something to show. They share one server, so an announcement or comment added
 * by one test is there for those that follow. Pages that were opened earlier stay in the document
 * below the top one, which is why many lookups are limited to the page on top.
 */
import { expect, test } from "vitest";
import { newId } from "../model/id.ts";
import { Announcement, Campaign } from "../model/news.ts";
import { CV, JobApplication } from "../server/news/jobs.ts";
import { CampaignComment } from "../server/news/news.ts";
import { openPhone, type Phone, server } from "./harness.ts";

/** The titles in the list on top. */
const titles = ({ page }: Phone) =>
  page.locator(".page:not([inert]) main li h2, .page:not([inert]) main li p").allInnerTexts();

test("the news can be read and searched without a network", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  // The start below then loads the page with the worker in charge, which the part without a
  // network needs. The promise is turned into one without a value, as the registration is of no
  // use outside the browser.
  await phone.page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
  await phone.start();
  await phone.sees("Gebze has a new cafeteria");
  // From here on texts, lists and search results have to come from the phone itself.
  await phone.context.setOffline(true);

  await phone.tap("Gebze has a new cafeteria");
  await phone.sees(/420 seats/);
  await phone.tap("All announcements");
  await phone.tap("New shuttle routes");
  await phone.sees("Click to get detailed information.");
  await phone.back();

  await phone.tap("Search");
  await phone.sees("You can search for announcements by entering at least three characters.");
  await phone.type("Filter", "YENİ servis yok");
  await phone.sees("No announcement matches your search.");
  await phone.type("Filter", "420 seats");
  await phone.sees("Gebze has a new cafeteria");
  // One letter is less than the three that a search needs. The list then shows ten rows at first,
  // and more when it is scrolled to its end.
  await phone.type("Filter", "e");
  const list = phone.onTop(phone.page.locator("main ul"));
  const rows = () => list.locator("li").count();
  await expect.poll(rows).toBe(10);
  await list.evaluate((list: HTMLElement) => {
    // A height with a fraction, as most phones have it: the very end can't be scrolled to.
    list.style.height = `${list.offsetHeight}.3px`;
    list.closest("main")?.scrollTo(0, list.scrollHeight);
  });
  await expect.poll(rows).toBeGreaterThan(10);
  await phone.type("Filter", "YENI");
  await phone.sees("SEARCH RESULTS");
  // Read before the order is changed, to compare with. The new order may take a moment to appear,
  // so the comparison below is repeated until the titles differ.
  const newestFirst = await titles(phone);
  await phone.tap("Sort");
  await phone.tap("Oldest first");
  await expect.poll(() => titles(phone)).not.toEqual(newestFirst);
  await phone.tap("Gebze has a new cafeteria");
  await phone.sees(/420 seats/);
});

test("news that came while the app was closed are in sight when it opens", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees("Gebze has a new cafeteria");
  // The new announcement is a copy of an existing one, so that it has all the fields that the app
  // expects. Its id is left out, so that the copy doesn't claim the row of the original.
  const { id: _, ...latest } = server.db.first(Announcement) ?? { id: "" };
  const now = server.now();
  const own = { TitleEng: "Free ice cream", StartDate: now, _changedDate: now, _GUID: newId() };
  // The order matters: the own title, dates and _GUID come last and replace the copied ones.
  server.db.insert(Announcement, { ...latest, ...own });
  await phone.start();
  await phone.sees("Free ice cream");
  // Text that has been scrolled out to the left still counts as visible, but has a negative x. The
  // check also fails if the text has no box at all.
  expect((await phone.page.getByText("Free ice cream").boundingBox())?.x).toBeGreaterThan(0);
});

test("a video announcement plays", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("A day on the assembly line");
  // The landing page plays it, too.
  await phone.sees("Announcement detail");
  // Pages below the top one are inert, so this leaves out the landing page's video. A current time
  // above zero shows that it plays, not merely that it is there.
  const video = phone.page.locator(".page:not([inert]) video");
  await expect.poll(() => video.evaluate((video: HTMLVideoElement) => video.currentTime)).toBeGreaterThan(0);
});

test("a campaign is found by its category, liked and answered", async () => {
  // Read from the database before the tap, as the button's name contains the number. With 12
  // likes, say, the button is "Like, 12" and 13 must appear afterwards.
  const { NumberOfLikes } = server.db.first(Campaign, { Category: "Tourism" }) as Campaign;
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("See all");
  await phone.onTop(phone.page.getByRole("combobox")).selectOption("Tourism");
  await phone.seesNo("Money off every liter of fuel");
  await phone.tap(`Like, ${NumberOfLikes}`);
  await phone.sees(String(NumberOfLikes + 1));
  await phone.tap("Book early for the Aegean");
  // The like was given in the list, and the campaign's own page has to know of it. The exact name
  // keeps the list's buttons, which have the number in theirs, from matching.
  await phone.onTop(phone.page.getByRole("button", { name: "Like", exact: true, pressed: true })).waitFor();

  await phone.tap("Send Feedback");
  await phone.tap("Submit");
  await phone.sees("Write a comment.");
  await phone.type("Add a comment", "More of this!");
  await phone.tap("Submit");
  await phone.sees("Your comment was succesfully posted.");
  await phone.sees("Campaign Details");
  expect(server.db.all(CampaignComment)).toMatchObject([{ Text: "More of this!" }]);
});

test("somebody looks for another job, sends a CV and applies", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Internal Ads");
  // The chooser is waited for before the tap that opens it, or it could be missed. The content is
  // "%PDF-1.7" repeated up to the size for each file, so that cv.txt is refused for its name or
  // type and not for its content.
  const upload = async (name: string, mimeType: string, size = 1000) => {
    const chooser = phone.page.waitForEvent("filechooser");
    await phone.tap("Upload CV");
    await (await chooser).setFiles({ name, mimeType, buffer: Buffer.alloc(size, "%PDF-1.7") });
  };
  // Cancelling the choice of a file shows no message.
  const chooser = phone.page.waitForEvent("filechooser");
  await phone.tap("Upload CV");
  await chooser;
  // The system's own dialog can't be closed from here, so the input gets the event that the
  // browser would send it.
  await phone.page.locator("input[type=file]").dispatchEvent("cancel");
  await upload("cv.txt", "text/plain");
  await phone.sees("You can only upload files with pdf, doc or docx format.");
  await phone.tap("OK");
  // One byte more than 10 × 1024 × 1024 = 10,485,760, the smallest size that is too large.
  await upload("scan.pdf", "application/pdf", 10 * 1024 * 1024 + 1);
  await phone.sees("Please choose a file of at most 10 MB.");
  await phone.tap("OK");
  await upload("cv.pdf", "application/pdf");
  await phone.sees("Your CV is successfully updated.");
  // One entry, with the name of the third file: the two that were refused left nothing behind.
  expect(server.db.all(CV)).toMatchObject([{ FileName: "cv.pdf" }]);

  await phone.tap("View Internal Ads");
  await phone.sees("Veri Analisti");
  await phone.type("Search for a job", "forklift");
  await phone.seesNo("Veri Analisti");
  await phone.tap("Forklift Operatörü");
  await phone.tap("Apply");
  await phone.sees(/We have your application/);
  expect(server.db.all(JobApplication)).toHaveLength(1);

  await phone.back();
  await phone.back();
  // The postings were loaded above. Without a network the list is shown from then, together with a
  // message that it may be out of date.
  await phone.context.setOffline(true);
  await phone.tap("View Internal Ads");
  await phone.sees("The job postings could not be updated.");
  await phone.sees("Veri Analisti");
});
