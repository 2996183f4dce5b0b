import * as v from "valibot";
import type { EntityClass, Row } from "../../model/entity";
import { Announcement, Campaign } from "../../model/news";
import { CurrentGeolocation } from "../company/geolocation";
import { Message, type News, Notice } from "../company/messages";
import { action, list, Refusal, type Session, text } from "../runtime/action";
import type { Db } from "../runtime/db";
import { describeFault } from "../runtime/fault";
import { keepAnswer, UserLocation } from "./disaster";

const MessageMobile = v.strictObject({ _GUID: text });

export const inbox = {
  /** The user's messages, newest first. */
  list: action({}, (_, session) => {
    const { db, account } = session;
    const messages = db.all(Message, { Message_Account: account.id });
    const shown = messages.sort((a, b) => Number(b._createdDate) - Number(a._createdDate)).map(shownWith(db, messages));
    const isEmpty = (message: (typeof shown)[number]) =>
      !(message.NotificationMobile ?? message.AnnouncementMobileInbox ?? message.CampaignMobileInbox);
    removeLater(session, shown.filter(isEmpty));
    return shown.filter((message) => !isEmpty(message));
  }),

  countUnread: action({}, (_, { db, account }) => {
    // Counted in the index, because news to everybody makes every open app ask at the same moment.
    const [unread] = db.sql<{ count: number }>`
      SELECT count(*) AS count FROM ${Message} WHERE Message_Account = ${account.id} AND isRead = ${false}`;
    return unread?.count ?? 0;
  }),

  markRead: action({ MessageMobile }, ({ MessageMobile }, session) => mark(session, own(session, MessageMobile), true)),
  markUnread: action({ MessageMobile }, ({ MessageMobile }, session) =>
    mark(session, own(session, MessageMobile), false),
  ),
  markAllRead: action({}, (_, session) => {
    const unread = session.db.all(Message, { Message_Account: session.account.id, isRead: false });
    for (const message of unread) mark(session, message, true);
  }),

  remove: action({ MessageMobile }, ({ MessageMobile }, session) => remove(session, [MessageMobile])),
  removeList: action({ MessageMobileList: list(MessageMobile, 20_000) }, ({ MessageMobileList }, session) =>
    remove(session, MessageMobileList),
  ),

  /** The news item that a message is about, also when its days are over. */
  announcement: action({ GUID: text }, ({ GUID }, { db }) =>
    db.first(Announcement, { _GUID: GUID, Status: "Published" }),
  ),
  campaign: action({ GUID: text }, ({ GUID }, { db }) => db.first(Campaign, { _GUID: GUID, Status: "Published" })),

  /** Stores whether the user is safe and, if the phone tells it, where they are. */
  answerDisaster: action(
    { MessageMobile, CurrentGeolocation: v.optional(CurrentGeolocation), IsSafe: v.boolean() },
    ({ MessageMobile, CurrentGeolocation, IsSafe }, session) => {
      const message = own(session, MessageMobile);
      if (!message) throw new Refusal("invalid", "no message of the user's");
      keepAnswer(session, message, { ...CurrentGeolocation, IsSafe });
      mark(session, message, true);
    },
  ),
};

/** A message that the phone names, if it is the user's. One that is missing was deleted on another phone. */
const own = ({ db, account }: Session, { _GUID }: { _GUID: string }): Row<Message> | undefined =>
  db.first(Message, { _GUID, Message_Account: account.id });

function remove({ db, account }: Session, named: readonly { _GUID: string }[]): void {
  const _GUID = named.map((message) => message._GUID);
  for (const { id } of db.all(Message, { Message_Account: account.id, _GUID })) db.remove(Message, id);
}

/**
 * For messages about what the company has deleted: nobody can see them, and the badge would count them for ever. The call
 * itself only reads, so that the inbox also opens while the disk is full.
 */
function removeLater(session: Session, messages: readonly { _GUID: string }[]): void {
  if (!messages.length) return;
  setImmediate(() => {
    try {
      if (session.db.isOpen) session.db.transaction(() => remove(session, messages));
    } catch (error) {
      session.log(`Messages about deleted news stay: ${describeFault(error)}`);
    }
  });
}

const mark = ({ db }: Session, message: Row<Message> | undefined, isRead: boolean): void =>
  void (message && db.update(Message, message.id, { isRead }));

/** Shows one of these messages. What they are about is read for all of them at once: there may be hundreds. */
function shownWith(db: Db, messages: readonly Row<Message>[]) {
  const ids = (of: "Message_Notification" | "Message_Announcement" | "Message_Campaign") => [
    ...new Set(messages.flatMap((message) => message[of] ?? [])),
  ];
  const notices = new Map(db.all(Notice, { id: ids("Message_Notification") }).map((notice) => [notice.id, notice]));
  const announcements = itemsOf(db, Announcement, ids("Message_Announcement"));
  const campaigns = itemsOf(db, Campaign, ids("Message_Campaign"));
  const alerts = messages.filter(({ Message_Notification = "" }) => notices.get(Message_Notification)?.IsDisaster);
  const answers = db.all(UserLocation, { UserLocation_Message: alerts.map(({ id }) => id) });
  const answered = new Set(answers.map(({ UserLocation_Message }) => UserLocation_Message));
  return ({ id, _GUID, MessageType, isRead, _createdDate, ...about }: Row<Message>) => {
    const notice = notices.get(about.Message_Notification ?? "");
    return {
      _GUID,
      MessageType,
      isRead,
      _createdDate,
      /** Whether a disaster alert waits for the user's answer. */
      UserLocationVisibility: !!notice?.IsDisaster && !answered.has(id),
      NotificationMobile: notice,
      AnnouncementMobileInbox: announcements.get(about.Message_Announcement ?? ""),
      CampaignMobileInbox: campaigns.get(about.Message_Campaign ?? ""),
    };
  };
}

/** The parts of news items that the inbox shows, without the pictures. */
function itemsOf(db: Db, type: EntityClass<News>, ids: readonly string[]) {
  const items = db.sql<{ id: string; _GUID: string; EndDate: number | null; TitleTr: string; TitleEng: string }>`
    SELECT id, _GUID, EndDate, TitleTr, TitleEng FROM ${type}
    WHERE id IN (SELECT value FROM json_each(${JSON.stringify(ids)}))`;
  return new Map(
    items.map(({ id, EndDate, ...item }) => [id, { ...item, EndDate: EndDate ? new Date(EndDate) : undefined }]),
  );
}
