import { signal } from "@preact/signals";
import { Account } from "../../model/account";
import { toJson } from "../../model/json";
import type { Role } from "../../model/roles";
import { defaults, type Settings } from "../../model/settings";
import { first, receiveRemovals } from "./objects";
import { connection, request, ServerError, server } from "./server";
import { clearStore, endStore, keepWaiting, openStore, readNote, writeNote } from "./store";
import { language } from "./texts";
import { goOn, readUpTo, restoreUpTo, writeUpTo } from "./upTo";

interface User {
  /** The id of the user's account. */
  account: string;
  name: string;
  roles: readonly Role[];
  /** Whether the server kept much back when it was asked, because this phone had yet to be confirmed. */
  isHeld?: boolean;
}

/** Who is signed in on this phone; nobody has the role `Anonymous`. */
export const user = signal<User | undefined>();

const rolesOf = (who: User | undefined): readonly Role[] => who?.roles ?? ["Anonymous"];

/** Whether the user has one of these roles. */
export const hasRole = (...roles: readonly Role[]): boolean => rolesOf(user.value).some((role) => roles.includes(role));

/** A setting of this deployment. */
export const setting = <Name extends keyof Settings>(name: Name): Settings[Name] => settings[name];

/** Opens the store and takes up the session as this phone last knew it; false when it knows of none. */
export async function openSession(): Promise<boolean> {
  await openStore();
  const [session, owner = ""] = await Promise.all([
    readNote<Session>("session"),
    readNote<string>("owner"),
    restoreUpTo(),
  ]);
  connection.owner = owner;
  if (session) take(session);
  return !!session;
}

/**
 * Learns from the server who is signed in, and what has changed. False when the phone has the data of
 * somebody else, or of one who lost all roles: it has forgotten them, and must ask everything anew.
 */
export async function askSession(): Promise<boolean> {
  try {
    const since = readUpTo();
    const { removed, all, upTo, isDismissed, ...session } = await server.session.start({ since });
    if (isDismissed) throw new ServerError("expired");
    if (session.user)
      await goOn(since, upTo, Promise.all([receiveRemovals(removed, all), follow(session.user.account)]));
    else {
      // First, or the next start would not ask for what is gone by then.
      await writeUpTo(0);
      // The same user finds again what waits to be sent; until then nothing else of theirs stays.
      await keepWaiting();
    }
    if (toJson(session) !== known) await writeNote("session", session);
    take(session);
    return true;
  } catch (error) {
    if (!(error instanceof ServerError && error.code === "expired")) throw error;
    // The note has the last user's notifications removed, and the identity provider ask who signs in.
    await clearStore({ left: { isTold: true } satisfies Leaving });
    user.value = undefined;
    connection.owner = known = "";
    await restoreUpTo();
    return false;
  }
}

/** The language is the account's; a start and every download may bring another. */
export function followLanguage() {
  const code = first(Account)?.User_Language?.Code;
  if (code) language.value = code;
}

/** Makes the next start read the session, and with it the account's language, from the server again. */
export function forgetSession(): Promise<void> {
  known = "";
  return writeNote("session", undefined);
}

/** Signs in with name and password; answers the HTTP status, 0 without a connection. */
export const signIn = (name: string, password: string): Promise<number> =>
  begin("POST", { name, password }).then(
    () => 200,
    (error: ServerError) => error.status,
  );

/** Has the server put the session that a token stands for into this phone's cookie. */
export const setToken = (token: string) => begin("PUT", { token });

/** Leaves nothing of the user on this phone, at once. The next start tells the server, which alone can take the cookie away. */
export const endSession = () => endStore({ left: { isTold: false } satisfies Leaving });

/** Noted from a user's leaving until the next one signs in, who must not get in with what the last one left behind. */
interface Leaving {
  /** Whether the server knows. */
  isTold: boolean;
  /** Names a failed sign-in at the identity provider, whose session there must end, too. */
  state?: string;
}
export const readLeaving = () => readNote<Leaving>("left");
export const writeLeaving = (leaving: Leaving | undefined) => writeNote("left", leaving);

interface Session {
  user?: User;
  settings: Settings;
}

let settings = defaults;
/** The session as it stands in the store, to write it only when it is another. */
let known = "";

async function begin(method: "POST" | "PUT", who: object) {
  await request(method, "session", who);
  // A new session has ended the last one at the server.
  if (await readLeaving()) await writeLeaving({ isTold: true });
  await forgetSession();
}

function take(session: Session) {
  known = toJson(session);
  user.value = session.user;
  settings = session.settings;
  followLanguage();
}

/** Notes whose data the phone has from now on. */
async function follow(account: string) {
  if (account === connection.owner) return;
  connection.owner = account;
  await Promise.all([writeNote("owner", account), writeLeaving(undefined)]);
}
