import { signal } from "@preact/signals";
import { Account } from "../../model/account";
import type { Role } from "../../model/roles";
import { defaults, type Settings } from "../../model/settings";
import { first, receiveRemovals } from "./objects";
import { request, ServerError, server } from "./server";
import { clearStore, endStore, openStore, readNote, writeNote } from "./store";
import { language } from "./texts";

export interface User {
  /** The id of the user's account. */
  account: string;
  name: string;
  roles: readonly Role[];
}

/** Who is signed in on this phone; nobody has the role `Anonymous`. */
export const user = signal<User | undefined>();

export const rolesOf = (who: User | undefined): readonly Role[] => who?.roles ?? ["Anonymous"];

/** Whether the user has one of these roles. */
export const hasRole = (...roles: readonly Role[]): boolean => rolesOf(user.value).some((role) => roles.includes(role));

/** A setting of this deployment. */
export const setting = <Name extends keyof Settings>(name: Name): Settings[Name] => settings[name];

/**
 * Opens the store and learns from the server who is signed in. Without a network the app goes on
 * as it was left; with another user the store of the last one is gone before anything is shown.
 */
export async function startSession(): Promise<void> {
  await openStore();
  if (await readNote("ended")) {
    await request("DELETE", "session");
    await writeNote("ended", undefined);
  }
  const last = await readNote<Session>("session");
  const owner = first(Account)?.id;
  let session = last;
  try {
    session = await ask(owner ? await readUpTo() : 0);
    if (owner && session.user?.account !== owner) {
      await clearStore();
      session = await ask(0);
    }
    await writeNote("session", session);
  } catch (error) {
    if (!last || !(error instanceof ServerError && error.code === "offline")) throw error;
  }
  if (!session) return;
  user.value = session.user;
  settings = session.settings;
  followLanguage();
}

/** The language is the account's; a start and every download may bring another. */
export function followLanguage() {
  const code = first(Account)?.User_Language?.Code;
  if (code) language.value = code;
}

/** How far the phone has followed the server's changes. */
export const readUpTo = async () => (await readNote<number>("upTo")) ?? 0;
export const writeUpTo = (upTo: number) => writeNote("upTo", upTo);

/** Makes the next start read the session, and with it the account's language, from the server again. */
export const forgetSession = () => writeNote("session", undefined);

/** Signs in with name and password; answers the HTTP status, 0 without a connection. */
export const signIn = (name: string, password: string): Promise<number> =>
  begin("POST", { name, password }).then(
    () => 200,
    (error: ServerError) => error.status,
  );

/** Has the server put the session that a token stands for into this phone's cookie. */
export const setToken = (token: string) => begin("PUT", { token });

/** Leaves nothing of the user on this phone, whether or not the server can be told. */
export async function endSession(): Promise<void> {
  const told = request("DELETE", "session").then(
    () => true,
    () => false,
  );
  await endStore();
  // Only the server can take the cookie away: the next start tries again before it asks who is signed in.
  if (!(await told)) await writeNote("ended", true);
}

interface Session {
  user?: User;
  settings: Settings;
}

let settings = defaults;

async function begin(method: "POST" | "PUT", who: object) {
  await request(method, "session", who);
  await writeNote("ended", undefined);
}

async function ask(since: number): Promise<Session> {
  const { removed, upTo, ...session } = await server.session.start({ since });
  await receiveRemovals(removed);
  await writeUpTo(upTo);
  return session;
}
