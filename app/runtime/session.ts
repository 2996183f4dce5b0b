import { signal } from "@preact/signals";
import { Account } from "../../model/account";
import type { Role } from "../../model/roles";
import { defaults, type Settings } from "../../model/settings";
import { first, receiveRemovals } from "./objects";
import { request, ServerError, server } from "./server";
import { clearStore, openStore, readNote, writeNote } from "./store";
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
  const last = await readNote<Session>("session");
  let session = last;
  try {
    session = await ask(last?.upTo);
    if (last && session.user?.account !== last.user?.account) {
      await clearStore();
      session = await ask();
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
export const readUpTo = async () => (await readNote<Session>("session"))?.upTo ?? 0;
export async function writeUpTo(upTo: number) {
  const session = await readNote<Session>("session");
  if (session) await writeNote("session", { ...session, upTo });
}

/** Makes the next start read the session, and with it the account's language, from the server again. */
export const forgetSession = () => writeNote("session", undefined);

/** Signs in with name and password; answers the HTTP status. */
export const signIn = async (name: string, password: string) => (await request("POST", "session", { name, password })).status;

/** Has the server put the session that a token stands for into this phone's cookie. */
export async function setToken(token: string): Promise<void> {
  const response = await request("PUT", "session", { token });
  if (!response.ok) throw new ServerError("failed");
}

/** Leaves nothing of the user on this phone, whether or not the server can be told. */
export async function endSession(): Promise<void> {
  const told = request("DELETE", "session").catch(() => {});
  await Promise.all([told, clearStore(), ...[...leftovers].map((clear) => clear())]);
}

/** Adds what else must go with the session: files, credentials, preferences. */
export const atSessionEnd = (clear: () => unknown) => leftovers.add(clear);

interface Session {
  user?: User;
  settings: Settings;
  upTo: number;
}

let settings = defaults;
const leftovers = new Set<() => unknown>();

async function ask(since = 0): Promise<Session> {
  const { removed, ...session } = await server.session.start({ since });
  await receiveRemovals(removed);
  return session;
}
