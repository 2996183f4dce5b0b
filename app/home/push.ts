import type { PushAction } from "../../model/home";
import { fromJson } from "../../model/json";
import { Notification } from "../../model/startup";
import { ParseUrlToObject, RegisterDeepLink } from "../device/deepLinks";
import { runFlow } from "../runtime/flow";
import { toast } from "../runtime/messages";
import { change } from "../runtime/objects";
import { open, stack } from "../runtime/stack";
import { DS_Notification } from "./registerPush";
import { OTE_RefreshNotifications } from "./unread";

/**
 * Follows the push messages of the signed-in user, once for the whole app: those that come while it is
 * open, and those that the user taps outside of it.
 */
export function followPushes(): void {
  if (following) return;
  following = true;
  listen();
  navigator.serviceWorker?.addEventListener("message", ({ data }) => void runFlow(() => show(notificationOf(data))));
  void RegisterDeepLink((link) => {
    // The service worker opens a closed app with such a link.
    if (new URL(link).pathname === "/open") return runFlow(() => show(ParseUrlToObject(link, Notification)));
  });
}

let following = false;

function listen() {
  const events = new EventSource("/api/events");
  events.addEventListener("message", ({ data }) => {
    const { kind, message } = fromJson(data);
    if (kind === "push") void runFlow(() => receive(notificationOf(message)));
  });
  // The phone has missed what came while it was offline or asleep.
  events.addEventListener("open", OTE_RefreshNotifications);
  // Browsers try again after a lost connection, but not after a refusal, which a proxy gives while the server is down.
  events.addEventListener("error", () => {
    if (events.readyState === EventSource.CLOSED) setTimeout(listen, 5000);
  });
}

function notificationOf(message: Partial<Notification>): Notification {
  const notification = DS_Notification();
  change(notification, message);
  return notification;
}

/** A disaster can't wait for a tap; anything else is told and left to the user. */
async function receive(notification: Notification) {
  await OTE_RefreshNotifications();
  if (notification.Actions === "Disaster") return ORN_DisasterNotification();
  toast(`${notification.Title}\n${notification.Body}`, () => runFlow(() => show(notification)));
}

const show = (notification: Notification) => handlers[notification.Actions as PushAction]?.(notification);

const ORN_DisasterNotification = () => {
  const isThere = stack.value.at(-1)?.name === "Kalto_Mobile.Notifications_Inbox";
  return isThere ? undefined : open("Kalto_Mobile.Notifications_Inbox");
};

const handlers: Record<PushAction, (notification: Notification) => unknown> = {
  Announcement: async (notification) => (await import("./news")).OON_Announcement(notification),
  Campaign: async (notification) => (await import("./news")).OON_Campaign(notification),
  LeaveRequestTask: async (notification) => (await import("../tasks/core/person")).OON_LeaveRequestTask(notification),
  Disaster: ORN_DisasterNotification,
  "": ORN_DisasterNotification,
};
