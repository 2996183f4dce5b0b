import { Reload } from "../device/session";
import { ServerError } from "../runtime/server";

/** Lets the phone keep the app's files, so that it opens without a network. Call it after the first page is drawn. */
export async function installApp() {
  if (import.meta.env.PROD) await navigator.serviceWorker?.register("/worker.js");
}

/** Starts the newest version of the app in place of this one; comes back when this is the newest. */
export async function takeNewVersion(): Promise<void> {
  const registration = await navigator.serviceWorker?.getRegistration();
  await registration?.update().catch(() => {
    throw new ServerError("offline");
  });
  const next = registration?.installing ?? registration?.waiting;
  if (!next) return;
  await reached(next, "installed");
  next.postMessage("take over");
  await reached(next, "activated");
  await Reload();
}

/** Waits for a stage of a new version, which the phone gives up when a file of it can't be fetched. */
function reached(next: ServiceWorker, stage: ServiceWorkerState): Promise<void> {
  return new Promise((resolve, reject) => {
    const look = () => {
      if (next.state === stage) resolve();
      else if (next.state === "redundant") reject(new ServerError("offline"));
    };
    next.addEventListener("statechange", look);
    look();
  });
}
