import * as v from "valibot";
import { date, Entity, type EntityClass, number, one, type Row, stored } from "../../model/entity";
import { Announcement, Campaign } from "../../model/news";
import { CurrentGeolocation } from "../company/geolocation";
import { Message, type News, Notice } from "../company/messages";
import { action, list, Refusal, type Session, text } from "../runtime/action";
import type { Db } from "../runtime/db";

/** Somebody's answer to a disaster alert. */
export class UserLocation extends Entity {
  static stored = stored<UserLocation>("Kalto_Notification.UserLocation", "server");
  IsSafe = false;
  /** Empty when the phone did not tell its place. */
  Latitude = number();
  Longitude = number();
  Accuracy = number();
  Timestamp = date();
  UserLocation_Message = one(() => Message);
}

const MessageMobile = v.strictObject({ _GUID: text });

export const inbox = {
  /** The user's messages, newest first. */
  list: action({}, (_, { db, account }) =>
    db
      .all(Message, { Message_Account: account.id })
      .sort((a, b) => Number(b._createdDate) - Number(a._createdDate))
      .map((message) => show(db, message)),
  ),

  countUnread: action({}, (_, { db, account }) => {
    // Counted in SQL, because news to everybody makes every open app ask at the same moment.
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
      if (!message || !session.db.get(Notice, message.Message_Notification)?.IsDisaster)
        throw new Refusal("invalid", "no alert of the user's");
      session.db.insert(UserLocation, { ...CurrentGeolocation, IsSafe, UserLocation_Message: message.id });
    },
  ),
};

/** A message that the phone names, if it is the user's. One that is missing was deleted on another phone. */
const own = ({ db, account }: Session, { _GUID }: { _GUID: string }): Row<Message> | undefined =>
  db.first(Message, { _GUID, Message_Account: account.id });

function remove(session: Session, messages: { _GUID: string }[]): void {
  for (const named of messages) {
    const message = own(session, named);
    if (message) session.db.remove(Message, message.id);
  }
}

const mark = ({ db }: Session, message: Row<Message> | undefined, isRead: boolean): void =>
  void (message && db.update(Message, message.id, { isRead }));

function show(db: Db, { id, _GUID, MessageType, isRead, _createdDate, ...about }: Row<Message>) {
  const notice = db.get(Notice, about.Message_Notification);
  return {
    _GUID,
    MessageType,
    isRead,
    _createdDate,
    /** Whether a disaster alert waits for the user's answer. */
    UserLocationVisibility: !!notice?.IsDisaster && !db.first(UserLocation, { UserLocation_Message: id }),
    NotificationMobile: notice,
    AnnouncementMobileInbox: itemOf(db, Announcement, about.Message_Announcement),
    CampaignMobileInbox: itemOf(db, Campaign, about.Message_Campaign),
  };
}

/** The part of a news item that the inbox shows. There may be hundreds, so their pictures are not read. */
function itemOf(db: Db, type: EntityClass<News>, id: string | undefined) {
  if (!id) return;
  const [item] = db.sql<{ _GUID: string; EndDate: number | null; TitleTr: string; TitleEng: string }>`
    SELECT _GUID, EndDate, TitleTr, TitleEng FROM ${type} WHERE id = ${id}`;
  return item && { ...item, EndDate: item.EndDate ? new Date(item.EndDate) : undefined };
}
