import type { Profile } from "../../model/account";
import { getPlatform } from "../device/platform";
import { currentProfile } from "../patterns/current";
import { toast, withProgress } from "../runtime/messages";
import { commit } from "../runtime/objects";
import { ServerError } from "../runtime/server";
import { synchronise } from "../runtime/sync";
import { syncLater } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";

/** The user's profile. It shows at once what the phone has, and a moment later what the server has. */
export function DS_ProfileSettings(): Profile | undefined {
  const profile = currentProfile();
  if (profile) void send(profile);
  return profile;
}

/** Keeps what the user has switched. */
export async function OU_SaveAndSyncProfile(): Promise<void> {
  const profile = currentProfile();
  if (!profile) return;
  await commit(profile);
  await synchronise([profile]).catch((error) => {
    console.warn(error);
    if (error instanceof ServerError && error.isWaiting) toast(syncLater);
  });
}

/** Why this phone can't get the notifications that its user switches on; nothing where it can. */
export function pushObstacle(): Wording | undefined {
  if (!("PushManager" in globalThis)) return getPlatform() === "ios" ? onlyFromHomeScreen : notInBrowser;
  if (globalThis.Notification?.permission === "denied") return notAllowed;
}

const onlyFromHomeScreen = [
  "Bildirimler yalnızca ana ekrandaki uygulamaya gelir: Paylaş'a, sonra Ana Ekrana Ekle'ye dokunun ve uygulamayı oradan açın.",
  "Notifications only reach the app on the home screen: tap Share, then Add to Home Screen, and open the app from there.",
] as const;
const notInBrowser = ["Bu tarayıcıya bildirim gelmez.", "This browser gets no notifications."] as const;
const notAllowed = [
  "Telefonunuz bu uygulamanın bildirimlerine izin vermiyor. Telefonunuzun ayarlarından izin verebilirsiniz.",
  "Your phone doesn't allow notifications from this app. You can allow them in the phone's settings.",
] as const;

/** Sends all that waits on the phone and fetches all that is new. */
export async function synchroniseApp(): Promise<void> {
  await withProgress("", "sends", () => synchronise());
  toast(["Uygulama senkronize edildi.", "The app has been synchronized."]);
}

/** Without a connection, the profile is sent another time. */
const send = (profile: Profile) => synchronise([profile]).catch(console.warn);
