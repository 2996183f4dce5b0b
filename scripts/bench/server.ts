/** How long the server holds everybody up for one request, and how many it serves at once, in a company of 50,000 people. */
import { monitorEventLoopDelay } from "node:perf_hooks";
import { Worker } from "node:worker_threads";
import { Account } from "../../model/account";
import { AccountEmployeeBenefit } from "../../model/benefits";
import { newId } from "../../model/id";
import { toJson } from "../../model/json";
import { taskSystems } from "../../model/tasks";
import { Employee } from "../../server/company/company";
import { addMessage, Notice, ofNotice } from "../../server/company/messages";
import { StoredTask } from "../../server/company/task";
import { growCompany } from "../../server/demo/crowd";
import { tokenFor } from "../../server/runtime/accounts";
import { start } from "../../server/start";
import { signIn } from "../../server/testPhone";

/**
 * Collects what the server logs, so that only results are printed.
 */
const log: string[] = [];
const now = () => new Date();
/**
 * The server runs in this very process. So the code below can write to its database directly, and
 * the delay of this thread's event loop, measured near the end, is the server's own.
 */
const server = await start({ port: 0, dataDir: process.env.DATA_DIR ?? "", now, log: (line) => log.push(line) });
const { db, address } = server;
// Comes before the sign-ins and all timing, so that every request meets the grown company.
growCompany({ db, now });

const zeynep = await signIn({ address, db, now, log }, "zeynep");
const mehmet = await signIn({ address, db, now, log }, "mehmet");
const onur = await signIn({ address, db, now, log }, "onur");
const { QRCode: QrCode = "" } = db.first(AccountEmployeeBenefit) ?? {};
/**
 * Without a name: the client for requests made before signing in.
 */
const nobody = await signIn({ address, db, now, log });
const self = db.first(Employee, { FullName: "Zeynep Arslan" });
// Each person may ask for only a few codes.
const workers = db.all(Employee, {
  BlueCollar: true,
  EmployeeNumber: [...Array(9)].map((_, n) => `${40_030_001 + 2 * n}`),
});
/**
 * A task that waits for Zeynep's approval, so that she asks for one of her own below.
 */
const { AppItemId = "" } = db.first(StoredTask, { Approver: self?.id }) ?? {};
const task = { source: "SapHR", AppItemId, TaskPernr: self?.EmployeeNumber ?? "" } as const;

/**
 * Keeps only the identity and date of each item, which is what a phone sends to tell what it has.
 * The full lists are fetched once with an empty list, as a new phone would.
 */
const versions = (items: object[]) =>
  (items as { _GUID: string; _changedDate?: Date }[]).map(({ _GUID, _changedDate }) => ({ _GUID, _changedDate }));
const AnnouncementDeviceList = versions(await zeynep.news.announcements({ AnnouncementDeviceList: [] }));
const CampaignsGUIDList = versions(await zeynep.news.campaigns({ CampaignsGUIDList: [] }));

/**
 * How far the first answer reached. "Start" below sends it back, whereas "First start" asks from 0
 * each time.
 */
const { upTo } = await zeynep.session.start({ since: 0 });

/** Signs in at the demo's identity provider, up to what the app sends to the server. */
async function comeBack() {
  const DeviceId = "bench";
  const ReturnUrl = `${address}/oauth/v2/callback`;
  const link = await nobody.signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId, AsksAgain: false });
  // The redirect is not followed, because its `location` header already holds the code and state
  // that the app would pass on.
  const answer = await fetch(`${link}&person=zeynep.arslan@kalto.example`, { redirect: "manual" });
  const { code = "", state = "" } = Object.fromEntries(new URL(answer.headers.get("location") ?? "").searchParams);
  return { code, state, DeviceId };
}

await report("First start", () => zeynep.session.start({ since: 0 }));
await report("Start", () => zeynep.session.start({ since: upTo }));
await report("News of a phone that has them", () => zeynep.news.announcements({ AnnouncementDeviceList }));
await report("Campaigns of a phone that has them", () => zeynep.news.campaigns({ CampaignsGUIDList }));
await report("News of a new phone", () => zeynep.news.announcements({ AnnouncementDeviceList: [] }));
await report("Inbox", () => zeynep.inbox.list());
await report("People search, many found", () => zeynep.people.search({ SearchValue: "demir" }));
await report("People search, nobody found", () => zeynep.people.search({ SearchValue: "qqq" }));
await report("Person search of a task", () =>
  zeynep.tasks.searchPerson({ ...task, SearchText: "emir", TakeCount: 10 }),
);
await report("A task", () => zeynep.tasks.detail(task));
await report("What is left of the leave", () => zeynep.leave.types());
await report("Working hours of a month", () =>
  zeynep.workingHours.marks({ BeginDate: "01.03.2026", EndDate: "31.03.2026" }),
);
await report("An employee by number", () => zeynep.people.employee({ EmployeeId: "40040000" }));
await report("Whether a coupon was handed over", () => mehmet.benefits.isDelivered({ QrCode }));
await report("People with coupons, nobody found", () => onur.benefits.employees({ Site: "main", Search: "qqq" }));
// Takes another worker for each try. The nine numbers above, 40030001 to 40030017 in steps of two,
// match the nine tries of `report`, so the two counts have to change together.
await report("Code by SMS", () => {
  const { Phone = "" } = workers.pop() ?? {};
  return nobody.signin.sendCode({ PhoneNumber: Phone, DeviceId: "bench" });
});
// `comeBack` runs before each try and outside its time, so each exchange gets a code of its own.
await report("Sign-in by e-mail address", (answer) => nobody.signin.exchange(answer), comeBack);

await report(
  "Deletion of 2,000 messages",
  (MessageMobileList) => mehmet.inbox.removeList({ MessageMobileList }),
  async () => {
    // New messages for each try, as the try before has deleted its own. Writing them is not timed,
    // and one transaction spares 2,000 separate ones.
    const messages = Array.from({ length: 2000 }, () => ({ _GUID: newId() }));
    const { id = "" } = db.first(Account, { Name: "mehmet" }) ?? {};
    db.transaction(() => messages.forEach((message) => addMessage(db, id, message, now())));
    return messages;
  },
);
await report("Next week of the office plan", () => zeynep.officePlan.week({ IsNext: true }));

// Some hundred people with the messages of a year, who all open the app at once, as after an earthquake.
const crowd = db.all(Employee, { EmployeeNumber: [...Array(300)].map((_, n) => String(40_045_000 + n)) });
const TextTr = "Servisler yarın yarım saat geç kalkacak. Ayrıntılar için bağlantıya dokununuz.";
/**
 * Only the first notice is about a disaster, as `!item` is true for 0 alone. It is the one
 * answered below.
 */
const notices = Array.from({ length: 400 }, (_, item) => db.insert(Notice, { TextTr, IsDisaster: !item }));
// 400 notices for 300 people make 120,000 messages, all in one transaction. The last argument is
// false for the first four notices and true for the other 396.
db.transaction(() => {
  for (const [item, notice] of notices.entries())
    for (const { Employee_Account = "" } of crowd) addMessage(db, Employee_Account, ofNotice(notice), now(), item > 3);
});
/**
 * Numbers the calls by their place and gives those without input an empty one: `["inbox.list"]`
 * becomes `[{ id: 0, action: "inbox.list", input: {} }]`, the body of one request.
 */
const callsOf = (...calls: [action: string, input?: object][]) =>
  toJson(calls.map(([action, input = {}], id) => ({ id, action, input })));
/**
 * `NUMBER` is replaced in `phones.js` by the staff number of each phone, so that one text serves
 * everybody.
 */
const list = { TasksForPerson: "NUMBER", ViewingMyTasks: false, SearchHistory: false, PageNumber: 1, Search: "" };
const tasksOf = (source: string): [string, object] => ["tasks.list", { ...list, source, SortOrder: "Ascending" }];
/** What an app asks when it starts, each line in one request, and what it asks when its user answers an alert. */
const asked = [
  callsOf(
    ["session.start", { since: db.upTo }],
    ...["holidays", "roleChanged", "seedQuickAccess", "appInformation", "versionDetails"].map((name): [string] => [
      `startup.${name}`,
    ]),
  ),
  callsOf(["surveys.check"], ["inbox.countUnread"]),
  callsOf(["inbox.countUnread"]),
  callsOf(
    ["news.announcements", { AnnouncementDeviceList }],
    ["news.campaigns", { CampaignsGUIDList }],
    ["news.liked"],
    ...taskSystems.map(tasksOf),
  ),
];
const answered = [
  callsOf(["inbox.list"]),
  callsOf(["inbox.answerDisaster", { MessageMobile: { _GUID: notices[0]?.id }, IsSafe: true }], ["inbox.countUnread"]),
];
// The first start of the day writes more.
await rush(asked);
console.log(`Starts a second: ${await rush(asked)}`);
// Six requests for each phone instead of four. The result still counts phones, not requests, so it
// can be compared with the line above.
console.log(`Starts a second, each with an answer to an alert: ${await rush([...asked, ...answered])}`);

/**
 * Switched on only now, so that the rushes above don't count towards the longest delay.
 */
const delay = monitorEventLoopDelay({ resolution: 1 });
delay.enable();
await fetch(`${address}/api/demo/office?do=Announcement`);
/**
 * Taken after the answer has come, so the seconds cover the deliveries still left then. The
 * longest delay includes the request too.
 */
const begun = performance.now();
// The news is out when no delivery is left in the table. Pausing between looks gives the event
// loop back to the server, which has to send in this same thread.
while (db.sql`SELECT id FROM "Kalto_Notification.Delivery"`.length)
  await new Promise((resolve) => setTimeout(resolve, 100));
// The delay is in nanoseconds, so dividing by 1e6 gives milliseconds.
console.log(
  `A news item to everybody: nobody waits longer than ${(delay.max / 1e6).toFixed(0)} ms, and it takes ${((performance.now() - begun) / 1000).toFixed(0)} s`,
);
await server.close();

/** How many phones a second the server can serve that all make these requests, one after another. */
async function rush(requests: readonly string[]): Promise<string> {
  // Tokens are made here because a worker gets only copies of plain data and can't use the
  // database.
  const phones = crowd.map(({ Employee_Account = "", EmployeeNumber: number }) => ({
    token: tokenFor({ db, now }, Employee_Account),
    number,
  }));
  // The path counts from the working directory, which has to be the root of the project. The
  // worker runs from source, not from the bundle.
  const worker = new Worker("./scripts/bench/phones.js", { workerData: { address, phones, requests } });
  // The worker sends one number when all phones are done. If any request fails there, its error
  // rejects this promise instead of leaving it waiting.
  return new Promise((resolve, reject) =>
    worker.once("message", (count: number) => resolve(count.toFixed(0))).once("error", reject),
  );
}

/** The median of some tries, the connection included. */
async function report<Prepared = void>(
  what: string,
  act: (prepared: Prepared) => Promise<unknown>,
  prepare?: () => Promise<Prepared>,
) {
  const times: number[] = [];
  while (times.length < 9) {
    // Done before the clock starts. Without `prepare` this is undefined, which suits the default
    // type `void`.
    const prepared = (await prepare?.()) as Prepared;
    const begun = performance.now();
    await act(prepared);
    times.push(performance.now() - begun);
  }
  // The fifth of nine sorted times, so a slow first try doesn't move the result much.
  console.log(`${what}: ${times.sort((a, b) => a - b)[4]?.toFixed(1)} ms`);
}
