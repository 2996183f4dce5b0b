import type { PushAction } from "../../model/home";
import { Notification } from "../../model/startup";
import { ParseUrlToObject, RegisterDeepLink } from "../device/deepLinks";
import { runFlow } from "../runtime/flow";
import { toast } from "../runtime/messages";
import { change } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { runAs } from "../runtime/running";
import { open } from "../runtime/stack";
import { DS_Notification } from "./registerPush";
import { OTE_RefreshNotifications } from "./unread";

/** Shows what a message is about that the user has tapped outside of the app. */
export const follow = (message: Partial<Notification>) => show(notificationOf(message));

/** The service worker opens a closed app with such a link. */
export function followLinks(): void {
  void RegisterDeepLink((link) => {
    if (new URL(link).pathname === "/open") return runFlow(() => show(ParseUrlToObject(link, Notification)));
  });
}

/** A disaster can't wait for a tap; anything else is told and left to the user. */
export async function receive(message: Partial<Notification>): Promise<void> {
  const notification = notificationOf(message);
  const isDisaster = notification.Actions === "Disaster";
  // It opens over whatever its user does by now. The inbox counts by itself, and everybody's phone asks at this moment.
  if (isDisaster && !isInboxOpen()) return runAs(undefined, ORN_DisasterNotification);
  await OTE_RefreshNotifications();
  if (isDisaster) return;
  toast(`${notification.Title}\n${notification.Body}`, () => runFlow(() => show(notification)));
}

function notificationOf(message: Partial<Notification>): Notification {
  const notification = DS_Notification();
  change(notification, message);
  return notification;
}

const show = (notification: Notification) => handlers[notification.Actions as PushAction]?.(notification);

const isInboxOpen = () => stack.value.at(-1)?.name === "Kalto_Mobile.Notifications_Inbox";

const ORN_DisasterNotification = () => (isInboxOpen() ? undefined : open("Kalto_Mobile.Notifications_Inbox"));

const handlers: Record<PushAction, (notification: Notification) => unknown> = {
  Announcement: async (notification) => (await import("./news")).OON_Announcement(notification),
  Campaign: async (notification) => (await import("./news")).OON_Campaign(notification),
  LeaveRequestTask: async (notification) => (await import("../tasks/core/person")).OON_LeaveRequestTask(notification),
  Disaster: ORN_DisasterNotification,
  "": ORN_DisasterNotification,
};
