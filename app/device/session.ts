import { endSession, forgetSession, setToken, signIn } from "../runtime/session";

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

export const Logout = endSession;

/** Ends the session here and at the identity provider. */
export async function KaltoLogout(address: string): Promise<void> {
  // The provider's page is none of ours: it takes the request with its own cookies, and we can't read the answer.
  const told = fetch(address, { mode: "no-cors", credentials: "include" }).catch((error) =>
    console.warn("Error:", error),
  );
  await Promise.all([endSession(), told]);
}

/** Starts the app again, while the flow that asked for it goes on. */
export const RestartApp = (): void => location.reload();

/** Starts the app again; the flow that asked for it ends here. */
export function Reload(): Promise<never> {
  location.reload();
  return new Promise(() => {});
}

/** Makes the next start ask the server who is signed in, and in which language. */
export const ClearCachedSessionData = forgetSession;
