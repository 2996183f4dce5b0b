/*
 * Plays out the awkward moments of a phone: answers that come late or out of order, double taps,
 * steps back out of half-filled forms, a second window, an app ended in the background and a
 * keyboard over the page. Each test opens its own phone as one employee and drives it by visible
 * texts. Where timing matters, an answer is held back and released at a chosen point, or a script
 * in the page watches frame by frame. Draft tests share endUnseen, which waits for the draft to be
 * stored before the app is started again.
 */
import { expect, test } from "vitest";

import { Employee } from "../server/company/company.ts";
import type { UserName } from "../server/company/demoCompany.ts";
import { MIM } from "../server/notices/notices.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

/**
 * Only the start is matched, so one pattern serves both to find the question and to make sure that
 * it is gone.
 */
const isAsked = /^You haven't sent this yet/;

test("of two people tapped in a list the last one opens, also when the first one's answer comes first", async () => {
  const phone = await openPhone({ as: "onur", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Deliver Coupons");
  await phone.tap("Deliver manually");
  // Both holds are in place before the first tap, so neither answer can slip through. Each is
  // picked out by the employee number in its request and has its own function to release it.
  const [first, last] = await Promise.all(
    ["Mehmet Kaya", "Ayşe Demir"].map(async (FullName) => {
      // Were the name unknown, the pattern would ask for the number "undefined" and match neither
      // person's request.
      const { EmployeeNumber } = server.db.first(Employee, { FullName }) ?? {};
      return { FullName, arrive: await holdAnswers(phone, `"PNR":"${EmployeeNumber}"`) };
    }),
  );
  // The one who counts is tapped before and after the other.
  for (const person of [last, first, last]) await phone.tap(person?.FullName ?? "");
  // The wait begins before the release, because waitForResponse does not see a response that came
  // before it was called.
  const answered = phone.page.waitForResponse((response) => !!response.request().postData()?.includes("coupons"));
  first?.arrive();
  await answered;
  await phone.sees("Mehmet Kaya");
  last?.arrive();
  // A heading is asked for because the bare name also stands in the list, where it would prove
  // nothing about the page that opened.
  await phone.page.getByRole("heading", { name: "Ayşe Demir" }).waitFor();
  await phone.back();
  // The list lies below, and not the first one's page.
  await phone.sees("Ayşe Demir");
});

// Each row starts at Apps, as the user named in it, and ends on a form with something unsent in
// it. The shared test below then does the leaving, so a new form needs only a row here.
test.each<[what: string, as: UserName, write: (phone: Phone) => Promise<void>]>([
  [
    "an ethics report",
    "ayse",
    async (phone) => {
      await phone.tap("Ethical Feedback");
      await phone.type("Title", "In confidence");
    },
  ],
  [
    "a request for overtime",
    "mehmet",
    async (phone) => {
      await phone.tap("Overtime");
      await phone.tap("Overtime type");
      await phone.tap("Weekday overtime");
      await phone.type("Justification", "A late order");
      // The form lies below once more, as it was before the choice.
      await phone.back();
      // These two steps back stay within the request. The next one, taken by the shared test, is
      // the one that has to raise the question.
      await phone.sees("Select overtime type.");
      await phone.back();
      await phone.sees("Justification");
    },
  ],
  [
    "a reward",
    "zeynep",
    async (phone) => {
      await phone.tap("Grivo Instant Reward");
      await phone.type("Project Title", "New packaging");
    },
  ],
  [
    "a line of expenses",
    "ayse",
    async (phone) => {
      await phone.tap("Expense Entry");
      for (const [field, choice] of [
        ["Billing Company", "Kalto Üretim A.Ş."],
        ["Expense Center", "Montaj"],
      ] as const) {
        await phone.tap(field);
        await phone.tap(choice);
      }
      await phone.tap("Continue");
      await phone.tap("Add Expense");
      await phone.tap("Document Type");
      await phone.tap("Fiş");
      await phone.type("Serial Number", "A1");
    },
  ],
  [
    "a comment on a meal",
    "ayse",
    async (phone) => {
      await phone.tap("Dining Hall");
      await phone.tap("İstanbul - Tilvan");
      await phone.tap("Review this menu");
      await phone.type("Your comment", "More salad, please.");
    },
  ],
])("one step back does not lose %s without a question", async (_, as, write) => {
  const phone = await openPhone({ as, language: "en_US" });
  await phone.tap("Apps");
  await phone.sees("OTHER APPS");
  await write(phone);
  // The root element's data-page value is remembered as the mark of this form. The pages that lie
  // below differ from row to row, so the test can only ask that the mark changes, not what it
  // becomes.
  const form = await phone.page.evaluate(() => document.documentElement.dataset.page);
  await phone.back();
  await phone.sees(isAsked);
  await phone.tap("Keep writing");
  // The question has to come a second time: keeping on writing once must not count as leave to go
  // later. Without it there would be no "Leave" to tap.
  await phone.back();
  await phone.tap("Leave");
  // Leaving may take effect some time after the tap, so the mark is read until it differs.
  await expect.poll(() => phone.page.evaluate(() => document.documentElement.dataset.page)).not.toBe(form);
  await phone.seesNo(isAsked);
});

test("the second of two quick taps reaches nothing on the page below", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  /** Taps a button that closes something, and tells how long it takes until a tap at the same place does anything. */
  const pauseAfter = (name: string) =>
    phone.onTop(phone.page.getByRole("button", { name, exact: true })).evaluate(async (button) => {
      // The place is measured before the click, since the button may move or vanish with what it
      // closes.
      const { x, y, width, height } = button.getBoundingClientRect();
      // Finds the page or dialog that a tap at the button's centre would hit. An element lying
      // outside both gives null, and one with pointer-events set to none is passed over.
      const reached = () => document.elementFromPoint(x + width / 2, y + height / 2)?.closest(".page, dialog");
      const closing = reached();
      // The document timeline stands still within a frame and counts in milliseconds, so the pause
      // is measured from frame to frame on the clock that animations use.
      const start = Number(document.timeline.currentTime);
      (button as HTMLElement).click();
      // Null counts as still closing: something that catches taps above the page keeps the loop
      // going just like the closing dialog itself. It ends only once another page or dialog is
      // reached.
      while ((reached() ?? closing) === closing) await new Promise(requestAnimationFrame);
      return Number(document.timeline.currentTime) - start;
    });
  await phone.tap("Apps");
  await phone.tap("Dining Hall");
  await phone.tap("İstanbul - Tilvan");
  await phone.tap("Watch the camera");
  await phone.sees(/^You can watch the dining hall camera/);
  // This is a lower bound for the message's "Ok": a tap that got through after 690 ms would fail,
  // one after 710 ms passes. "Keep writing" below has to hold taps off for 250 ms only.
  expect(await pauseAfter("Ok")).toBeGreaterThanOrEqual(700);
  await phone.tap("Review this menu");
  await phone.type("Your comment", "More salad, please.");
  await phone.back();
  await phone.sees(isAsked);
  expect(await pauseAfter("Keep writing")).toBeGreaterThanOrEqual(250);
});

test("whoever decides one task after another soon reaches the list again", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Overtime request");
  await phone.tap("Approve");
  await phone.sees("Approved");
  const back = phone.onTop(phone.page.getByRole("button", { name: "Back to the list" }));
  // Click, wait and reading happen in one script. A second call from the test could come after a
  // shield of 250 ms had already ended, and would find no animation.
  const pauses = await back.evaluate(async (button) => {
    (button as HTMLElement).click();
    // The button leaves the document together with its page, so this waits until the way back is
    // complete.
    while (button.isConnected) await new Promise(requestAnimationFrame);
    const shields = [...document.querySelectorAll(".shield")].flatMap((shield) => shield.getAnimations());
    // The end time includes any delay before an animation starts. Turned into a set, the values
    // must all be 250, and an empty list fails as well, so at least one shield has to be there.
    return shields.map(({ effect }) => effect?.getComputedTiming().endTime);
  });
  // Too short to be noticed, and long enough for a double tap.
  expect(new Set(pauses)).toEqual(new Set([250]));
});

test("buttons that drop when a slow answer has come take no tap at first", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Book early for the Aegean");
  await phone.sees("Campaign Details");
  // The like is what stays unanswered. The message about the slow connection then stands over the
  // task pages opened afterwards, until this answer is released.
  const arrive = await holdAnswers(phone, "news.like");
  await phone.tap("Like");
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Annual leave request");
  await phone.sees("The connection is slow.");
  const approve = phone.onTop(phone.page.getByRole("button", { name: "Approve" }));
  // A page that has just opened may take no taps at first. Waiting for "auto" makes sure that the
  // "none" found at the end comes from the drop and is no remainder of the opening.
  await expect.poll(() => approve.evaluate((button) => getComputedStyle(button).pointerEvents)).toBe("auto");
  // The promise is wrapped in an object because evaluateHandle would wait for a bare one. This way
  // the watch is already running when the answer is released, and its result is fetched
  // afterwards.
  const dropped = await approve.evaluateHandle((button) => {
    const { y } = button.getBoundingClientRect();
    // Looks once a frame, calling itself while the button keeps its height on the page. In the
    // first frame that finds it moved, it returns whether the button takes taps.
    const follow = async (): Promise<string> => {
      await new Promise(requestAnimationFrame);
      return button.getBoundingClientRect().y === y ? follow() : getComputedStyle(button).pointerEvents;
    };
    return { taps: follow() };
  });
  arrive();
  expect(await dropped.evaluate(({ taps }) => taps)).toBe("none");
});

test("a form that is begun anew does not lose the first one without a question", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  const begin = async () => {
    await phone.tap("Apps");
    await phone.tap("Grivo Instant Reward");
  };
  await begin();
  await phone.type("Project Title", "New packaging");
  await begin();
  await phone.sees(isAsked);
  await phone.tap("Keep writing");
  // A newly begun form would be empty, so the old text shows that the first one is on top again.
  expect(await phone.onTop(phone.page.getByLabel("Project Title")).inputValue()).toBe("New packaging");
});

test("a notice that is left while it is sent asks nothing, and arrives with its photo", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Customer Contact Center");
  await phone.type("Description", "The lamp over gate 3 is broken.");
  // The wait for the file chooser starts together with the tap, as the event would be missed if
  // the test began to listen only afterwards.
  const [chooser] = await Promise.all([phone.page.waitForEvent("filechooser"), phone.tap("Add image...")]);
  await chooser.setFiles("public/icon-512.png");
  await phone.sees("icon-512.png");
  // Holding the answer keeps the notice on its way while the form is left, which is the moment
  // under test.
  const arrive = await holdAnswers(phone, "notices.create");
  await phone.tap("Post");
  await phone.sees(/^The connection is slow/);
  // The first step leaves the message, the second one the form.
  await phone.back();
  await phone.back();
  await phone.sees("OTHER APPS");
  // The answer comes only when the form is gone, so the message about its success has to appear on
  // another page.
  arrive();
  await phone.sees("Notify Mim: Your request was succesfully sent.");
  expect(server.db.all(MIM)).toMatchObject([{ HasPicture: true }]);
});

test("a second window leaves a half-written form in the first one as it is", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await phone.type("Title", "In confidence");
  // A page of the same browser context shares its storage with the first one, as a second window
  // of the same user does.
  const other = await phone.context.newPage();
  await other.goto("/");
  await phone.sees("KALTO+ is open in another window.");
  expect(await phone.page.getByLabel("Title").inputValue()).toBe("In confidence");
  // Taking over again puts the form at stake, so the question comes here, and not when the second
  // window opens.
  await phone.tap("Use it here");
  await phone.sees(isAsked);
  await phone.tap("Leave");
  await phone.sees("Most used");
});

/** The phone ends the app while it is out of sight, as it may behind the camera, and its user opens it again. */
async function endUnseen(phone: Phone) {
  await phone.page.evaluate(async () => {
    // Turns an IndexedDB request into a promise, so that the steps below can be awaited.
    const result = <T>(request: IDBRequest<T>) =>
      new Promise<T>((resolve) => {
        request.onsuccess = () => resolve(request.result);
      });
    const store = await result(indexedDB.open("kalto"));
    // Each look opens a new transaction, since one that has run idle is finished and cannot be
    // used again.
    const kept = () => result(store.transaction("credentials").objectStore("credentials").get("typed"));
    // The iv serves as the mark of one saved state. It is compared as text because each read
    // returns a new object, which would never equal the one before.
    const seal = String((await kept())?.iv);
    // The browser's own "hidden" cannot be assigned, so a property on the document itself covers
    // it. The event after it has to be sent by hand, as nothing really changed.
    Object.defineProperty(document, "hidden", { value: true });
    document.dispatchEvent(new Event("visibilitychange"));
    // The condition does all the work: it reads again until a different iv is stored. Restarting
    // earlier could end the app before the draft was written.
    while (String((await kept())?.iv) === seal);
  });
  await phone.start();
}

test("what was typed is there again after the phone has ended the app, but for an ethics report", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const open = async (form: string) => {
    await phone.tap("Apps");
    await phone.tap(form);
    return phone.onTop(phone.page.locator("textarea"));
  };
  await open("Dravix");
  await phone.type("Description", "A lamp in the yard");
  await phone.tap("Please select category");
  await phone.tap("Costs");
  await phone.type("Earning", "Light");
  await endUnseen(phone);
  // The report is typed while the idea from the first round is still kept, so the second ending
  // also shows that the idea outlasts another form's use.
  await (await open("Ethical Feedback")).fill("In confidence");
  await endUnseen(phone);
  const idea = await open("Dravix");
  // The field may be there before its text is, so the value is polled.
  await expect.poll(() => idea.inputValue()).toBe("A lamp in the yard");
  await phone.tap("Cancel");
  await phone.tap("Leave");
  // The two are empty for different reasons: the report was not kept at all, and the idea was
  // given up with "Leave" just before.
  for (const form of ["Ethical Feedback", "Dravix"]) {
    const field = await open(form);
    await field.waitFor();
    // What was kept would stand there once the page is drawn.
    await phone.page.evaluate(() => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn, 100))));
    expect(await field.inputValue(), form).toBe("");
  }
});

// The survey's mandatory rating is still missing here, so an answer is kept even when it could not
// be sent yet.
test("so is what was answered in a survey", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const openSurvey = async () => {
    await phone.tap("Apps");
    await phone.tap("Surveys");
    await phone.tap("Cafeteria satisfaction");
    return phone.onTop(phone.page.locator("textarea"));
  };
  await (await openSurvey()).fill("More soup");
  await endUnseen(phone);
  const answer = await openSurvey();
  await expect.poll(() => answer.inputValue()).toBe("More soup");
});

test("and what could not be sent, though the message that says so is still there", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const openNotice = async () => {
    await phone.tap("Apps");
    await phone.tap("Customer Contact Center");
    return phone.onTop(phone.page.locator("textarea"));
  };
  await (await openNotice()).fill("The gate is stuck");
  await phone.context.setOffline(true);
  await phone.tap("Post");
  await phone.sees(/connection error/);
  // The network returns before the app is ended, but the message about the error is left
  // unanswered. The draft must not depend on its being closed.
  await phone.context.setOffline(false);
  await endUnseen(phone);
  const notice = await openNotice();
  await expect.poll(() => notice.inputValue()).toBe("The gate is stuck");
});

test("what was typed about one campaign does not come back in the form about another", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const openForm = async (campaign: string) => {
    await phone.tap("See all");
    await phone.tap(campaign);
    await phone.tap("Send Feedback");
    return phone.onTop(phone.page.locator("textarea"));
  };
  const [own, other] = ["Money off every liter of fuel", "Book early for the Aegean"];
  await (await openForm(own)).fill("More pumps, please");
  await endUnseen(phone);
  expect(await (await openForm(other)).inputValue()).toBe("");
  await phone.back();
  await phone.tap("Home");
  const comment = await openForm(own);
  // Opening the other campaign's form in between must neither show this draft nor use it up.
  await expect.poll(() => comment.inputValue()).toBe("More pumps, please");
});

test("nor does what was typed for a kind of leave, though another one was chosen first", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  const begin = async () => {
    for (const name of ["Vacation Request", "Make a leave request", "Annual leave"]) await phone.tap(name);
  };
  const openForm = async (kind: string) => {
    await phone.tap(kind);
    return phone.onTop(phone.page.locator("textarea"));
  };
  await begin();
  // The first kind is only opened and left empty. After the restart "Abroad" is chosen directly,
  // so its text has to be found by the kind and not by the order in which forms were opened.
  await (await openForm("In Turkey")).waitFor();
  await phone.back();
  await (await openForm("Abroad")).fill("Paris");
  await endUnseen(phone);
  await begin();
  const comment = await openForm("Abroad");
  await expect.poll(() => comment.inputValue()).toBe("Paris");
});

test("with the keyboard over half the page, a form can be dragged up to its last button, and down again", async () => {
  const phone = await openPhone({ as: "ayse" });
  await phone.tap("Uygulamalar");
  await phone.tap("Dravix");
  const send = phone.page.getByRole("button", { name: "Gönder" });
  await send.waitFor();
  // As much of the page is in sight as above a keyboard.
  const browser = await phone.context.newCDPSession(phone.page);
  // At this scale 1 / 1.6, or 62.5 percent, of the height stays in sight: 487.5 of 780 pixels.
  await browser.send("Emulation.setPageScaleFactor", { pageScaleFactor: 1.6 });
  const drag = async (from: number, to: number) => {
    const touch = (type: "touchStart" | "touchMove", y: number) =>
      browser.send("Input.dispatchTouchEvent", { type, touchPoints: [{ x: 180, y }] });
    await touch("touchStart", from);
    // The finger moves in four steps, as a real one would, instead of jumping. From 450 to 50 it
    // passes 350, 250 and 150.
    for (const share of [0.25, 0.5, 0.75, 1]) await touch("touchMove", from + (to - from) * share);
    await browser.send("Input.dispatchTouchEvent", { type: "touchEnd", touchPoints: [] });
  };
  // Both values use the coordinates of the whole page area. With offsetTop 0 and 487.5 in sight, a
  // button ending at 700 is below; once offsetTop is 292.5 the lower edge lies at 780 and the
  // button is in view.
  const hidden = () =>
    send.evaluate((button) => {
      const { offsetTop = 0, height = 0 } = visualViewport ?? {};
      return { below: button.getBoundingClientRect().bottom > offsetTop + height, above: offsetTop > 0 };
    });
  expect(await hidden()).toEqual({ below: true, above: false });
  // The poll repeats the drag itself and not just the measuring, so the way may take more than one
  // stroke.
  await expect.poll(() => drag(450, 50).then(hidden)).toEqual({ below: false, above: true });
  await expect.poll(() => drag(50, 450).then(hidden)).toEqual({ below: true, above: false });
});

test("a list that was searched stays where it is when the keyboard gives back its half of the page", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  for (const name of ["Tasks", "SAP HR"]) await phone.tap(name);
  await phone.page.setViewportSize({ width: 360, height: 392 });
  await phone.type("Search", "request");
  await phone.hears(/^Results found/);
  const task = phone.page.getByRole("listitem").nth(4);
  // Scrolling down to the fifth result gives the list a position that it could lose when the page
  // grows.
  await task.scrollIntoViewIfNeeded();
  const place = () => task.evaluate((element) => element.getBoundingClientRect().top);
  const before = await place();
  await phone.page.setViewportSize({ width: 360, height: 780 });
  // The place is compared exactly and without polling, so even a shift of one pixel fails.
  expect(await place()).toBe(before);
});
