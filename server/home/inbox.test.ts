/*
 * Tests who can reach a message, how people in danger are reported to the mailbox, and what
 * deleted news does to the inbox. The first three tests share a server, so answers stored by one
 * are still there in the next. Sent texts are read back from `undelivered`, which has to be
 * emptied before they are counted. The last test starts a server of its own with a fixed clock.
 */
import { expect, test } from "vitest";
import { Announcement } from "../../model/news";
import { Employee } from "../company/company";
import { undelivered } from "../company/gateway";
import { Message, Notice } from "../company/messages";
import { startDemo } from "../testing";
import { tellUnheard, Unheard, UserLocation } from "./disaster";

const server = await startDemo();

test("nobody reaches another user's messages", async () => {
  const [ayse, mehmet] = await Promise.all([server.signIn("ayse"), server.signIn("mehmet")]);
  const drill = (await ayse.inbox.list()).find((message) => message.UserLocationVisibility);
  const MessageMobile = { _GUID: drill?._GUID ?? "" };
  // A copy of his own would have the same `_GUID`, so it goes first: whatever the calls below
  // still changed would be hers.
  await mehmet.inbox.remove({ MessageMobile });
  expect((await mehmet.inbox.list()).some(({ _GUID }) => _GUID === MessageMobile._GUID)).toBe(false);
  const hers = () => ayse.inbox.list();
  const before = await hers();

  const CurrentGeolocation = { Latitude: 41, Longitude: 29, Accuracy: 10, Timestamp: server.now() };
  const answer = { MessageMobile, CurrentGeolocation, IsSafe: true };
  // `own` searches by `_GUID` and account together, so this is refused before `keepAnswer` stores
  // anything.
  await expect(mehmet.inbox.answerDisaster(answer)).rejects.toMatchObject({ code: "invalid" });
  // Who deleted a message on another phone can still open it here.
  await mehmet.inbox.markRead({ MessageMobile });
  await mehmet.inbox.markUnread({ MessageMobile });
  await mehmet.inbox.markAllRead();
  await mehmet.inbox.remove({ MessageMobile });
  await mehmet.inbox.removeList({ MessageMobileList: [MessageMobile] });
  expect(await hers()).toEqual(before);

  await ayse.inbox.answerDisaster({ MessageMobile, CurrentGeolocation, IsSafe: false });
  expect((await hers()).some((message) => message.UserLocationVisibility)).toBe(false);
});

test("whoever is in danger reaches the emergency mailbox; thousands share a message, and deleting theirs hides nobody", async () => {
  const phones = await Promise.all((["ayse", "hasan", "zeynep", "kemal"] as const).map((name) => server.signIn(name)));
  const answer = { MessageMobile: { _GUID: server.db.first(Notice, { IsDisaster: true })?.id ?? "" } };
  const CurrentGeolocation = { Latitude: 41, Longitude: 29, Accuracy: 10, Timestamp: server.now() };
  server.setTime("2026-03-02T10:00");
  // The answer at the end of the previous test also reports danger, and its text would be counted
  // here.
  undelivered.length = 0;
  // Turns each text into its recipient and the names in it. A name ends at the space before the
  // bracket that holds the employee number.
  const inDanger = () =>
    undelivered.map(({ to, text }) => [to, ...[...text.matchAll(/GÜVENDE DEĞİL: ([^(]+) /g)].map(([, name]) => name)]);
  const to = "emergency@kalto.example";

  const [first, ...others] = phones;
  await first?.inbox.answerDisaster({ ...answer, CurrentGeolocation, IsSafe: false });
  await expect.poll(inDanger).toEqual([[to, "Ayşe Demir"]]);
  // The `s` flag lets `.` cross line breaks, since title and place stand on later lines than the
  // name.
  expect(undelivered[0]?.text).toMatch(/Ayşe Demir \(\d{8}\), \+90.*Deprem tatbikatı.*Konum: 41, 29/s);
  // The first answer has used up the limit, so these wait in `Unheard`.
  for (const phone of others) await phone.inbox.answerDisaster({ ...answer, IsSafe: false });
  // Of two answers, the last one counts.
  await others[2]?.inbox.answerDisaster({ ...answer, IsSafe: true });
  expect(undelivered).toHaveLength(1);
  // The first call sends both waiting people in one text and empties the table, so the second
  // finds nothing to send.
  tellUnheard({ ...server, log: () => {} });
  tellUnheard({ ...server, log: () => {} });
  await expect.poll(inDanger).toEqual([
    [to, "Hasan Çetin", "Zeynep Arslan"],
    [to, "Ayşe Demir"],
  ]);

  // An SMS holds only some of them.
  const names = Array.from({ length: 30 }, (_, place) => `Person ${place}`);
  // A text has 226 or 227 letters. Six with their blank lines make at most 1372, a seventh would
  // pass 1500, so 30 people need five messages.
  for (const name of names) server.db.insert(Unheard, { Text: `GÜVENDE DEĞİL: ${name} (${"1".repeat(200)})` });
  undelivered.length = 0;
  tellUnheard({ ...server, log: () => {} });
  await expect.poll(() => inDanger().flatMap(([, ...those]) => those)).toHaveLength(names.length);
  expect(undelivered).toHaveLength(5);
  expect(Math.max(...undelivered.map(({ text }) => text.length))).toBeLessThanOrEqual(1500);

  // Where nobody would read it, nobody is told that it was sent.
  const { EmergencyMailbox } = server.settings;
  server.settings.EmergencyMailbox = "";
  await expect(first?.inbox.answerDisaster({ ...answer, IsSafe: false })).rejects.toMatchObject({
    code: "unconnected",
  });
  server.settings.EmergencyMailbox = EmergencyMailbox;

  await first?.inbox.remove(answer);
  const people = server.db.all(UserLocation).map(({ Person }) => server.db.get(Employee, Person)?.FullName);
  // `first` leads although she answered repeatedly, because `keepAnswer` updates her row instead
  // of adding one. Whoever turned out safe is kept too.
  expect(people.slice(-4)).toEqual(["Ayşe Demir", "Hasan Çetin", "Zeynep Arslan", "Kemal Aksoy"]);
});

test("a message goes with the news that it is about, and the badge counts it no more", async () => {
  const deniz = await server.signIn("deniz");
  const before = await deniz.inbox.list();
  const { _GUID } = before.find((message) => message.AnnouncementMobileInbox)?.AnnouncementMobileInbox ?? { _GUID: "" };
  server.db.remove(Announcement, server.db.first(Announcement, { _GUID })?.id ?? "");
  // Listing hides the message and has `removeLater` delete it afterwards. `countUnread` counts
  // stored rows, so it relies on that deletion.
  const left = await deniz.inbox.list();
  expect(left).toEqual(before.filter((message) => message.AnnouncementMobileInbox?._GUID !== _GUID));
  expect(await deniz.inbox.countUnread()).toBe(left.filter(({ isRead }) => !isRead).length);
});

test("before the working day begins, no message of the demo company lies in the future", async () => {
  const now = new Date("2026-03-02T06:30");
  const { db } = await startDemo({ now: () => now });
  // Equality asks for more than an upper bound: the newest message has to carry the present moment
  // itself.
  expect(Math.max(...db.all(Message).map(({ _createdDate }) => Number(_createdDate)))).toBe(Number(now));
});
