import { endNotifications } from "../device/endNotifications";
import { KaltoLogout, Reload } from "../device/session";
import { isOutOfReach, request, server } from "../runtime/server";
import { readLeaving, writeLeaving } from "../runtime/session";
import { isLasting } from "../runtime/store";

/** Signs the user out: the phone forgets them at once, and its next start tells the server and the provider. */
export async function ACT_KaltoLogout(): Promise<void> {
  await KaltoLogout();
  await startAnew();
}

/** Ends the session that a failed sign-in left at the identity provider: the next user may be somebody else. */
export async function ACT_KaltoLogoutCustom(state: string): Promise<void> {
  await writeLeaving({ isTold: false, state });
  await startAnew();
}

/**
 * Tells the server that the last user has left, if it doesn't know. Answers the page on which the identity
 * provider ends its own session; there is none for users who signed in another way.
 */
export async function tellOfLeaving(): Promise<string> {
  const leaving = await readLeaving();
  if (leaving) void endNotifications().catch(console.warn);
  if (!leaving || leaving.isTold) return "";
  const address = await server.signin.logoutAddress({ state: leaving.state }).catch((error) => {
    if (isOutOfReach(error)) throw error;
    // The session is over already.
    return "";
  });
  await request("DELETE", "session");
  await writeLeaving({ isTold: true });
  return address;
}

/** Where the phone keeps nothing, the next start would not know that somebody has left. */
async function startAnew(): Promise<void> {
  const goodbye = isLasting() ? "" : await tellOfLeaving();
  await (goodbye ? location.replace(goodbye) : Reload());
}
