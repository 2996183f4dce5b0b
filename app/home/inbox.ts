import { startOf } from "../../model/dates";
import { Entity } from "../../model/entity";
import { OpenURL } from "../device/links";
import type { Position } from "../device/location";
import { confirmSafety, notHeard, ownPosition, sendPosition } from "../patterns/ownPosition";
import { ask, inform } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { type Answer, isOutOfReach, server, withPatience } from "../runtime/server";
import type { Wording } from "../runtime/texts";
import { showAnnouncement, showCampaign } from "./news";
import {
  countAgain,
  DS_NumberOfNotifications,
  OTE_RefreshNotifications,
  showUnread,
  type UnreadCounter,
} from "./unread";

export type MessageMobile = Answer<"inbox", "list">[number];

/** The state of an open inbox. */
export class NotificationView extends Entity {
  ButtomSheetTrigger = false;
  /** The message on which the sheet's actions work. */
  NotificationView_MessageMobile?: MessageMobile = undefined;
  Messages: readonly MessageMobile[] = [];
  /** How often the list was asked for: only the last answer is shown. */
  Asked = 0;
  /** The alerts that the user has answered here: a list that was on its way meanwhile still asks. */
  Answered: readonly string[] = [];
}

export const DS_NotificationView = () => create(NotificationView);

/** The server's list. It is fetched again whenever the unread counter changes. */
export async function DS_Notifications(view: NotificationView, _: UnreadCounter): Promise<readonly MessageMobile[]> {
  const order = ++view.Asked;
  const listed = server.inbox.list();
  try {
    await showUnread(listed.then((messages) => messages.filter(({ isRead }) => !isRead).length));
    const messages = await listed;
    const asksAgain = (message: MessageMobile) =>
      message.UserLocationVisibility && view.Answered.includes(message._GUID);
    if (order === view.Asked)
      view.Messages = messages.map((message) => (asksAgain(message) ? answered(message) : message));
  } catch (error) {
    // Without the server, what is old is better than an error in its place.
    if (!view.Messages.length || !isOutOfReach(error)) throw error;
  }
  return view.Messages;
}

export const ACT_ToggleBottomSheet = (message: MessageMobile, view: NotificationView) =>
  change(view, { ButtomSheetTrigger: true, NotificationView_MessageMobile: message });

export async function ACT_Notification_OpenURL(message: MessageMobile): Promise<void> {
  const marked = server.inbox.markRead(named(message));
  const link = message.NotificationMobile?.Link.trim();
  // In the tap itself: once it has waited for the server, the page would take the app's own place.
  const opened = !link || OpenURL(link);
  await marked;
  await OTE_RefreshNotifications();
  if (await opened) return;
  await inform([
    "Sayfaya erişilemiyor, lütfen daha sonra tekrar deneyiniz.",
    "URL is unreachable at the moment, please try again later.",
  ]);
}

export async function ACT_ShowAnnouncementView(message: MessageMobile): Promise<void> {
  await read(message);
  const item = message.AnnouncementMobileInbox;
  if (item && !hasEnded(item)) await showAnnouncement(item._GUID);
}

export async function ACT_ShowCampaignView(message: MessageMobile): Promise<void> {
  await read(message);
  const item = message.CampaignMobileInbox;
  if (item && !hasEnded(item)) await showCampaign(item._GUID);
}

/** Whether the last day of a news item is over. */
export const hasEnded = ({ EndDate }: { EndDate?: Date }) => !!EndDate && EndDate < startOf("day", new Date());

export async function ACT_MarkMessageAsUnread(message: MessageMobile, view: NotificationView): Promise<void> {
  await server.inbox.markUnread(named(message));
  view.ButtomSheetTrigger = false;
  await count(DS_NumberOfNotifications().Counter + 1);
}

export async function ACT_DeleteNotification(message: MessageMobile, view: NotificationView): Promise<void> {
  view.ButtomSheetTrigger = false;
  await server.inbox.remove(named(message));
  await OTE_RefreshNotifications();
}

export async function ACT_MarkAllMessagesAsRead(): Promise<void> {
  await server.inbox.markAllRead();
  await count(0);
}

export async function ACT_DeleteAllNotifications({ Messages }: NotificationView): Promise<void> {
  const question: Wording = Messages.some(({ UserLocationVisibility }) => UserLocationVisibility)
    ? [
        "Henüz cevaplamadığınız bir acil durum bildirimi var. Yine de tüm bildirimler silinsin mi?",
        "You haven't answered an emergency alert yet. Delete all notifications anyway?",
      ]
    : ["Tüm bildirimler silinsin mi?", "Delete all notifications?"];
  if (!(await ask(question, { yes: ["Sil", "Delete"] }))) return;
  await server.inbox.removeList({ MessageMobileList: Messages.map(({ _GUID }) => ({ _GUID })) });
  await OTE_RefreshNotifications();
}

export const ACT_SendDisasterData_Safe = (message: MessageMobile, view: NotificationView) =>
  answerDisaster(message, view, true);
export const ACT_SendDisasterData_Unsafe = (message: MessageMobile, view: NotificationView) =>
  answerDisaster(message, view, false);

/**
 * Sends the answer without a position when the phone gives none: that somebody is safe counts more than where. That
 * somebody is not goes at once.
 */
async function answerDisaster(message: MessageMobile, view: NotificationView, IsSafe: boolean) {
  const send = (CurrentGeolocation?: Position) =>
    server.inbox.answerDisaster({ ...named(message), CurrentGeolocation, IsSafe });
  const position = IsSafe ? await ownPosition() : undefined;
  const sent = withPatience(10_000, () => send(position));
  // In the same request: when everybody answers at once, each further one makes others wait.
  const counted = countAgain();
  await sent.catch(notHeard);
  await counted;
  view.Answered = [...view.Answered, message._GUID];
  view.Messages = view.Messages.map((each) => (each._GUID === message._GUID ? answered(each) : each));
  await confirmSafety(IsSafe ? !!position : await sendPosition(send));
}

const answered = (message: MessageMobile) => ({ ...message, isRead: true, UserLocationVisibility: false });

const named = ({ _GUID }: MessageMobile) => ({ MessageMobile: { _GUID } });

async function read(message: MessageMobile) {
  await server.inbox.markRead(named(message));
  await OTE_RefreshNotifications();
}

async function count(Counter: number) {
  await showUnread(Counter);
  await commit(DS_NumberOfNotifications());
}
