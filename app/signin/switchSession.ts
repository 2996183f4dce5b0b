import { Logout, RestartApp, SetToken } from "../device/session";

/** Ends the session on this phone and starts the app with the token's session. `step` may time each step. */
export async function switchSession(token: string, step: Step = (_, run) => run()): Promise<void> {
  // If this stops half way, nobody is signed in, rather than the last user.
  await step("Set Mobile Login Token device action", () => SetToken("new"));
  await step("Logout", Logout);
  await step("Set Mobile Login Token device action 2", () => SetToken(token));
  await step("Restart app", RestartApp);
}

type Step = (label: string, run: () => void | Promise<void>) => void | Promise<void>;
