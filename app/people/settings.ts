import type { Profile } from "../../model/account";
import { currentProfile } from "../patterns/current";
import { toast, withProgress } from "../runtime/messages";
import { commit } from "../runtime/objects";
import { ServerError } from "../runtime/server";
import { synchronise } from "../runtime/sync";
import { syncLater } from "../runtime/systemTexts";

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

/** Sends all that waits on the phone and fetches all that is new. */
export async function synchroniseApp(): Promise<void> {
  await withProgress("", "sends", () => synchronise());
  toast(["Uygulama senkronize edildi.", "The app has been synchronized."]);
}

/** Without a connection, the profile is sent another time. */
const send = (profile: Profile) => synchronise([profile]).catch(console.warn);
