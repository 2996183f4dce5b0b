import { setMaxListeners } from "node:events";
import { createServer } from "node:http";
import { PassThrough, Readable } from "node:stream";
import { setImmediate as nextTurn } from "node:timers/promises";
import { promisify } from "node:util";
import { constants, createGzip, gzip } from "node:zlib";
import { getRequestListener } from "@hono/node-server";
import { getConnInfo } from "@hono/node-server/conninfo";
import { type Context, Hono, type MiddlewareHandler } from "hono";
import { bodyLimit } from "hono/body-limit";
import { deleteCookie, getCookie, setCookie } from "hono/cookie";
import { etag } from "hono/etag";
import * as v from "valibot";
import { companyZone, dayLength } from "../../model/dates";
import type { EntityClass } from "../../model/entity";
import { newId } from "../../model/id";
import { fromJson, toJson } from "../../model/json";
import {
  checkPassword,
  closeSession,
  hasMoved,
  isSessionOpen,
  openSession,
  prolongSession,
  redeem,
  userOf,
} from "./accounts";
import { type Action, id, Refusal, type RefusalCode, type Server, Session, text, type User } from "./action";
import { appFiles } from "./appFiles";
import { Calls, callsSchema, codeOf, hold, lostSchema } from "./calls";
import { Db } from "./db";
import { forgetDone } from "./done";
import { entryOf } from "./entryOf";
import { eventsOf } from "./events";
import { everyMinute } from "./everyMinute";
import { describeFault } from "./fault";
import { fileFor, forgetFiles, inParts, kindOf, receiveFile } from "./files";
import { type HeldCalls, mayUploadHeld } from "./held";
import { leapAhead } from "./leaps";
import { Limit } from "./limit";
import { lockFolder } from "./lock";
import { networkOf } from "./network";
import { forgetRemovals } from "./removals";
import { type ServerSettings, SettingError } from "./settings";
import { exchange, writesSchema } from "./sync";

// The company's days are the same wherever the server stands.
process.env.TZ = companyZone;

export interface ServerOptions {
  /** 0 takes a free one. */
  port: number;
  /** The folder of the database. */
  dataDir: string;
  /** The folder of the built app; without it, only the server answers. */
  app?: string;
  settings: ServerSettings;
  held: HeldCalls;
  /** All that it stores. */
  entities: readonly EntityClass[];
  parts: readonly Part[];
  now?(): Date;
  log?(line: string): void;
  /** Whether a statement that would read a whole table is an error; for tests. */
  guarded?: boolean;
}

/** What a feature adds to the server. */
export interface Part {
  /** What the app may ask, under the names by which it does: `server.jobs.apply(…)`. */
  actions?: Record<string, Record<string, Action<never, unknown>>>;
  /** Addresses under /api/, by the first word of their path. A function that answers nothing adds none. */
  routes?: Record<string, (server: Server) => Hono | undefined>;
  /** Runs before the server takes its first request. */
  start?(server: Server): void | Promise<void>;
}

/** Starts a server on a database of its own. */
export async function startServer(options: ServerOptions) {
  const { port, dataDir, settings, parts, now = () => new Date(), log = logWithTime } = options;
  const unlock = lockFolder(dataDir);
  const db = new Db(dataDir, options.guarded);
  const server: Server = { db, settings, now, log: (text) => log(entryOf(text)) };
  // Before anything is written, which would take the number of a lost change.
  leapAhead(server);
  db.open(options.entities);
  everyMinute(server, async () => {
    forgetDone(server);
    forgetFiles(server);
    forgetRemovals(server);
  });
  for (const part of parts) await part.start?.(server);

  const stopping = new AbortController();
  // Each phone that listens for events waits for it, too.
  setMaxListeners(0, stopping.signal);
  const http = createServer(getRequestListener(routes(server, options, stopping.signal).fetch));
  // A proxy in front keeps its connections for a minute or so, and must not use one that is just being closed.
  http.keepAliveTimeout = 90_000;
  // After a message to everybody, more phones connect at once than the 511 that would wait by default.
  const listening = { port, backlog: 4096 };
  await new Promise<void>((resolve, reject) => http.once("error", reject).listen(listening, resolve)).catch((error) => {
    throw portFaults[error.code] ? new SettingError(`PORT ${port} ${portFaults[error.code]}`) : error;
  });
  const address = http.address() as { port: number };
  return {
    address: `http://localhost:${address.port}`,
    db,
    settings,
    log: server.log,
    /** Lets running requests end first. */
    async close() {
      stopping.abort();
      // Phones keep a connection open for seconds after its last answer, which would delay the end.
      const hangUp = setInterval(() => http.closeIdleConnections(), 20);
      // One that is lost in the middle of a request, or has never sent any, would delay it for ever.
      const giveUp = setTimeout(() => http.closeAllConnections(), 10_000);
      await new Promise((resolve) => http.close(resolve));
      clearInterval(hangUp);
      clearTimeout(giveUp);
      db.close();
      unlock();
    },
  };
}

const logWithTime = (line: string) => console.log(`${new Date().toISOString()} ${line}`);

const portFaults: Record<string, string> = {
  EADDRINUSE: "is taken: end the program that listens there, or choose another",
  EACCES: "is for administrators: choose one from 1024 on",
  ERR_SOCKET_BAD_PORT: "is none: choose one from 1024 to 65535",
};

/** The server's addresses. Each request first passes the steps for all of them, from the top. */
function routes(server: Server, { app: folder = "", held, parts }: ServerOptions, stopping: AbortSignal) {
  const calls = new Calls(actionsOf(parts), held);
  const app = new Hono<{ Variables: Known }>();
  app.use((c, next) => {
    c.set("server", server);
    return next();
  });
  app.use(addSafeHeaders(server.settings));
  app.onError(tellError);
  app.use("/api/*", checkCaller);

  // Phones that could not reach the server ask whether it is back.
  app.get("/api/reach", (c) => c.body(null));
  // Some actions take a whole file as Base64.
  app.post("/api/call", limit(15), answerCalls(calls));
  app.post("/api/call/lost", limit(1), answerLostCalls(calls));
  app.post("/api/sync", limit(2), synchronise);
  app.put("/api/file/:entity/:id", limit(15), takeFile);
  app.get("/api/file/:entity/:id", inParts, etag(), sendFile);
  app.get("/api/events", sendEvents(stopping));
  app.post("/api/session", limit(1), signInByPassword);
  app.put("/api/session", limit(1), signInByToken);
  app.delete("/api/session", signOut);
  app.put("/api/phone", limit(1), keepPhone);
  for (const [name, make] of parts.flatMap(({ routes = {} }) => Object.entries(routes))) {
    const more = make(server);
    if (more) app.route(`/api/${name}`, more);
  }
  app.all("/api/*", (c) => c.notFound());

  app.get("*", appFiles(folder));
  return app;
}

interface Known {
  server: Server;
  /** Whoever is signed in on the phone that asks. */
  user: User | undefined;
}
type Asked<Path extends string = string> = Context<{ Variables: Known }, Path>;
type Step = MiddlewareHandler<{ Variables: Known }>;

/** The features' actions by the names under which phones call them: "jobs.apply". */
const actionsOf = (parts: readonly Part[]) =>
  new Map(
    parts
      .flatMap(({ actions = {} }) => Object.entries(actions))
      .flatMap(([feature, actions]) =>
        Object.entries(actions).map(([name, act]) => [`${feature}.${name}`, act as Action<unknown, unknown>]),
      ),
  );

function addSafeHeaders(settings: ServerSettings): Step {
  const safety = Object.entries(safeHeaders(settings));
  return async (c, next) => {
    for (const [name, value] of safety) c.header(name, value);
    if (isSecure(c)) c.header("strict-transport-security", "max-age=31536000");
    await next();
  };
}

function tellError(error: Error, c: Asked) {
  const code = codeOf(error, anySessionOf(c), c.req.path);
  return c.json({ error: code }, statuses[code] ?? 400);
}

const checkCaller: Step = async (c, next) => {
  // Another site can have a browser send our cookie, but not this header.
  const owner = c.req.header("x-kalto");
  if (c.req.method !== "GET" && !owner) throw new Refusal("forbidden", "no x-kalto header");
  c.header("cache-control", "no-store");
  // Without this, some proxies collect an answer before they pass it on, and events reach phones hours late.
  c.header("x-accel-buffering", "no");
  const user = userOf(c.var.server, tokenIn(c));
  c.set("user", user);
  // The header also names the user whose data the phone holds. If another one is signed in, nothing may pass: neither
  // the changes that wait on the phone nor answers to it.
  const isMixed = user && owner && ![user.account.id, "1"].includes(owner);
  if (c.req.path === "/api/session") return next();
  if (isMixed) throw new Refusal("expired", "the phone has another user's data");
  if (!user && owner && hasMoved(c.var.server, tokenIn(c))) throw new Refusal("moved");
  await next();
  // Only now, for the request may have ended the session.
  try {
    if (user && prolongSession(c.var.server, user.session)) giveToken(c, tokenIn(c) ?? "");
  } catch (error) {
    // The answer is ready, and the next request tries again.
    c.var.server.log(`A session was not prolonged: ${describeFault(error)}`);
  }
};

const answerCalls = (calls: Calls) => async (c: Asked) => {
  await countLetters(c, smallCalls, largeCalls);
  const asked = await read(c, bodies.calls);
  const request = keyOf(c);
  let turn: Promise<unknown> = Promise.resolve();
  const lines = asked.map((call) => {
    const line = turn.then(() => calls.answer(call, anySessionOf(c), request));
    // Other phones are served between two calls of this one.
    turn = turn.then(() => nextTurn());
    return line;
  });
  return lines.length === 1 ? whole(c, (await lines[0]) ?? "") : together(c, lines);
};

const answerLostCalls = (calls: Calls) => async (c: Asked) => {
  const { request, ids } = await read(c, bodies.lost);
  return whole(c, (await Promise.all(ids.map((id) => calls.answerLost(id, anySessionOf(c), request)))).join(""));
};

async function synchronise(c: Asked) {
  const session = anySessionOf(c);
  // The phone keeps all changes of a request that must wait, and sends them later.
  await countLetters(c, changes);
  const { since, writes, clock } = await read(c, bodies.sync);
  return whole(c, toJson(await exchange(hold(session, mayUploadHeld(writes)), since, writes, clock)));
}

/** Has a person wait whose phones have sent too much: without a limit, somebody could fill the disk. */
async function countLetters(c: Asked, short: Limit, long = short) {
  const { user, server } = c.var;
  const { length } = await c.req.text();
  const limit = length > 100_000 ? long : short;
  if (user && !limit.take(server.now(), user.account.id, length)) throw new Refusal("wait", "too many letters");
}

/*
 * How many letters one person's phones may send. Each kind counts apart: whoever has sent too many pictures or changes can
 * still raise an alarm.
 */

/** In an hour. Weeks without a network bring two million. */
const changes = new Limit(20_000_000, 60);

/** In an hour: a hundred thousand calls. */
const smallCalls = new Limit(20_000_000, 60);

/** In a day: some 75 large pictures. */
const largeCalls = new Limit(500_000_000, 24 * 60);

async function takeFile(c: Asked<"/:entity/:id">) {
  const { entity, id } = c.req.param();
  receiveFile(sessionOf(c), entity, id, new Uint8Array(await c.req.arrayBuffer()));
  return c.body(null);
}

function sendFile(c: Asked<"/:entity/:id">) {
  const { entity, id } = c.req.param();
  const { bytes, isPublic } = fileFor(sessionOf(c), entity, id) ?? {};
  if (!bytes) return c.notFound();
  c.header("content-type", kindOf(bytes));
  // A browser may keep the company's videos. Personal files are kept by the app alone, which encrypts them and deletes
  // them when its user leaves.
  if (isPublic) c.header("cache-control", "private, no-cache");
  return c.body(bytes);
}

const sendEvents = (stopping: AbortSignal) => (c: Asked) => {
  const { account, id } = sessionOf(c);
  const events = eventsOf(account.id, () => isSessionOpen(c.var.server, id), stopping);
  return c.body(events, 200, { "content-type": "text/event-stream" });
};

async function signInByPassword(c: Asked) {
  const { name, password } = await read(c, bodies.signIn);
  const { server } = c.var;
  const account = server.settings["Kalto_Web.ShowLocalLogin"] && (await checkPassword(server, name, password));
  if (!account) throw new Refusal("wrong", "name or password");
  changeSession(c, account);
  return c.body(null);
}

async function signInByToken(c: Asked) {
  const { token } = await read(c, bodies.token);
  changeSession(c, redeem(c.var.server, token, keyOf(c)));
  return c.body(null);
}

function signOut(c: Asked) {
  changeSession(c, undefined);
  return c.body(null);
}

/**
 * Keeps a phone's id in a cookie, which stays longer than what its scripts have stored. A phone without an id gets back
 * the one that it had, or a new one.
 */
async function keepPhone(c: Asked) {
  const asked = await read(c, bodies.phone);
  const phone = asked.id ?? (getCookie(c, "phone", prefix(c)) || newId());
  giveCookie(c, "phone", phone, 400);
  return c.json(phone);
}

function anySessionOf(c: Asked): Session {
  const { server, user } = c.var;
  const { address = "" } = getConnInfo(c).remote;
  const forwarded = c.req.header("x-forwarded-for") ?? "";
  const { Proxies } = server.settings;
  if (!!forwarded !== !!Proxies) tellOfProxies(server);
  return new Session(server, user, networkOf(address, forwarded, Proxies));
}

/** Says in the log, once, that the settings and the requests differ on whether there is a proxy. */
function tellOfProxies(server: Server): void {
  if (toldOfProxies.has(server)) return;
  toldOfProxies.add(server);
  const cause = server.settings.Proxies
    ? "Proxies is set, but a request has no X-Forwarded-For. If a proxy does not add it"
    : "A request names a proxy that has passed it on, but Proxies is 0. If there is one";
  server.log(`${cause}, all phones count as one network: a stranger's wrong codes keep everybody from signing in`);
}

const toldOfProxies = new WeakSet<Server>();

/** The session, for requests that a phone may make only when it is confirmed. */
const sessionOf = (c: Asked) => hold(anySessionOf(c), false);

const cookie = "session";

/** Whether the phone speaks HTTPS, which ends at a proxy in front. */
const isSecure = (c: Context) => !!c.req.header("x-forwarded-proto")?.startsWith("https");

/** With "host", browsers take the cookie from this server alone, not from others in the company's domain. */
const prefix = (c: Context) => (isSecure(c) ? "host" : undefined);

const tokenIn = (c: Context) => getCookie(c, cookie, prefix(c));

const safeHeaders = ({ MapTiles }: ServerSettings) => ({
  "content-security-policy": [
    "default-src 'self'",
    "script-src 'self' 'wasm-unsafe-eval'",
    `img-src 'self' data: blob: ${MapTiles && new URL(MapTiles).origin}`.trim(),
    "media-src 'self' blob: https:",
    "frame-src 'self' https:",
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
    "frame-ancestors 'none'",
  ].join("; "),
  "x-content-type-options": "nosniff",
  "referrer-policy": "no-referrer",
});

const statuses: Partial<Record<RefusalCode, 401 | 403 | 413 | 429 | 500>> = {
  expired: 401,
  moved: 401,
  wrong: 401,
  forbidden: 403,
  tooLarge: 413,
  wait: 429,
  failed: 500,
};

/** What the bodies of requests must look like. */
export const bodies = {
  calls: callsSchema,
  lost: lostSchema,
  sync: v.strictObject({ since: v.number(), writes: writesSchema, clock: v.optional(v.number()) }),
  signIn: v.strictObject({ name: text, password: text }),
  token: v.strictObject({ token: text }),
  phone: v.strictObject({ id: v.optional(id) }),
};

/** The key of a request. It is the same when a browser repeats the request because the connection was cut. */
const keyOf = (c: Context) => /^[\w-]{20,50}$/.exec(c.req.header("idempotency-key") ?? "")?.[0];

/** Refuses a larger body. Before the sign-in, a tenth of a megabyte is enough for everything. */
const limit =
  (megabytes: number): Step =>
  (c, next) => {
    const onError = () => {
      // The rest of the body is not read, so no other request can follow on this connection.
      c.header("connection", "close");
      const wasSignedIn = !c.var.user && c.req.header("x-kalto") !== "1";
      throw wasSignedIn ? new Refusal("expired") : new Refusal("tooLarge", "the body of the request");
    };
    return bodyLimit({ maxSize: (c.var.user ? megabytes : 0.1) * 1024 * 1024, onError })(c, next);
  };

async function read<Schema extends v.GenericSchema>(c: Context, schema: Schema): Promise<v.InferOutput<Schema>> {
  // Texts copied from some PDFs hold U+0000, where the database's driver would cut them off.
  const text = (await c.req.text()).replace(/(\\[^u])|\\u0000/g, "$1");
  try {
    return v.parse(schema, fromJson(text));
  } catch {
    throw new Refusal("invalid", "the body of the request");
  }
}

/** Ends the session that the phone had and begins the next, if there is one. */
function changeSession(c: Asked, account: string | undefined) {
  const { server } = c.var;
  const last = tokenIn(c);
  if (last) closeSession(server, last);
  if (!account) return void deleteCookie(c, cookie, { prefix: prefix(c) });
  giveToken(c, openSession(server, account));
}

/** Twice as long as the session: an answer that prolongs both can get lost. */
const giveToken = (c: Asked, token: string) => giveCookie(c, cookie, token, 2 * c.var.server.settings.SessionDays);

const giveCookie = (c: Context, name: string, value: string, days: number) =>
  setCookie(c, name, value, {
    httpOnly: true,
    sameSite: "Lax",
    prefix: prefix(c),
    maxAge: (days * dayLength) / 1000,
  });

const accepts = (c: Context) => !!c.req.header("accept-encoding")?.includes("gzip");

/** Sends a text, compressed when that saves a packet. */
async function whole(c: Context, text: string) {
  c.header("content-type", "application/json");
  if (text.length < 1000 || !accepts(c)) return c.body(text);
  c.header("content-encoding", "gzip");
  return c.body(await promisify(gzip)(text));
}

/**
 * Sends each line as soon as it is there. Those that come right after one another, mostly all, travel in one piece:
 * pieces cost the server more than the calls.
 */
async function together(c: Context, lines: readonly Promise<string>[]) {
  let ready = "";
  let missing = lines.length;
  let pass = () => {};
  const isPaused = new Promise<void>((resolve) => {
    pass = resolve;
  });
  for (const line of lines)
    void line.then(async (text) => {
      ready += text;
      const left = --missing;
      await nextTurn();
      await nextTurn();
      if (left === missing) pass();
    });
  if (missing) await isPaused;
  if (!missing) return whole(c, ready);

  const out = accepts(c) ? createGzip({ flush: constants.Z_SYNC_FLUSH }) : new PassThrough();
  if (accepts(c)) c.header("content-encoding", "gzip");
  c.header("content-type", "application/x-ndjson");
  pass = () => {
    out.write(ready);
    ready = "";
    if (!missing) out.end();
  };
  pass();
  return c.body(Readable.toWeb(out) as ReadableStream<Uint8Array<ArrayBuffer>>);
}
