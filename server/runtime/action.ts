import * as v from "valibot";
import { type Account, type LanguageCode, type Profile, sideOf } from "../../model/account";
import { parseDate } from "../../model/dates";
import type { Entity, EntityClass, Row } from "../../model/entity";
import { employees, type Role } from "../../model/roles";
import type { Db, Sent } from "./db";
import { Limit } from "./limit";
import type { ServerSettings } from "./settings";

/** What the app calls: it checks who asks and what was sent before it runs. */
export interface Action<Input, Output> {
  (input: Input, session: Session): Output | Promise<Output>;
  /** What the input must look like. */
  schema?: v.GenericSchema;
}

/**
 * Something that the app may ask of the server. The input is exactly these fields, the roles are
 * those who may call; with "Anonymous" among them also somebody who has not signed in.
 *
 *     list: action({ source: picklist(sources), page: number() }, ({ source, page }, session) => …),
 *     count: action({}, (_, session) => …, ["VIP"]),
 *
 * It runs in a transaction: an error leaves nothing written, and a call that a browser repeats is carried
 * out once. Only an `async` action that throws keeps what it has written, even before its first `await`: it writes
 * last, in one `db.transaction`. Without one, it may write twice when the call is repeated.
 *
 * Every text and list of the input has a length, or one phone could hold up all others.
 */
export function action<Fields extends v.ObjectEntries, Output>(
  fields: Fields,
  run: (input: v.InferOutput<Strict<Fields>>, session: Session) => Output | Promise<Output>,
  roles: readonly Role[] = employees,
): Action<v.InferInput<Strict<Fields>>, Output> {
  const schema: Strict<Fields> = v.strictObject(fields);
  const act: Action<v.InferInput<Strict<Fields>>, Output> = (input, session) => {
    if (!roles.includes("Anonymous") && !session.hasRole(roles)) {
      throw new Refusal(session.signedIn ? "forbidden" : "expired");
    }
    const { success, output, issues } = v.safeParse(schema, input ?? {});
    // The paths only: the values may be secrets.
    if (!success) throw new Refusal("invalid", issues.map((issue) => v.getDotPath(issue)).join(", "));
    return run(output as v.InferOutput<Strict<Fields>>, session);
  };
  return Object.assign(act, { schema });
}

/** For inputs: a short text, as people type it into a field. */
export const text = v.pipe(v.string(), v.maxLength(200));

/** For inputs: a text to which its form sets no limit. */
export const longText = v.pipe(v.string(), v.maxLength(100_000));

/** For inputs: a file as Base64. A request is no larger. */
export const base64 = v.pipe(v.string(), v.maxLength(15 * 1024 * 1024));

/** For inputs: so many of something at most. */
export const list = <Item extends v.GenericSchema>(item: Item, most: number) =>
  v.pipe(v.array(item), v.maxLength(most));

/** For inputs: what a camera has read, from whatever code was held before it. */
export const scannedCode = v.pipe(v.string(), v.maxLength(5000), v.trim());

/** For inputs: the id of an object that a phone has made. */
export const id = v.pipe(v.string(), v.regex(/^[0-9a-z]{24}$/));

/** For inputs: a day as dd.MM.yyyy, since the midnight of a phone abroad may be another day here. */
export const day = v.pipe(
  text,
  v.transform((text) => parseDate(text, "dd.MM.yyyy")),
  v.date(),
);

/** For inputs: one to five stars, or none. */
export const stars = v.optional(v.pipe(v.number(), v.integer(), v.minValue(1), v.maxValue(5)));

type Strict<Fields extends v.ObjectEntries> = v.StrictObjectSchema<Fields, undefined>;

/** Why a request was refused, as the phone learns it. */
export type RefusalCode =
  | "closed"
  | "expired"
  | "failed"
  | "forbidden"
  | "invalid"
  | "missing"
  | "moved"
  /** There is no address, or no number, to which a code could go. */
  | "noMail"
  | "noPhone"
  | "outdated"
  /** Several people have the address by which somebody signs in. */
  | "shared"
  | "tooLarge"
  | "unconnected"
  | "unknown"
  | "wait"
  | "wrong";

/** Refuses a request. */
export class Refusal extends Error {
  constructor(
    readonly code: RefusalCode,
    /** For the server's log. */
    detail?: string,
  ) {
    super(detail);
  }
}

/** What a server works with. */
export interface Server {
  db: Db;
  settings: ServerSettings;
  now(): Date;
  log(line: string): void;
}

export interface User {
  /** The id of the session. */
  session: string;
  account: Row<Account>;
  profile: Row<Profile> | undefined;
  roles: readonly Role[];
  /** Whether the roles are no longer those with which the session began. */
  hasNewRoles: boolean;
  language: LanguageCode;
  /** Whether the phone is a second one that has yet to be confirmed. The answer changes once it is. */
  isHeld(): boolean;
}

/** A text in the app's two languages. */
export type Pair = readonly [turkish: string, english: string];

/** Who asks, and what an action needs to answer. */
export class Session {
  readonly db: Db;
  readonly settings: ServerSettings;
  readonly roles: readonly Role[];
  readonly language: LanguageCode;
  /** When the call reached the server. What a company's systems answer can take its time. */
  readonly arrived: Date;
  /** The rows that travel with the answer. */
  readonly brought: Sent[] = [];
  /** Set it where the answer holds a token or a document: other answers are kept for a day, to be given again. */
  isSecret = false;
  /** Who asks, as long as they have a role: without one nobody is let in. */
  private readonly user?: User;

  constructor(
    /** Logs in nobody's name. */
    readonly server: Server,
    private readonly caller?: User,
    /** The network from which the request came. */
    readonly network = "",
  ) {
    this.user = caller?.roles.length ? caller : undefined;
    this.db = server.db;
    this.settings = server.settings;
    this.roles = this.user?.roles ?? ["Anonymous"];
    this.language = this.user?.language ?? "tr_TR";
    this.arrived = server.now();
  }

  /** False only in actions that are open to "Anonymous"; there, ask before you use `account` or `profile`. */
  get signedIn(): boolean {
    return !!this.user;
  }

  /** Whether all roles were taken from whoever this session belongs to. */
  get isDismissed(): boolean {
    return !!this.caller && !this.user;
  }

  get id(): string {
    return this.caller?.session ?? "";
  }

  get hasNewRoles(): boolean {
    return !!this.user?.hasNewRoles;
  }

  get isHeld(): boolean {
    return !!this.user?.isHeld();
  }

  get account(): Row<Account> {
    if (!this.user) throw new Refusal("expired");
    return this.user.account;
  }

  get profile(): Row<Profile> {
    const { account, profile } = this.user ?? {};
    if (!profile) throw new Refusal(account ? "missing" : "expired");
    return profile;
  }

  // Arrow functions, so that an action may take them out of the session.

  now = (): Date => this.server.now();

  /** The side of a text that the user reads. */
  say = (text: Pair): string => sideOf(text, this.language);

  /** Whether the user has one of these roles. */
  hasRole = (roles: readonly Role[]): boolean => this.roles.some((role) => roles.includes(role));

  /** Sends stored objects along: they are in the phone's store before the call returns. */
  bring = <T extends Entity>(type: EntityClass<T>, rows: readonly Row<T>[]): void => {
    if (!type.stored || type.stored.lives === "server") throw new Error(`${type.name} is not for phones`);
    this.brought.push(...rows.map((row) => this.db.sent(type, row)));
  };

  log = (message: string): void => {
    if (!this.user && !strangers.take(this.now(), this.network, message.length)) return;
    this.server.log(`${this.user?.account.Name ?? "(nobody)"}: ${message}`);
  };
}

/** How many letters the strangers of one network may add to the log in a minute. Without a limit, they could fill the disk. */
const strangers = new Limit(60_000, 1);
