import { createHash, randomBytes, scrypt, timingSafeEqual } from "node:crypto";
import { promisify } from "node:util";
import { Account, isDirectorOrAbove, Language, Profile } from "../../model/account";
import { dayLength } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { newId } from "../../model/id";
import type { Role } from "../../model/roles";
import { MobileDevice } from "../../model/signin";
import { Refusal, type Server, type Session, type User } from "./action";
import type { Db } from "./db";
import { Limit } from "./limit";

/** What only the server knows of an account. It has the account's id. */
export class Access extends Entity {
  static stored = stored<Access>("Administration.Access", "server");
  Roles: Role[] = [];
  /** Empty for those who can't sign in with a password. */
  Password = "";
}

/** Stands for an account until it expires. Its id is the hash of the text that the phone holds. */
export class Token extends Entity {
  static stored = stored<Token>("Administration.Token", "server", { lookups: ["ValidUntil"] });
  Token_Account = one(() => Account);
  ValidUntil = date();
  /** To be exchanged for a session. */
  Once = false;
  /** The key of the request that has exchanged it. */
  Redeemed = "";
  /** The account's roles when the session began: the phone holds what these allowed. */
  Roles: Role[] = [];
  /** Whether the phone has yet to show that the account may be used on it. */
  Unconfirmed = false;
  /** Whether the account has moved to another phone. It stands for nobody then, and tells this phone why. */
  Moved = false;
}

type Clocked = Pick<Server, "db" | "now">;

/** A text with which a phone can sign in as this account: valid for one minute, and once. */
export const tokenFor = (server: Clocked, account: string): string =>
  makeToken(server, account, minute, { Once: true });

/** The token of a new session. */
export function openSession(server: Server, account: string): string {
  const { db, now, settings } = server;
  db.sql`DELETE FROM ${Token} WHERE ValidUntil < ${now()}`;
  const Unconfirmed = settings[deviceCheck] && !mayUseAnyPhone(db.first(Profile, { Profile_Account: account }));
  return makeToken(server, account, settings.SessionDays * dayLength, { Unconfirmed });
}

/** Has a session that is used last as long as a new one. True when it did not yet: written once a day, for each phone asks often. */
export function prolongSession({ db, now, settings }: Server, id: string): boolean {
  const time = now().getTime();
  const days = settings.SessionDays;
  const until = db.get(Token, id)?.ValidUntil?.getTime() ?? Number.POSITIVE_INFINITY;
  if (until > time + Math.max(days - 1, days / 2) * dayLength) return false;
  db.update(Token, id, { ValidUntil: new Date(time + days * dayLength) });
  return true;
}

/** Whether somebody's account is not bound to one phone. */
export const mayUseAnyPhone = (profile: Row<Profile> | undefined): boolean => isDirectorOrAbove(profile?.DirectorLevel);

/** Ends the hold on a session: the account may be used on its phone. */
export const confirmPhone = ({ db, id }: Session): void =>
  void db.sql`UPDATE ${Token} SET Unconfirmed = ${false} WHERE id = ${id}`;

/** Whether the phone of this session is still signed in, and not held. */
export function isSessionOpen(server: Server, id: string): boolean {
  const session = server.db.get(Token, id);
  const isValid = !!session?.ValidUntil && session.ValidUntil > server.now() && !session.Moved;
  return isValid && !!rolesOf(server.db, session.Token_Account).length && !isHeld(server, session);
}

export const closeSession = ({ db }: Server, token: string) => db.remove(Token, hashed(token));

export const closeThisSession = ({ db, id }: Session) => db.remove(Token, id);

/** Exchanges a one-time token for its account: once, and again only if the browser repeats the same `request`. */
export function redeem(server: Server, token: string, request = newId()): string | undefined {
  const known = find(server, token, true);
  if (!known || (known.Redeemed && known.Redeemed !== request)) return;
  server.db.update(Token, known.id, { Redeemed: request });
  return known.Token_Account;
}

/** What an account may do, in a fixed order; nothing without one. */
export const rolesOf = (db: Db, account: string | undefined): Role[] =>
  (db.get(Access, account)?.Roles ?? []).toSorted();

/** The user whose session has this token. */
export function userOf(server: Server, token: string | undefined): User | undefined {
  const { db } = server;
  const session = token ? find(server, token, false) : undefined;
  const account = db.get(Account, session?.Token_Account);
  if (!session || !account) return;
  const roles = rolesOf(db, account.id);
  return {
    session: session.id,
    account,
    profile: db.first(Profile, { Profile_Account: account.id }),
    roles,
    hasNewRoles: String(roles) !== String(session.Roles),
    language: db.get(Language, account.User_Language)?.Code ?? "tr_TR",
    isHeld: () => isHeld(server, session),
  };
}

/** Signs the user out on all other phones, which learn why. */
export const closeOtherSessions = ({ db, id, account }: Session): void =>
  void db.sql`UPDATE ${Token} SET Moved = ${true} WHERE Token_Account = ${account.id} AND id != ${id}`;

/** Whether this was the token of a session that ended because the account moved to another phone. */
export const hasMoved = ({ db }: Server, token: string | undefined): boolean =>
  !!token && !!db.get(Token, hashed(token))?.Moved;

/** The account with this name and password. After some wrong tries a name must wait. */
export async function checkPassword({ db, now }: Server, name: string, password: string): Promise<string | undefined> {
  if (!tries.take(now(), name)) throw new Refusal("wait");
  const account = db.first(Account, { Name: name });
  const known = db.get(Access, account?.id)?.Password;
  // An unknown name takes as long as a wrong password, so nobody learns which names there are.
  const [salt = "", key = ""] = (known || `${"0".repeat(32)}:${"0".repeat(64)}`).split(":");
  const fits = timingSafeEqual(await derive(password, salt), Buffer.from(key, "hex"));
  if (!known || !fits) return;
  tries.clear(name);
  return account?.id;
}

export async function hashPassword(password: string): Promise<string> {
  const salt = randomBytes(16).toString("hex");
  return `${salt}:${(await derive(password, salt)).toString("hex")}`;
}

const minute = 60_000;

/** Sign-ins that did not succeed, by name. */
const tries = new Limit(5, 15);

const derive = (password: string, salt: string) => promisify(scrypt)(password, salt, 32) as Promise<Buffer>;

const hashed = (token: string) => createHash("sha256").update(token).digest("hex");

const deviceCheck = "Kalto_Web.DeviceRegistrationCheck";

/** Asked anew each time: a session that began before the account had a phone is held as soon as there is one. */
const isHeld = ({ db, settings }: Server, session: Row<Token>): boolean =>
  settings[deviceCheck] &&
  (db.get(Token, session.id) ?? session).Unconfirmed &&
  !!db.first(MobileDevice, { MobileDevice_Account: session.Token_Account });

function makeToken({ db, now }: Clocked, account: string, milliseconds: number, kind: Partial<Row<Token>>) {
  const token = randomBytes(32).toString("base64url");
  const ValidUntil = new Date(now().getTime() + milliseconds);
  const Roles = rolesOf(db, account);
  db.insert(Token, { id: hashed(token), Token_Account: account, ValidUntil, Roles, ...kind });
  return token;
}

/** A token that is still valid. */
function find({ db, now }: Server, token: string, once: boolean) {
  const known = db.get(Token, hashed(token));
  return known?.Once === once && !known.Moved && known.ValidUntil && known.ValidUntil > now() ? known : undefined;
}
