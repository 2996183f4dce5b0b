/*
 * Drives the app's task screens on a phone page and checks what they show against the tasks stored
 * in the server's database. A test opens its phone as some employee, taps from the overview's tile
 * through the list into a task, and compares the numbers on tile, list and badge. Some tests
 * change rows directly in the shared `server`, to play somebody else or a system that is down.
 * Others block, lose or hold the calls to the API, so that the test decides in which order answers
 * and taps meet. Numbers that arrive late are polled; a plain expect stands where nothing more
 * should change.
 */
import type { Route } from "playwright-core";
import { expect, test } from "vitest";
import { Employee } from "../server/company/company.ts";
import { Delegation } from "../server/company/delegation.ts";
import { StoredTask } from "../server/company/task.ts";
import { holdAnswers, loseAnswers, openPhone, server } from "./harness.ts";
import { badge, rows, textOf, tile, waiting } from "./taskCounts.ts";

test("a manager approves one task and rejects another, and badge, tile and list agree", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  // Kept from before the first decision: the badge is then expected to fall to all - 1, all - 2
  // and all - 3, while tile and list go from 10 down to 7.
  const all = waiting("Kemal Aksoy");
  await expect.poll(() => badge(phone)).toBe(all);
  await phone.tap("Tasks");
  await expect.poll(() => tile(phone)).toBe(10);
  await phone.tap("SAP HR");
  await expect.poll(() => rows(phone)).toBe(10);

  await phone.tap("Annual leave request");
  await phone.sees("Left after this request");
  // On a small phone, too, one decides without scrolling.
  await phone.page.setViewportSize({ width: 320, height: 568 });
  const reject = phone.page.getByRole("button", { name: "Reject" });
  const isInSight = (button: Element) => {
    // Both calls count from the corner of the viewport. A point outside it yields null, and a
    // covered button yields whatever covers it; contains() is false for both. With a height of
    // 568, a button whose top is at 540 is asked for at 580 and so fails.
    const { x, y } = button.getBoundingClientRect();
    return button.contains(document.elementFromPoint(x + 40, y + 40));
  };
  await expect.poll(() => reject.evaluate(isInSight)).toBe(true);
  await phone.tap("Approve");
  await phone.sees("Approved");
  // The badge has to fall while the decided task is still open, before the list is seen again.
  await expect.poll(() => badge(phone)).toBe(all - 1);
  await phone.tap("Back to the list");
  await expect.poll(() => rows(phone)).toBe(9);

  await phone.tap("Salary advance request");
  // The first tap only brings up the form with the reason; the second sends it, here still empty,
  // and has to be refused.
  await phone.tap("Reject");
  await phone.tap("Reject");
  await phone.sees("Please fill in: Reason");
  await phone.tap("OK");
  await phone.sees("This is a required value");
  await phone.type("Reason", "Next month");
  await phone.tap("Reject");
  await phone.sees("Rejected");
  // The finished task lies below; it says so, and must offer nothing any more.
  await phone.back();
  // Waiting for this first makes sure the task itself is on top again. Otherwise the check for
  // "Approve" could pass on the page that is just being left.
  await phone.sees("Requested by");
  await phone.sees("Rejected");
  await phone.seesNo("Approve");
  await phone.back();
  await expect.poll(() => rows(phone)).toBe(8);
  await phone.back();
  await expect.poll(() => tile(phone)).toBe(8);
  await expect.poll(() => badge(phone)).toBe(all - 2);
  // Entered is a list of pairs whose second part is a list of texts, of which the first is taken.
  // Exactly one match means that the refused empty attempt and the later one have not stored the
  // reason twice.
  const reasons = server.db.all(StoredTask).flatMap(({ Entered }) => Entered.map(([, [text]]) => text));
  expect(reasons.filter((text) => text === "Next month")).toHaveLength(1);

  // Somebody else decides one while the list is open.
  await phone.tap("SAP HR");
  const { id: Approver } = server.db.first(Employee, { FullName: "Kemal Aksoy" }) ?? {};
  // A task counts as open as long as it has no CompletedOn; the two decided above are still
  // stored, so they must be filtered out.
  const [open] = server.db.all(StoredTask, { Approver, Source: "SapHR" }).filter(({ CompletedOn }) => !CompletedOn);
  server.db.update(StoredTask, open?.id ?? "", { CompletedOn: server.now(), CompletedAction: "approve" });
  // The row was changed without the app, so the list has to be asked for anew before it can show
  // 7.
  await phone.refresh();
  await expect.poll(() => rows(phone)).toBe(7);
  await expect.poll(() => badge(phone)).toBe(all - 3);
  await phone.back();
  await expect.poll(() => tile(phone)).toBe(7);
});

test("the second of a double tap on a list decides nothing: the buttons have only just appeared under the finger", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  const open = waiting("Kemal Aksoy");
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Overtime request");
  // Measured on an open task and used after going back: the same point lies on the list first, and
  // on the button once a task has opened.
  const approve = await phone.onTop(phone.page.getByRole("button", { name: "Approve" })).boundingBox();
  await phone.back();
  // The list must be filled before the first tap, or there would be no row under the finger to
  // open.
  await expect.poll(() => rows(phone)).toBeGreaterThan(5);
  const { x = 0, y = 0 } = approve ?? {};
  // Taps on bare coordinates, as a finger does. A tap through a locator would look for its button
  // and wait until it is ready, which is just what a double tap doesn't do.
  await phone.page.touchscreen.tap(x + 20, y + 20);
  await phone.page.waitForTimeout(300);
  await phone.page.touchscreen.tap(x + 20, y + 20);
  // It only looks at the task: after a moment the buttons take taps as ever.
  await phone.tap("Reject");
  // Reject has only opened its form by now, nothing is sent. So the number of waiting tasks must
  // be the same as at the start.
  await phone.sees("Reason");
  expect(waiting("Kemal Aksoy")).toBe(open);
});

test("list, tile and badge count alike, up to a page of 20", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  const { id } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  // A full page counts as "maybe more": 19 tasks show "19", but 20 already show "20+" and the
  // button, though nothing lies behind it. With 21 the list still holds 20. The m flag lets ^ and
  // $ match one line within the text of the whole page.
  const cases = [
    { tasks: 0, listed: 0, more: false, tile: /^0$/m },
    { tasks: 19, listed: 19, more: false, tile: /^19$/m },
    { tasks: 20, listed: 20, more: true, tile: /^20\+$/m },
    { tasks: 21, listed: 20, more: true, tile: /^20\+$/m },
  ];
  await phone.tap("Tasks");
  // Lives outside the loop, so each case adds only what is missing to the one before: 0, 19, 1 and
  // 1 tasks. It also keeps the ids apart, from 80 up to 820.
  let sent = 0;
  for (const { tasks, listed, more, tile } of cases) {
    for (; sent < tasks; sent++) {
      server.db.insert(StoredTask, { AppItemId: `8${sent}`, Approver: id, Requester: id, SentOn: server.now() });
    }
    await phone.tap("SAP HR");
    await phone.refresh();
    await expect.poll(() => rows(phone)).toBe(listed);
    await expect.poll(() => phone.page.getByText("Load more...").count()).toBe(Number(more));
    await phone.back();
    await expect.poll(() => textOf(phone, "main")).toMatch(tile);
    // The badge follows the rows listed, not the tasks stored: with 21 stored it is 20.
    await expect.poll(() => badge(phone)).toBe(listed);
  }
});

test("a decision whose answer got lost is told as taken, and is taken once", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  // Right after the tap the tile may still be counting, and `before` would then be a wrong start
  // for the sum at the end.
  await expect.poll(() => tile(phone)).toBeGreaterThan(0);
  const before = await tile(phone);
  await phone.tap("SAP HR");
  await phone.tap("Change of position");
  await phone.tap("Reject");
  await phone.type("Reason", "Too short notice");
  // Set up only when the form is filled in, so that the pages up to here load as usual and it is
  // the decision that loses its answer.
  const answer = await loseAnswers(phone, "**/api/call");
  await phone.tap("Reject");
  await phone.sees("Rejected");
  answer();
  await phone.back();
  await phone.sees("Requested by");
  await phone.seesNo("Reject");
  await phone.back();
  // One less, not two: however often the decision was sent, it has finished a single task.
  await expect.poll(() => rows(phone)).toBe(before - 1);
  await expect.poll(() => badge(phone)).toBe(waiting("Kemal Aksoy"));
});

test("somebody who stands in for a manager sees and decides that manager's tasks", async () => {
  const phone = await openPhone({ as: "zeynep" });
  await phone.sees("Ana Sayfa");
  // A bad moment on the line, just when the app asks whether there is such a manager.
  await phone.page.route("**/api/call", (route) => route.abort());
  await phone.tap("Görevler");
  await phone.sees("Çevrimdışı");
  // Nothing is tapped after this, so the app has to ask again by itself for "20+" to appear.
  await phone.page.unroute("**/api/call");
  await phone.sees("20+");
  // This tap on the user's own name opens the question whose tasks to show; the next one is made
  // inside that popup, before the manager can be picked.
  await phone.tap("Zeynep Arslan");
  await phone.sees("Kimin görevlerini görmek istiyorsunuz?");
  await phone.tap("Zeynep Arslan");
  await phone.tap("Kemal Aksoy");
  await phone.tap("Tamam");
  // "20+" belongs to the user's own tasks. Until it is gone, tile() could still read the old
  // number, and `before` would be that of the wrong person.
  await phone.seesNo("20+");
  await expect.poll(() => tile(phone)).toBeGreaterThan(0);
  const before = await tile(phone);
  await phone.tap("SAP HR");
  await phone.sees("Kemal Aksoy adına");
  await phone.tap("Fazla mesai talebi");
  await phone.tap("Onayla");
  await phone.sees("Kemal Aksoy adına");
  await phone.tap("Görevlerime dön");
  await phone.sees("Kemal Aksoy");
  // The overview still shows the manager's tasks here, so its tile falls by one. The badge goes on
  // counting the tasks of the user who is signed in.
  await expect.poll(() => tile(phone)).toBe(before - 1);
  await expect.poll(() => badge(phone)).toBe(waiting("Zeynep Arslan"));

  await phone.tap("SAP HR");
  await phone.sees("Kemal Aksoy adına");
  await phone.tap("Eğitim talebi");
  await phone.sees("Onayla");
  const [delegation] = server.db.all(Delegation);
  // Ends the delegation while the task is already open with its buttons, so the refusal has to
  // come when the decision is made, not when the page is loaded.
  server.db.update(Delegation, delegation?.id ?? "", { EndDate: delegation?.StartDate });
  await phone.tap("Onayla");
  await phone.sees("Delegasyon sona erdi: Kemal Aksoy yerine artık karar vermiyorsunuz.");
  await phone.tap("Ok");
  await phone.back();
  await phone.sees("Kemal Aksoy adına");
  await phone.back();
  // Only the overview drops the manager: the list before it still bears his name, and then "20+"
  // shows that the user's own tasks are back.
  await phone.sees("Delegasyon sona erdi: Kemal Aksoy yerine artık karar vermiyorsunuz.");
  await phone.sees("20+");
});

test("on the overview, a tap on its item of the bar leads back to the head", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Tasks");
  const title = phone.onTop(phone.page.getByRole("heading", { name: "Tasks" }));
  // The position is relative to the viewport, so a heading scrolled out at the top has a negative
  // y. One without a box gets -1 and counts as out of sight, too.
  const isInSight = async () => ((await title.boundingBox())?.y ?? -1) > 0;
  await phone.page.getByText("Kalto+", { exact: true }).scrollIntoViewIfNeeded();
  // Without this check the test would pass even if the page had never scrolled and the tap did
  // nothing.
  expect(await isInSight()).toBe(false);
  await phone.onTop(phone.page.getByRole("button", { name: "Tasks", exact: true })).tap();
  await expect.poll(isInSight).toBe(true);
});

test("a long list is paged through, sorted and searched", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await expect.poll(() => rows(phone)).toBe(20);
  // Lets the next page fail, so that the app has a reason to try again later.
  await phone.page.route("**/api/call", (route) => route.abort());
  await phone.tap("Load more...");
  // At the end of a long list nobody sees what its head says.
  await phone.tap("OK");
  await phone.page.unroute("**/api/call");
  // The app tries again by itself just then, and must not overtake the user.
  const arrive = await holdAnswers(phone, "tasks.list");
  await phone.tap("Load more...");
  // Moves the page's clock on and fires the timers that are due, while the answer to the user's
  // tap is still held. The list must then end at 30 rows: 20 and one more page of 10, not the same
  // page twice.
  await phone.page.clock.fastForward(2000);
  arrive();
  await expect.poll(() => rows(phone)).toBe(30);
  // The button that had the focus is gone: by keyboard, the first of the new tasks comes next.
  await phone.page.locator("li:nth-child(20) :focus").waitFor();
  // Playwright keeps the routes of a page and of its context apart, so page.unroute, as used
  // above, would not lift one set on the context.
  await phone.context.unroute("**/api/call");
  // A moment without a network takes none of them back.
  await phone.context.setOffline(true);
  await phone.refresh();
  await phone.sees("An error occured when refreshing your tasks");
  await phone.back();
  await phone.sees("Try again");
  await phone.context.setOffline(false);
  // Goes away without a tap once the network is back. Only then are the rows counted: a reload
  // that fetched just the first page would leave 20 instead of 30.
  await phone.seesNo("Try again");
  expect(await rows(phone)).toBe(30);

  // The answer to the sorting comes after that to the search, and changes nothing any more.
  let release = () => {};
  // A promise runs its function at once, so `release` is the real one before anybody can call it;
  // the empty function only gives it a value until then.
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  // Holds just one call, the one for the sorting, before it reaches the server. The search that
  // follows passes it and is answered first.
  await phone.page.route("**/api/call", (route) => held.then(() => route.continue()), { times: 1 });
  await phone.tap("Newest first");
  await phone.type("Search", "ayşe");
  await phone.page.keyboard.press("Enter");
  await expect.poll(() => rows(phone)).toBe(6);
  // The button has already changed its label while the sorting is under way. Waiting for "false"
  // makes sure the late answer has been dealt with; otherwise the count of 6 would be checked too
  // early and prove nothing.
  const isSorting = () => phone.page.getByRole("button", { name: "Oldest first" }).getAttribute("aria-busy");
  await expect.poll(isSorting).toBe("true");
  release();
  await expect.poll(isSorting).toBe("false");
  expect(await rows(phone)).toBe(6);

  // Without the enter key, too.
  await phone.type("Search", "zzz");
  await phone.sees("No item found.");
  // An empty search leads back to the first page of 20, not to the 30 rows loaded before.
  await phone.type("Search", "");
  await expect.poll(() => rows(phone)).toBe(20);

  // What is found begins at the head, also for whoever has scrolled on.
  await phone.page.getByText("Load more...").scrollIntoViewIfNeeded();
  // Pages lying below stay in the document and are marked inert, so the first item has to be
  // looked for on the one on top.
  const first = phone.page.locator(".page:not([inert]) main li").first();
  const isInSight = async () => ((await first.boundingBox())?.y ?? 0) > 0;
  expect(await isInSight()).toBe(false);
  await phone.type("Search", "a");
  await expect.poll(isInSight).toBe(true);
});

test("an answer that was on its way does not bring a decided task back", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.sees("Training request");
  // Counted with the training request still in the list; the held answer will contain it as well.
  const before = await rows(phone);
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  let answered = () => {};
  // Tells the test that the old answer has been fetched. Approving before that could let the
  // server answer with the new state, and there would be no outdated list to guard against.
  const asked = new Promise<void>((resolve) => {
    answered = resolve;
  });
  const hold = async (route: Route) => {
    // The order matters: the answer is fetched at once, while the task is still open, and handed
    // over only after the approval. Holding the request instead would fetch a list that is already
    // right.
    const response = await route.fetch();
    answered();
    await held;
    await route.fulfill({ response });
  };
  await phone.page.route("**/api/call", hold, { times: 1 });
  await phone.tap("Newest first");
  await asked;
  await phone.tap("Training request");
  await phone.tap("Approve");
  await phone.sees("Approved");
  release();
  await phone.back();
  await phone.sees("Oldest first");
  // The outdated answer has come in once nothing is busy any more. Counting earlier could miss a
  // task that is brought back.
  await phone.page.waitForFunction(() => !document.querySelector("[aria-busy=true]"));
  expect(await rows(phone)).toBe(before - 1);
});

test("a tap on a tile that is still counting opens its list as soon as it is there", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  // The calls are watched only from here on, after the badge has its number, so what was asked
  // before is not in `asked`.
  await expect.poll(() => badge(phone)).toBeGreaterThan(0);
  let release = () => {};
  const held = new Promise<void>((resolve) => {
    release = resolve;
  });
  let asked = 0;
  await phone.page.route("**/api/call", async (route) => {
    // One request carries a list of calls, so it is searched for those that ask for tasks. It is
    // held as a whole if it has any; other requests go straight on.
    const calls: { action: string; input?: { source?: string; ViewingMyTasks?: boolean } }[] = route
      .request()
      .postDataJSON();
    const lists = calls.filter(({ action }) => action === "tasks.list");
    asked += lists.filter(({ input }) => input?.source === "SapHR" && input.ViewingMyTasks).length;
    if (lists.length) await held;
    await route.continue();
  });
  await phone.tap("Tasks");
  // Tapped while the answer is still held. The tap must be remembered, as nobody taps again after
  // the release.
  await phone.tap("SAP HR");
  release();
  await phone.sees("My SAP HR tasks");
  // Tile and badge share one answer.
  expect(asked).toBe(1);
});

test("a list is narrowed to some days; past items are a list of their own", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Filter");
  await phone.type("Process name", "ayşe");
  // The popup's title says the same.
  const apply = phone.page.getByRole("button", { name: "Filter", exact: true }).last();
  await apply.tap();
  await expect.poll(() => rows(phone)).toBe(6);
  await phone.tap("Filter");
  await phone.tap("Clear filter");
  await apply.tap();
  await expect.poll(() => rows(phone)).toBe(20);

  // A range holds all hours of its days, whatever the time is now.
  const { id: Approver } = server.db.first(Employee, { FullName: "Zeynep Arslan" }) ?? {};
  // The Swedish format writes a day as 2026-03-04, which can be typed into a date field and sorts
  // correctly as text. The time zone decides the day: a task sent at 22:30 UTC on 3 March counts
  // as 4 March in Istanbul.
  const days = server.db
    .all(StoredTask, { Approver, Source: "SapHR" })
    .filter(({ CompletedOn }) => !CompletedOn)
    .map(({ SentOn }) => SentOn?.toLocaleDateString("sv", { timeZone: "Europe/Istanbul" }) ?? "")
    .sort();
  // The eleventh from the oldest, so there are days before it that the range has to leave out.
  const day = days[10] ?? "";
  await phone.tap("Filter");
  await phone.type("Start date", day);
  await phone.type("End date", day);
  await apply.tap();
  // Start and end are the same day, and still all its tasks must be found, whatever their hour.
  await expect.poll(() => rows(phone)).toBe(days.filter((other) => other === day).length);
  // Turns 2026-03-04 into 04.03.2026, as the page shows it.
  await phone.sees(day.split("-").reverse().join("."));

  await phone.tap("My past tasks");
  await phone.type("Process name", "advance");
  await phone.tap("View my past tasks");
  await phone.sees("Salary advance request");
  await phone.sees(/Approved|Rejected/);
  await phone.back();
  // The popup is there again, with what was typed.
  await phone.tap("View my past tasks");
  await phone.sees("Salary advance request");
});

test("a document opens in the app", async () => {
  const phone = await openPhone({ as: "zeynep" });
  await phone.tap("Görevler");
  await phone.tap("SAP HR");
  await phone.tap("Eğitim talebi");
  await phone.tap("Dosyayı görüntüle");
  await phone.sees("Eğitim programı.pdf");
  // The name of the file can be there before its content; a visible canvas shows that the viewer
  // has something to draw on.
  await phone.page.locator("canvas").first().waitFor();
});

test("a task system that is down is said so, and the rest goes on", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  // The list must be loaded before the table goes away, as the test is about keeping what was
  // already there.
  await phone.sees(/^Sent /);
  const waits = waiting("Kemal Aksoy");
  // Makes the queries on tasks fail but keeps the rows, so that renaming the table back restores
  // everything.
  server.db.sql`ALTER TABLE ${StoredTask} RENAME TO away`;
  try {
    await phone.refresh();
    await phone.sees("An error occured when refreshing your tasks");
    await phone.tap("Ok");
    await phone.sees(/^Sent /);
    await phone.back();
    // A failed refresh must not turn the number into zero: the badge keeps the last one known.
    expect(await badge(phone)).toBe(waits);
    await phone.tap("Could not be loaded");
    await phone.sees(/There is a system related problem/);
    await phone.tap("Ok");
    await phone.tap("SAP HR");
    await phone.tap("Click to view details");
    await phone.sees(/Something unexpected went wrong|Application Feedback/);
    await phone.tap("Back");
    await phone.tap("Home");
    await phone.sees("Home");
  } finally {
    // Runs even if a step above fails, or whatever uses the tasks after this would find no table.
    server.db.sql`ALTER TABLE away RENAME TO ${StoredTask}`;
    // Empties the log in place, with the errors that were caused on purpose.
    server.log.splice(0);
  }
});

test("a system that refuses a decision says why, and the task waits on", async () => {
  const before = waiting("Kemal Aksoy");
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("ZELTA");
  await phone.tap("240,000.00 TL");
  // As with rejecting, the first tap opens the form, here with a comment, and the second one sends
  // it.
  await phone.tap("Approve");
  await phone.tap("Approve");
  await phone.sees("Your transaction couldn't be completed.");
  await phone.tap("Click to view details");
  await phone.sees(/exceeds the yearly budget/);
  await phone.back();
  // The form is still there after the refusal, so one can try again or leave.
  await phone.sees("Comment");
  // It was not the reason, and may stay empty.
  await phone.seesNo("This is a required value");
  await phone.back();
  await phone.sees("Requested by");
  await phone.tap("Home");
  await phone.tap("Tasks");
  await phone.tap("Kalto+");
  await phone.tap("64 pages");
  await phone.tap("Approve");
  await phone.tap("Approve");
  await phone.sees("The quality team has not reviewed this procedure yet.");
  await phone.tap("OK");
  await phone.sees("Comment");
  // Two systems have refused, and neither task may have left the waiting ones.
  expect(waiting("Kemal Aksoy")).toBe(before);

  // What can't be loaded again may have changed: nobody decides on it.
  await phone.back();
  await phone.sees("Requested by");
  await phone.back();
  // The list is already loaded and can still be tapped, but the task behind it can't be fetched.
  await phone.page.route("**/api/call", (route) => route.abort());
  await phone.tap("64 pages");
  await phone.sees("Try again");
  await phone.seesNo("Approve");
});
