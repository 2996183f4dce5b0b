import { type LookupOptions, lookup } from "node:dns";
import { Agent } from "node:https";
import type { LookupFunction } from "node:net";
import { setTimeout } from "node:timers/promises";
import * as v from "valibot";
import { generateRequestDetails, generateVAPIDKeys, sendNotification } from "web-push";
import { Account } from "../../model/account";
import { Entity, one, type Row, stored } from "../../model/entity";
import { Device, type PushAction } from "../../model/home";
import { newId } from "../../model/id";
import { DeviceRegistration, type Notification } from "../../model/startup";
import { isSessionOpen } from "../runtime/accounts";
import { type Pair, type Server, type Session, text } from "../runtime/action";
import { notify } from "../runtime/events";
import { describeFault } from "../runtime/fault";
import { onUpload } from "../runtime/sync";
import { readerOf } from "./company";
import { inTime } from "./fromCompany";
import { Lane } from "./lane";

export interface Push {
  /** What the app does when the message is opened or, for a disaster, at once. */
  Actions: PushAction;
  /** Which object it is about. */
  Identifier: string;
  Title: Pair;
  Body?: Pair;
}

/** A message as phones get it. */
type PhoneMessage = Omit<Notification, "id">;

/**
 * Tells somebody something, in their language: in the open app, and by push message on their phones, as long as it
 * `isNew` to them. Ends when nothing more can be done for any of these, which may take minutes, and for an alert an hour.
 */
export function tell(
  server: Server,
  account: string,
  { Title, Body = ["", ""], ...about }: Push,
  isNew = () => true,
): Promise<unknown> {
  const { db } = server;
  const { say } = readerOf(db, { Employee_Account: account });
  const message: PhoneMessage = {
    ...about,
    Key: newId(),
    Title: say(Title),
    Subtitle: "",
    Body: say(Body).slice(0, 300),
  };
  notify(account, { kind: "push", message });
  return Promise.all(
    db.all(Receiver, { Receiver_Account: account }).map((phone) => send(server, phone, message, isNew)),
  );
}

/**
 * The same from within a transaction, whose end may fail. `find` looks for what the message is about: nobody is told of
 * what was not stored. A failure is only logged, since that was done.
 */
export function tellOnceStored(server: Server, account: string, find: () => Push | undefined): void {
  setImmediate(() => {
    try {
      const push = server.db.isOpen ? find() : undefined;
      if (push) void tell(server, account, push);
    } catch (error) {
      server.log(`Nobody was told of something new: ${describeFault(error)}`);
    }
  });
}

/** Gives the server the keys by which push services know it. It makes a pair once, unless the settings have one. */
export function keepPushKeys({ db, settings }: Server): void {
  if (settings.PushPublicKey) return;
  const { publicKey, privateKey } = db.first(PushKeys) ?? db.insert(PushKeys, generateVAPIDKeys());
  Object.assign(settings, { PushPublicKey: publicKey, PushPrivateKey: privateKey });
}

export class PushKeys extends Entity {
  static stored = stored<PushKeys>("PushNotifications.Keys", "server");
  publicKey = "";
  privateKey = "";
}

/** Where a phone gets its messages. It has the id of its `Device`. */
export class Receiver extends Entity {
  static stored = stored<Receiver>("PushNotifications.Receiver", "server", { lookups: ["DeviceID"] });
  DeviceID = "";
  /** What the phone's push service needs, as JSON. */
  Subscription = "";
  /** Messages are for whoever is signed in: they end with the session. */
  Session = "";
  Receiver_Account = one(() => Account);
}

const subscription = v.pipe(
  v.object({
    endpoint: v.pipe(v.string(), v.maxLength(2000), v.url(), v.startsWith("https://")),
    keys: v.object({ p256dh: text, auth: text }),
  }),
  // Each message to keys that are none would fail, and keep others waiting.
  v.check((phone) => {
    try {
      return !!generateRequestDetails(phone, "?");
    } catch {
      return false;
    }
  }),
);

onUpload(DeviceRegistration, ({ id, DeviceID, DeviceType, RegistrationID }, session) => {
  const { db, account } = session;
  // The phone sends a new one at every start: neither side keeps them, nor the server a note for each.
  db.sql`DELETE FROM ${DeviceRegistration} WHERE id = ${id}`;
  const known = db.first(Receiver, { DeviceID, Subscription: RegistrationID, Receiver_Account: account.id });
  if (known) return void db.update(Receiver, known.id, { Session: session.id });
  // The phone may have been somebody else's until now.
  for (const { id } of db.all(Receiver, { DeviceID })) forget(session, id);
  const others = db.all(Receiver, { Receiver_Account: account.id });
  for (const { id } of others.slice(0, 1 - mostPhones)) forget(session, id);
  if (isPushService(session, RegistrationID)) {
    const device = db.insert(Device, { DeviceType }, account.id);
    db.insert(Receiver, {
      id: device.id,
      DeviceID,
      Subscription: RegistrationID,
      Session: session.id,
      Receiver_Account: account.id,
    });
  }
});

/** Each message is encrypted for each phone, so a person has no more than these: the latest. */
const mostPhones = 10;

function isPushService({ settings, log }: Session, registration: string): boolean {
  const read = v.safeParse(v.pipe(v.string(), v.parseJson(), subscription), registration);
  const host = read.success ? new URL(read.output.endpoint).hostname : "";
  const isKnown = settings.PushServices.split(" ").some((service) => host.endsWith(`.${service}`));
  if (!isKnown) log(`No push service: ${host || "a registration that can't be read"}`);
  return isKnown;
}

/** Ends when the phone has the message, or won't get it any more. Never fails, for most don't wait for it. */
async function send(
  server: Server,
  { id, Subscription }: Row<Receiver>,
  message: PhoneMessage,
  isNew: () => boolean,
): Promise<void> {
  const { db, log, now } = server;
  // After an earthquake, lines fail for longer than usual.
  const end = Number(now()) + (isUrgent(message) ? 60 * 60_000 : 0);
  for (let tries = 0; ; tries++) {
    try {
      return await laneOf(Subscription, message).add(() => tryToSend(server, id, message, isNew));
    } catch (error) {
      if (!db.isOpen) return;
      const { statusCode } = error as { statusCode?: number };
      // The app was removed from the phone, or its user wants no messages any more.
      if (statusCode === 404 || statusCode === 410) return forgetGone(server, id);
      const seconds = [5, 30, 120][tries] ?? (Number(now()) < end ? 120 : 0);
      if (!isPassing(error) || !seconds)
        return log(`A push message was not taken: ${statusCode ?? describeFault(error)}`);
      await setTimeout(seconds * 1000, undefined, { ref: false });
    }
  }
}

/** Without a status, the service could not be reached. */
function isPassing(error: unknown): boolean {
  const { statusCode } = error as { statusCode?: number };
  return !statusCode || statusCode === 429 || statusCode >= 500;
}

/**
 * Each push service has a lane of its own, so that one that hangs holds up no other, and another one for alerts, which
 * must not wait behind news. What waits there is not encrypted yet: thousands of messages that are would fill the memory,
 * and keep a server that is to end from ending.
 *
 * Where a service hangs for some phones, each try for them gives its place to the next one after two seconds. It ends after
 * 15, so that some 400 hang at once; alerts have more places, since a service that only is slow would keep them for long.
 */
function laneOf(subscription: string, message: PhoneMessage): Lane {
  const key = `${new URL(JSON.parse(subscription).endpoint).host} ${isUrgent(message)}`;
  const lane = lanes.get(key) ?? new Lane(isUrgent(message) ? 200 : 50, 2000);
  lanes.set(key, lane);
  return lane;
}

const isUrgent = ({ Actions }: PhoneMessage): boolean => Actions === "Disaster";
const lanes = new Map<string, Lane>();

/**
 * On a dead line, the system takes many seconds to find no address, and looks for two names at a time: alarms and codes by
 * SMS would wait behind thousands of tries. So each service is asked for once for all its phones, one after the other. Where
 * an address is known, nobody waits for the next answer: it may stand behind services that can't be found.
 */
const findAddress: LookupFunction = (host, options, tell) => {
  const answer = asked.get(host) ?? ask(host, options);
  void Promise.resolve(found.get(host) ?? answer).then((answer) => tell(...answer));
};

/** The answer stands for half a minute, be it a failure. */
function ask(host: string, options: LookupOptions): Promise<Answer> {
  const answer = last.then(() => new Promise<Answer>((tell) => lookup(host, options, (...answer) => tell(answer))));
  last = answer;
  asked.set(host, answer);
  void answer.then(async (answer) => {
    if (!answer[0]) found.set(host, answer);
    await setTimeout(30_000, undefined, { ref: false });
    asked.delete(host);
  });
  return answer;
}

type Answer = Parameters<Parameters<LookupFunction>[2]>;
const asked = new Map<string, Promise<Answer>>();
const found = new Map<string, Answer>();
let last: Promise<unknown> = Promise.resolve();

const agent = new Agent({ keepAlive: true, lookup: findAddress });

async function tryToSend(server: Server, id: string, message: PhoneMessage, isNew: () => boolean): Promise<void> {
  const { db, settings } = server;
  // While the message waited, somebody else may have signed in on this phone, or its user may have read it in the app.
  const phone = db.isOpen ? db.get(Receiver, id) : undefined;
  if (!phone || !isSessionOpen(server, phone.Session) || !isNew()) return;
  const { PushContact, PushPublicKey, PushPrivateKey } = settings;
  // That of iPhones takes no message with a made-up address; the others want one, too, but any will do.
  const subject = PushContact || "mailto:it@kalto.example";
  try {
    const sent = sendNotification(JSON.parse(phone.Subscription), JSON.stringify(message), {
      vapidDetails: { subject, publicKey: PushPublicKey, privateKey: PushPrivateKey },
      agent,
      TTL: 24 * 60 * 60,
      // Anything less reaches sleeping phones late.
      urgency: isUrgent(message) ? "high" : "normal",
      timeout: 10_000,
    });
    // That timeout ends with the connection: where an answer is cut, nothing more would come.
    await inTime(sent, "The push service");
  } catch (error) {
    // Each try takes an encryption. Where all fail at once, thousands would keep everybody waiting.
    if (isPassing(error)) await setTimeout(1000, undefined, { ref: false });
    throw error;
  }
}

/** If it can't be forgotten now, the next message finds out again that it is gone. */
function forgetGone(server: Server, id: string): void {
  try {
    forget(server, id);
  } catch (error) {
    server.log(`A phone without the app could not be forgotten: ${describeFault(error)}`);
  }
}

const forget = ({ db }: Pick<Server, "db">, id: string): void =>
  db.transaction(() => {
    db.remove(Receiver, id);
    db.remove(Device, id);
  });
