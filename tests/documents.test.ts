/*
 * Checks how payslips and letters are opened: with a PIN or biometrics, with a one-time code,
 * offline, and through an iPhone's sheet for files. The codes are taken from the server's log, so
 * each has to be read after the app has asked for it. What the test browser lacks of an iPhone is
 * put into the page by scripts, which imitate the rule that some functions work in a tap only.
 * Faults that a test provokes on purpose are removed from the phone's list.
 */
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { Profile } from "../model/account.ts";
import { openPhone, type Phone, server, setTime } from "./harness.ts";

/**
 * The newest message counts, and its last five characters are the code. Without a message the
 * result is empty.
 */
const lastCode = () => server.log.findLast((line) => line.includes("Message to"))?.slice(-5) ?? "";
/**
 * Changes the last digit only, 12345 to 12346 and 12349 to 12340, so the code keeps its five
 * digits and is refused for its value, not its length.
 */
const wrong = (code: string) => code.replace(/.$/, (digit) => String((Number(digit) + 1) % 10));

async function openPayslip(phone: Phone) {
  await phone.tap("Uygulamalar");
  await phone.tap("Bordro");
}

async function typeOnKeys(phone: Phone, digits: string) {
  for (const digit of digits) await phone.tap(digit);
}

test("a worker reads the payslip with PIN and a code by SMS", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await openPayslip(phone);
  // Without a PIN the payslip stays closed, and the message leads to the settings instead.
  await phone.sees(/Bordronuzu görüntülemeden önce/);
  await phone.tap("Tamam");
  await phone.sees("Ayarlar");
  await phone.back();
  await openPayslip(phone);
  await phone.tap("Tamam");
  // The settings came together with the message, so nothing there has had the focus before.
  await expect.poll(() => phone.page.evaluate(() => document.activeElement?.ariaLabel)).toBe("Ayarlar");
  await phone.tap("PIN");
  await phone.sees(/Tanımlamak/);
  await typeOnKeys(phone, "1234");
  await phone.sees(/yeniden/);
  // The PIN has to be entered twice before it can be saved.
  await typeOnKeys(phone, "1234");
  await phone.tap("Kaydet");

  await openPayslip(phone);
  await phone.sees("PIN giriniz.");
  // The right digits in the wrong order.
  await typeOnKeys(phone, "1243");
  await phone.sees("PIN hatalı!");
  await phone.tap("Ok");
  // The four digits are tapped without deleting any, so the wrong ones must be gone by now.
  await typeOnKeys(phone, "1234");

  await phone.sees("Bordro Seçimi");
  await phone.page.getByRole("checkbox").check();
  await phone.tap("Göster");
  // The ticked box alone isn't enough: a period has to be chosen too.
  await phone.sees("Lütfen bir tarih seçin");
  await phone.tap("Ok");
  await phone.tap("Bir dönem seçiniz...");
  await phone.tap("2026-01");
  await phone.tap("Göster");

  await phone.sees(/numaralı telefonunuza iletilen/);
  await phone.tap("Devam et");
  // An empty field is answered with a hint at the five digits.
  await phone.sees(/5 haneli/);
  await phone.tap("Ok");
  const code = "Lütfen tek seferlik şifrenizi giriniz.";
  await phone.type(code, wrong(lastCode()));
  await phone.tap("Devam et");
  await phone.sees(/E001/);
  await phone.tap("Ok");
  // Emptying the list takes the expected fault out of it and gives the entries to check: one must
  // remain, about the wrong code.
  const logged = await Promise.all(phone.faults.splice(0));
  expect(logged.filter(Boolean)).toEqual([expect.stringMatching(/ for employee \d{8} error message:\nŞifre yanlış$/)]);
  // Tapped and typed, not filled: the new code must take the place of the wrong one, which is still there.
  await phone.page.getByLabel(code).tap();
  await phone.page.keyboard.type(lastCode());
  await phone.tap("Devam et");
  await phone.sees("2026 Yılı 1. Ay");

  await phone.tap("PDF göster");
  for (const line of ["Mehmet Kaya", "Ocak 2026", /^Net pay\s+[\d.,]+ TL/]) await phone.hears(line);
});

test("who chose biometrics reads letters with face or finger, and learns when the phone has none", async () => {
  const { id = "" } = server.db.first(Profile, { FullName: "Kemal Aksoy" }) ?? {};
  // Set before the phone opens, so the app starts with biometrics chosen although the phone has
  // none yet.
  server.db.update(Profile, id, { FaceID: true });
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Pay Letter");
  await phone.sees(/biometric authentication is not supported/);
  await phone.tap("Ok");
  await phone.sees("Apps");

  await phone.addBiometrics();
  const isForMonths = (route: Route) => route.request().postData()?.includes("documents.months");
  // Only the call for the list of months fails; everything else goes on to the server.
  await phone.page.route("**/api/call", (route) => (isForMonths(route) ? route.abort() : route.continue()));
  await phone.tap("Pay Letter");
  await phone.sees(/error occurred retrieving your salary/);
  await phone.page.unroute("**/api/call");
  // The app has logged the failure, as it should.
  phone.faults.splice(0);
  // It tries again by itself.
  await phone.tap("Select a value...");
  await phone.tap("2026 - 01");
  await phone.page.getByRole("checkbox").check();
  await phone.tap("Display");
  await phone.sees(/one time code/);
  await phone.type("Please enter your one-time password", lastCode());
  await phone.tap("Enter");
  await phone.sees("Dear Kemal Aksoy,");
});

test("an iPhone, which recognises its user in a tap only, is given another one", async () => {
  const { id = "" } = server.db.first(Profile, { FullName: "Kemal Aksoy" }) ?? {};
  server.db.update(Profile, id, { FaceID: true });
  const phone = await openPhone({ as: "kemal" });
  // Such a script runs before the page's own, but only from the next load on, hence the new start
  // below.
  await phone.context.addInitScript(() => {
    Object.defineProperty(navigator, "userAgent", { value: "iPhone" });
    let isInTap = false;
    // The listener captures the click, so the flag is set before the app's handlers on the page's
    // elements run. The timer clears it in a later task: what the app does after waiting for the
    // server is no longer in the tap.
    const follow = () => {
      isInTap = true;
      setTimeout(() => {
        isInTap = false;
      });
    };
    addEventListener("click", follow, { capture: true });
    // The first time after a start, it needs none.
    let isFree = true;
    const refusal = () => Promise.reject(new DOMException("No tap", "NotAllowedError"));
    for (const name of ["get", "create"] as const) {
      // These methods fail when called without their object, so they are bound to it before being
      // replaced.
      const recognise = navigator.credentials[name].bind(navigator.credentials);
      navigator.credentials[name] = (options?: object) => {
        // Both methods share the one free use, and the first call of either spends it.
        const answer = isFree || isInTap ? recognise(options) : refusal();
        isFree = false;
        return answer;
      };
    }
  });
  await phone.start();
  await phone.addBiometrics();
  await phone.tap("Ücret Mektubu");
  await phone.sees(/güncel bordronuzu/);
  await phone.back();
  await phone.tap("Ücret Mektubu");
  // The free use is gone and the tap on the letter is over by the time recognition is asked for,
  // so the app offers a button whose tap allows it.
  await phone.tap("Devam et");
  await phone.sees(/güncel bordronuzu/);
});

test("the work permission letter opens without a connection while it is valid", async () => {
  const phone = await openPhone({ as: "ayse" });
  const now = server.now();
  await phone.tap("Çalışma Belgesi");
  for (const line of [/Ayşe Demir/, /01.04.2026/]) await phone.hears(line);
  await phone.back();
  // The letter has been opened once with a connection, and from here on it has to come from the
  // phone.
  await phone.context.setOffline(true);
  await phone.tap("Çalışma Belgesi");
  await phone.hears(/Ayşe Demir/);
  await phone.back();
  // One day after the date in the letter, and still offline: the app has to refuse by itself and
  // leads back home.
  await setTime("2026-04-02T08:00");
  await phone.tap("Çalışma Belgesi");
  await phone.tap("Ok");
  await phone.sees("Ana Sayfa");
  await setTime(now);
  await phone.context.setOffline(false);
});

test("from an iPhone's home screen, a letter goes to the phone's sheet for files, which opens in a tap only", async () => {
  const phone = await openPhone({ as: "ayse" });
  // iPhones know no "for await" over a stream: a viewer that needs it would have nothing to read out.
  await phone.page.evaluate(() => Reflect.deleteProperty(ReadableStream.prototype, Symbol.asyncIterator));
  await phone.tap("Çalışma Belgesi");
  await phone.hears(/Ayşe Demir/);
  // There, a tab would stay blank.
  const shared = await phone.page.evaluateHandle(() => {
    const tap = { isActive: false, isShort: false };
    // As long as isShort is false, the end of a click leaves the tap active, so slow loading does
    // no harm. Once it is true, the tap ends right after the click.
    const end = () => Object.assign(tap, { isActive: !tap.isShort });
    // The timer's number is never 0, so the part after "&&" runs at once and marks the tap as
    // active.
    addEventListener("click", () => setTimeout(end) && Object.assign(tap, { isActive: true }), { capture: true });
    Object.defineProperty(navigator, "userActivation", { value: tap });
    const names: string[] = [];
    // Records the file's name, or that the call came outside a tap, and then fails as when the
    // user closes the sheet, which the app must bear.
    const share = async ({ files: [file] = [] }: ShareData) => {
      names.push(tap.isActive && file ? file.name : "not in a tap");
      throw new DOMException("The user has closed it", "AbortError");
    };
    // The handle refers to the live object in the page, so later steps can read the names and
    // shorten the tap.
    return Object.assign(navigator, { standalone: true, canShare: () => true, share, tap, names });
  });
  const names = () => shared.evaluate(({ names }) => names);
  const letter = "WorkPermissionLetter.PDF";
  await phone.tap("İndir");
  await expect.poll(names).toEqual([letter]);

  // The letter comes when the tap is over.
  await shared.evaluate(({ tap }) => Object.assign(tap, { isShort: true }));
  await phone.tap("İndir");
  await phone.sees("Dosya hazır.");
  // The file is there by now, so this second tap can open the sheet in time.
  await phone.tap("Aç");
  // No "not in a tap" stands between the two names: the app hasn't even tried while no tap was
  // active.
  await expect.poll(names).toEqual([letter, letter]);
  await phone.seesNo("Dosya hazır.");
});
