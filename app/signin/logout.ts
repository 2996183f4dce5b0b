import { KaltoLogout, Logout, Reload } from "../device/session";
import { server } from "../runtime/server";

/** Signs the user out, here and at the identity provider, and leaves nothing of theirs on this phone. */
export async function ACT_KaltoLogout(): Promise<void> {
  await leaveSession();
  await Reload();
}

/** Ends the session; at the provider it ends that of the user or of the sign-in attempt with this state. */
export async function leaveSession(state?: string): Promise<void> {
  const address = await server.signin.logoutAddress({ state }).catch((error) => {
    console.error("An error occured refreshing autoLogout.", error);
  });
  await (address ? KaltoLogout(address) : Logout());
}
