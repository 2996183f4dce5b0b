/*
 * Drives the home screen, the inbox, push messages, disaster alerts, tiles and team days on phones
 * from the harness. A test sets something off on the server's side, or hands the service worker a
 * message through the browser's devtools, and then waits for the effect on the page. The tests
 * share one server and nothing here resets its database, so rows that one test adds are still
 * there for the next. Waits for a request, response or popup are mostly set up before the step
 * that causes it, since an event that has passed can't be waited for.
 */
import type { Request } from "playwright-core";
import { expect, test } from "vitest";
import { Account } from "../model/account.ts";
import { Device } from "../model/home.ts";
import { newId } from "../model/id.ts";
import { Announcement } from "../model/news.ts";
import type { Notification } from "../model/startup.ts";
import { Employee } from "../server/company/company.ts";
import { sendNews, sendNotice } from "../server/company/messages.ts";
import { UserLocation } from "../server/home/disaster.ts";
import { notify } from "../server/runtime/events.ts";
import { readSettings } from "../server/settings.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

/** The company's office, which sends news and notices. */
const office = { ...server, settings: readSettings({}), log: () => {} };

/** Publishes news that no phone has heard of. */
function publish(title: string): string {
  // An existing announcement lends its other fields. Its id is left out and both GUIDs are new, so
  // the copy counts as an item of its own.
  const { id: _, ...latest } = server.db.first(Announcement) ?? { id: "" };
  const texts = { TitleEng: title, NotificationTextEng: title };
  const item = server.db.insert(Announcement, { ...latest, ...texts, _GUID: newId(), MessageGUID: newId() });
  sendNews(office, item);
  // The address `/open?Actions=Announcement&Identifier=…` takes this value.
  return item._GUID;
}

/** Waits until the badge of the bottom bar says so many; for 0 there is none. */
const badgeSays = (phone: Phone, count: number) =>
  expect
    .poll(async () =>
      (await phone.page.locator(".page:not([inert]) nav").innerText()).split("Notifications")[1]?.trim(),
    )
    .toBe(count ? String(count) : "");

test("a notification's link opens beside the app, without waiting for the server", async () => {
  const phone = await openPhone({ as: "koray", language: "en_US" });
  await phone.context.route("https://www.example.com/", (route) => route.fulfill({ body: "The course" }));
  await phone.tap("Notifications");
  await badgeSays(phone, 3);
  await phone.sees("Information security training");
  // Not awaited yet: the popup comes only with the tap below.
  const opened = phone.page.waitForEvent("popup");
  // Calls to the server are held until the popup is there. If the app waited for an answer before
  // it opened the link, neither could go on and the test would time out.
  await phone.page.route("**/api/call", async (route) => {
    await opened;
    await route.continue();
  });
  await phone.tap("Information security training");
  await (await opened).getByText("The course").waitFor();
  // Opening the link has also marked the message as read: 3 less 1.
  await badgeSays(phone, 2);
});

test("a push message opens its news item, in the open app and from outside", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await badgeSays(phone, 3);
  const first = publish("Free ice cream");
  // The open app hears of the news without a reload: 3 and 1 more.
  await badgeSays(phone, 4);
  // A pattern finds the button by a part of its name, which `phone.tap` can't do, as it takes
  // whole names only.
  await phone.page.getByRole("button", { name: /New announcement/ }).tap();
  await phone.sees("Announcement detail");
  await phone.sees("Free ice cream");

  // The service worker opens a closed app at such an address.
  await phone.page.goto(`/open?Actions=Announcement&Identifier=${first}`);
  await phone.sees("Announcement detail");
  await phone.sees("Free ice cream");
  // An identifier that belongs to no news must end in a message, not in an empty page.
  await phone.page.goto("/open?Actions=Announcement&Identifier=unknown");
  await phone.sees("This item is no longer available.");
});

// On a busy machine, one browser in some hundreds never shows a notification: then another phone is tried.
const again = { retry: 1 };

/** Gives a phone push messages, as its push service does. */
async function openPushes({ context, page }: Phone) {
  // Waits for an active worker. The empty `then` keeps the registration in the page, since it
  // can't be handed over as a result.
  await page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
  // The worker may have started before this call or may still be on its way; both cases end in the
  // same object.
  const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent("serviceworker"));
  await context.grantPermissions(["notifications"]);
  // A browser without a profile can't register with a push service: it must not try.
  const deny = "Notification.requestPermission = async () => 'denied'";
  // The first changes the page that is open now, the second every page that this phone opens
  // later, as `phone.start()` does.
  await Promise.all([page.evaluate(deny), context.addInitScript(deny)]);
  const devtools = await context.newCDPSession(page);
  // The listener has to be there before `ServiceWorker.enable`, which sets off the reports. A
  // report can hold no registration; the first one that does settles the promise, and later ones
  // change nothing.
  const registered = new Promise<string>((resolve) =>
    devtools.on("ServiceWorker.workerRegistrationUpdated", ({ registrations: [known] }) => {
      if (known) resolve(known.registrationId);
    }),
  );
  await devtools.send("ServiceWorker.enable");
  const deliver = async (message: object) =>
    devtools.send("ServiceWorker.deliverPushMessage", {
      origin: server.address,
      registrationId: await registered,
      data: JSON.stringify(message),
    });
  /** Whether the notification of a message makes no sound; nothing where there is none. */
  const isSilent = ({ Body }: Partial<Notification>) =>
    worker.evaluate(
      `registration.getNotifications().then((all) => all.find(({ body }) => body === "${Body}")?.silent)`,
    );
  // `isSilent` gives true, false or, with no such notification, undefined. Undefined equals
  // neither value of `silently`, so `shows` delivers the message again every 500 ms until one with
  // the expected sound is there.
  return {
    worker,
    isSilent,
    /** A browser on a busy machine loses a message now and then: it is sent again. */
    shows: (message: Partial<Notification>, silently: boolean) =>
      expect.poll(() => deliver(message).then(() => isSilent(message)), { interval: 500 }).toBe(silently),
  };
}

test("a push message reaches a phone with a closed app, and passes by while the app is in sight", again, async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  const { page } = phone;
  const { worker, isSilent, shows } = await openPushes(phone);
  // The title serves as the body of the message, so the same words can be looked for on the news
  // page at the end.
  const { _GUID: Identifier, TitleEng: Body } = server.db.first(Announcement) ?? { _GUID: "", TitleEng: "" };
  const message = { Title: "New announcement", Body, Actions: "Announcement", Identifier };
  // The app is in sight: its notification makes no sound and, as the next line checks, goes away
  // by itself.
  await shows(message, true);
  await expect.poll(() => isSilent(message)).toBe(undefined);

  // Leaves the app without closing the page, so that the worker has no window of the app left.
  await page.goto("about:blank");
  // `includeUncontrolled` also counts windows that this worker doesn't control; without it, 0
  // could come while the app is still open.
  const openApps = "clients.matchAll({ includeUncontrolled: true }).then(({ length }) => length)";
  await expect.poll(() => worker.evaluate(openApps)).toBe(0);
  await shows(message, false);
  // Code for the worker, kept as text because it is run twice: once inside a promise that catches
  // the address given to `openWindow`, and once by itself. It makes the click event, as no one can
  // tap a notification of the system here.
  const tapped = `registration.getNotifications().then(([notification]) => {
    dispatchEvent(new NotificationEvent("notificationclick", { notification }));
  })`;
  // The browser's history keeps the address, so it holds nothing of the message.
  const address = await worker.evaluate(`new Promise((resolve) => {
    clients.openWindow = resolve;
    ${tapped};
  })`);
  expect(address).toBe(`/open?Actions=Announcement&Identifier=${Identifier}`);
  // Gives the second tap a notification to work on, still while no app is open.
  await shows(message, false);

  // This time the app is open when the tap comes, and has to go to the news item itself.
  await phone.start();
  await phone.sees("Most used");
  await worker.evaluate(tapped);
  await phone.sees("Announcement detail");
  await phone.sees(Body);
});

test("an alert is told once, whichever way it comes first, and always by somebody", again, async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.sees("Most used");
  const { shows } = await openPushes(phone);
  const alert = { Title: "Earthquake", Body: "Are you safe?", Actions: "Disaster" };
  // Seeing the inbox isn't enough: the way back to the home screen lets the next step tell whether
  // the inbox opens once more.
  const opensInbox = async () => {
    await phone.sees("Mark all as read");
    await phone.tap("Home");
    await phone.sees("Most used");
  };
  const { id = "" } = server.db.first(Account, { Name: "kemal" }) ?? {};
  // The alert comes as an event first; the push message with the same key follows below.
  notify(id, { kind: "push", message: { ...alert, Key: "first" } });
  await opensInbox();
  // It sounds all the same, and stays: without the server, the inbox could not say what has happened.
  await shows({ ...alert, Key: "first" }, false);
  // Any other message stays silent while the app is in sight, and the app shows it itself.
  await shows({ Title: "Lunch", Body: "Soup", Key: "lunch" }, true);
  await phone.sees(/^Lunch/);
  // Still the home screen: neither the repeated key `first` nor the lunch message has opened the
  // inbox.
  await phone.sees("Most used");
  // The same words again, and no event has come.
  await shows({ ...alert, Key: "second" }, false);
  // Only the key differs from the first alert, and that is enough for the inbox to open again.
  await opensInbox();

  // A second window of the same phone takes over, and the first one says so.
  const newer = await phone.context.newPage();
  await newer.goto("/");
  await phone.sees("KALTO+ is open in another window.");
  await newer.close();
  // The window that is left had given way to the newer one, so it can't be relied on to tell the
  // user: the notification has to sound.
  await shows({ Title: "Dinner", Body: "Stew", Key: "dinner" }, false);
});

test("the badge follows whatever happens in the inbox", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  // Opens the menu of one message. Each row has a button with the same label, so the row is found
  // by its title first.
  const actionsOf = async (title: string) => {
    const row = phone.page.getByRole("listitem").filter({ hasText: title });
    await row.getByLabel("Actions").tap();
  };
  // Stands in for the badge on the app's icon and keeps the last count in `window.onIcon`. A
  // reload would undo it, so the test stays on this page.
  await phone.page.evaluate("navigator.setAppBadge = async (count) => (window.onIcon = count)");
  const iconSays = (count: number) => expect.poll(() => phone.page.evaluate("window.onIcon")).toBe(count);
  await phone.tap("Notifications");
  await phone.tap("Mark all as read");
  await badgeSays(phone, 0);
  await iconSays(0);
  await actionsOf("Gebze has a new cafeteria");
  await phone.tap("Mark as unread");
  // The count runs from here: 0 and 1 marked as unread is 1, the published news makes 2, reading
  // one leaves 1, and deleting the unread one leaves 0.
  await badgeSays(phone, 1);
  await iconSays(1);
  publish("New tyres");
  await phone.sees("New tyres");
  await badgeSays(phone, 2);
  await phone.tap("Gebze has a new cafeteria");
  await phone.sees("Announcement detail");
  await phone.back();
  await phone.sees("Mark all as read");
  await badgeSays(phone, 1);
  await actionsOf("New tyres");
  await phone.page.getByRole("dialog", { name: "Options" }).getByRole("button", { name: "Close" }).press("Enter");
  // The menu has to be gone before the next one is opened, or its dialog would still lie over the
  // list.
  await phone.seesNo("Delete");
  await actionsOf("New tyres");
  await phone.tap("Delete");
  await badgeSays(phone, 0);
  // By keyboard, one goes on from the next message.
  await phone.page.locator("li :focus").waitFor();
  // Deleting all takes a second step. It is cancelled once and confirmed once, and the warning
  // names the alert that is still unanswered.
  await phone.tap("Delete all");
  await phone.sees(/You haven't answered an emergency alert/);
  await phone.tap("Cancel");
  await phone.tap("Delete all");
  await phone.tap("Delete");
  await phone.sees("You have no notifications.");
});

test("a disaster alert asks at once; the answer says where one is, if the phone does", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees("Most used");
  // The server is starting again while the app opens.
  await phone.context.route("**/api/events", (route) => route.fulfill({ status: 502 }), { times: 1 });
  // The first start went through undisturbed. This one meets the 502 once, and the app has to
  // connect again by itself.
  await phone.start();
  await phone.page.waitForResponse((answer) => answer.url().endsWith("/api/events") && answer.ok());
  sendNotice(office, { TitleEng: "Earthquake", IsDisaster: true });
  await phone.sees("Earthquake");
  // A connection that has died: nobody answers, nor refuses.
  await phone.context.route("**/api/call", () => {}, { times: 1 });
  const asked = phone.page.waitForRequest("**/api/call");
  await phone.tap("I am unsafe");
  // The clock may move on only when the request is out; otherwise the app's wait for an answer
  // would not have begun.
  await asked;
  // Jumps past the time the app allows for an answer, without the test waiting for it.
  await phone.page.clock.fastForward(11_000);
  await phone.sees("Your notification was not sent. Please try again, or phone if you need help.");
  await phone.tap("OK");
  await phone.context.grantPermissions(["geolocation"]);
  // The browser's search for a place is replaced by one that ends when the test says so, which
  // keeps the stage in between on the screen. The handle may be called only after the app has
  // asked, as `found` has no value before. Calling it also deletes the replacement, and the
  // browser's own method is back for the second answer.
  const find = await phone.page.evaluateHandle(() => {
    let found: PositionCallback;
    navigator.geolocation.getCurrentPosition = (tell) => (found = tell);
    return () => {
      Reflect.deleteProperty(navigator.geolocation, "getCurrentPosition");
      found({ coords: { latitude: 40, longitude: 30, accuracy: 9 }, timestamp: 0 } as GeolocationPosition);
    };
  });
  await phone.tap("I am unsafe");
  await phone.sees(/Getting your location/);
  // The answer is stored before the place is known, so it isn't lost if the phone never finds one.
  expect(server.db.all(UserLocation)).toMatchObject([{ IsSafe: false, Latitude: undefined }]);
  await find.evaluate((tell) => tell());
  await phone.sees("Your safety status and location data is successfully sent.");
  await phone.tap("OK");
  // With the dialog closed, the focus is back at the alert, where a screen reader can go on.
  await phone.page.locator(":focus", { hasText: "Earthquake" }).waitFor();
  // That of the last drill.
  await expect.poll(() => phone.page.getByRole("button", { name: "I am unsafe" }).count()).toBe(1);

  // Holds the element itself, not a way to find it: only so can the test tell an element that
  // stayed from a new one with the same text.
  const drill = await phone.page.waitForSelector("[role=alert]");
  // Nobody had time to translate it.
  sendNotice(office, { TitleTr: "Sel", IsDisaster: true });
  await phone.sees("Sel");
  // Screen readers would say the one below it again if it were drawn anew.
  expect(await drill.evaluate(({ isConnected, textContent }) => isConnected && textContent)).toContain("drill");
  await phone.context.setGeolocation({ latitude: 41, longitude: 29, accuracy: 5 });
  // The list comes anew meanwhile, and is from before the answer.
  const isForList = (request: Request) => !!request.postData()?.includes("inbox.list");
  // `holdAnswers` fetches the answer right away and passes it on later. The list it holds is
  // therefore older than the answer given below.
  const arrive = await holdAnswers(phone, "inbox.list");
  const listed = phone.page.waitForRequest(isForList);
  // Coming back into sight makes the app load the list.
  await phone.page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await listed;
  await phone.tap("I am safe");
  await phone.sees("Your safety status and location data is successfully sent.");
  // Set up before the held list is let go, which could otherwise arrive unnoticed.
  const arrived = phone.page.waitForResponse((answer) => isForList(answer.request()));
  arrive();
  await arrived;
  await phone.tap("OK");
  // Two alerts were open and one has been answered. If the old list had won, there would be two
  // buttons again.
  expect(await phone.page.getByRole("button", { name: "I am safe" }).count()).toBe(1);
  // One row for each answer: the place was added to the first row, which had none above, and
  // didn't make a third.
  expect(server.db.all(UserLocation)).toMatchObject([
    { IsSafe: false, Latitude: 40, Longitude: 30, Accuracy: 9 },
    { IsSafe: true, Latitude: 41, Longitude: 29, Accuracy: 5 },
  ]);
});

test("the row about surveys, which comes late, moves nothing on the first screen", async () => {
  const phone = await openPhone({ as: "ayse" });
  // The phone has already started once, perhaps with its surveys. The hold is for the second
  // start, which it has to precede.
  const arrive = await holdAnswers(phone, "surveys");
  await phone.start();
  const campaigns = phone.page.getByRole("heading", { name: "Kampanyalar" });
  // The distance from the top of the window in pixels; a row put in above the heading would make
  // it larger.
  const place = () => campaigns.evaluate((title) => title.getBoundingClientRect().top);
  await phone.sees("Kampanyalar");
  const before = await place();
  arrive();
  await phone.sees("2 anket sizi bekliyor");
  expect(await place()).toBe(before);
});

test("a tile gives way to another app, which takes its place", async () => {
  // The phone that she had before.
  server.db.insert(Device, { DeviceType: "Android" }, server.db.first(Account, { Name: "zeynep" })?.id);
  // With no news to tell apart from a first phone, the test goes straight to the home screen.
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  const tilesOf = ({ page }: Phone) =>
    page.locator("[data-layout=LandingPage] li:has([role=button]):not(:has(img, video))").allInnerTexts();
  await phone.sees("Edit");
  const tiles = await tilesOf(phone);
  await phone.tap("Edit");
  await phone.sees("Choose the app you want to replace.");
  // Counts from 0, so this is the second tile, the same place that `tiles.with(1, …)` changes
  // below.
  await phone.page.locator(".page:not([inert]) li [role=button]").nth(1).tap();
  await phone.sees("Choose the app to take its place.");
  await phone.tap("External Apps");
  await phone.sees("Choose the app you want to replace.");
  await phone.back();
  const changed = tiles.with(1, "External Apps");
  await expect.poll(() => tilesOf(phone)).toEqual(changed);
  // An own property hides the browser's value in the page that is open. It is set before the page
  // of external apps is opened, which then offers what suits an iPhone.
  await phone.page.evaluate("Object.defineProperty(navigator, 'userAgent', { value: 'iPhone' })");
  await phone.tap("External Apps");
  await phone.sees("Workplace");
  await phone.sees("iOS");

  // The same user on a new phone: the choice has to come from the server, not from the first
  // phone's storage.
  const other = await openPhone({ as: "zeynep", language: "en_US" });
  await expect.poll(() => tilesOf(other)).toEqual(changed);
});

test("the special days of the team follow the two switches", async () => {
  // The colleagues made below get this manager, which puts them in the team that the page shows.
  const Manager = server.db.first(Employee, { FullName: "Zeynep Arslan" })?.id;
  // Ten birthdays from 11 to 20 July, as months count from 0 and 6 is July. The first part of the
  // list ends with the 19th, so the 20th needs `Load more`.
  for (let day = 11; day <= 20; day++) {
    server.db.insert(Employee, { FullName: `Colleague ${day}`, Birthday: new Date(1990, 6, day), Manager });
  }
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Birthdays-Anniversaries");
  await phone.tap("July");
  await phone.sees("Colleague 19");
  await phone.seesNo("Colleague 20");
  await phone.tap("Load more");
  await phone.sees("Colleague 20");
  // Switches birthdays off. What is left are anniversaries, and July has none.
  await phone.tap("Birthdays:");
  await phone.sees("For July, there were no upcoming anniversaries of your team.");
  await phone.context.setOffline(true);
  await phone.tap("Birthdays:");
  await phone.sees("Try again");
  // A list that couldn't be loaded must not pass for an empty one.
  await phone.seesNo("For July, there were no upcoming birthdays and anniversaries of your team.");
  await phone.context.setOffline(false);
  // Choosing the month again loads it, now that the phone is online.
  await phone.tap("July");
  await phone.sees("Colleague 19");
  await phone.tap("Birthdays:");
  await phone.tap("Job Begins:");
  // Both switches are off now, which is told apart from a month without any days.
  await phone.sees("Please select a filter.");
});

test("all coming events are listed, and the places where people learn open within the app", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees("Events");
  // The home screen has several such buttons; the one for the events comes last.
  await phone.page.getByRole("button", { name: "See all" }).last().tap();
  await phone.sees("Global event calendar");
  await phone.tap("Make a leave request");
  await phone.sees("Vacation Requests");

  await phone.tap("Apps");
  const places = { Davizi: "Sign in to continue", "Grivo Academy": "Welcome, Ayşe Demir", "Tarven Academy": /portal/ };
  for (const [name, greeting] of Object.entries(places)) {
    await phone.tap(name);
    // Looks inside the frame, which shows that the place has opened within the app and not in
    // another window.
    await phone.page.frameLocator("iframe").getByText(greeting).waitFor();
    await phone.back();
    // The next name can be tapped only when the list of apps is back.
    await phone.sees("Applications");
  }
});
