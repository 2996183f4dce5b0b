import { Account, Language, Profile } from "../../model/account";
import { Content, Statistics_Login } from "../../model/startup";
import type { Sent } from "./db";

/*
 * A session is held while its phone is a second one that nobody has confirmed. It may do what the app
 * does before its own check of the phone is passed, and nothing else.
 */

/** The calls that a held session may make. Whoever starts the server names them, since this folder knows no feature. */
export interface HeldCalls {
  /** By the name of the action: "signin.registerDevice". */
  mayCall(action: string): boolean;
  /** Whether this answer to a call says that the phone may be used. */
  isConfirmedBy(action: string, answer: unknown): boolean;
}

export const mayUploadHeld = (writes: readonly { entity: string }[]): boolean =>
  writes.every(({ entity }) => entity === Statistics_Login.stored.name);

/** What a held phone is sent. A registered phone proves itself by its `DeviceId`, so `MobileDevice` must never be among it. */
export const sentToHeld = [Account, Language, Profile, Content];

export const maySendHeld = ({ entity }: Sent): boolean => sentToHeld.some(({ stored }) => stored.name === entity);
