import type { PushAction } from "../../model/home";
import { Notification } from "../../model/startup";
import { ParseUrlToObject, RegisterDeepLink } from "../device/deepLinks";
import { runFlow } from "../runtime/flow";
import { toast } from "../runtime/messages";
import { change } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { runAs } from "../runtime/running";
import { open } from "../runtime/stack";
import { isAside } from "../runtime/window";
import { DS_Notification } from "./registerPush";
import { OTE_RefreshNotifications } from "./unread";

/**
 * What the service worker sends: a message that the user has tapped outside of the app, or one that has just arrived. That
 * one brings a port. Without an answer there, the phone itself tells it: a window that has stepped aside leaves it to that.
 */
export function hear(message: Partial<Notification>, port?: MessagePort): unknown {
  if (!port) return show(notificationOf(message));
  if (isAside.peek()) return;
  port.postMessage("told");
  return receive(message);
}

/** The service worker opens a closed app with such a link. */
export function followLinks(): void {
  void RegisterDeepLink((link) => {
    if (new URL(link).pathname === "/open") return runFlow(() => show(ParseUrlToObject(link, Notification)));
  });
}

/**
 * Tells a message once, though it comes by the server's events and as a push message: a network may hold back either. A
 * disaster can't wait for a tap; anything else is left to the user.
 */
export async function receive(message: Partial<Notification>): Promise<void> {
  const notification = notificationOf(message);
  if (told.has(notification.Key)) return;
  if (notification.Key) told.add(notification.Key);
  const isDisaster = notification.Actions === "Disaster";
  // It opens over whatever its user does by now. The inbox counts by itself, and everybody's phone asks at this moment.
  if (isDisaster && !isInboxOpen()) return runAs(undefined, ORN_DisasterNotification);
  await OTE_RefreshNotifications();
  if (isDisaster) return;
  toast(`${notification.Title}\n${notification.Body}`, () => runFlow(() => show(notification)));
}

const told = new Set<string>();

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
