import { setImmediate, setTimeout } from "node:timers/promises";
import { Account, Profile } from "../../model/account";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { MessageType } from "../../model/home";
import { Announcement, Campaign } from "../../model/news";
import { rolesOf } from "../runtime/accounts";
import type { Server } from "../runtime/action";
import type { Db } from "../runtime/db";
import { describeFault } from "../runtime/fault";
import { unconnected } from "./fromCompany";
import { type Push, tell, tellOnceStored } from "./push";

/** One message in somebody's inbox. */
export class Message extends Entity {
  static stored = stored<Message>("Kalto_Notification.Message", "server", {
    lookups: [["Message_Account", "_GUID", "isRead"]],
  });
  /** All who got the same news have it under the same GUID. */
  _GUID = "";
  MessageType: MessageType = "Notification";
  isRead = false;
  _createdDate = date();
  Message_Account = one(() => Account);
  Message_Announcement = one(() => Announcement);
  Message_Campaign = one(() => Campaign);
  Message_Notification = one(() => Notice);
}

/** What a plain notification says. */
export class Notice extends Entity {
  static stored = stored<Notice>("Kalto_Notification.Notification", "server", { lookups: ["About"] });
  TitleTr = "";
  TitleEng = "";
  TextTr = "";
  TextEng = "";
  Link = "";
  /** Asks everybody whether they are safe. */
  IsDisaster = false;
  /** What it is about, for whoever takes it back. */
  About = "";
}

// Only the demo's office calls `sendNews` and `sendNotice`: whoever connects the company's takes this line out.
unconnected.push("news and notifications to everybody");

/** Writes to everybody about something that the newsroom has published. */
export function sendNews(server: Server, item: News): void {
  const isCampaign = "Category" in item;
  const push: Push = {
    Actions: isCampaign ? "Campaign" : "Announcement",
    Identifier: item._GUID,
    Title: isCampaign ? ["Yeni kampanya", "New campaign"] : ["Yeni duyuru", "New announcement"],
    Body: [item.NotificationTextTr, item.NotificationTextEng],
  };
  deliver(server, ofNews(item), push, isCampaign ? "CampaignNotifications" : "AnnouncementNotifications");
}

/** Writes a notification to everybody. A disaster alert also reaches phones whose users want no push messages. */
export function sendNotice(server: Server, values: Partial<Row<Notice>>): void {
  const notice = server.db.insert(Notice, values);
  deliver(server, ofNotice(notice), pushOf(notice), notice.IsDisaster ? "" : "AppNotifications");
}

/** Writes a notification to one person. */
export function sendNoticeTo(server: Server, account: string, values: Partial<Row<Notice>>): void {
  const { db, now } = server;
  const notice = db.insert(Notice, values);
  addMessage(db, account, ofNotice(notice), now());
  if (db.first(Profile, { Profile_Account: account })?.AppNotifications)
    tellOnceStored(server, account, () => db.get(Notice, notice.id) && pushOf(notice));
}

/** Removes the notifications about something from all inboxes. */
export function takeBack(db: Db, About: string): void {
  for (const { id } of db.all(Notice, { About })) {
    for (const message of db.all(Message, { Message_Notification: id })) db.remove(Message, message.id);
    db.remove(Notice, id);
  }
}

/** Goes on with what was on its way to everybody when the server stopped. */
export function resumeDeliveries(server: Server): void {
  for (const delivery of server.db.all(Delivery)) void carryOn(server, delivery);
}

export type News = Row<Announcement> | Row<Campaign>;

export const ofNews = (item: News): Partial<Row<Message>> => ({
  _GUID: item.MessageGUID,
  ...("Category" in item
    ? { MessageType: "Campaign", Message_Campaign: item.id }
    : { MessageType: "Announcement", Message_Announcement: item.id }),
});
export const ofNotice = ({ id }: Row<Notice>): Partial<Row<Message>> => ({ _GUID: id, Message_Notification: id });
const pushOf = (notice: Row<Notice>): Push => ({
  Actions: notice.IsDisaster ? "Disaster" : "",
  Identifier: "",
  Title: [notice.TitleTr, notice.TitleEng],
  Body: [notice.TextTr, notice.TextEng],
});

/** A message that has yet to reach some people. */
export class Delivery extends Entity {
  static stored = stored<Delivery>("Kalto_Notification.Delivery", "server", { few: true });
  Message: Partial<Row<Message>> = {};
  Push: Push = { Actions: "", Identifier: "", Title: ["", ""] };
  /** The user's own switch for such push messages; the inbox gets them all. */
  Wanted: "AnnouncementNotifications" | "CampaignNotifications" | "AppNotifications" | "" = "";
  SentOn = date();
  /** The last profile whose inbox has it. */
  Reached = "";
  /** The last profile whose phones have been told. After a restart, it goes on from there. */
  Told = "";
  /** Those up to there whose phones are still being tried: after a restart, they alone are told again. */
  Tried: readonly string[] = [];
}

function deliver(server: Server, message: Partial<Row<Message>>, push: Push, Wanted: Delivery["Wanted"]) {
  void carryOn(server, server.db.insert(Delivery, { Message: message, Push: push, Wanted, SentOn: server.now() }));
}

/**
 * Reaches some people at a time, so that requests are served in between. The next are told while the phones of others are
 * still being tried, and it ends when all have been told.
 */
async function carryOn(server: Server, begun: Row<Delivery>): Promise<void> {
  const { db, log } = server;
  /** How many phones were given up, by the reason: a line in the log for each would be thousands. */
  const givenUp = new Map<string, number>();
  const counting: Server = {
    ...server,
    log(line) {
      const [reason = ""] = line.split("\n");
      givenUp.set(reason, (givenUp.get(reason) ?? 0) + 1);
    },
  };
  // `Told` is read once: while the disk is full, it stays as it is, and the same phones would ring every minute.
  let last = begun.Told;
  /** The profiles of those whose phones are still being tried, in their order. */
  const tried = new Set(begun.Tried);
  /** Those of them who have yet to be told again. */
  const again = new Set(begun.Tried);
  for (;;) {
    await setImmediate();
    if (!db.isOpen) return;
    try {
      const delivery = db.get(Delivery, begun.id);
      if (!delivery) return;
      // In their order, on which `placeOf` relies.
      const interrupted = [...again].flatMap((id) => db.get(Profile, id) ?? []);
      const next = [...interrupted, ...db.transaction(() => reachNext(db, delivery, last, tried))];
      if (!next.length && !tried.size) {
        db.remove(Delivery, begun.id);
        const reasons = [...givenUp].map(([reason, phones]) => `${phones} × ${reason}`).join("; ");
        if (reasons) log(`Some phones did not get a message to everybody: ${reasons}`);
        return;
      }
      // Only the last phones are still being tried.
      if (!next.length) await setTimeout(1000, undefined, { ref: false });
      for (const { id, Profile_Account = "", ...wants } of next) {
        if (!delivery.Wanted || wants[delivery.Wanted]) {
          const own = { Message_Account: Profile_Account, _GUID: delivery.Message._GUID, isRead: false };
          const settled = tell(counting, Profile_Account, delivery.Push, () => !!db.first(Message, own));
          tried.add(id);
          again.delete(id);
          void settled.then(() => tried.delete(id));
        }
        if (id > last) last = id;
        // Each push message is encrypted, which takes a millisecond.
        await setImmediate();
        if (!db.isOpen) return;
      }
      // Whoever is left wants no such messages any more, or is gone.
      for (const id of again) tried.delete(id);
      again.clear();
    } catch (error) {
      log(`A message to everybody goes on in a minute: ${describeFault(error)}`);
      await setTimeout(60_000, undefined, { ref: false });
    }
  }
}

/**
 * The people after the last to be told. Puts the message into their inboxes, and notes how far it has come, so that nobody
 * gets it twice.
 */
function reachNext(
  db: Db,
  { id, Message, SentOn = new Date(), Reached }: Row<Delivery>,
  last: string,
  tried: ReadonlySet<string>,
): Row<Profile>[] {
  const next = db.sql<{ id: string }>`SELECT id FROM ${Profile} WHERE id > ${last} ORDER BY id LIMIT 50`;
  const profiles = next.map(({ id }) => db.get(Profile, id) as Row<Profile>);
  // After a restart, some are told again who have it already.
  const unreached = profiles.filter(({ id }) => id > Reached);
  db.update(Delivery, id, { ...placeOf(db, last, tried), Reached: unreached.at(-1)?.id ?? Reached });
  for (const { Profile_Account = "" } of unreached) {
    // Whoever has left keeps a profile.
    if (rolesOf(db, Profile_Account).length) addMessage(db, Profile_Account, Message, SentOn);
  }
  return profiles;
}

/**
 * Where to go on after a restart. A long list would be written again and again: it ends before the first one from whom on
 * all are told.
 */
function placeOf(db: Db, Told: string, tried: ReadonlySet<string>): Pick<Row<Delivery>, "Told" | "Tried"> {
  const Tried = [...tried];
  const next = Tried[longestList];
  if (!next) return { Told, Tried };
  const [before] = db.sql<{ id: string | null }>`SELECT max(id) AS id FROM ${Profile} WHERE id < ${next}`;
  return { Told: before?.id ?? "", Tried: Tried.slice(0, longestList) };
}

const longestList = 1000;

/** Puts a message into somebody's inbox. */
export const addMessage = (
  db: Db,
  Message_Account: string,
  message: Partial<Row<Message>>,
  _createdDate: Date,
  isRead = false,
) => db.insert(Message, { ...message, Message_Account, _createdDate, isRead });
