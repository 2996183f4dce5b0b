/*
 * Plays through the weekly office plan and the missing days, from the choice of a type for each
 * day to the manager's approval. The clock is set at the start of each test, since the weekday
 * decides which week can be planned, and hours that pass make the app load the week anew. Several
 * tests hold back answers or change the database between two taps, to see that choices on the
 * phone are neither lost nor sent twice. Dates, weekdays and the demo company's people therefore
 * depend on each other.
 */
import type { Request } from "playwright-core";
import { expect, test } from "vitest";
import { MissingDay } from "../server/company/missingDay.ts";
import { holdAnswers, openPhone, type Phone, server, setTime } from "./harness.ts";
import { badge } from "./taskCounts.ts";

/** Chooses the type of a day. */
const plan = (phone: Phone, day: string, type: string) =>
  phone.page
    .locator(".page:not([data-covered])")
    .getByRole("radiogroup", { name: day })
    .getByRole("radio", { name: type, exact: true })
    .tap();

test("whoever plans two office days quickly has lunch on both", async () => {
  // A Thursday, the day on which planning of the following week opens.
  await setTime("2026-03-05T09:30");
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Weekly Planning");
  await phone.sees("9 – 13 March");
  const offices = phone.page.getByRole("radio", { name: "Office", exact: true });
  // Both places are measured before the first tap. A bare touch at a fixed point doesn't wait or
  // look for the button again, as a locator's tap would, so the second one lands where a quick
  // user would put it.
  const places = await Promise.all([0, 1].map((day) => offices.nth(day).boundingBox()));
  for (const { x, y } of places.map((place) => place ?? expect.fail())) {
    await phone.page.touchscreen.tap(x + 20, y + 20);
    await phone.sees("Dining hall");
  }
  const lunches = async () => {
    const boxes = await phone.page.getByRole("checkbox", { name: "Dining hall" }).all();
    return Promise.all(boxes.map((lunch) => lunch.isChecked()));
  };
  // The first day's lunch is in sight before the second one's comes.
  await expect.poll(lunches).toEqual([true, true]);
});

test("somebody without a building plans the week, mends what is forbidden, and the manager approves the rest", async () => {
  await setTime("2026-03-05T09:30");
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Weekly Planning");
  await phone.sees("9 – 13 March");
  await phone.sees("Approved leave");
  await phone.sees("Choose your building");
  await phone.tap("Check and send the plan");
  await phone.sees("Please select a working plan type for each day.");
  await phone.tap("Ok");
  // Five days less the one with approved leave, which needs no choice. It is Friday, as the four
  // days planned below are enough.
  expect(await phone.page.getByText("Choose an option for this day.").count()).toBe(4);
  await plan(phone, "Monday", "Remote");
  for (const day of ["Tuesday", "Wednesday", "Thursday"]) await plan(phone, day, "Office");
  await phone.tap("Check and send the plan");
  await phone.sees("Please select a building.");
  await phone.tap("Ok");
  await phone.tap("B Blok");
  await phone.seesNo("Choose your building");

  await phone.tap("Check and send the plan");
  // A forbidden day stops the plan: the button to send it is missing until the day has been
  // changed.
  await phone.sees(/^- Monday: you can't work remotely on this day/);
  await phone.seesNo("Send Plan to Manager");
  // On the smallest phones, too, all that is said can be read above the button.
  const size = phone.page.viewportSize() ?? expect.fail();
  await phone.page.setViewportSize({ width: 320, height: 568 });
  // Scrolls whatever can be scrolled to its end, as the reason has to be readable at least there.
  await phone.page.evaluate(() => {
    for (const box of document.querySelectorAll(".page:not([inert]) *")) box.scrollTop = box.scrollHeight;
  });
  const boxOf = (text: string | RegExp) => phone.onTop(phone.page.getByText(text)).boundingBox();
  const [reason, review] = [await boxOf(/^- Monday: you can't/), await boxOf("Review Plan")];
  // The lower edge of the reason has to lie above the upper edge of the button. A reason at 300
  // with a height of 40 ends at 340, and so fits above a button at 480.
  expect((reason?.y ?? 0) + (reason?.height ?? 0)).toBeLessThan(review?.y ?? 0);
  await phone.page.setViewportSize(size);
  await phone.tap("Review Plan");
  await phone.sees(/^Monday: you can't work remotely/);
  await plan(phone, "Monday", "Office");
  await phone.seesNo(/^Monday: you can't work remotely/);
  await plan(phone, "Thursday", "Remote");
  // What is said now is a warning. Unlike the refusal before, it lets the plan be sent, and the
  // manager decides.
  await phone.tap("Check and send the plan");
  await phone.sees(/^- Tuesday: you have chosen this day/);
  // What screen readers say when the page opens.
  await phone.sees("Weekly plan: Warning");
  // Holds the answer back until "arrive" is called, so that the user can leave the page while the
  // plan is on its way.
  const arrive = await holdAnswers(phone, "officePlan.send");
  await phone.tap("Send Plan to Manager");
  await phone.sees(/^The connection is slow/);
  await phone.back();
  await phone.back();
  // It would ask whether the choices that are on their way shall be lost.
  const next = phone.onTop(phone.page.getByRole("button", { name: "Next week" }));
  await expect.poll(() => next.isEnabled()).toBe(false);
  // The result has to show up although the user has gone back two pages in the meantime.
  arrive();
  await phone.sees("Your weekly plan has been sent.");
  await phone.back();
  await phone.tap("Waiting for your manager");
  await phone.sees("Weekly office plan");

  // Opened only now, when the plan has been sent, so the task is there at the first look.
  const manager = await openPhone({ as: "zeynep" });
  await manager.tap("Görevler");
  await manager.tap("Kalto+");
  await manager.tap("Haftalık ofis planı");
  await manager.sees("Ayşe Demir, Ürün Uzmanı");
  await manager.tap("Onayla");
  await manager.sees("Onaylandı");

  await phone.back();
  await phone.sees("Your plan is in effect");
  // It has its warnings still, but nobody has to decide on it again.
  await phone.tap("Check and send the plan");
  await phone.tap("Send Plan to Manager");
  // Leaving the result needs the next page from the server. When that fails, the result has to
  // stay in sight, so that the same button can be tapped again.
  await phone.context.setOffline(true);
  await phone.tap("Go to Lunvik");
  await phone.tap("OK");
  await phone.sees("Your plan is in effect.");
  await phone.context.setOffline(false);
  await phone.tap("Go to Lunvik");
  await phone.sees("2 – 6 March");
  // The way back leads neither to the result nor to the plan that was sent.
  await phone.back();
  await phone.sees("SAP HR");
  await phone.seesNo("Weekly Planning");
  // The planning task is done, so nothing is left to count on the badge.
  expect(await badge(phone)).toBe(0);
});

test("choices that are not sent outlast a look at the team, and whatever drops them asks first", async () => {
  // A Wednesday: Friday can still be changed, earlier days are past, and the next week is not open
  // for planning yet.
  await setTime("2026-03-04T10:00");
  const phone = await openPhone({ as: "zeynep" });
  await phone.tap("Uygulamalar");
  await phone.tap("Lunvik");
  await phone.sees("Geçmiş gün");
  // A locator looks for its element anew at each use, so it can be made here and still holds after
  // the user has been to other pages.
  const friday = phone.page.getByRole("radiogroup", { name: "6 Mart Cuma" });
  await plan(phone, "Cuma", "Görevli");
  await phone.sees("Planı kontrol et ve gönder");
  await phone.tap("Ekibim");
  await phone.seesNo("Planı kontrol et ve gönder");
  await phone.tap("Ekibimi seç");
  await phone.tap("Pelin Acar");
  await phone.tap("Filtrele");
  await phone.sees("Can Erdoğan");
  await phone.seesNo("Pelin Acar");
  await phone.tap("Haftam");
  // She comes all the same.
  await phone.sees(/ · Ayşe, Kemal, Pelin$/);
  // The filter applied to the view of the team alone. The choice for Friday outlasted the change
  // of views without having been sent.
  expect(await friday.getByRole("radio", { name: "Görevli" }).isChecked()).toBe(true);

  // Both ways out, to the next week and back, ask first, and staying keeps the choice. Only
  // "Ayrıl" drops it, after which there is nothing left to send.
  await phone.tap("Sonraki hafta");
  await phone.tap("Burada kal");
  await phone.tap("Geri");
  await phone.tap("Burada kal");
  expect(await friday.getByRole("radio", { name: "Görevli" }).isChecked()).toBe(true);
  await phone.tap("Sonraki hafta");
  await phone.tap("Ayrıl");
  await phone.sees("Haftalık planlama perşembe günleri açılır");
  await phone.seesNo("Planı kontrol et ve gönder");
  // Going to a day of the shown week only changes the day of the team.
  await phone.tap("9 – 13 Mart");
  await phone.type("Tarih:", "2026-03-11");
  await phone.tap("Tamam");
  await phone.tap("Ekibim");
  await phone.sees("11 Mart Çarşamba");
  // After some hours away the week comes anew.
  const loaded = phone.page.waitForResponse((response) => !!response.request().postData()?.includes("officePlan.week"));
  // Five hours after the start. The day chosen for the team, 11 March, has to survive the new
  // loading: the next day is then the 12th.
  await setTime("2026-03-04T15:00");
  // The page was never really hidden, so it is told of a change by hand, which makes it look at
  // the clock.
  await phone.page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await loaded;
  await phone.tap("Sonraki gün");
  await phone.sees("12 Mart Perşembe");
});

test("a choice that is made while the week comes anew stays", async () => {
  await setTime("2026-03-04T10:00");
  const phone = await openPhone({ as: "zeynep" });
  await phone.tap("Uygulamalar");
  await phone.tap("Lunvik");
  await phone.sees("Geçmiş gün");
  const isForWeek = (request: Request) => !!request.postData()?.includes("officePlan.week");
  // Set after the first week has arrived, so that it is the second loading that waits. The choice
  // is then made between the request and its answer, which still knows nothing of it.
  const arrive = await holdAnswers(phone, "officePlan.week");
  const asked = phone.page.waitForRequest(isForWeek);
  await setTime("2026-03-04T15:00");
  await phone.page.evaluate(() => document.dispatchEvent(new Event("visibilitychange")));
  await asked;
  await plan(phone, "Cuma", "Görevli");
  // Waited for before the answer is let go, as it could otherwise pass unseen. Only once it has
  // arrived can it have overwritten the choice.
  const arrived = phone.page.waitForResponse((answer) => isForWeek(answer.request()));
  arrive();
  await arrived;
  // The question whether to stay shows that the app still counts the choice as not sent; the check
  // below shows that it is still marked.
  await phone.tap("Sonraki hafta");
  await phone.tap("Burada kal");
  const friday = phone.page.getByRole("radiogroup", { name: "6 Mart Cuma" });
  expect(await friday.getByRole("radio", { name: "Görevli" }).isChecked()).toBe(true);
});

test("each missing day gets a type before they are sent; then none is left", async () => {
  // A Monday, so the days that are missing lie in the week before.
  await setTime("2026-03-02T09:00");
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("My missing days");
  await phone.tap("Check and send");
  // The message names the days without a type, here both, and nothing else: the pattern covers the
  // whole text.
  await phone.sees(/^23 February - Monday\s25 February - Wednesday$/);
  await phone.tap("Okay");
  await plan(phone, "23 February", "Remote");
  await plan(phone, "25 February", "On Leave");
  await phone.sees("Your leave is not on record");
  // Types that were chosen but not sent would be lost, so going back asks first.
  await phone.back();
  await phone.tap("Stay here");
  await phone.tap("Check and send");
  await phone.tap("Yes");
  await phone.sees("Your missing days have been sent");
  await phone.tap("Go to Home");
  // Opened anew, the page has to show that the server took both days.
  await phone.tap("My missing days");
  await phone.sees("You have no missing days.");
  await phone.back();
  await phone.tap("Next week");
  await phone.tap("Planning rules");
  await phone.sees("Planlama Görevi:");
  await phone.tap("Understood");
  await phone.sees("My week");
});

test("missing days that were sent from elsewhere meanwhile are refused, and the reason can be read", async () => {
  await setTime("2026-03-02T09:00");
  const phone = await openPhone({ as: "kemal" });
  await phone.tap("Eksik günlerim");
  await plan(phone, "23 Şubat", "Görevli");
  await plan(phone, "24 Şubat", "Uzaktan");
  await phone.tap("Kontrol et ve gönder");
  // Done between the check and the confirmation, so the phone still believes that its days are
  // missing when it sends them.
  for (const { id } of server.db.all(MissingDay)) server.db.update(MissingDay, id, { PlanType: "Remote" });
  await phone.tap("Evet");
  await phone.sees(/^Sistem kaynaklı bir sorun/);
  await phone.tap("Detay görüntülemek için tıklayınız.");
  await phone.sees(/^23\.02\.2026: Bu gün artık eksik değil/);
  await phone.tap("Geri");
  // Back from the reasons, the user is on the page with the days again and not thrown out of it.
  await phone.sees("Kontrol et ve gönder");
});
