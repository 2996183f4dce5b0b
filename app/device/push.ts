import { setting } from "../runtime/session";

/** Asks the user once whether the app may show notifications; later calls answer what they said. */
export async function RequestNotificationPermission(): Promise<boolean> {
  if (!("Notification" in globalThis)) return false;
  // iPhones put the question only after a tap, and refuse without one.
  if (Notification.permission === "default") await nextTap();
  return (await Notification.requestPermission()) === "granted";
}

/** The address of this installation for the server's messages, with the keys that seal them, as JSON. */
export async function GetPushNotificationToken(): Promise<string> {
  const applicationServerKey = setting("PushPublicKey");
  if (!applicationServerKey) throw new Error("This server sends no push messages");
  const { pushManager } = await navigator.serviceWorker.ready;
  const options = { userVisibleOnly: true, applicationServerKey };
  try {
    return JSON.stringify(await pushManager.subscribe(options));
  } catch (error) {
    // An address that was made for another key keeps the browser from making a new one.
    if (!(await (await pushManager.getSubscription())?.unsubscribe())) throw error;
    return JSON.stringify(await pushManager.subscribe(options));
  }
}

const nextTap = () => new Promise((resolve) => addEventListener("click", resolve, { once: true, capture: true }));
