/*
 * Drives the app in simulated phones and checks leave requests and weekly shift answers against
 * the server's database, which the tests also read and change directly. A worker's and a foreman's
 * phone meet only through that server, so what one sends shows up on the other. Failures are made
 * by aborting calls to the API or by taking the phone offline, and removed again before the retry.
 * The first test needs at least one pending request at its start, whereas the second leaves its
 * worker with none.
 */
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { formatDate } from "../model/dates.ts";
import { Response } from "../model/shifts.ts";
import { Employee } from "../server/company/company.ts";
import { demoShifts } from "../server/company/demoShifts.ts";
import { leavesOf } from "../server/company/leaveRequests.ts";
import { StoredTask } from "../server/company/task.ts";
import { openPhone, type Phone, server, setTime } from "./harness.ts";

/**
 * Pages marked as covered are left out, because reading the text of a tile fails when the locator
 * matches more than one element.
 */
const main = ({ page }: Phone) => page.locator(".page:not([data-covered]) main");
/** The number on a tile of the leave page. */
const count = async (phone: Phone, tile: string) =>
  Number((await main(phone).getByRole("button", { name: tile }).innerText()).match(/\d+/)?.[0]);

test("a worker asks for two hours off, the foreman approves, and the worker cancels", async () => {
  const worker = server.db.first(Employee, { FullName: "Mehmet Kaya" });
  // Months count from zero, so this is 2 March 2026, the date typed into the form below.
  const day = new Date(2026, 2, 2);
  const [shift] = worker ? demoShifts(worker, day, day) : [];
  // Times are reckoned from the start of the worker's own shift, so that the leave falls within
  // it. With a shift from 08:00, at(5) gives 13:00 and at(7) gives 15:00: two hours.
  const at = (hours: number) => formatDate(shift && new Date(Number(shift.from) + hours * 3_600_000), "HH:mm");

  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("İzin Talebi");
  // A tile without digits yields NaN, which is not greater than 0, so the polling goes on until
  // the number has arrived.
  await expect.poll(() => count(phone, "Onayda bekleyenler")).toBeGreaterThan(0);
  // Later checks compare with these two numbers, so other requests in the data don't matter.
  const [waiting, approved] = [await count(phone, "Onayda bekleyenler"), await count(phone, "Onaylanan izinlerim")];
  await phone.tap("İzin talebinde bulun");
  await phone.tap("Ücretsiz izin");
  await phone.tap("Saatlik");
  await phone.tap("Resmî işlemler");
  await phone.type("Başlangıç tarihi", "2026-03-02");
  await phone.type("Bitiş tarihi", "2026-03-02");
  await phone.tap("İzin talebinde bulun");
  await phone.tap("Hasan Çetin");
  // Hourly leave with dates but no times is refused. The form keeps what was entered, so only the
  // times and the note are added afterwards.
  await phone.sees(/gününü ve saatlerini seçiniz/);
  await phone.tap("Tamam");
  await phone.back();
  await phone.type("Başlangıç zamanı", at(5));
  await phone.type("Bitiş zamanı", at(7));
  await phone.type("Açıklama giriniz (Opsiyonel)", "Noterde işim var");
  await phone.tap("İzin talebinde bulun");
  // From here each API call of this phone fails, so the tap on the approver can't deliver the
  // request.
  await phone.context.route("**/api/call", (route) => route.abort());
  await phone.tap("Hasan Çetin");
  const failed = phone.page.getByText(/^İzin talebiniz gönderilemedi/);
  await failed.waitFor();
  await phone.context.unroute("**/api/call");
  // The same tap is the retry: nothing has to be entered again.
  await phone.tap("Hasan Çetin");
  await phone.sees("İzin talebiniz onaya gönderildi.");
  // This count doesn't wait, so it has to come after the message of success.
  expect(await failed.count()).toBe(0);
  await phone.tap("Tamam");
  await phone.sees("Uygulamalar");
  await phone.back();
  // Exactly one more is waiting, although the request was sent twice.
  await expect.poll(() => count(phone, "Onayda bekleyenler")).toBe(waiting + 1);

  const foreman = await openPhone({ as: "hasan", language: "en_US" });
  await foreman.tap("Tasks");
  await foreman.tap("SAP HR");
  // The duration is searched for, which ties the task to the times typed on the other phone.
  await foreman.type("Search", "2 hours");
  await foreman.page.keyboard.press("Enter");
  await foreman.tap("First day of leave: 02.03.2026");
  await foreman.sees("Noterde işim var");
  await foreman.tap("Approve");
  await foreman.sees("Approved");

  await phone.tap("Onayda bekleyenler");
  // Waiting for this text first makes sure that the list is open. Otherwise the next check could
  // pass on a page that has not loaded yet.
  await phone.sees(/iptal edebilirsiniz/);
  await phone.seesNo("02.03.2026 - 02.03.2026");
  await phone.back();
  await phone.tap("Onaylanan izinlerim");
  await phone.sees("Onaylandı, belge bekleniyor");
  // Two hours count as a quarter of a day, so a day has eight hours here.
  await phone.sees("0,25 gün");
  await phone.tap("02.03.2026 - 02.03.2026");
  await phone.tap("Talebi iptal et");
  await phone.sees("Ücretsiz izin talebi sil?");
  await phone.tap("Evet");
  await phone.sees("Talebiniz iptal edildi.");
  // The approval had added one to this tile, and the cancellation takes it away again.
  await expect.poll(() => count(phone, "Onaylanan izinlerim")).toBe(approved);
});

test("leave that was rejected meanwhile can't be cancelled, and waits no more", async () => {
  const phone = await openPhone({ as: "mehmet" });
  await phone.tap("İzin Talebi");
  await phone.tap("Onayda bekleyenler");
  await phone.tap("Onay bekliyor");
  await phone.tap("Talebi iptal et");
  const { id = "" } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  // The question is already open on the phone when the tasks change in the database. Tasks that
  // have been completed keep their outcome.
  for (const { task } of leavesOf(server.db, id))
    if (!task.CompletedAction) server.db.update(StoredTask, task.id, { CompletedAction: "reject" });
  await phone.tap("Evet");
  await phone.sees("Bu talep reddedilmiş.");
  await phone.tap("Tamam");
  await phone.sees("Onay bekleyen talebiniz yok.");
  await phone.seesNo("Talebi iptal et");
});

test("the calendar marks leave, and each week's shifts are confirmed or rejected", async () => {
  // The clock is moved further down and put back to this time at the end.
  const start = server.now();
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Working Hours");
  await phone.sees("17 March Tuesday, Annual leave");
  await phone.tap("Next month");
  await phone.sees("23 April Thursday, Public holiday");
  await phone.tap("Previous month");
  await phone.tap("Previous month");
  await phone.tap("24 February Tuesday");
  await phone.sees("Check out");
  await phone.context.setOffline(true);
  await phone.tap("Next month");
  await phone.tap("OK");
  // The month that couldn't be loaded must not replace the one on the screen, so the details of 24
  // February are still there.
  await phone.sees("Check out");
  await phone.context.setOffline(false);
  await phone.tap("Home");

  await phone.tap("Vacation Request");
  await phone.tap("Past requests");
  await phone.sees("Rejected: The line is being serviced on these days.");
  await phone.back();
  await phone.tap("Holiday calendar");
  await phone.sees("Labor and Solidarity Day");

  await phone.tap("Apps");
  await phone.tap("Shift Plan");
  await phone.sees(/Monday.*16.03.2026/);
  await phone.back();
  await phone.tap("My Weekly Shifts");
  await phone.sees("Pending");
  await phone.onTop(phone.page.getByLabel("Week")).selectOption("02.03.2026 - 08.03.2026");
  await phone.sees("Accepted");
  await phone.seesNo("Confirm");
  // Without a plan on the screen there is nothing to answer.
  const isForPlan = (route: Route) => route.request().postData()?.includes("workingHours.shiftPlan");
  // Only calls whose body names the shift plan fail; the list of weeks and the answers still get
  // through.
  await phone.page.route("**/api/call", (route) => (isForPlan(route) ? route.abort() : route.continue()));
  await phone.onTop(phone.page.getByLabel("Week")).selectOption("09.03.2026 - 15.03.2026");
  await phone.sees(/error occurred retrieving your shift plan/);
  await phone.seesNo("Confirm");
  await phone.page.unroute("**/api/call");
  // The app has logged the failure, as it should.
  phone.faults.splice(0);
  // Nothing is tapped between the end of the failure and this button, so the app has to fetch the
  // plan again by itself.
  await phone.tap("Confirm");
  await phone.sees("Shift confirmed.");

  await setTime("2026-03-09T08:00");
  // Without an active service worker the app couldn't start offline. The empty callback keeps the
  // registration out of the result.
  await phone.page.evaluate(() => navigator.serviceWorker.ready.then(() => {}));
  await phone.context.setOffline(true);
  await phone.start();
  await phone.sees("You are offline.");
  await phone.seesNo("Try again");
  await phone.context.setOffline(false);
  // The question comes without a tap once the connection is back.
  await phone.sees("Your weekly shift plan is ready");
  await phone.tap("Yes");
  await phone.tap("Reject");
  await phone.sees("Shift denied.");
  await phone.back();
  await phone.sees("Denied");
  const answers = server.db.all(Response).map(({ Status }) => Status);
  // This test gives two answers, one confirmed and one denied; the other "Accepted" was there
  // before, for the week of 2 March.
  expect(answers).toEqual(["Accepted", "Accepted", "Denied"]);
  await setTime(start);
});
