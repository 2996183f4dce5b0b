import { fromJson } from "../../model/json";
import { runFlow } from "../runtime/flow";
import { backOrAfter } from "../runtime/reach";
import { isAside } from "../runtime/window";
import { OTE_RefreshNotifications } from "./unread";

/**
 * Follows the push messages of the signed-in user, once for the whole app: those that come while it is
 * open, and those that the user taps outside of it.
 */
export function followPushes(): void {
  if (following) return;
  following = true;
  listen();
  // Without HTTP/2, all windows of a browser share six connections.
  isAside.subscribe((isNow) => isNow && events.close());
  // At once: a message that nobody listens for is lost.
  navigator.serviceWorker?.addEventListener(
    "message",
    ({ data, ports }) => void runFlow(async () => (await pushed()).hear(data, ports[0])),
  );
  void pushed().then(({ followLinks }) => followLinks(), console.warn);
}

let following = false;
let events: EventSource;

/** The landing page opens sooner without what a message leads to. */
const pushed = () => import("./pushed");

function listen() {
  events = new EventSource("/api/events");
  events.addEventListener("message", ({ data }) => {
    const { kind, message } = fromJson(data);
    if (kind === "push") void runFlow(async () => (await pushed()).receive(message));
  });
  // The phone has missed what came while it was offline or asleep.
  events.addEventListener("open", () => {
    pause = firstPause;
    void OTE_RefreshNotifications();
  });
  // Browsers try again after a lost connection, but not after a refusal, which a proxy gives while the server is down.
  events.addEventListener("error", () => {
    if (events.readyState === EventSource.CLOSED) void listenAgain();
  });
}

const firstPause = 5000;
let pause = firstPause;

async function listenAgain() {
  // The server says why: it may be away, which the app then knows, or the session may have ended, and the app with it.
  await OTE_RefreshNotifications();
  // Phones that were refused at the same moment must not all come back at once, nor every few seconds.
  await backOrAfter(pause * (0.5 + Math.random()));
  pause = Math.min(pause * 2, 5 * 60_000);
  if (!isAside.peek()) listen();
}
