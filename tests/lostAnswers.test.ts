/*
 * Checks that something sent again after its answer was lost takes effect once, and in its last
 * version. A small relay passes the phone's data on to the server, which does its work, but can
 * cut the connection when the answer comes back. The tests set the shared "cut" just before a tap,
 * read the app's message, repeat or change the request, and then count what is in the database.
 * Since "cut" and the database are shared by all tests here, they have to run one after another.
 */
import { type AddressInfo, connect, createServer } from "node:net";
import { afterAll, expect, test } from "vitest";
import { Account } from "../model/account.ts";
import { dayText } from "../model/dates.ts";
import { MenuReview } from "../server/cafeteria/cafeteria.ts";
import type { UserName } from "../server/company/demoCompany.ts";
import { LeaveRequest } from "../server/company/leaveRequests.ts";
import { StoredTask } from "../server/company/task.ts";
import { JobApplication } from "../server/news/jobs.ts";
import { CampaignComment } from "../server/news/news.ts";
import { MeetingRoom, Reservation } from "../server/rooms/reservations.ts";
import { SurveyReply } from "../server/surveys/surveys.ts";
import { openPhone, type Phone, server } from "./harness.ts";

/** Stands between phone and server, and cuts the connection in place of an answer to what contains this text. */
const cut = { text: "", times: 0 };
/**
 * Each connection from a phone gets its own one to the server. The server's port is read when a
 * phone connects, not when the relay is made.
 */
const road = createServer((phone) => {
  const onward = connect(Number(new URL(server.address).port));
  let isLost = false;
  phone.on("data", (data) => {
    // Decided anew with each piece of data from the phone, as one connection can carry several
    // requests. The data go on to the server in either case: it is the answer that gets lost, not
    // the request.
    isLost = cut.times > 0 && data.includes(cut.text);
    onward.write(data);
  });
  onward.on("data", (data) => {
    if (!isLost) return void phone.write(data);
    // Counted when an answer is really cut, not when the request passes. Infinity less one is
    // still Infinity, so such a cut lasts until somebody sets another number.
    cut.times--;
    phone.destroy();
  });
  // When one side closes, the other must not stay open, or the phone would wait for an answer that
  // can't come. The empty listener is needed because a socket's error that nobody listens to would
  // end the whole process.
  for (const [one, other] of [
    [phone, onward],
    [onward, phone],
  ] as const)
    one.on("close", () => other.destroy()).on("error", () => {});
});
// Port 0 lets the system choose a free port. It is known only once the relay listens, and
// openFarPhone needs it.
await new Promise<void>((resolve) => road.listen(0, resolve));
afterAll(() => void road.close());

test.each([
  ["gets lost on the way, until the browser has sent it often enough", 2],
  ["never comes, so that the app asks what has become of it", Number.POSITIVE_INFINITY],
])("a comment whose answer %s, is written once", async (_, times) => {
  // Both cases write to the same database, so the second one finds the first one's comment there.
  // The difference is what counts.
  const before = server.db.all(CampaignComment).length;
  const phone = await openFarPhone("ayse");
  await phone.tap("See all");
  // The landing page names the campaign, too.
  await phone.onTop(phone.page.getByRole("combobox")).waitFor();
  await phone.tap("Book early for the Aegean");
  await phone.tap("Send Feedback");
  await phone.type("Add a comment", "More of this!");
  // Set right before the tap that sends. The text names the call, so answers to requests without
  // it still come through.
  Object.assign(cut, { text: "news.comment", times });
  await phone.tap("Submit");
  await phone.sees("Your comment was succesfully posted.");
  // With 2, both cuts were used up (2, 1, 0) and a later answer came through. With Infinity the
  // number never falls, so the app must have learned of its success in another way.
  expect(cut.times).toBe(times === 2 ? 0 : times);
  expect(server.db.all(CampaignComment).length - before).toBe(1);
});

/** A phone behind that road. */
async function openFarPhone(as: UserName) {
  // The phone is first opened as any other and then sent to the relay's port. That is another
  // origin for the browser, so what a worker has stored for the first address doesn't answer here.
  const phone = await openPhone({ as, language: "en_US" });
  await phone.page.goto(`http://localhost:${(road.address() as AddressInfo).port}`);
  return phone;
}

/** Sends something whose answer gets lost. */
async function sendInVain(phone: Phone, button: string, failure: RegExp) {
  // Cuts the answers to all calls of the app, however often it tries. The server has still done
  // what was asked, and this is what the tests build on.
  Object.assign(cut, { text: "/api/call", times: Number.POSITIVE_INFINITY });
  await phone.tap(button);
  await phone.sees(failure);
  // From here on answers arrive again, before the message is closed, so that whatever the app asks
  // next is not lost. The text may stay, as it has no effect without times left.
  cut.times = 0;
  // A toast goes by itself.
  if (await phone.page.locator("dialog[open]").count()) await phone.tap("OK");
}

test("leave that is changed after a lost answer takes the place of the first version, also before the approver's eyes", async () => {
  const phone = await openFarPhone("ayse");
  await phone.tap("Vacation Request");
  await phone.tap("Make a leave request");
  await phone.tap("Annual leave");
  await phone.tap("In Turkey");
  await phone.type("Start date", "2026-06-08");
  await phone.type("End date", "2026-06-08");
  await sendInVain(phone, "Make a vacation request", /^Couldn't send your leave request/);

  // The approver finds the request although its sender was told that it failed. This phone goes to
  // the server directly, not by the relay.
  const manager = await openPhone({ as: "zeynep", language: "en_US" });
  await manager.tap("Tasks");
  await manager.tap("SAP HR");
  await manager.tap("First day of leave: 08.06.2026");
  await manager.sees("Approve");
  // The manager's page still shows the version that ends on 8 June when the one that ends on 9
  // June is sent. The tap on "Approve" below is therefore meant for something that no longer
  // exists, and has to be refused.
  await phone.type("End date", "2026-06-09");
  await phone.tap("Make a vacation request");
  await phone.sees("Your leave request has been sent for approval");
  await manager.tap("Approve");
  await manager.sees(/^The request has been changed since you opened it/);
  await manager.tap("OK");
  await manager.sees("09.06.2026");
  await manager.tap("Approve");
  await manager.sees("Approved");
  await manager.sees("2 days");
  // Found by the first day, which both versions share. A second request beside the first would
  // give two end dates here, 08.06. and 09.06.; the one that is left shows that the first was
  // replaced.
  const leave = server.db.all(LeaveRequest).filter(({ StartDate }) => dayText(StartDate) === "08.06.2026");
  expect(leave.map(({ EndDate }) => dayText(EndDate))).toEqual(["09.06.2026"]);
});

test("whoever changes what was approved meanwhile learns of it, and can send the change as a new request", async () => {
  const phone = await openFarPhone("ayse");
  await phone.tap("Vacation Request");
  await phone.tap("Make a leave request");
  await phone.tap("Annual leave");
  await phone.tap("In Turkey");
  await phone.type("Start date", "2026-07-06");
  await phone.type("End date", "2026-07-06");
  await sendInVain(phone, "Make a vacation request", /^Couldn't send your leave request/);
  const [first] = server.db.all(LeaveRequest).filter(({ StartDate }) => dayText(StartDate) === "06.07.2026");
  // The approval is written straight into the database, so the phone can't have heard of it when
  // it sends the change.
  server.db.update(StoredTask, first?.Task ?? "", { CompletedAction: "approve", CompletedOn: server.now() });
  // An approved request can't be replaced any more. So the first tap below only brings the news,
  // with nothing sent in its place, and the second tap sends 8 July as a request of its own.
  await phone.type("Start date", "2026-07-08");
  await phone.type("End date", "2026-07-08");
  await phone.tap("Make a vacation request");
  await phone.sees(/^The first version of your request had arrived and was approved/);
  await phone.tap("Ok");
  await phone.tap("Make a vacation request");
  await phone.sees("Your leave request has been sent for approval");
});

test("another room after a lost answer is the only one that is booked", async () => {
  const phone = await openFarPhone("esra");
  await phone.tap("Meeting Rooms");
  await phone.type("Beginning", "15:00");
  await phone.type("End ", "16:00");
  await phone.tap("Find available meeting rooms");
  await phone.tap("Room: Çınar");
  await sendInVain(phone, "Reserve", /connection/);
  // Çınar is booked on the server at this moment, though the phone was told of a failure. Booking
  // Ihlamur has to give Çınar back, or one person would hold two rooms for the same hour.
  await phone.tap("Cancel");
  await phone.tap("Room: Ihlamur");
  await phone.tap("Reserve");
  await phone.sees("Reservation is made.");
  // A reservation holds the ids of its booker and its room, so the name of the account is looked
  // up first, and the room's name afterwards.
  const { id: Booker } = server.db.first(Account, { Name: "esra" }) ?? {};
  const booked = server.db.all(Reservation, { Booker }).map(({ Room }) => server.db.get(MeetingRoom, Room)?.Name);
  expect(booked).toEqual(["Ihlamur"]);
});

test("of a menu's rating, too, the stars that were sent last count", async () => {
  const phone = await openFarPhone("mehmet");
  await phone.tap("Apps");
  await phone.tap("Dining Hall");
  await phone.tap("İstanbul - Tilvan");
  await phone.tap("Review this menu");
  await phone.tap("2 stars");
  await sendInVain(phone, "Send", /connection/);
  await phone.tap("5 stars");
  await phone.tap("Send");
  await phone.sees("Thanks for your review!");
  // The list has to have the same length, too: a review with 2 stars left beside the one with 5
  // would fail.
  expect(server.db.all(MenuReview)).toMatchObject([{ Rating: 5 }]);
});

test("whoever taps again, since no answer came, has sent it once and reads that it is done", async () => {
  const phone = await openFarPhone("ayse");
  // The first sending reaches the server and loses its answer, the second is the same again. It
  // must lead to the message of success, not to one that says it was done before.
  const sendTwice = async (button: string, failure: RegExp, done: string | RegExp) => {
    await sendInVain(phone, button, failure);
    await phone.tap(button);
    await phone.sees(done);
  };
  await phone.tap("2 surveys are waiting for you");
  await phone.tap("Cafeteria satisfaction");
  await phone.tap("5 stars");
  await sendTwice("Send", /connection/, "Survey answers are sent!");
  await phone.tap("Ok");
  await phone.tap("Back");

  await phone.tap("Internal Ads");
  await phone.tap("View Internal Ads");
  await phone.tap("Forklift Operatörü");
  await sendTwice("Apply", /Couldn't apply for job/, /We have your application/);
  // Each was sent twice and is there once. The plain counts hold because no other test in this
  // file answers a survey or applies for a job.
  expect([server.db.all(SurveyReply).length, server.db.all(JobApplication).length]).toEqual([1, 1]);
  // After the answer has come, the same tap counts as a new application and is refused. Before, it
  // was a repetition and was confirmed.
  await phone.tap("Apply");
  await phone.sees("You have already applied for this position.");
});
