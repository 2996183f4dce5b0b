/*
 * Starts the app under changing conditions and looks at which page its user ends up on: a new
 * employee, another language, changed roles, a release, no network, full storage, a second window.
 * The condition is set in the server's tables and settings or in the browser, mostly followed by
 * phone.start(). Where order matters, a request is held by a promise that the test resolves
 * itself, so that a tap surely comes before the answer. Settings and rows outlast the step that
 * changes them, which is why some tests put them back at the end.
 */
import { expect, test } from "vitest";
import { Account, Language, Profile } from "../model/account.ts";
import { Feedback } from "../model/feedback.ts";
import { Statistics_Login } from "../model/startup.ts";
import type { UserName } from "../server/company/demoCompany.ts";
import { Access } from "../server/runtime/accounts.ts";
import { holdAnswers, openPhone, type Phone, server, signIn } from "./harness.ts";
import { badge, waiting } from "./taskCounts.ts";

/**
 * Asks the root element for the name of the page. Text alone would not do, as pages below the
 * current one may contain it too.
 */
const pageOnTop = ({ page }: Phone) => page.evaluate(() => document.documentElement.dataset.page);
const landing = "Kalto_Mobile.Home_Native";

test("a new employee agrees, sees the tutorial once and lands on the home page", async () => {
  const phone = await openPhone({ as: "deniz", language: "en_US" });
  await phone.sees("KALTO+ Terms of Use");
  await phone.tap("I have read and I approve");
  await phone.sees("Please agree to user agreement.");
  // A message stays until it is read, and so does the page below it.
  await phone.back();
  await phone.tap("OK");
  await phone.tap("Agreed to User Agreement");
  await phone.tap("I have read and I approve");

  await phone.tap("Next");
  // It comes again until it has been watched or skipped.
  await phone.start();
  await phone.tap("Next");
  await phone.sees("News comes here first");
  await phone.tap("Next");
  await phone.sees("Approve in two taps");
  await phone.tap("Previous");
  await phone.sees("News comes here first");
  await phone.tap("Skip");
  await phone.sees(/Deniz/);
  expect(await pageOnTop(phone)).toBe(landing);
  const profile = { AgreedToUserAgreement: true, ShowTutorial: false };
  // The first flag comes from the agreement, the second from the end of the tutorial. Both must
  // have reached the server, as a later start decides by them.
  expect(server.db.first(Profile, { FullName: "Deniz Yıldız" })).toMatchObject(profile);

  // A replay is not due: it may be left half-way.
  await phone.tap("Profile");
  await phone.tap("Watch the tutorial again");
  await phone.tap("Next");
  await phone.start();
  await phone.sees(/Deniz/);
  expect(await pageOnTop(phone)).toBe(landing);
  // The second start sends both login records.
  await expect.poll(() => server.db.all(Statistics_Login).length).toBeGreaterThan(1);
});

test("the whole app changes its language", async () => {
  const phone = await openPhone({ as: "ayse" });
  await phone.tap("Profil");
  await phone.tap("Ayarlar");
  await phone.tap("Dil değiştir");
  await phone.tap("Türkçe");
  await phone.sees("Kullanılan dil zaten Türkçe.");
  await phone.tap("Ok");

  // The failed change must leave the choice on the screen, so that the same tap works once the
  // network is back.
  await phone.context.setOffline(true);
  await phone.tap("İngilizce");
  await phone.sees("Bağlantı hatası yaşandı, lütfen daha sonra tekrar deneyin.");
  await phone.context.setOffline(false);
  await phone.tap("Ok");
  await phone.tap("İngilizce");
  await phone.sees("Notifications");

  await phone.tap("Profile");
  await phone.tap("Settings");
  await phone.tap("Change language");
  // The person's other phone is faster, or the answer to an earlier tap got lost.
  const turkish = server.db.first(Language, { Code: "tr_TR" })?.id;
  // The server now has Turkish while the phone still shows English. The tap changes nothing in the
  // account, and must bring the phone over all the same.
  server.db.update(Account, server.db.first(Account, { Name: "ayse" })?.id ?? "", { User_Language: turkish });
  await phone.tap("Turkish");
  await phone.sees("Bildirimler");
});

test("a form that is on its way arrives before the app starts anew in another language", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("Application Feedback");
  await phone.type("Title", "Slow network");
  await phone.type("Feedback", "It takes its time.");
  let goOn = () => {};
  const isHeld = new Promise<void>((resolve) => (goOn = resolve));
  // Holds the form, which goes out by another address than the change of language. Without a rule
  // in the app, the later request would overtake the earlier one.
  await phone.context.route("**/api/sync", (route) => isHeld.then(() => route.continue()));
  await phone.tap("Send");
  await phone.tap("Back");
  await phone.back();
  await phone.tap("Settings");
  await phone.tap("Change language");
  const asked = phone.page.waitForRequest((request) => !!request.postData()?.includes("changeLanguage"));
  // Looks into the table at the moment when the change of language is sent. Checking at the end
  // would show that both arrived, but not in which order.
  const hadArrived = asked.then(() => server.db.all(Feedback, { Title: "Slow network" }).length === 1);
  await phone.tap("Turkish");
  // Released after the tap on the language, so the app has had to wait with its request.
  goOn();
  await phone.sees("Bildirimler");
  expect(await hadArrived).toBe(true);
});

test("nor does it start anew under somebody who has gone on to write something", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  for (const name of ["Profile", "Settings", "Change language"]) await phone.tap(name);
  const arrive = await holdAnswers(phone, "changeLanguage");
  for (const name of ["Turkish", "Apps", "Ethical Feedback"]) await phone.tap(name);
  await phone.type("Title", "In confidence");
  // Listens before arrive() releases the answer, which could otherwise pass unnoticed. Once it is
  // there, the app knows of the new language but must leave the open form alone.
  const arrived = phone.page.waitForResponse((answer) => !!answer.request().postData()?.includes("changeLanguage"));
  arrive();
  await arrived;
  await phone.back();
  // With the text given up, nothing stands in the way of the new start: the app comes up in
  // Turkish, on its landing page.
  await phone.tap("Leave");
  await phone.sees("Bildirimler");
  expect(await pageOnTop(phone)).toBe(landing);
});

test("an account without a language gets the phone's", async () => {
  const { id = "" } = server.db.first(Account, { Name: "onur" }) ?? {};
  // Empties the field, so the account has no language of its own when the phone signs in.
  server.db.update(Account, id, { User_Language: undefined });
  const phone = await openPhone({ language: "en_US" });
  await signIn(phone, "onur");
  await phone.start();
  await phone.sees("Most used");
  const english = server.db.first(Language, { Code: "en_US" })?.id;
  // The language must be written to the account, not merely used on this phone.
  expect(server.db.get(Account, id)?.User_Language).toBe(english);
});

test("the back gesture closes one page, and the page below is as it was left", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("People");
  await phone.type("Find people", "kesk");
  const colleague = phone.page.getByRole("button", { name: "Fatma Keskin" });
  // Enter is pressed on the button itself, which gives it the focus. That makes it possible to
  // check later that the focus returns there.
  await colleague.press("Enter");
  await phone.sees("Personal Details");
  // Names the focused element by its label, or by its text if it has none.
  const focus = () =>
    phone.page.evaluate(() => document.activeElement?.ariaLabel ?? document.activeElement?.textContent);
  // A new page takes the focus to its title. On the way back it must return to the button that
  // opened the page, and the search text must still be there.
  expect(await focus()).toBe("Personal Details");
  await phone.back();
  await phone.sees("Fatma Keskin");
  expect(await focus()).toBe("Fatma Keskin");
  expect(await phone.page.getByLabel("Find people").inputValue()).toBe("kesk");
});

test("a tap whose answer is slow shows at once that it has arrived", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  let answer = () => {};
  const isAsked = new Promise<void>((resolve) => {
    answer = resolve;
  });
  // Holds the calls to the server until answer() is called, so what is checked next can't come
  // from an answer.
  await phone.page.route("**/api/**", (route) => isAsked.then(() => route.continue()));
  await phone.tap("Birthdays-Anniversaries");
  await phone.page.locator("[aria-busy=true]", { hasText: "Birthdays-Anniversaries" }).waitFor();
  // The line is drawn by a pseudo-element, which no locator can find, so its height is read from
  // the computed style. This happens while the calls are still held.
  const line = phone.page.locator(".app").evaluate((app) => getComputedStyle(app, "::after").height);
  expect(await line).toBe("3px");
  answer();
  await phone.sees("Job Begins:");
});

test("somebody whose roles have changed signs in again", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.sees(/Zeynep/);
  server.db.update(Access, server.db.first(Account, { Name: "zeynep" })?.id ?? "", { Roles: ["VIP"] });
  await phone.start();
  await phone.sees("You have to relogin due to authorization change...");
  await phone.tap("Ok");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
});

test("the diagnostic pages show text sizes and the way to the server", async () => {
  const shown = { "Kalto_Mobile.EnableTypographyPage": true, "Kalto_Mobile.EnableConnectionStatsPage": true };
  // Both entries depend on settings of the server, so these are switched on before the app opens.
  Object.assign(server.settings, shown);
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("Settings");
  await phone.tap("Typography");
  await phone.sees("Heading 6");
  await phone.back();
  // From here the clock runs, and each call takes a moment.
  await phone.context.clock.setSystemTime(server.now());
  // The delay of 200 milliseconds is twice the limit in the label, so a true measurement lies
  // clearly above 100.
  await phone.context.route("**/api/**", (route) => setTimeout(() => route.continue(), 200));
  await phone.tap("Connection stats");
  const latency = phone.page.getByLabel("Latency (<100)");
  // Polls because the field gets its value after the first measurement; until then the number
  // stays below the limit.
  await expect.poll(async () => Number(await latency.inputValue())).toBeGreaterThanOrEqual(100);
});

test("a minor release is told of once; an app that is too old is held, a newer one is not", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees(/Ayşe/);

  const release = { PackageNo: "1.2.0.0", ReleaseNotesEn: "<p>Faster lists</p>" };
  Object.assign(server.settings, release, { AnnouncedLevel: "Minor" });
  await phone.start();
  await phone.sees("1.2.0 version released!");
  await phone.sees("Faster lists");
  await phone.tap("Continue");
  await phone.sees(/Ayşe/);
  // The release is still set as announced. That the home page comes at once shows that the phone
  // remembers having told of it.
  await phone.start();
  await phone.sees(/Ayşe/);

  // The level alone holds nobody: with 99.0 the app is older than the announced version and is
  // stopped, while with 0.9 further down it opens although the level is still "Major".
  Object.assign(server.settings, { AnnouncedLevel: "Major", AnnouncedVersion: "99.0" });
  await phone.start();
  await phone.sees("UPDATE APP");
  // Without the server, too.
  await phone.page.evaluate(() => navigator.serviceWorker.ready);
  await phone.context.setOffline(true);
  // Opening with stored data would be a way round the stop, so without a network an app that is
  // held must show the error and not the home page.
  await phone.start();
  await phone.sees("A connection error occurred, please try again later.");
  Object.assign(server.settings, { AnnouncedVersion: "0.9" });
  await phone.context.setOffline(false);
  // No new start comes before this line: once the network is back, the app must go on by itself.
  await phone.sees(/Ayşe/);
  // The settings belong to the server that the following tests use as well; left as they are, they
  // could bring up a release page there.
  Object.assign(server.settings, { AnnouncedLevel: "", AnnouncedVersion: "" });
});

/** A phone that has started once, so that it can do without the server. */
async function openInstalled(as: UserName) {
  // Both waits are needed before the network may go: the first for the content of the home page,
  // the second for the service worker, which serves the app itself.
  const phone = await openPhone({ as, language: "en_US" });
  await phone.sees("Most used");
  await phone.page.evaluate(() => navigator.serviceWorker.ready);
  return phone;
}

test("an installed app opens with what it has; the server's answer throws nobody off their page but those it must hold", async () => {
  const phone = await openInstalled("ayse");
  /** Starts the app and taps at once, long before the server answers. */
  const tapAtOnce = async () => {
    let answer = () => {};
    const isTapped = new Promise<void>((resolve) => {
      answer = resolve;
    });
    // Calls are held until a page is open and text is typed. That the taps work at all shows that
    // the app opens from what the phone has stored.
    await phone.context.route("**/api/call", (route) => isTapped.then(() => route.continue()));
    await phone.start();
    await phone.tap("People");
    await phone.type("Find people", "kesk");
    answer();
  };

  Object.assign(server.settings, { PackageNo: "1.3.0.0", AnnouncedLevel: "Minor" });
  await tapAtOnce();
  await phone.sees("Fatma Keskin");
  // The release was in the server's answer, but it can wait: the open page and its text stay, and
  // the next start shows the announcement.
  expect(await phone.page.getByLabel("Find people").inputValue()).toBe("kesk");
  await phone.start();
  await phone.sees("1.3.0 version released!");
  await phone.back();
  await phone.sees("Most used");
  Object.assign(server.settings, { AnnouncedLevel: "" });

  const { id = "" } = server.db.first(Profile, { FullName: "Ayşe Demir" }) ?? {};
  // The counterpart to the release: without the agreement nobody may go on, so here the late
  // answer must replace the page in use.
  server.db.update(Profile, id, { AgreedToUserAgreement: false });
  await tapAtOnce();
  await phone.sees("KALTO+ Terms of Use");
  server.db.update(Profile, id, { AgreedToUserAgreement: true });
});

const offline = "You are offline.";

test("without a network the app opens with what the phone has, and starts in earnest behind the open page", async () => {
  const phone = await openInstalled("kemal");
  await phone.context.setOffline(true);
  await phone.start();
  await phone.sees(offline);
  await phone.picture("Offline");
  await phone.sees("Ramadan Feast");
  await phone.tap("Notifications");
  // The home page can be shown from the phone, but this page needs the server and must say that it
  // can't be reached.
  await phone.sees("A connection error occurred, please try again later.");
  await phone.tap("People");
  await phone.type("Find people", "kesk");

  // Counted before the network returns. A further login record then proves that a full start has
  // taken place, though nobody has restarted the app.
  const started = server.db.all(Statistics_Login).length;
  await phone.context.setOffline(false);
  await expect.poll(() => server.db.all(Statistics_Login).length).toBeGreaterThan(started);
  expect(await phone.page.getByLabel("Find people").inputValue()).toBe("kesk");
  await phone.tap("Home");
  await phone.sees("Most used");
  await phone.seesNo(offline);
  // The offline start could know only old numbers. The badge must catch up with the tasks that
  // wait on the server.
  await expect.poll(() => badge(phone)).toBe(waiting("Kemal Aksoy"));
  await phone.tap("Notifications");
  await phone.sees("Mark all as read");
});

test("a server that says nothing holds nobody up, and what it refuses later is refused", async () => {
  const phone = await openInstalled("zeynep");
  const account = server.db.first(Account, { Name: "zeynep" })?.id ?? "";
  const { Roles } = server.db.get(Access, account) ?? {};
  // These requests neither fail nor get an answer, unlike those of a phone that is offline. The
  // app must stop waiting by itself.
  await phone.context.route("**/api/**", () => {});
  await phone.start();
  await phone.sees(offline);
  // The roles are taken away while the app runs on its stored data. As soon as calls get through
  // again, the server's refusal must end the session.
  server.db.update(Access, account, { Roles: [] });
  await phone.context.unroute("**/api/**");
  await phone.sees(/session/);
  await phone.tap("OK");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
  // Puts back the roles read at the beginning, as the account lives on in the server's tables.
  server.db.update(Access, account, { Roles });
});

test("an ended session is told as that, and not as what its user has tried in vain", async () => {
  const phone = await openPhone({ as: "gizem", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("MIRT");
  await phone.type("Type the code", "260147");
  // The code is typed first and the session removed afterwards, so the failure must be put down to
  // the session and not to the code.
  await phone.context.clearCookies();
  // Replaced in the running page and not by an init script, since the app does not load again
  // before the message.
  await phone.page.evaluate("navigator.clearAppBadge = async () => (window.onIcon = 0)");
  await phone.tap("Use the code");
  await phone.sees(/^Your session has expired/);
  await expect.poll(() => phone.page.evaluate("window.onIcon")).toBe(0);
  await phone.tap("OK");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
});

test("somebody without a profile is told, and can sign out", async () => {
  const account = server.db.first(Account, { Name: "kemal" })?.id;
  // The account stays and can sign in; what is missing is the profile that belongs to it.
  server.db.remove(Profile, server.db.first(Profile, { Profile_Account: account })?.id ?? "");
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.sees(/Something unexpected went wrong/);
  await phone.tap("Log out");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
});

test("a phone that can keep nothing says so once, sends what its user enters, and signs them out for good", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees(/Ayşe/);
  // Takes effect at the next start. From then on a put() into any store fails as on a full phone,
  // while reading and deleting still work.
  await phone.context.addInitScript(() => {
    IDBObjectStore.prototype.put = () => {
      throw new DOMException("The storage is full", "QuotaExceededError");
    };
  });
  await phone.start();
  await phone.sees(/can't save data on this phone/);
  await phone.picture("Full storage");
  const isOn = () => server.db.first(Profile, { FullName: "Ayşe Demir" })?.CampaignNotifications;
  // Read beforehand, so that the check holds whichever way the switch stood.
  const before = isOn();
  await phone.tap("Profile");
  await phone.tap("Settings");
  await phone.tap("Campaign notifications");
  await phone.tap("Back");
  // The change can't be kept on the phone for later, so it has to reach the server all the same.
  await expect.poll(isOn).toBe(!before);
  await phone.tap("Log out");
  await phone.tap("OK");
  await phone.sees("Sign in with SSO");
  // Signing out must also work where nothing can be written. Another start shows that nothing left
  // on the phone lets the user back in.
  await phone.start();
  await phone.sees("Sign in with SSO");
});

test("of two windows only the newer one works", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.sees(/Ayşe/);
  // Keeps hold of the first window, because the steps of the phone go to the new one from the next
  // assignment on.
  const older = phone.page;
  // A browser has six connections for all windows of a host. With some older ones, none would be left.
  const hungUp = older.waitForEvent("requestfailed", (request) => request.url().endsWith("/api/events"));
  phone.page = await phone.context.newPage();
  await phone.page.goto("/");
  await phone.sees(/Ayşe/);
  await older.getByText("KALTO+ is open in another window.").waitFor();
  // The notice alone is not enough: the older window must also have given up its connection for
  // events.
  await hungUp;
});
