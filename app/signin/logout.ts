import { endSession } from "../runtime/session";

/** Signs the user out and leaves nothing of theirs on this phone. */
export async function ACT_KaltoLogout(): Promise<void> {
  await endSession();
  location.reload();
}
