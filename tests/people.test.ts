/*
 * Plays the demo company's people on one or two browser phones, and covers colleagues, campuses,
 * the profile, feedback, delegations and the alarm. An action is made on the phone, and its
 * outcome is looked up there, on a second phone or in the server: in its database, its stored
 * files or the messages in `undelivered`. What the server does after the phone has moved on is
 * polled for. The server is shared and nothing is cleared between the tests, so messages and
 * profiles keep what earlier steps did to them.
 */
import { text } from "node:stream/consumers";
import { expect, test } from "vitest";
import { Account, Profile, ProfilePicture } from "../model/account.ts";
import type { Row } from "../model/entity.ts";
import { FeedbackImage } from "../model/feedback.ts";
import type { UserName } from "../server/company/demoCompany.ts";
import { undelivered } from "../server/company/gateway.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

test("a colleague is found by a few letters, and called, written to or saved", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Search");
  await phone.type("Filter", "ke");
  await phone.page.getByLabel("Search page").selectOption("People");
  await phone.sees("Kemal Aksoy");
  await phone.tap("Home");

  await phone.tap("People");
  await phone.sees(/By entering at least 3 characters/);
  await phone.type("Find people", "ke");
  await phone.sees("SEARCH RESULTS");
  await phone.type("Find people", "kez");
  await phone.sees("No item found.");
  await phone.hears("No item found.");
  // That was not said of a shorter text.
  await phone.type("Find people", "ke");
  await phone.seesNo("No item found.");
  // One letter more than "ke" and "kes" would share with others: "kesk" leaves only Fatma Keskin.
  await phone.type("Find people", "kesk");
  await phone.hears("Results found: 1");
  await phone.tap("Fatma Keskin");
  await phone.sees("Personal Details");
  await phone.sees("Assembly Operator");

  // The wait for the download starts before the tap, or a quick download could be missed.
  const [download] = await Promise.all([phone.page.waitForEvent("download"), phone.tap("Save contact")]);
  // A vCard's N property lists the family name first, then the given name and three more parts,
  // here empty. The line breaks on both sides prove that it is a line of its own, ended by CRLF as
  // the format demands.
  expect(await text(await download.createReadStream())).toContain("\r\nN:Keskin;Fatma;;;\r\n");

  // The phone's own apps are not a part of the test: the browser keeps what they would get.
  await phone.page.evaluate(`
    handed = [];
    navigation.onnavigate = (event) => {
      event.preventDefault();
      handed.push(event.destination.url);
    }`);
  // The handler put in above cancels each navigation and notes its address, so the page stays open
  // and the list follows the order of the taps.
  await phone.tap("Call");
  await phone.tap("E-mail");
  // In the mail's body %20 is a space and %2B a plus sign, so it reads "Sent from Tarven Kalto+".
  await expect
    .poll(() => phone.page.evaluate("handed"))
    .toEqual([
      "tel:+905001058747",
      "mailto:fatma.keskin@kalto.example?subject=Contact&body=Sent%20from%20Tarven%20Kalto%2B",
    ]);
  // Without this permission the page could not read the clipboard back for the check.
  await phone.context.grantPermissions(["clipboard-read", "clipboard-write"]);
  await phone.tap("Copy campus");
  await expect.poll(() => phone.page.evaluate("navigator.clipboard.readText()")).toBe("Gebze Fabrika");
});

test("a campus is found by its words, and shown on a map", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("Uygulamalar");
  await phone.tap("Yerleşkeler");
  await phone.sees("Trabzon Depo");
  await phone.seesNo("Eskişehir Dökümhane");
  // Both words are only beginnings or parts, and "Kocaeli" does not occur in the name "Gebze
  // Fabrika": the search looks at more than the name.
  await phone.type("Yerleşke ara", "kocaeli fab");
  await phone.seesNo("Trabzon Depo");
  await phone.tap("Gebze Fabrika");
  await phone.sees("Haritalarda aç");
  const marks = phone.page.locator(".leaflet-marker-icon");
  // The one mark is the campus. The phone's own position adds the second, after it was asked for
  // below.
  await expect.poll(() => marks.count()).toBe(1);
  await phone.context.grantPermissions(["geolocation"]);
  await phone.context.setGeolocation({ latitude: 41.01, longitude: 28.96 });
  await phone.tap("Konumum");
  await expect.poll(() => marks.count()).toBe(2);

  await phone.back();
  await phone.type("Yerleşke ara", "depo");
  await phone.tap("Trabzon Depo");
  await phone.sees("Liman Yolu 19, Ortahisar, Trabzon");
  // This campus shows its address but offers no map, unlike the one before.
  await phone.seesNo("Haritalarda aç");
});

/** What the server knows of somebody. */
function profileOf(name: UserName) {
  const account = server.db.first(Account, { Name: name });
  return server.db.first(Profile, { Profile_Account: account?.id }) as Row<Profile>;
}

/**
 * Reads the profile anew on each call, so that polls notice a change. After a deletion the
 * contents have length 0.
 */
const keptPicture = (name: UserName) =>
  server.db.readFile(ProfilePicture, profileOf(name).Profile_ProfilePicture ?? "");

/**
 * The file chooser is awaited together with the tap that opens it, for the same reason as a
 * download. The picture's path is relative to the directory the tests are run in.
 */
async function pickPicture(phone: Phone, control: string) {
  const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), phone.tap(control)]);
  await chooser.setFiles("public/icon-512.png");
}

/**
 * Returns when the phone has promised the upload, which is before the server needs to have the
 * picture. Callers go on to another page and then poll, or use this gap on purpose.
 */
async function choosePicture(phone: Phone) {
  await phone.tap("Change picture");
  await pickPicture(phone, "Choose from gallery");
  await phone.sees("Your photo will be uploaded shortly.");
}

test("the profile's picture is chosen, kept by the server, seen on another phone and deleted there", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Profile");
  await phone.sees("Assembly Operator");
  await choosePicture(phone);
  await phone.tap("Home");
  // A JPEG begins with the bytes ff d8 ff. The chosen file is a PNG, so this also shows that the
  // phone converts the picture before sending it.
  await expect.poll(() => keptPicture("mehmet")?.subarray(0, 3).toString("hex")).toBe("ffd8ff");
  await phone.page.locator(".page-top img").waitFor();

  // A second phone of the same user has not chosen anything itself, so its picture can only come
  // from the server.
  const other = await openPhone({ as: "mehmet", language: "en_US" });
  await other.page.locator(".page-top img").waitFor();
  await other.tap("Profile");
  await other.tap("Change picture");
  await other.tap("See profile picture");
  await other.sees("Profile picture view");
  // `naturalWidth` is the width of the image data, whatever size the page draws it in. Other
  // images may be on the page, hence `toContain`.
  const size = "[...document.images].map((image) => image.naturalWidth)";
  await expect.poll(() => other.page.evaluate(size)).toContain(256);
  await other.back();
  await other.tap("Change picture");
  await other.tap("Delete profile picture");
  await expect.poll(() => keptPicture("mehmet")).toHaveLength(0);
  await other.tap("Change picture");
  await other.sees("Take a picture");
  await other.seesNo("Delete profile picture");
});

test("a picture that is deleted before it was sent does not come back", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Profile");
  await choosePicture(phone);
  await phone.tap("Change picture");
  // The connection goes after the picture was chosen and before it is deleted, so that the
  // deletion fails while the upload may still be pending.
  await phone.context.setOffline(true);
  await phone.tap("Delete profile picture");
  // The picture would be sent later, but not the deletion.
  await phone.sees("A connection error occurred, please try again later.");
  await phone.tap("OK");
  await phone.context.setOffline(false);
  // The menu is still open after the message, so the second try needs no "Change picture".
  await phone.tap("Delete profile picture");
  await phone.seesNo("Take a picture");
  // Leaving the profile gives a picture that was still waiting its chance to be sent; none may
  // turn up afterwards.
  await phone.tap("Home");
  await phone.tap("Profile");
  await phone.tap("Change picture");
  await phone.sees("Take a picture");
  await phone.seesNo("Delete profile picture");
  expect(keptPicture("zeynep")).toHaveLength(0);
});

test("a picture that is too large is taken back", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Profile");
  // Whatever the app draws on a canvas now comes out as 3 + 2,000,000 = 2,000,003 bytes, beginning
  // like a JPEG. The app's own scaling would otherwise make any picture small enough.
  await phone.page.evaluate(
    "HTMLCanvasElement.prototype.toBlob = (done) => done(new Blob([new Uint8Array([255, 216, 255]), new Uint8Array(2_000_000)]))",
  );
  await choosePicture(phone);
  // The refusal shows up after the page has been left, so it has to reach the user on another
  // page.
  await phone.tap("Home");
  await phone.sees(/Please choose a photo whose file size is less than 2 MB/);
  expect(keptPicture("kemal")).toHaveLength(0);
});

test("what is switched in the settings reaches the server", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  // Looks the profile up on each call; the order is app, campaigns, announcements.
  const wanted = () => {
    const { AppNotifications, CampaignNotifications, AnnouncementNotifications } = profileOf("ayse");
    return [AppNotifications, CampaignNotifications, AnnouncementNotifications];
  };
  await phone.tap("Profile");
  await phone.tap("Settings");
  await phone.tap("Campaign notifications");
  await phone.tap("Synchronize the app");
  await phone.tap("Back");
  // One tap has switched off the campaigns, and the two others are still on.
  await expect.poll(() => wanted()).toEqual([true, false, true]);

  await phone.tap("Settings");
  // The switch is moved without a connection. Going back then tries to send it, fails, and leaves
  // the change waiting on the phone.
  await phone.context.setOffline(true);
  await phone.tap("Application notifications");
  await phone.tap("Back");
  await phone.sees("Your changes cannot be synchronized at this moment. They will be synchronized later.");
  await phone.context.setOffline(false);

  await phone.tap("Settings");
  await phone.tap("Announcement notifications");
  // The app is ended with the page open.
  await phone.start();
  // The first false was set offline, the second stems from the first visit, and the third was
  // tapped just before the app ended. None of them may be lost by the restart.
  await expect.poll(() => wanted()).toEqual([false, false, false]);
});

test("on an iPhone, the notification switches say that messages come to the home screen's app only", async () => {
  const phone = await openPhone({ as: "gizem", language: "en_US" });
  // An init script runs before the scripts of each document loaded from then on, so it takes
  // effect only with the `start` below. The own property on `navigator` hides the inherited user
  // agent.
  await phone.context.addInitScript(() => {
    Object.defineProperty(navigator, "userAgent", { value: "Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X)" });
    Reflect.deleteProperty(globalThis, "PushManager");
  });
  await phone.start();
  await phone.tap("Profile");
  await phone.tap("Settings");
  await phone.sees(/^Notifications only reach the app on the home screen/);
});

test("the profile leads to the own card and out of the app", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("My Digital Card");
  await phone.sees("ayse.demir@kalto.example");
  await phone.back();
  await phone.tap("Log out");
  await phone.tap("OK");
  await phone.sees("Sign in with SSO");
});

/** What has reached an address from the settings. */
const reportsTo = (mailbox: string) => undelivered.filter(({ to }) => to === `${mailbox}@kalto.example`);

test("feedback arrives with its picture; without a network it waits, and what is left unsent goes nowhere", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("Application Feedback");
  await phone.tap("Send");
  await phone.sees("Please enter a title for the feedback.");
  await phone.type("Title", "Dark mode");
  // What the server refuses is told once.
  await phone.page.locator("textarea").evaluate((field) => field.removeAttribute("maxlength"));
  // 8 characters times 20,000 are 160,000. The field would not take that many with its
  // `maxlength`, so the attribute is removed first and the server has to refuse.
  await phone.type("Feedback", "Please! ".repeat(20_000));
  await phone.tap("Send");
  await phone.tap("OK");
  // Works only if a single "OK" has closed the message; a second one would cover the field. The
  // new text replaces the long one.
  await phone.type("Feedback", "My eyes would like it.");
  await phone.back();
  await phone.tap("Keep writing");
  await pickPicture(phone, "Add image...");
  await phone.sees("icon-512.png");
  await phone.tap("Send");
  await phone.sees("Your feedback was succesfully sent.");
  await phone.tap("Ok");
  // The text consists of title, feedback and sender, with an empty line between them. The dot
  // matches no line break, so the feedback must be a single line. The PNG arrives as a JPEG.
  await expect
    .poll(() => reportsTo("feedback"))
    .toMatchObject([
      { text: expect.stringMatching(/Dark mode\n\nMy eyes.*\n\nAyşe Demir/), files: [{ type: "image/jpeg" }] },
    ]);

  await phone.tap("Application Feedback");
  await pickPicture(phone, "Add image...");
  await phone.sees("icon-512.png");
  // Leaves a picked picture unsent; the count of images at the end proves that it was not kept.
  await phone.tap("Cancel");
  await phone.tap("Application Feedback");
  await phone.type("Title", "Offline");
  await phone.type("Feedback", "Written in the lift.");
  await phone.context.setOffline(true);
  await phone.tap("Send");
  // The `s` flag lets the dots run across line breaks in the message.
  await phone.sees(/There was a problem sending your feedback.*They will be synchronized later/s);
  await phone.tap("OK");
  await phone.context.setOffline(false);
  await phone.start();
  // The restart has sent the waiting feedback. The empty object accepts any message, here the
  // earlier one, but the lengths must agree, so a feedback sent twice would fail.
  await expect.poll(() => reportsTo("feedback")).toMatchObject([{ text: expect.stringContaining("Offline") }, {}]);
  // The one image belongs to the first feedback; neither the cancelled form nor the offline one
  // adds any.
  expect(server.db.all(FeedbackImage, { HasContents: true })).toHaveLength(1);
});

// Each step goes from a person's page to the organisation and on to the manager: Ayşe, Zeynep,
// Kemal, Nermin. Nermin has people reporting to her but no manager, which ends the way up.
test("from a colleague one walks up and down the organisation", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("Organization");
  await phone.tap("Zeynep Arslan");
  await phone.tap("Organization");
  await phone.sees("People who are reporting to Zeynep Arslan");
  await phone.tap("Kemal Aksoy");
  await phone.tap("Organization");
  await phone.tap("Nermin Aydın");
  await phone.tap("Organization");
  await phone.sees("People who are reporting to Nermin Aydın");
  await phone.seesNo("MANAGER");
});

test("a delegation lets its receiver decide until it is ended", async () => {
  const giver = await openPhone({ as: "zeynep", language: "en_US" });
  await giver.tap("Profile");
  await giver.tap("My deputations");
  await giver.tap("New deputation");
  await giver.type("Start date", "2026-03-02");
  await giver.type("End date", "2026-03-10");
  await giver.tap("Send");
  await giver.sees("Please select a person.");
  await giver.tap("OK");
  // After the message is closed, the focus must be on the control that lacks its value, marked as
  // invalid.
  await giver.page.locator("button:focus[aria-invalid=true]").waitFor();
  await giver.tap("Please select a user");
  await giver.type("Find people", "demir");
  await giver.tap("Ayşe Demir");
  // Both days lie in the same month, so it is named once.
  await giver.sees("Ayşe Demir decides for you, 2 to 10 March");
  // The number tells her from namesakes.
  await giver.sees(/^Product Specialist, \d{8}$/);
  // Holds the server's answer back, so that the giver can leave the form before it is known
  // whether the delegation was saved.
  const arrive = await holdAnswers(giver, "delegations.give");
  await giver.tap("Send");
  await giver.back();
  await giver.tap("Received");
  await giver.sees(/^You decide for Kemal Aksoy/);
  // The result is told although another page is open by now, and the list then shows the new
  // delegation.
  arrive();
  await giver.sees("Deputation Authorization: Your deputation has been saved.");
  await giver.sees("02.03.2026 - 10.03.2026");

  // Opened only after the delegation was saved, so that the choice of people already has Zeynep in
  // it.
  const receiver = await openPhone({ as: "ayse", language: "en_US" });
  await receiver.tap("Tasks");
  await receiver.tap("Ayşe Demir");
  await receiver.sees("Whose tasks would you like to see?");
  await receiver.tap("Ayşe Demir");
  await receiver.tap("Zeynep Arslan");
  await receiver.tap("Ok");
  await receiver.sees("Zeynep Arslan");
  await receiver.tap("SAP HR");
  await receiver.sees("Annual leave request");

  await giver.tap("Delete");
  // Makes sure that the delegation has ended before the receiver tries to use it.
  await giver.sees("No one decides for you.");
  await giver.back();
  await giver.sees("Log out");
  // The receiver's list still dates from before the end, so the task can be tapped. The refusal
  // has to come when it is opened.
  await receiver.tap("Annual leave request");
  await receiver.sees(/permission|forbidden/);
});

test("an alarm arrives at once, though the phone does not tell where it is; a position follows", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  const alarm = async () => {
    await phone.tap("Emergency");
    await phone.tap("Emergency Notification");
  };
  await phone.tap("Profile");
  // Only the raising of the alarm fails. `fallback` passes all other calls on, so the rest of the
  // app works as usual.
  await phone.context.route("**/api/call", (route) =>
    route.request().postData()?.includes("emergency.raise") ? route.abort() : route.fallback(),
  );
  await alarm();
  await phone.sees(/phone if you need help/);
  // Without a handler named, this removes the routes set on the context for that address, and the
  // next alarm gets through.
  await phone.context.unroute("**/api/call");
  await phone.tap("OK");
  // The emergency page is still open after the failure, so `alarm`, which begins with opening it,
  // is not used.
  await phone.tap("Emergency Notification");
  await phone.sees("Your safety status is successfully sent. Your location could not be sent.");
  await phone.tap("OK");
  const text = /^ACİL DURUM: Mehmet Kaya, \d\d\.\d\d\.2026 \d\d:\d\d\nKonum bilinmiyor/;
  // Exactly one message: the aborted attempt left none. No poll is needed, as the phone has
  // already confirmed the sending.
  expect(reportsTo("emergency")).toMatchObject([{ text: expect.stringMatching(text) }]);
  await phone.context.grantPermissions(["geolocation"]);
  await phone.context.setGeolocation({ latitude: 40.8027, longitude: 29.4307 });
  await alarm();
  await phone.sees("Your safety status and location data is successfully sent.");
  // The alarm does not wait for the position, so its text may gain the coordinates a little later.
  // Index 0 is the newest alarm; the one without a position comes after it.
  await expect.poll(() => reportsTo("emergency")[0]?.text).toContain("Konum: 40.8027, 29.4307");
});
