import type { Profile } from "../../model/account";
import { currentProfile } from "../patterns/current";
import { commit } from "../runtime/objects";
import { synchronise } from "../runtime/sync";

/** The user's profile as the server has it or, when it can't be reached, as the phone has it. */
export async function DS_ProfileSettings(): Promise<Profile | undefined> {
  const profile = currentProfile();
  if (profile) await synchronise([profile]).catch(() => {});
  return profile;
}

/** Keeps what the user has switched. Without a connection it goes to the server another time. */
export async function OU_SaveAndSyncProfile(): Promise<void> {
  const profile = currentProfile();
  if (!profile) return;
  await commit(profile);
  await synchronise([profile]).catch(() => {});
}
