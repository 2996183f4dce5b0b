import { Logout, RestartApp, SetToken } from "../device/session";

/** Ends the session on this phone and starts the app with the one that a token stands for. `step` may time each step. */
export async function switchSession(token: string, step: Step = (_, run) => run()): Promise<void> {
  // Whatever ends the session half way leaves nobody signed in, in place of the last user.
  await step("Set Mobile Login Token device action", () => SetToken("new"));
  await step("Logout", Logout);
  await step("Set Mobile Login Token device action 2", () => SetToken(token));
  await step("Restart app", RestartApp);
}

type Step = (label: string, run: () => void | Promise<void>) => void | Promise<void>;
