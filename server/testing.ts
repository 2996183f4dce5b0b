import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll } from "vitest";
import type { Server as Actions } from "../app/runtime/server";
import { Account } from "../model/account";
import type { Entity, EntityClass, Row } from "../model/entity";
import { fromJson, receiveEmpties, toJson } from "../model/json";
import type { UserName } from "./company/company";
import { tokenFor } from "./runtime/accounts";
import { Refusal } from "./runtime/action";
import { Db, type Sent } from "./runtime/db";
import { type StartOptions, start } from "./start";

/** A phone without an app: it calls the server's actions as the app does. */
export type TestPhone = Actions & {
  /** Any other request, by its path under /api/. Two with the same key are one that a browser has repeated. */
  request(method: string, path: string, body?: unknown, key?: string): Promise<Response>;
  /** The rows of an entity that came along with answers. */
  brought<T extends Entity>(type: EntityClass<T>): Row<T>[];
};

/**
 * A server with the demo company, for the tests of one file. Call it at the top of the file.
 *
 *     const server = await startDemo();
 *     const ayse = await server.signIn("ayse");
 *     await ayse.tasks.list({ source: "SapHR" });
 *     await expect(ayse.tasks.list({ source: "?" })).rejects.toMatchObject({ code: "invalid" });
 */
export async function startDemo(options: Partial<StartOptions> = {}) {
  const dataDir = mkdtempSync(join(tmpdir(), "kalto-"));
  const log: string[] = [];
  // A Monday, for there are no plans and shifts on Sundays.
  let time = new Date("2026-03-02T09:00");
  const now = () => new Date(time);
  const server = await start({ port: 0, dataDir, now, log: (line) => log.push(line), guarded: true, ...options });
  // A test may look wherever it likes.
  const db = new Db(options.dataDir ?? dataDir);
  afterAll(async () => {
    await server.close();
    db.close();
    rmSync(dataDir, { recursive: true });
  });

  return {
    ...server,
    db,
    dataDir,
    log,
    now,
    /** Sets the server's clock, which stands still. */
    setTime(moment: string | Date) {
      time = new Date(moment);
    },
    /** A phone on which somebody is signed in; nobody without a name. Behind a proxy, it comes from this address. */
    async signIn(name?: UserName, from = ""): Promise<TestPhone> {
      const visitor = makePhone(server.address, log, { "x-forwarded-for": from });
      if (!name) return visitor;
      const account = db.first(Account, { Name: name })?.id ?? "";
      const response = await visitor.request("PUT", "session", { token: tokenFor({ db, now }, account) });
      return makePhone(server.address, log, { cookie: response.headers.get("set-cookie")?.split(";")[0] ?? "" });
    },
  };
}

/** The real one: a test may put these phones behind the app's own `fetch`. */
const { fetch } = globalThis;

function makePhone(address: string, log: readonly string[], headers: Record<string, string>): TestPhone {
  const received: Sent[] = [];
  const request = (method: string, path: string, body?: unknown, key: string = crypto.randomUUID()) =>
    fetch(`${address}/api/${path}`, {
      method,
      headers: { "x-kalto": "1", "idempotency-key": key, ...headers },
      body: body instanceof Uint8Array ? new Uint8Array(body) : body === undefined ? undefined : toJson(body),
    });
  const call = async (action: string, input: unknown) => {
    const response = await request("POST", "call", [{ id: 0, action, input }]);
    const { value, error, objects = [] } = fromJson(await response.text());
    received.push(...objects);
    if (error) throw new Refusal(error, log.at(-1));
    return value;
  };
  const own = {
    request,
    brought: (type: EntityClass) =>
      received.filter(({ entity }) => entity === type.stored?.name).map(({ row }) => receiveEmpties(row)),
  };
  const feature = (name: string) =>
    new Proxy({}, { get: (_, action: string) => (input?: unknown) => call(`${name}.${action}`, input) });
  return new Proxy(own, {
    get: (_, name: string) => own[name as keyof typeof own] ?? feature(name),
  }) as unknown as TestPhone;
}
