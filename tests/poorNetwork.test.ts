/*
 * Drives the app through a network that is cut, slow or answered by somebody else, and checks what
 * its user sees and can still do. Trouble is made in several ways: setOffline cuts off the whole
 * phone, routes abort or fake chosen calls, and holdAnswers or cutAnswer keeps a call open until
 * the function it returned is called. What a test does before calling that function happens while
 * the call is under way, and what follows checks the outcome. So a hold must be in place before
 * the tap that sends the call. Calls are told apart by the action's name in their posted body.
 */
import { expect, test } from "vitest";
import { Account } from "../model/account.ts";
import { Response } from "../model/shifts.ts";
import { MeetingRoom, Reservation } from "../server/rooms/reservations.ts";
import { holdAnswers, openPhone, type Phone, server } from "./harness.ts";

const offline = "You are offline.";

test("what is answered offline reaches the server as soon as the network is back, and errors end with it", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("My Weekly Shifts");
  await phone.sees("Pending");
  await phone.context.setOffline(true);
  await phone.sees(offline);
  await phone.tap("Confirm");
  await phone.sees(/They will be synchronized later/);
  await phone.tap("OK");
  await phone.sees("Accepted");
  // The phone is still offline, so choosing another week makes the plan fail. That puts a second
  // error on the screen, beside the notice of being offline, and both have to go without a tap.
  await phone.onTop(phone.page.getByLabel("Week")).selectOption("02.03.2026 - 08.03.2026");
  await phone.sees(/error occurred retrieving your shift plan/);
  // A function and not a number, because expect.poll calls it again until the server has caught
  // up. The phone already says "Accepted" while the server still counts one pending answer, which
  // proves that the answer has not left the phone yet.
  const waiting = () => server.db.all(Response).filter(({ Status }) => Status === "Pending").length;
  expect(waiting()).toBe(1);
  // The failures logged so far were provoked here, so they are taken out before the network
  // returns.
  phone.faults.splice(0);

  await phone.context.setOffline(false);
  await expect.poll(waiting).toBe(0);
  await phone.seesNo(offline);
  await phone.seesNo(/error occurred retrieving your shift plan/);
});

test("a cut that is over before anybody is called offline leaves no error behind", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  // Each action in the set is cut once: the first call for it takes its name out, and from then on
  // it gets through.
  const uncut = new Set(["weeklyShifts.week", "workingHours.marks"]);
  await phone.context.route("**/api/call", (route) => {
    // The first call that asks for "weeklyShifts.week" finds the name, delete returns true, and
    // the call is aborted. The repeated call finds nothing, delete returns false, and fallback
    // lets the request go on.
    const asked = [...uncut].find((action) => route.request().postData()?.includes(action));
    return uncut.delete(asked ?? "") ? route.abort() : route.fallback();
  });
  await phone.tap("My Weekly Shifts");
  await phone.sees("07:00 - 15:00");
  await phone.tap("Apps");
  await phone.tap("Working Hours");
  await phone.sees(/^An error occurred retrieving your punch times/);
  // The message is still open when the marks come.
  await phone.page.getByLabel("17 March Tuesday, Annual leave").waitFor();
  // The marks already lie behind the message, so closing it has to show them without another
  // attempt by the user.
  await phone.tap("OK");
  await phone.sees("17 March Tuesday, Annual leave");
  phone.faults.splice(0);
});

// The first value of a row completes the test's name, the second goes to route.fulfill as it is.
// The hotel's page gives no status, so it is sent with 200: judged by its status alone it would
// pass for a success.
test.each([
  // As a proxy answers while the server is restarted, which no browser takes for the loss of its network.
  ["the server is away", { status: 502 }],
  ["the network wants its users to sign in", { contentType: "text/html", body: "Welcome to our hotel" }],
])("tasks are called offline, and not broken, while %s", async (_, answer) => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  // The start page has to be there before the route below answers everything under /api/, or the
  // app would have nothing to start with.
  await phone.sees("Most used");
  await phone.context.route("**/api/**", (route) => route.fulfill(answer));
  await phone.tap("Tasks");
  await phone.tap("Offline");
  await phone.sees(offline);
  await phone.picture("TaskOffline");
  // Closing the message must not count as being online again: the same notice has to be there
  // afterwards.
  await phone.tap("Ok");
  await phone.sees(offline);
  // Nothing is tapped from here on, so the app has to find out by itself that the server answers
  // again.
  await phone.context.unroute("**/api/**");
  await phone.seesNo("Offline");
  await phone.seesNo(offline);
});

test("a task can be read on while the network comes and goes", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Annual leave request");
  await phone.sees("Left after this request");
  const arrive = await comeAndGo(phone);
  // With calls still aborted, the task that was loaded before stays readable, but the button to
  // decide it is gone. It comes back once arrive has removed the route.
  await phone.sees("Left after this request");
  await phone.seesNo("Approve");
  await arrive();
  await phone.sees("Approve");
});

test("a task can be decided also when the server came back behind a message", async () => {
  const phone = await openPhone({ as: "zeynep", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Training request");
  await phone.sees("Approve");
  const arrive = await comeAndGo(phone);
  // The file has to be fetched, which the route set by comeAndGo aborts. This opens the message
  // behind which the server then comes back.
  await phone.tap("View file");
  await phone.sees(/^Couldn't send your request/);
  await arrive();
  // By now the app knows that the server is back.
  await phone.page.clock.fastForward(60_000);
  await phone.tap("Ok");
  await phone.sees("Approve");
});

test("a late answer leaves alone what its user does by then", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await fill(phone, "A gift");
  // Set before Post is tapped, as the answer could otherwise be there before the user has left the
  // form.
  const arrive = await holdAnswers(phone, "ethics.report");
  await phone.tap("Post");
  const progress = phone.page.locator(".progress-box");
  await progress.waitFor();
  await phone.tap("Apps");
  // Leaving the page has to take its progress box along. The locator is looked up anew on each
  // use, so the same one serves for the box appearing and disappearing.
  await progress.waitFor({ state: "detached" });
  await phone.tap("Ethical Feedback");
  await fill(phone, "Another gift");
  arrive();
  await phone.sees("Ethical Feedback: Your ethical feedback was succesfully sent.");
  // Typed at the keyboard and not into a chosen field: the words land in the report only if the
  // late message has neither taken the focus nor emptied the form.
  await phone.page.keyboard.type(", and a third");
  const report = phone.onTop(phone.page.getByRole("textbox", { name: "Ethical Feedback" }));
  expect(await report.inputValue()).toBe("Another gift, and a third");
  await phone.tap("Cancel");
  await phone.sees("OTHER APPS");
});

test("a task that is loaded again does not cover the message that its decision was not sent", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Annual leave request");
  await phone.sees("Left after this request");
  await phone.context.route("**/api/call", (route) => {
    // The task is asked for again as soon as the server is back, and this time the answer takes for ever.
    if (!route.request().postData()?.includes("tasks.detail")) return route.abort();
  });
  // The glob above has to match the whole address, so it does not cover this one, which needs a
  // route of its own.
  await phone.context.route("**/api/call/lost", async (route) => {
    // Waits for a request still to come. The question about the lost answer therefore fails only
    // after the task has been asked for again, and the message has to show while that loading
    // never ends.
    await phone.page.waitForRequest((request) => !!request.postData()?.includes("tasks.detail"));
    await route.abort();
  });
  await phone.tap("Approve");
  await phone.sees("Couldn't send your request, please retry or try again at a later moment.");
});

test("a slow answer can be left, and its end is told", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Vacation Request");
  await phone.tap("Make a leave request");
  await phone.tap("Annual leave");
  await phone.tap("In Turkey");
  await phone.type("End date", "2026-03-03");
  // The server's real answer is kept back here, not cut, so that the request succeeds in the end
  // and its message can reach the user on the start page.
  const arrive = await holdAnswers(phone, "leave.create");
  await phone.tap("Make a vacation request");
  await phone.sees(/^The connection is slow/);
  await phone.picture("SlowConnection");
  await phone.back();
  await phone.sees(/Your entries are still being sent/);
  // A change would not go with them.
  expect(await phone.onTop(phone.page.getByLabel("End date")).count()).toBe(0);
  await phone.tap("Home");
  await phone.sees("Most used");
  arrive();
  await phone.sees("Vacation request: Your leave request has been sent for approval");
});

test("whoever leaves a form while it is sent can have it back as it was, if that fails", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  // A second form is left unsent on purpose. It makes the app ask before going home, and it must
  // still be there once the report has been dealt with.
  await writeNotice(phone, "The lamp");
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await fill(phone, "A gift");
  const fail = await cutAnswer(phone, "ethics.report");
  await phone.tap("Post");
  await phone.tap("Home");
  await phone.tap("Keep writing");
  await phone.sees("Notify Mim");
  // The report fails while another form is open. The user gets a notice to tap, and is not taken
  // away from what they are writing.
  fail();
  await phone.picture("NotSent");
  await phone.tap("Ethical Feedback: Not sent. Tap to open the form again.");
  const report = phone.onTop(phone.page.getByRole("textbox", { name: "Ethical Feedback" }));
  expect(await report.inputValue()).toBe("A gift");
  // The form that was opened again counts as unsent, so going back has to ask first. The Post that
  // follows gets through, since cutAnswer holds a single call.
  await phone.back();
  await phone.tap("Keep writing");
  await phone.tap("Post");
  await phone.sees("Your ethical feedback was succesfully sent.");
  await phone.tap("Ok");
  await phone.sees("Notify Mim");
});

test("so can whoever has opened something else over it", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await fill(phone, "A gift");
  const fail = await cutAnswer(phone, "ethics.report");
  await phone.tap("Post");
  await phone.tap("People");
  await phone.sees(/at least 3 characters/);
  fail();
  await phone.tap("Ethical Feedback: Not sent. Tap to open the form again.");
  await phone.tap("Post");
  await phone.sees("Your ethical feedback was succesfully sent.");
  await phone.tap("Ok");
  await phone.sees(/at least 3 characters/);
});

test("a question that is offered again comes with its form below", async () => {
  const phone = await openPhone({ as: "hasan", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Grivo Instant Reward");
  await phone.tap("Write a thank-you note");
  await phone.tap("Please select a person.");
  await phone.type("Find people", "mehmet");
  await phone.tap("Mehmet Kaya");
  await phone.tap("Please select a category.");
  await phone.tap("For your hard work");
  await phone.type("Project Title", "The night shift");
  await phone.type("Felicitation Message", "Thank you!");
  await phone.tap("Send");
  // Set after Send, which merely opens the question. The call goes out with the Ok below.
  const fail = await cutAnswer(phone, "rewards.sendFelicitation");
  await phone.tap("Ok");
  await phone.sees(/^The connection is slow/);
  // One step back leaves the question and the next one the form, so both are gone from the screen
  // when the call fails.
  await phone.back();
  await phone.back();
  await phone.tap("People");
  await phone.sees(/at least 3 characters/);
  fail();
  await phone.tap("grivo Instant Reward: Not sent. Tap to open the form again.");
  // The notice has brought back the question. Cancelling it must show the form beneath with its
  // entries, not the page for finding people.
  await phone.tap("Cancel");
  expect(await phone.onTop(phone.page.getByLabel("Project Title")).inputValue()).toBe("The night shift");
});

test("so can whoever is only one step back, from where the way forward would begin with today", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Vacation Request");
  await phone.tap("Make a leave request");
  await phone.tap("Annual leave");
  await phone.tap("In Turkey");
  const notice = "Vacation request: Not sent. Tap to open the form again.";
  // The way to hold the call is a parameter, as both helpers return a function that ends the call:
  // with cutAnswer the connection breaks, with holdAnswers the server's own answer arrives.
  const failOneStepBack = async (day: string, hold: typeof holdAnswers) => {
    await phone.type("Start date", day);
    const fail = await hold(phone, "leave.create");
    await phone.tap("Make a vacation request");
    await phone.sees(/^The connection is slow/);
    await phone.back();
    // The second step back leaves the form for the choice of the request's type, where the failure
    // then finds the user.
    await phone.back();
    await phone.sees("Choose type of vacation request");
    fail();
    await phone.sees(notice);
  };
  await failOneStepBack("2026-06-08", cutAnswer);
  // Whoever goes on by themselves does without.
  await phone.tap("In Turkey");
  await phone.seesNo(notice);
  // A refusal is a failure, too.
  await failOneStepBack("2026-06-07", holdAnswers);
  await phone.tap("Ok");
  // It stays for long, so it must not lie over the foot of a page.
  await phone.tap("Apps");
  await phone.tap("Lunvik");
  await phone.tap("A Blok");
  await phone.tap("Check and send the plan");
  await phone.sees("Review Plan");
  // The notice has to open the second attempt. The first one had 2026-06-08 as its start date, so
  // finding 2026-06-07 shows that its entries were not brought back.
  await phone.tap(notice);
  expect(await phone.onTop(phone.page.getByLabel("Start date")).inputValue()).toBe("2026-06-07");
});

test("whoever logs out while a form is sent is asked first, if that fails", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Ethical Feedback");
  await fill(phone, "A gift");
  const fail = await cutAnswer(phone, "ethics.report");
  await phone.tap("Post");
  await phone.tap("Home");
  await phone.tap("Profile");
  await phone.tap("Log out");
  await phone.tap("OK");
  // Logging out was already confirmed, yet it has to wait for the outcome of the sending. As that
  // fails, the user is asked, and the sign-in page comes after "Leave".
  fail();
  await phone.sees(/^You haven't sent this yet/);
  await phone.tap("Leave");
  await phone.sees("Sign in with SSO");
});

/** Sends a decision, and goes home while it is on its way. */
async function decideAndLeave(phone: Phone, decision: string) {
  await phone.tap(decision);
  await phone.sees(/^The connection is slow/);
  await phone.back();
  await phone.sees(/Your entries are still being sent/);
  // The step back before this one uncovered the form with the note that its entries are under way.
  // This one leaves the form itself.
  await phone.back();
  await phone.tap("Home");
  await phone.sees("Most used");
}

test("so can whoever leaves the reason for a rejection", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("SAP HR");
  await phone.tap("Salary advance request");
  await phone.tap("Reject");
  await phone.type("Reason", "Next month");
  const fail = await cutAnswer(phone, "tasks.complete");
  await decideAndLeave(phone, "Reject");
  fail();
  // The button's name holds an amount between the title and "TL", which the pattern leaves open.
  const notice = phone.page.getByRole("button", { name: /^Salary advance request, .+ TL: Not sent/ });
  await notice.tap();
  expect(await phone.onTop(phone.page.getByLabel("Reason")).inputValue()).toBe("Next month");
  await phone.tap("Reject");
  await phone.sees("Rejected");
});

test("so can whoever leaves a decision that its system then refuses", async () => {
  const phone = await openPhone({ as: "kemal", language: "en_US" });
  await phone.tap("Tasks");
  await phone.tap("Kalto+");
  await phone.tap("64 pages");
  await phone.tap("Approve");
  await phone.type("Comment", "Fine");
  // Here the connection holds and the system's refusal is what arrives. The comment must come back
  // just as it does after a cut.
  const arrive = await holdAnswers(phone, "tasks.complete");
  await decideAndLeave(phone, "Approve");
  arrive();
  await phone.sees(/The quality team has not reviewed this procedure yet/);
  await phone.page.getByRole("button", { name: /64 pages: Not sent/ }).tap();
  expect(await phone.onTop(phone.page.getByLabel("Comment")).inputValue()).toBe("Fine");
});

test("a reservation is deleted behind the form that the user has gone on to", async () => {
  const phone = await openPhone({ as: "esra", language: "en_US" });
  const { id: Booker = "" } = server.db.first(Account, { Name: "esra" }) ?? {};
  const Room = server.db.all(MeetingRoom)[0]?.id;
  // Months count from 0, so this is 4 March 2026. The booker's id ties the reservation to the
  // user, in whose list it is then found.
  server.db.insert(Reservation, { Room, Booker, Day: new Date(2026, 2, 4), StartTime: "15:00", EndTime: "16:00" });
  await phone.tap("Meeting Rooms");
  await phone.tap("My reservations");
  await phone.tap("Delete reservation");
  const deleted = await holdAnswers(phone, "meetings.remove");
  await phone.tap("Delete");
  await phone.back();
  await phone.sees("Room: Çınar");
  await writeNotice(phone, "The lamp");
  deleted();
  await phone.sees("Delete reservation: Your reservation has been canceled.");
  await writesOn(phone, "The lamp");
  await phone.back();
  await phone.tap("Leave");
  await phone.sees("OTHER APPS");
  // The list was covered while the answer came. Going back to it must not show the deleted
  // reservation any more.
  await phone.back();
  await phone.sees("You have no reservations.");
});

test("a deputation is saved behind the form that the user has gone on to, whatever becomes of the new list", async () => {
  const phone = await openPhone({ as: "esra", language: "en_US" });
  await phone.tap("Profile");
  await phone.tap("My deputations");
  await phone.tap("New deputation");
  await phone.type("Start date", "2026-03-02");
  await phone.type("End date", "2026-03-10");
  await phone.tap("Please select a user");
  await phone.type("Find people", "demir");
  await phone.tap("Ayşe Demir");
  // The promise replaces this empty function at once, but the compiler cannot tell, so the
  // variable needs a value from the start.
  let arrive = () => {};
  const late = new Promise<void>((resolve) => (arrive = resolve));
  await phone.context.route("**/api/call", async (route) => {
    if (!route.request().postData()?.includes("delegations.")) return route.fallback();
    // Fetched before the wait, so the server has saved the deputation while the phone still hears
    // nothing.
    const response = await route.fetch();
    await late;
    // Lines with any other value are dropped from the answer, so the phone learns that it was
    // saved without getting the new list.
    const isSaved = (line: string) => line.includes('"value":""');
    await route.fulfill({ response, body: `${(await response.text()).split("\n").filter(isSaved).join()}\n` });
  });
  await phone.tap("Send");
  await writeNotice(phone, "The door");
  arrive();
  await phone.sees("Deputation Authorization: Your deputation has been saved.");
  await writesOn(phone, "The door");
});

test("a feature whose answer comes late does not open over what the user does by then", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  await phone.sees("OTHER APPS");
  for (const [feature, action] of [
    ["Overtime", "overtime.formData"],
    ["Dravix", "ideas.categories"],
  ] as const) {
    const arrive = await holdAnswers(phone, action);
    await phone.tap(feature);
    await writeNotice(phone, feature);
    // Has to listen before arrive is called, or the response could pass unnoticed and the wait
    // would not end. Once it is in, the feature has had its chance to open over the notice.
    const answered = phone.page.waitForResponse((response) => !!response.request().postData()?.includes(action));
    arrive();
    await answered;
    await writesOn(phone, feature);
    // Leaves the unsent notice, so that the feature can be opened again from the list of apps,
    // this time by somebody who waits for it.
    await phone.back();
    await phone.tap("Leave");
    await phone.sees("OTHER APPS");
    // Who waits for it gets there.
    await phone.tap(feature);
    await phone.seesNo("OTHER APPS");
    await phone.back();
  }
});

test("a page that waits for its own data says that the connection is slow", async () => {
  const phone = await openPhone({ as: "mehmet", language: "en_US" });
  await phone.tap("Apps");
  // No form is sent here: the page is already open and lacks its data, and the same words about a
  // slow connection have to appear and go again.
  const arrive = await holdAnswers(phone, "weeklyShifts.week");
  await phone.tap("My Weekly Shifts");
  await phone.sees("The connection is slow.");
  arrive();
  await phone.sees("07:00 - 15:00");
  await phone.seesNo("The connection is slow.");
});

/** The network goes, and comes back for a moment only: the server answers nothing until the result is called. */
async function comeAndGo(phone: Phone) {
  await phone.context.setOffline(true);
  await phone.sees(offline);
  // Set while the phone is still offline, so no call can slip through when the network returns.
  // The pattern also matches addresses that go on after "call", such as the one ending in "lost".
  await phone.context.route(/api\/call/, (route) => route.abort());
  // The answer that may have been lost is asked for as well.
  const failed = phone.page.waitForEvent("requestfailed", (request) => request.url().endsWith("lost"));
  await phone.context.setOffline(false);
  await failed;
  // Waits until nothing on the page is marked as busy, so that the caller finds the app after its
  // failed attempts and not amid them.
  await phone.page.waitForFunction(() => !document.querySelector("[aria-busy=true]"));
  // The pattern has to be the same as the one above, or the route would stay and the server remain
  // silent.
  return () => phone.context.unroute(/api\/call/);
}

/** Keeps back the answer to the next such call, and cuts its connection when the result is called. */
async function cutAnswer({ context }: Phone, asked: string) {
  let cut = () => {};
  const isCut = new Promise<void>((resolve) => (cut = resolve));
  // Stays true for good, so one call is cut and a second attempt goes through. That lets a test
  // send the same form again after the failure.
  let isHeld = false;
  await context.route("**/api/call", async (route) => {
    if (isHeld || !route.request().postData()?.includes(asked)) return route.fallback();
    isHeld = true;
    await isCut;
    await route.abort();
  });
  return cut;
}

/**
 * Leaves the form unsent with the keyboard in its description, which is what writesOn relies on.
 */
async function writeNotice(phone: Phone, text: string) {
  await phone.tap("Apps");
  await phone.tap("Customer Contact Center");
  await phone.type("Description", text);
}

/** Nothing has taken the keyboard from the form. */
async function writesOn(phone: Phone, text: string) {
  // Goes to whatever has the focus. After writeNotice with "The lamp", the field must read "The
  // lamp is broken"; had a message or page taken the focus, the words would be missing.
  await phone.page.keyboard.type(" is broken");
  expect(await phone.onTop(phone.page.getByLabel("Description")).inputValue()).toBe(`${text} is broken`);
}

async function fill(phone: Phone, text: string) {
  await phone.type("Title", "In confidence");
  // The page has the same name as its text field.
  await phone.onTop(phone.page.getByRole("textbox", { name: "Ethical Feedback" })).fill(text);
}
