/*
 * Runs the weekly post against a demo server and a small local HTTP server that plays the message
 * gateway, and checks who gets which letters and how often. A run writes due letters to the
 * database, then sends them to the gateway, whose accepted messages the first two tests read back.
 * The third test asks one letter for its text directly, without sending. The tests share one
 * database and one clock.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { json } from "node:stream/consumers";
import { afterAll, expect, test } from "vitest";
import { Employee, readerOf } from "../company/company";
import { MissingDay } from "../company/missingDay";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";
import { takeDoorReport } from "./doors";
import { letters } from "./letters";
import { Written, weeklyPost } from "./post";

/**
 * Not cleared between tests, so the second test writes to an address of its own.
 */
const taken: { to: string; text: string }[] = [];
let isDown = false;
const gateway = createServer(async (request, response) => {
  const message = (await json(request)) as { to: string; text: string };
  if (!isDown) taken.push(message);
  response.writeHead(isDown ? 503 : 200).end();
}).listen(0);
const { port } = gateway.address() as AddressInfo;
afterAll(() => gateway.close());
const server = await startDemo({ settings: { MessageGateway: `http://localhost:${port}` } });

const lettersTo = (name: string) => taken.filter(({ to }) => to === `${name}@kalto.example`).map(({ text }) => text);
/**
 * A letter is its title, text and details joined by blank lines, so the first line is the title.
 */
const titlesTo = (name: string) => lettersTo(name).map((text) => text.split("\n")[0]);
const log = () => {};

test("each letter of the week reaches whom it concerns, once", async () => {
  const { id: can, Site: site = "" } = server.db.first(Employee, { FullName: "Can Erdoğan" }) ?? {};
  // Two doors send reports about the same days, as they write them.
  for (const day of [2, 3])
    takeDoorReport(server.db, site, new Date(2026, 2, 8), [{ Person: can, Day: new Date(2026, 2, day, 3) }]);
  const gone = server.db.first(Employee, { FullName: "Murat Özkan" })?.Employee_Account ?? "";
  server.db.update(Access, gone, { Roles: [] });
  const reminder = "Haftalık planınız bekliyor";
  const [directors, automatic] = ["Ofis planınız hazır", "Otomatik planınız"];
  const [nextWeek, lastWeek] = ["Ekibinizin gelecek haftası", "Ekibinizin plana uyumu"];
  // Each row lists all titles that Zeynep and Kemal have received up to that moment, so the rows
  // build on each other and must stay in order of time.
  const week = [
    ["2026-03-05T09:00", [], [directors]],
    // The gateway takes them only at the next start.
    ["2026-03-06T09:00", [], [directors]],
    ["2026-03-06T09:05", [reminder], [directors]],
    ["2026-03-07T12:00", [reminder, reminder], [directors]],
    ["2026-03-08T13:00", [reminder, reminder, automatic, nextWeek], [directors, nextWeek]],
    ["2026-03-09T09:00", [reminder, reminder, automatic, nextWeek, lastWeek], [directors, nextWeek, lastWeek]],
  ] as const;
  for (const [moment, zeynep, kemal] of week) {
    // The refused reminder stays in the Written table. Every weeklyPost call begins again at the
    // first id, so the run at 09:05 finds it.
    isDown = moment === "2026-03-06T09:00";
    server.setTime(moment);
    // The second is a restart: nothing comes again.
    for (const _ of [1, 2]) await weeklyPost({ ...server, log })();
    expect({ zeynep: titlesTo("zeynep.arslan"), kemal: titlesTo("kemal.aksoy") }, moment).toEqual({ zeynep, kemal });
  }
  // He has planned his week, and leads nobody.
  expect(titlesTo("can.erdogan")).toEqual([]);
  // He led a team, and has left.
  expect(titlesTo("murat.ozkan")).toEqual([]);
  // Monday and Tuesday, 2 and 3 March, were reported as missing, which leaves 3 of 5 days as
  // planned.
  expect(lettersTo("zeynep.arslan").at(-1)).toContain(
    "Can Erdoğan: 3/5 gün plana uygun, Pzt Ofis → Kayıt yok, Sal Ofis → Kayıt yok\n",
  );
});

test("a letter that has left does so once, also while the disk is too full to remove it", async () => {
  const { db } = server;
  db.insert(Written, { To: "once@kalto.example", Text: "Bir kez", Until: new Date("2027-01-01") });
  db.sql`CREATE TRIGGER full BEFORE DELETE ON ${Written} BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`;
  // All five runs must share this one function: its closure remembers what the gateway has taken,
  // and a new one would send the letter again.
  const post = weeklyPost({ ...server, log });
  for (const _ of [1, 2, 3]) await post().catch(log);
  db.sql`DROP TRIGGER full`;
  // The third failed run has left its position behind the letter. This run finds nothing there and
  // returns to the start; only the next one removes the letter.
  await post();
  await post();
  expect([lettersTo("once"), db.all(Written)]).toEqual([["Bir kez"], []]);
});

test("managers read how plans were kept only for workdays that the doors have reported", () => {
  const { db } = server;
  const [kemal, can] = ["Kemal Aksoy", "Can Erdoğan"].map((FullName) => db.first(Employee, { FullName }));
  // Relies on the comparison with the plan being the last entry of the list.
  const comparison = letters.at(-1);
  server.setTime("2026-06-08T09:00");
  const lineAbout = (monday: Date) => {
    const manager = db.get(Employee, can?.Manager) ?? kemal;
    const text = manager && comparison?.more(server, manager, monday, readerOf(db, manager));
    return text?.split("\n").find((line) => line.startsWith("Can Erdoğan"));
  };
  // Thursday of this week is a public holiday.
  const april = new Date(2026, 3, 20);
  // Five weekdays less the holiday make 4.
  expect(lineAbout(april)).toBe("Can Erdoğan: kapı kaydı gelmeyen gün: 4");
  // What another site reports says nothing about him.
  takeDoorReport(db, "Bursa Fabrika", new Date(2026, 3, 24), []);
  expect(lineAbout(april)).toBe("Can Erdoğan: kapı kaydı gelmeyen gün: 4");
  // The same report comes twice, with the hour at which the door noted it.
  const Day = new Date(2026, 3, 20, 8);
  for (const _ of [1, 2]) takeDoorReport(db, can?.Site ?? "", new Date(2026, 3, 21), [{ Person: can?.id, Day }]);
  // Found by midnight although the door named 08:00: the hour is cut off, which also makes both
  // reports one row.
  expect(db.all(MissingDay, { Person: can?.id, Day: april })).toHaveLength(1);
  // Monday and Tuesday now count as reported, and he was missing on one of them; Wednesday and
  // Friday remain without a report.
  expect(lineAbout(april)).toBe("Can Erdoğan: 1/2 gün plana uygun, Pzt Ofis → Kayıt yok, kapı kaydı gelmeyen gün: 2");
});
