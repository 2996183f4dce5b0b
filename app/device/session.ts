import { stack } from "../runtime/openPages";
import { endSession, forgetSession, setToken, signIn } from "../runtime/session";
import { untilNothingIsLost } from "../runtime/stack";
import { writeNote } from "../runtime/store";

/** Signs in with name and password and answers the HTTP status: 200 while the signed-in home is on its way, 0 without a connection. */
export async function SignIn(name: string, password: string): Promise<number> {
  if (!name || !password) return 401;
  const status = await signIn(name, password);
  if (status === 200) RestartApp();
  return status;
}

/** Takes the session that a token stands for; one that stands for nobody leaves nobody signed in. */
export async function SetToken(Value: string): Promise<void> {
  if (!Value) throw new Error("Input parameter 'Value' is required");
  await setToken(Value);
}

/** Ends the session. What the user has not sent yet stays for their next one. */
export const Logout = forgetSession;

/** Ends the session, and leaves nothing of its user on this phone. */
export const KaltoLogout = endSession;

/** Starts the app again, while the flow that asked for it goes on. */
export const RestartApp = (): void => location.reload();

/** Starts the app again; the flow that asked for it ends here. */
export function Reload(): Promise<never> {
  location.reload();
  return new Promise(() => {});
}

/**
 * Call it before something keeps the user from going on. Where pages are open already, the app starts anew and asks the
 * server before it opens any: a flow that is under way could else open its page over the one that holds the user.
 */
export async function holdUser(): Promise<void> {
  // Whoever closes the app instead must not get in at the next start, which may not reach the server.
  await writeNote("home", undefined);
  if (!stack.value.length) return;
  await untilNothingIsLost();
  await forgetSession();
  await Reload();
}

/** Makes the next start ask the server who is signed in, and in which language. */
export const ClearCachedSessionData = forgetSession;
