import { Account, Language, Profile } from "../../model/account";
import { Content, Statistics_Login } from "../../model/startup";
import type { Api } from "../api";
import type { Sent } from "./db";

/*
 * A session is held while its phone is a second one that nobody has confirmed. It may do what the app
 * does before its own check of the phone is passed, and nothing else.
 */

export const mayCallHeld = (action: string): boolean => calls.has(action);

export const mayUploadHeld = (writes: readonly { entity: string }[]): boolean =>
  writes.every(({ entity }) => entity === Statistics_Login.stored.name);

/** What a held phone is sent. A registered phone proves itself by its `DeviceId`, so `MobileDevice` must never be among it. */
export const sentToHeld = [Account, Language, Profile, Content];

export const maySendHeld = ({ entity }: Sent): boolean => sentToHeld.some(({ stored }) => stored.name === entity);

/** Whether this answer to a call says that the phone may be used. */
export const confirmsPhone = (action: string, answer: unknown): boolean =>
  action === "signin.registerDevice" || (action === "signin.earlierDevice" && answer === "");

const features: { [Feature in keyof Api]?: readonly (keyof Api[Feature])[] } = {
  session: ["start"],
  startup: ["appInformation", "holidays", "isQDXUser", "roleChanged", "seedQuickAccess", "versionDetails"],
  news: ["announcements", "campaigns"],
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
