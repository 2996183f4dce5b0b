import type { Api } from "../feature";
import type { HeldCalls } from "../runtime/held";

/** What the start-up road asks before its check of the phone is passed. A held phone may call nothing else. */
const features: { [Feature in keyof Api]?: readonly (keyof Api[Feature])[] } = {
  session: ["start"],
  startup: ["appInformation", "holidays", "roleChanged", "seedQuickAccess", "versionDetails"],
  // Phones on which the app has yet to take its new version ask for these, too.
  news: ["announcements", "campaigns", "liked"],
  signin: [
    "address",
    "exchange",
    "logoutAddress",
    "sendCode",
    "signInWithCode",
    "collarGroup",
    "earlierDevice",
    "requestDeviceCode",
    "checkResetCode",
    "registerDevice",
  ],
};

const calls = new Set(
  Object.entries(features).flatMap(([feature, actions]) => actions.map((action) => `${feature}.${action}`)),
);

export const held: HeldCalls = {
  mayCall: (action) => calls.has(action),
  isConfirmedBy: (action, answer) =>
    action === "signin.registerDevice" || (action === "signin.earlierDevice" && answer === ""),
};
