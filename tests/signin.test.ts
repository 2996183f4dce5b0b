/*
 * Tries the ways into the app and out of it: identity provider, SMS code, the change to another
 * phone, PIN and biometrics. Codes are read from the server's log, so a page must first show that
 * a message has gone out before typeCode() is called. What a phone keeps is counted in its
 * browser's stores and cookies, and some tests delete these to see whom the server still
 * recognises. Several phones may be open under one account, and what one does can end the session
 * of another.
 */
import { expect, test, vi } from "vitest";
import { Account } from "../model/account.ts";
import { Access } from "../server/runtime/accounts.ts";
import { holdAnswers, openPhone, type Phone, server, setTime, signIn } from "./harness.ts";

// Vitest runs this before the imports. A plain assignment would come after them, when the modules
// of the server have already been evaluated and may have read the variable.
vi.hoisted(() => {
  process.env.Kalto_Web_DeviceRegistrationCheck = "true";
});

/** On a page that asks for a code: types that of the last message that went out, or another one. */
async function typeCode(phone: Phone, isRight: boolean) {
  const right = lastCode();
  // The wrong code has the right length and differs in its last digit, which goes up by one and
  // wraps around: 123456 becomes 123457, and 123459 becomes 123450.
  const code = isRight ? right : right.replace(/.$/, (digit) => String((Number(digit) + 1) % 10));
  // Some pages have a field for the code, others show keys for the digits. If no such field is
  // visible, the digits are tapped one by one.
  const boxes = phone.page.locator("input[autocomplete=one-time-code]:visible");
  if (await boxes.count()) {
    // Tapped and typed, not filled: a wrong code must make room for the next one.
    await boxes.tap();
    await phone.page.keyboard.type(code);
  } else for (const digit of code) await phone.tap(digit);
}

/**
 * Takes the last six characters of the newest message. After a code has been sent again, the
 * earlier one is thus no longer used.
 */
const lastCode = () => server.log.findLast((line) => line.includes("Message to"))?.slice(-6) ?? "";

/** How many things of its user a phone keeps: rows, credentials, files and the session's cookie. */
async function keptBy(phone: Phone) {
  const stored = await phone.page.evaluate(async () => {
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const db = await result(indexedDB.open("kalto"));
    const names = ["pages", "credentials", "contents"];
    // All three counts are requested at once within one transaction. IndexedDB closes a
    // transaction that has no request left, so waiting for something else in between could end it
    // too early.
    const stores = db.transaction(names);
    const counts = await Promise.all(names.map((name) => result(stores.objectStore(name).count())));
    return counts.reduce((sum, count) => sum + count);
  });
  const cookies = await phone.context.cookies();
  return stored + cookies.filter(({ name }) => name === "session").length;
}

test("an office worker signs in at the identity provider, and out again", async () => {
  const phone = await openPhone();
  await phone.tap("SSO ile giriş yap");
  await phone.page.getByText("Ayşe Demir").tap();
  await phone.sees("Ana Sayfa");
  expect(new URL(phone.page.url()).pathname).toBe("/");
  expect(await keptBy(phone)).toBeGreaterThan(0);

  const { id = "" } = server.db.first(Account, { Name: "ayse" }) ?? {};
  server.db.update(Access, id, { Roles: ["VIP"] });
  // The change of roles shows at the next start, which must end the session and clear the phone.
  await phone.start();
  await phone.tap("Tamam");
  await phone.sees("SSO ile giriş yap");
  expect(await keptBy(phone)).toBe(0);
  await phone.tap("SSO ile giriş yap");
  // After the forced sign-out the provider must ask again and not let the last user straight in.
  await phone.page.getByText("Who are you?").waitFor();
});

test("who logs out without a network is out, and the identity provider lets nobody in unasked", async () => {
  const phone = await openPhone({ language: "en_US" });
  await phone.context.grantPermissions(["notifications"]);
  // A browser without a profile can't register with a push service: it must not try.
  await phone.context.addInitScript("Notification.requestPermission = async () => 'denied'");
  // Waiting for the question is a check of its own: each call fails if the provider lets somebody
  // in without asking.
  const signInAs = async (name: string) => {
    await phone.tap("Sign in with SSO");
    await phone.page.getByText("Who are you?").waitFor();
    await phone.page.getByText(name, { exact: true }).tap();
  };
  await signInAs("Guest");
  await phone.sees(/No profile has been found/);
  // The wait is set up before the tap, as the response could otherwise have passed before anybody
  // listens. The load event after it marks the way back from the provider.
  const atProvider = phone.page.waitForResponse(/api\/demo\/logout/);
  await phone.tap("OK");
  await atProvider;
  await phone.page.waitForEvent("load");
  // The app has logged why the sign-in failed.
  phone.faults.length = 0;

  // The network is gone when the provider leads back, which says nothing about the profile.
  await phone.context.route("**/api/call", (route) =>
    route.request().postData()?.includes("signin.exchange") ? route.abort() : route.continue(),
  );
  await signInAs("Kemal Aksoy");
  await phone.sees("A connection error occurred, please try again later.");
  await phone.context.unroute("**/api/call");
  await phone.tap("OK");
  await signInAs("Kemal Aksoy");
  await phone.sees("Ana Sayfa");
  await phone.tap("Profil");
  await phone.sees(/ TL$/);
  await phone.sees(/Paket: 1/);
  // With a text it first shows a notification; with an empty one it just counts those on display.
  // Waiting for the service worker also matters later, when the app has to load again without a
  // network.
  const messages = (show: string) =>
    phone.page.evaluate(async (show) => {
      const worker = await navigator.serviceWorker.ready;
      if (show) await worker.showNotification(show);
      return (await worker.getNotifications()).length;
    }, show);
  expect(await messages("Your payslip is here")).toBe(1);
  // An init script takes effect when a page loads next. The 0 found later therefore shows two
  // things: the app has loaded anew on signing out, and it has cleared its badge.
  await phone.context.addInitScript("navigator.clearAppBadge = async () => (window.onIcon = 0)");

  await phone.context.setOffline(true);
  await phone.tap("Çıkış yap");
  await phone.tap("Ok");
  await phone.sees("Sign in with SSO");
  await expect.poll(() => messages("")).toBe(0);
  expect(await phone.page.evaluate("window.onIcon")).toBe(0);
  await phone.context.setOffline(false);
  // The sign-out happened without a network. signInAs() waits for the question all the same, so a
  // session left over at the provider would make this fail.
  await signInAs("Kemal Aksoy");
  await phone.sees("Ana Sayfa");
});

test("a worker signs in with the code that comes by SMS", async () => {
  const phone = await openPhone({ language: "en_US" });
  await phone.tap("Sign in with SMS");
  await phone.tap("Login");
  await phone.sees(/Something went wrong while sending your SMS/);
  await phone.tap("OK");
  // As an Arabic keyboard writes it.
  await phone.type("Mobile phone", "٠٥٠٠ ١٠٤ ٩٧ ٠٩");
  await phone.tap("Login");
  await phone.sees(/sent to ٠٥٠٠\s١٠٤\s٩٧\s٠٩/);
  await typeCode(phone, false);
  await phone.sees("The OTP you have entered is not valid!");
  await phone.tap("OK");

  // Somebody on the same Wi-Fi guesses at codes, which keeps its other phones out for a while.
  await phone.page.evaluate(async () => {
    // The 25 guesses go round five numbers, five for each, and none of them is the number of this
    // test. What shuts the phone out is thus not a count of wrong codes for its own number.
    for (let guess = 0; guess < 25; guess++) {
      const input = { PhoneNumber: `0500 000 00 0${guess % 5}`, Password: "guess", DeviceId: "strange" };
      const body = JSON.stringify([{ id: 0, action: "signin.signInWithCode", input }]);
      await fetch("/api/call", { method: "POST", headers: { "x-kalto": "1" }, body });
    }
  });
  await typeCode(phone, true);
  await phone.sees(/try again with mobile data/);
  await phone.tap("OK");
  // Pasted once more, the same code is tried again.
  await phone.page.keyboard.insertText(lastCode());
  await phone.sees(/try again with mobile data/);
  await phone.tap("OK");

  // The phone has slept until a new code may be asked for.
  await phone.sees(/If you do not receive/);
  // Moves the clock on by 5 times 60,000 milliseconds, which is five minutes. The event after it
  // is what a page gets when a phone wakes up, and must make it compare the times again.
  await setTime(new Date(server.now().getTime() + 5 * 60_000));
  await phone.page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await phone.tap("Resend verification code");
  // Waits until the new message is out; before that, typeCode() could still read the old code from
  // the log.
  await phone.sees(/If you do not receive/);
  await typeCode(phone, true);
  await phone.sees("Ana Sayfa");
});

test("a second phone takes the first one's place with a code", async () => {
  const first = await openPhone({ as: "zeynep" });
  await first.sees("Ana Sayfa");

  const second = await openPhone({ as: "zeynep" });
  // Declining leads back to the sign-in page. The first phone is not touched by it: that comes
  // with the code on the third.
  await second.tap("Vazgeç");
  await second.sees("SSO ile giriş yap");

  const third = await openPhone({ as: "zeynep" });
  await third.tap("Devam et");
  await third.sees("Cihaz doğrulama");
  await third.context.setOffline(true);
  // This attempt does not reach the server and must not use up the code, which has to be accepted
  // further down.
  await typeCode(third, true);
  await third.tap("Ok");
  await third.context.setOffline(false);
  await typeCode(third, false);
  await third.sees("Doğrulama kodu hatalıdır.");
  await third.tap("Ok");
  await typeCode(third, true);
  await third.sees("Ramazan Bayramı");

  // Started twice because the message must come back as long as nobody has confirmed it.
  for (let starts = 0; starts < 2; starts++) {
    await first.start();
    await first.sees("Başka bir yerde oturum açtığınız için oturumunuz sonlandırıldı.");
  }
  await first.tap("Ok");
  await first.sees("SSO ile giriş yap");

  // The session is gone but the phone's own data stays. After signing in again no device check may
  // come in between: this is still the phone of that user.
  await third.context.clearCookies();
  await third.start();
  await third.sees(/^Oturumunuzun süresi doldu/);
  await third.tap("Ok");
  await third.sees("SSO ile giriş yap");
  await third.tap("SSO ile giriş yap");
  await third.page.getByText("Zeynep Arslan").tap();
  await third.sees("Ramazan Bayramı");
});

test("a phone stays its user's own when the browser deletes what scripts have stored, and becomes nobody else's", async () => {
  const phone = await openPhone({ as: "hasan" });
  await phone.sees("Ana Sayfa");
  // The DevTools protocol can clear chosen kinds of storage. Cookies are not on the list below, so
  // they are what is left to recognise the phone by.
  const devtools = await phone.context.newCDPSession(phone.page);
  /** iPhones do this after a week without use. */
  const forget = () =>
    devtools.send("Storage.clearDataForOrigin", {
      origin: server.address,
      storageTypes: "local_storage,indexeddb,service_workers,cache_storage",
    });
  await forget();
  await phone.page.reload();
  await phone.sees("Ana Sayfa");

  await phone.tap("Profil");
  await phone.tap("Çıkış yap");
  await phone.tap("Ok");
  await phone.sees("SSO ile giriş yap");
  // Now the session is over as well. The same user must still get in without a device check.
  await forget();
  await signIn(phone, "hasan");
  await phone.page.reload();
  await phone.sees("Ana Sayfa");

  // Gives this account a phone of its own first. Without one there would be nothing to replace,
  // and the question about a new device at the end would prove nothing about the phone used here.
  await (await openPhone({ as: "esra" })).sees("Ana Sayfa");
  await forget();
  await signIn(phone, "esra");
  await phone.page.reload();
  await phone.sees("Yeni cihaz ile giriş");
});

test("the PIN is set with a code, changed, and gives way to the phone's own check", async () => {
  const phone = await openPhone({ as: "kemal" });
  /** Where the switches for PIN and biometrics stand. */
  const chosen = () =>
    phone.page.getByRole("switch").evaluateAll((all) => all.slice(-2).map((one) => (one as HTMLInputElement).checked));
  const openSettings = async () => {
    await phone.tap("Profil");
    await phone.tap("Ayarlar");
    await phone.sees("Biyometrik");
  };
  const giveCode = async () => {
    await phone.sees(/kemal.aksoy@kalto.example/);
    await typeCode(phone, true);
  };
  const typeTwice = async (first: string, second: string) => {
    await phone.sees(/Tanımlamak/);
    for (const digit of first) await phone.tap(digit);
    await phone.sees(/yeniden/);
    // The keys still have the focus.
    await phone.page.keyboard.type(second);
    await phone.tap("Kaydet");
  };
  await openSettings();
  await phone.context.setOffline(true);
  await phone.tap("PIN");
  await phone.tap("Ok");
  // PIN comes first, biometrics second. The switch was tapped, but as the request failed it must
  // go back to off.
  await expect.poll(() => chosen()).toEqual([false, false]);
  await phone.context.setOffline(false);

  await phone.tap("PIN");
  await phone.sees(/kemal.aksoy@kalto.example/);
  // Leaving at the code must count as not having set a PIN, though the code has been sent.
  await phone.back();
  await expect.poll(() => chosen()).toEqual([false, false]);

  const arrive = await holdAnswers(phone, "signin.requestPinCode");
  await phone.tap("PIN");
  // A second tap would bring a second code, and the first one would be refused.
  await phone.page.locator(".progress-box").waitFor();
  arrive();
  await giveCode();
  // The second entry swaps the last two digits, so the two don't match. Afterwards both have to be
  // entered anew, as typeTwice() waits for the first prompt again.
  await typeTwice("1234", "1243");
  await phone.tap("Ok");
  // The focus must be inside the part marked as invalid, so that the next digits go to the right
  // place.
  await expect.poll(() => phone.page.locator("[aria-invalid=true] :focus").count()).toBe(1);
  await typeTwice("1234", "1234");
  await phone.sees("PIN'iniz kaydedildi!");

  const givePin = async (pin: string) => {
    await phone.sees(/şu anki PIN/);
    for (const digit of pin) await phone.tap(digit);
  };
  await openSettings();
  await phone.tap("PIN değiştir");
  await givePin("1243");
  await phone.sees("PIN hatalı!");
  await phone.tap("Ok");
  await givePin("1234");
  await giveCode();
  // The change is given up after the old PIN and the code were right. 1234 must remain valid, and
  // is asked for again further down.
  await phone.tap("İptal");
  await phone.sees("PIN Doğrulama");
  await phone.back();
  await phone.sees("PIN değiştir");

  await phone.tap("Biyometrik");
  await phone.tap("Ok");
  // Without biometrics on the phone the switch must not move, and the PIN must stay on.
  expect(await chosen()).toEqual([true, false]);
  await phone.addBiometrics();
  await phone.tap("Biyometrik");
  await phone.sees(/şu anki PIN/);
  await phone.back();
  // Going back at the question for the PIN must leave both switches as they were.
  expect(await chosen()).toEqual([true, false]);
  await phone.tap("Biyometrik");
  await givePin("1234");
  // One replaces the other: biometrics go on and the PIN goes off in the same step, so there is no
  // PIN left to change.
  await expect.poll(chosen).toEqual([false, true]);
  await phone.seesNo("PIN değiştir");

  await phone.back();
  await phone.tap("Ayarlar");
  await phone.sees("Biyometrik");
  // Opened anew, the page must show the same, so the choice has been kept and not just displayed.
  expect(await chosen()).toEqual([false, true]);
});
