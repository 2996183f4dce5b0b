import * as v from "valibot";
import { Account, Profile } from "../../model/account";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import type { MessageType } from "../../model/home";
import { Announcement, Campaign } from "../../model/news";
import type { Company } from "../company/company";
import { action, Refusal, type Server, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { type Push, tell } from "./push";

/** One message in somebody's inbox. */
export class Message extends Entity {
  static stored = stored<Message>("Kalto_Notification.Message", "server");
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
class Notice extends Entity {
  static stored = stored<Notice>("Kalto_Notification.Notification", "server");
  TitleTr = "";
  TitleEng = "";
  TextTr = "";
  TextEng = "";
  Link = "";
  /** Asks everybody whether they are safe. */
  IsDisaster = false;
}

/** Somebody's answer to a disaster alert. */
export class UserLocation extends Entity {
  static stored = stored<UserLocation>("Kalto_Notification.UserLocation", "server");
  IsSafe = false;
  Latitude = 0;
  Longitude = 0;
  Accuracy = 0;
  Timestamp = date();
  UserLocation_Message = one(() => Message);
}

const MessageMobile = v.strictObject({ _GUID: v.string() });
const CurrentGeolocation = v.strictObject({
  Latitude: v.pipe(v.number(), v.minValue(-90), v.maxValue(90)),
  Longitude: v.pipe(v.number(), v.minValue(-180), v.maxValue(180)),
  Accuracy: v.pipe(v.number(), v.minValue(0)),
  Timestamp: v.date(),
});

export const inbox = {
  /** The user's messages, newest first. */
  list: action({}, (_, { db, account }) =>
    db
      .all(Message, { Message_Account: account.id })
      .sort((a, b) => Number(b._createdDate) - Number(a._createdDate))
      .map((message) => show(db, message)),
  ),

  countUnread: action({}, (_, session) => unread(session).length),

  markRead: action({ MessageMobile }, ({ MessageMobile }, session) => mark(session, own(session, MessageMobile), true)),
  markUnread: action({ MessageMobile }, ({ MessageMobile }, session) =>
    mark(session, own(session, MessageMobile), false),
  ),
  markAllRead: action({}, (_, session) => {
    for (const message of unread(session)) mark(session, message, true);
  }),

  remove: action({ MessageMobile }, ({ MessageMobile }, session) => remove(session, [MessageMobile])),
  removeList: action({ MessageMobileList: v.array(MessageMobile) }, ({ MessageMobileList }, session) =>
    remove(session, MessageMobileList),
  ),

  /** The news item that a message is about, also when its days are over. */
  announcement: action({ GUID: v.string() }, ({ GUID }, { db }) =>
    db.first(Announcement, { _GUID: GUID, Status: "Published" }),
  ),
  campaign: action({ GUID: v.string() }, ({ GUID }, { db }) =>
    db.first(Campaign, { _GUID: GUID, Status: "Published" }),
  ),

  /** Keeps whether somebody is safe, and where they are. */
  answerDisaster: action(
    { MessageMobile, CurrentGeolocation, IsSafe: v.boolean() },
    ({ MessageMobile, CurrentGeolocation, IsSafe }, session) => {
      const { id, Message_Notification } = own(session, MessageMobile);
      if (!session.db.get(Notice, Message_Notification)?.IsDisaster) throw new Refusal("invalid", "not a disaster");
      session.db.insert(UserLocation, { ...CurrentGeolocation, IsSafe, UserLocation_Message: id });
    },
  ),
};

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

/** Writes a notification to everybody. A disaster alert sounds also on the phones of those who want none. */
export function sendNotice(server: Server, values: Partial<Row<Notice>>): void {
  const notice = server.db.insert(Notice, values);
  const push: Push = {
    Actions: notice.IsDisaster ? "Disaster" : "",
    Identifier: "",
    Title: [notice.TitleTr, notice.TitleEng],
    Body: [notice.TextTr, notice.TextEng],
  };
  deliver(server, ofNotice(notice), push, notice.IsDisaster ? undefined : "AppNotifications");
}

/** What has reached everybody in the demo company so far. */
export function seedInbox(db: Db, company: Company): void {
  for (const { days, ...notice } of notices) seedMessage(db, company, ofNotice(db.insert(Notice, notice)), days);
}

/** Lets everybody in the demo company have got a news item some days ago. */
export const seedNewsMessage = (db: Db, company: Company, item: News, days: number): void =>
  seedMessage(db, company, ofNews(item), days);

type News = Row<Announcement> | Row<Campaign>;

const ofNews = (item: News): Partial<Row<Message>> => ({
  _GUID: item.MessageGUID,
  ...("Category" in item
    ? { MessageType: "Campaign", Message_Campaign: item.id }
    : { MessageType: "Announcement", Message_Announcement: item.id }),
});
const ofNotice = ({ id }: Row<Notice>): Partial<Row<Message>> => ({ _GUID: id, Message_Notification: id });

/** `wanted` is the user's own switch for such push messages; the inbox gets them all. */
function deliver(
  server: Server,
  message: Partial<Row<Message>>,
  push: Push,
  wanted?: "AnnouncementNotifications" | "CampaignNotifications" | "AppNotifications",
) {
  for (const profile of server.db.all(Profile)) {
    const { Profile_Account: account = "" } = profile;
    post(server.db, account, message, server.now());
    if (!wanted || profile[wanted]) tell(server, account, push);
  }
}

function seedMessage(db: Db, { users, day }: Company, message: Partial<Row<Message>>, days: number) {
  for (const { account } of Object.values(users)) post(db, account.id, message, day(-days, 8, days * 7), days > 3);
}

const post = (db: Db, Message_Account: string, message: Partial<Row<Message>>, _createdDate: Date, isRead = false) =>
  db.insert(Message, { ...message, Message_Account, _createdDate, isRead });

const unread = ({ db, account }: Session) => db.all(Message, { Message_Account: account.id, isRead: false });

/** A message that the phone names. */
function own({ db, account }: Session, { _GUID }: { _GUID: string }): Row<Message> {
  const message = db.first(Message, { _GUID, Message_Account: account.id });
  if (!message) throw new Refusal("forbidden", `message ${_GUID} is not the user's`);
  return message;
}

/** Deletes those that are the user's. What isn't there any more, the user has deleted on another phone. */
function remove({ db, account }: Session, messages: { _GUID: string }[]): void {
  for (const { _GUID } of messages) {
    const message = db.first(Message, { _GUID, Message_Account: account.id });
    if (message) db.remove(Message, message.id);
  }
}

const mark = ({ db }: Session, { id }: Row<Message>, isRead: boolean): void => void db.update(Message, id, { isRead });

function show(db: Db, { id, _GUID, MessageType, isRead, _createdDate, ...about }: Row<Message>) {
  const notice = db.get(Notice, about.Message_Notification);
  const item = (news: News | undefined) => {
    if (news) return { _GUID: news._GUID, EndDate: news.EndDate, TitleTr: news.TitleTr, TitleEng: news.TitleEng };
  };
  return {
    ...{ _GUID, MessageType, isRead, _createdDate },
    /** Whether a disaster alert waits for the user's answer. */
    UserLocationVisibility: !!notice?.IsDisaster && !db.first(UserLocation, { UserLocation_Message: id }),
    NotificationMobile: notice,
    AnnouncementMobileInbox: item(db.get(Announcement, about.Message_Announcement)),
    CampaignMobileInbox: item(db.get(Campaign, about.Message_Campaign)),
  };
}

/** With how many days ago each was sent. */
const notices: (Partial<Row<Notice>> & { days: number })[] = [
  {
    days: 1,
    TitleTr: "Bilgi güvenliği eğitimi",
    TitleEng: "Information security training",
    TextTr: "Bu yılın eğitimi açıldı. On dakikanızı ayırın, ay sonuna kadar tamamlayın.",
    TextEng: "This year's course is open. Take ten minutes and finish it by the end of the month.",
    Link: "https://www.example.com/",
  },
  {
    days: 2,
    TitleTr: "Deprem tatbikatı",
    TitleEng: "Earthquake drill",
    TextTr: "Bu bir tatbikattır. Güvende olup olmadığınızı aşağıdaki düğmelerle bildirin.",
    TextEng: "This is a drill. Use the buttons below to tell us whether you are safe.",
    IsDisaster: true,
  },
  {
    days: 9,
    TitleTr: "Otopark bakımı",
    TitleEng: "Car park maintenance",
    TextTr: "Genel Müdürlük otoparkı cumartesi günü bakım nedeniyle kapalı olacak.",
    TextEng: "The car park at headquarters is closed for maintenance on Saturday.",
  },
];
