import { GetDeviceInfo } from "../device/deviceInfo";
import { OpenURL } from "../device/links";
import { Reload } from "../device/session";
import { inform, withProgress } from "../runtime/messages";
import { ServerError } from "../runtime/server";
import { setting } from "../runtime/session";
import { mayRestart } from "../runtime/stack";

/** Opens the app's page in the phone's store; on other systems there is none. */
export async function ACT_UpdateApplicationFromStore_2(): Promise<void> {
  const { SystemName } = await GetDeviceInfo();
  if (SystemName === "Android") await OpenURL(setting("AndroidStoreAddress"));
  if (SystemName === "iOS") await OpenURL(setting("IosStoreAddress"));
}

/** Takes the new version at once: the app comes from the server, not from a store. */
export async function ACT_UpdateApplication(): Promise<void> {
  if (!(await mayRestart())) return;
  await takeNewVersion();
  await inform([
    "Yeni sürüm henüz hazır değil. Lütfen daha sonra tekrar deneyin.",
    "The new version is not ready yet. Please try again later.",
  ]);
}

export const DS_DeviceInfo = GetDeviceInfo;

/** Starts the newest version of the app in place of this one; comes back when this is the newest. */
export const takeNewVersion = () => withProgress(["Güncelleniyor…", "Updating…"], "holds", startNewVersion);

async function startNewVersion(): Promise<void> {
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
