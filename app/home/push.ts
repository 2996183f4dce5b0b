import { fromJson } from "../../model/json";
import { runFlow } from "../runtime/flow";
import { OTE_RefreshNotifications } from "./unread";

/**
 * Follows the push messages of the signed-in user, once for the whole app: those that come while it is
 * open, and those that the user taps outside of it.
 */
export function followPushes(): void {
  if (following) return;
  following = true;
  listen();
  // At once: a message that nobody listens for is lost.
  navigator.serviceWorker?.addEventListener(
    "message",
    ({ data }) => void runFlow(async () => (await pushed()).follow(data)),
  );
  void pushed().then(({ followLinks }) => followLinks(), console.warn);
}

let following = false;

/** The landing page opens sooner without what a message leads to. */
const pushed = () => import("./pushed");

function listen() {
  const events = new EventSource("/api/events");
  events.addEventListener("message", ({ data }) => {
    const { kind, message } = fromJson(data);
    if (kind === "push") void runFlow(async () => (await pushed()).receive(message));
  });
  // The phone has missed what came while it was offline or asleep.
  events.addEventListener("open", OTE_RefreshNotifications);
  // Browsers try again after a lost connection, but not after a refusal, which a proxy gives while the server is down.
  events.addEventListener("error", () => {
    if (events.readyState === EventSource.CLOSED) setTimeout(listen, 5000);
  });
}
