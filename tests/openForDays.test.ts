/*
 * Drives a browser phone against a server that lives in the test's own process, and asks what an
 * app left open does once the clock has moved on. Most tests sign somebody in, bring the app to
 * some state, alter the server's data or settings directly, and then call `wake`, so that the app
 * can learn of the change only by looking again. The tests that depend on the date set it before
 * the phone opens. The last two do without `wake`: one ends the message stream, the other delays a
 * worker's file.
 */
import type { Request } from "playwright-core";
import { expect, test } from "vitest";
import { Account } from "../model/account.ts";
import { Statistics_Login } from "../model/startup.ts";
import { Employee } from "../server/company/company.ts";
import { StoredTask } from "../server/company/task.ts";
import { Access } from "../server/runtime/accounts.ts";
import { notify } from "../server/runtime/events.ts";
import { holdAnswers, openPhone, type Phone, server, setTime } from "./harness.ts";

const pageOnTop = ({ page }: Phone) => page.evaluate(() => document.documentElement.dataset.page);
/**
 * Gives an empty string when nobody has the name, so callers need no check for undefined.
 */
const accountOf = (Name: string) => server.db.first(Account, { Name })?.id ?? "";

/** Somebody takes up the phone again, on which the app has stayed open. */
async function wake({ page }: Phone, moment: string) {
  // The clock moves first, so that whatever the event sets off already runs at the new moment.
  await setTime(moment);
  await page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
}

test("the next morning, all pages show the new day", async () => {
  await setTime("2026-03-02T11:30");
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  // `parseInt` stops at the first character that is no digit: "12 days left" gives 12. The pattern
  // wants the plural, so the count must not come down to one within the test.
  const daysLeft = async () => {
    const shown = phone.onTop(phone.page.getByText(/^\d+ days left$/));
    return Number.parseInt(await shown.innerText(), 10);
  };
  // Read before the day changes; comparing with this value spares the test from knowing the date
  // that is counted down to.
  const before = await daysLeft();
  await phone.tap("Apps");
  await phone.tap("Dining Hall");
  await phone.tap("İstanbul - Tilvan");
  await phone.sees("2 March Monday");
  await phone.tap("Watch the camera");
  await phone.onTop(phone.page.locator("video")).waitFor();
  // 11:30 lies within the camera's hours, and 14:00 is already outside: the end of the span does
  // not belong to it.
  await wake(phone, "2026-03-02T14:00");
  await phone.sees("You can watch the dining hall camera between 11:00 - 14:00.");
  await phone.tap("Ok");
  // Nothing is tapped between this and the next check, so the open page has to change its date by
  // itself.
  await wake(phone, "2026-03-03T08:00");
  await phone.sees("3 March Tuesday");
  await phone.tap("Home");
  await expect.poll(daysLeft).toBe(before - 1);
});

test("requests that were decided meanwhile no longer wait for it", async () => {
  await setTime("2026-03-02T11:30");
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  for (const name of ["Tasks", "My requests", "SAP HR"]) await phone.tap(name);
  await phone.sees("Waiting for approval");
  const { id: Requester } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  // The tasks are completed in the database, behind the phone's back. Its list stays outdated
  // until it wakes.
  for (const { id } of server.db.all(StoredTask, { Requester }))
    server.db.update(StoredTask, id, { CompletedOn: server.now() });
  await wake(phone, "2026-03-02T16:30");
  await phone.seesNo("Waiting for approval");
});

test("what is half written over night stays; then the app follows the roles of its user", async () => {
  await setTime("2026-03-02T17:00");
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.sees("Most used");
  await phone.tap("Profile");
  await phone.tap("Application Feedback");
  await phone.type("Title", "Lights");
  // The roles change while the form is half written. The app must hold back its reaction until the
  // form is left, or the title would be lost.
  server.db.update(Access, accountOf("zeynep"), { Roles: ["VIP"] });
  await wake(phone, "2026-03-03T08:00");
  await phone.type("Feedback", "Too bright.");
  expect(await phone.page.getByLabel("Title").inputValue()).toBe("Lights");
  await phone.back();
  // Gives up the written text. Only then may the message about the new login appear.
  await phone.tap("Leave");
  await phone.sees("You have to relogin due to authorization change...");
  await phone.tap("Ok");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
});

test("what is begun while the new day loads stays, too", async () => {
  await setTime("2026-03-02T17:00");
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("2 surveys are waiting for you");
  await phone.tap("Cafeteria satisfaction");
  const question = "Is there a dish you would like to see on the menu?";
  await phone.sees(question);
  // `postData()` is null for a request without a body; the double negation makes a plain false of
  // that.
  const isForQuestions = (request: Request) => !!request.postData()?.includes("surveys.questions");
  const arrive = await holdAnswers(phone, "surveys.questions");
  // Begun before the phone wakes and awaited after it, since a request that goes out before
  // anybody listens would be missed.
  const asked = phone.page.waitForRequest(isForQuestions);
  await wake(phone, "2026-03-03T08:00");
  await asked;
  // Typed after the questions were asked for again and before their answer arrives: the late
  // answer must not replace the field's text.
  await phone.type(question, "Sushi");
  // The listener has to exist before `arrive` lets the answer go.
  const arrived = phone.page.waitForResponse((answer) => isForQuestions(answer.request()));
  arrive();
  await arrived;
  // That the app asks before leaving shows that it still counts the answer as unsaved.
  await phone.back();
  await phone.tap("Keep writing");
  expect(await phone.page.getByLabel(question).inputValue()).toBe("Sushi");
});

test("an open app learns of a new release, and counts no start", async () => {
  await setTime("2026-03-02T17:00");
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.sees("Most used");
  const { PackageNo } = server.settings;
  Object.assign(server.settings, { PackageNo: "1.3.0.0", AnnouncedLevel: "Minor" });
  await wake(phone, "2026-03-03T08:00");
  await phone.sees("1.3.0 version released!");
  // The settings belong to the server object that the tests here share, so the package number is
  // put back.
  Object.assign(server.settings, { PackageNo, AnnouncedLevel: "" });
  // The second start that a phone counts is sent at once, with the first.
  expect(server.db.all(Statistics_Login, { FullName: "Kemal Aksoy" })).toEqual([]);
});

test("an app whose session has ended says so, though nobody touches it", async () => {
  const phone = await openPhone({ as: "gizem", language: "en_US" });
  await phone.sees("Most used");
  // Whatever the start still asks would tell it, too.
  let last = Date.now();
  // Each response restarts the count. A response 500 ms after the last one sets the difference
  // back to 0, and the poll ends only after more than 900 ms of quiet.
  phone.page.on("response", () => (last = Date.now()));
  await expect.poll(() => Date.now() - last).toBeGreaterThan(900);
  const account = accountOf("gizem");
  // Comes before `notify`, so that the roles are already gone when the stream ends.
  server.db.update(Access, account, { Roles: [] });
  // Ends the stream of messages, which otherwise happens within half a minute.
  notify(account, {});
  await phone.sees(/^Your session has expired/);
  await phone.tap("OK");
  await expect.poll(() => pageOnTop(phone)).toBe("Kalto_Mobile.Login");
});

test("a document that is left before it is drawn leaves nothing behind", async () => {
  const phone = await openPhone({ as: "zeynep" });
  await phone.tap("Görevler");
  await phone.tap("SAP HR");
  await phone.tap("Eğitim talebi");
  let goOn = () => {};
  // A promise's executor runs at once, so `goOn` is the real `resolve` before any request can
  // arrive.
  const isLeft = new Promise<void>((resolve) => (goOn = resolve));
  let asked = 0;
  // The app fetches the worker's file before it starts the worker.
  await phone.context.route("**/assets/pdf.worker*", async (route) => {
    // The first request passes (1 > 1 is false), the second waits. Once `goOn` was called the
    // promise stays resolved, so later requests are not held up.
    if (++asked > 1) await isLeft;
    await route.continue();
  });
  await phone.tap("Dosyayı görüntüle");
  // At two, the worker's own request is being held, so the page is left in the middle of the
  // start.
  await expect.poll(() => asked).toBe(2);
  await phone.back();
  await phone.sees("Dosyayı görüntüle");
  goOn();
  await phone.tap("Dosyayı görüntüle");
  await phone.hears(/Eğitim talebi - 4176/);
  // A worker surviving from the document that was left would make this two.
  expect(phone.page.workers()).toHaveLength(1);
});
