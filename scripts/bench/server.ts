/** How long the server holds everybody up for one request, in a company of 50,000 people. */
import { monitorEventLoopDelay } from "node:perf_hooks";
import { AccountEmployeeBenefit } from "../../model/benefits";
import { Employee } from "../../server/company/company";
import { StoredTask } from "../../server/company/task";
import { growCompany } from "../../server/demo/crowd";
import { start } from "../../server/start";
import { signIn } from "../../server/testPhone";

const log: string[] = [];
const now = () => new Date();
const server = await start({ port: 0, dataDir: process.env.DATA_DIR ?? "", now, log: (line) => log.push(line) });
const { db, address } = server;
growCompany({ db, now });

const zeynep = await signIn({ address, db, now, log }, "zeynep");
const mehmet = await signIn({ address, db, now, log }, "mehmet");
const onur = await signIn({ address, db, now, log }, "onur");
const { QRCode: QrCode = "" } = db.first(AccountEmployeeBenefit) ?? {};
const nobody = await signIn({ address, db, now, log });
const self = db.first(Employee, { FullName: "Zeynep Arslan" });
// Each person may ask for only a few codes.
const workers = db.all(Employee, {
  BlueCollar: true,
  EmployeeNumber: [...Array(9)].map((_, n) => `${40_030_001 + 2 * n}`),
});
const { AppItemId = "" } = db.first(StoredTask, { Approver: self?.id }) ?? {};
const task = { source: "SapHR", AppItemId, TaskPernr: self?.EmployeeNumber ?? "" } as const;

const versions = (items: object[]) =>
  (items as { _GUID: string; _changedDate?: Date }[]).map(({ _GUID, _changedDate }) => ({ _GUID, _changedDate }));
const AnnouncementDeviceList = versions(await zeynep.news.announcements({ AnnouncementDeviceList: [] }));
const CampaignsGUIDList = versions(await zeynep.news.campaigns({ CampaignsGUIDList: [] }));

const { upTo } = await zeynep.session.start({ since: 0 });

/** Signs in at the demo's identity provider, up to what the app sends to the server. */
async function comeBack() {
  const DeviceId = "bench";
  const ReturnUrl = `${address}/oauth/v2/callback`;
  const link = await nobody.signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId, AsksAgain: false });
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
await report("Code by SMS", () => {
  const { Phone = "" } = workers.pop() ?? {};
  return nobody.signin.sendCode({ PhoneNumber: Phone, DeviceId: "bench" });
});
await report("Sign-in by e-mail address", (answer) => nobody.signin.exchange(answer), comeBack);

const delay = monitorEventLoopDelay({ resolution: 1 });
delay.enable();
await fetch(`${address}/api/demo/office?do=Announcement`);
const begun = performance.now();
while (db.sql`SELECT id FROM "Kalto_Notification.Delivery"`.length)
  await new Promise((resolve) => setTimeout(resolve, 100));
console.log(
  `A news item to everybody: nobody waits longer than ${(delay.max / 1e6).toFixed(0)} ms, and it takes ${((performance.now() - begun) / 1000).toFixed(0)} s`,
);
await server.close();

/** The median of some tries, the connection included. */
async function report<Prepared = void>(
  what: string,
  act: (prepared: Prepared) => Promise<unknown>,
  prepare?: () => Promise<Prepared>,
) {
  const times: number[] = [];
  while (times.length < 9) {
    const prepared = (await prepare?.()) as Prepared;
    const begun = performance.now();
    await act(prepared);
    times.push(performance.now() - begun);
  }
  console.log(`${what}: ${times.sort((a, b) => a - b)[4]?.toFixed(1)} ms`);
}
