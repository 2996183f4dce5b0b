import { expect, test } from "vitest";
import { Account } from "../../model/account";
import { Message } from "../company/messages";
import { startDemo } from "../testing";
import { UserLocation } from "./inbox";

const server = await startDemo();

test("nobody reaches another user's messages", async () => {
  const [ayse, mehmet] = await Promise.all([server.signIn("ayse"), server.signIn("mehmet")]);
  const drill = (await ayse.inbox.list()).find((message) => message.UserLocationVisibility);
  const MessageMobile = { _GUID: drill?._GUID ?? "" };
  await mehmet.inbox.remove({ MessageMobile });
  expect((await mehmet.inbox.list()).some(({ _GUID }) => _GUID === MessageMobile._GUID)).toBe(false);
  const hers = () => ayse.inbox.list();
  const before = await hers();

  const CurrentGeolocation = { Latitude: 41, Longitude: 29, Accuracy: 10, Timestamp: server.now() };
  const answer = { MessageMobile, CurrentGeolocation, IsSafe: true };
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
  const { id } = server.db.first(Account, { Name: "ayse" }) ?? { id: "" };
  const message = server.db.first(Message, { ...MessageMobile, Message_Account: id });
  expect(server.db.all(UserLocation)).toMatchObject([
    { ...CurrentGeolocation, IsSafe: false, UserLocation_Message: message?.id },
  ]);
});

test("before the working day begins, no message of the demo company lies in the future", async () => {
  const now = new Date("2026-03-02T06:30");
  const { db } = await startDemo({ now: () => now });
  expect(Math.max(...db.all(Message).map(({ _createdDate }) => Number(_createdDate)))).toBe(Number(now));
});
