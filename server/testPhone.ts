import type { Server as Actions } from "../app/runtime/server";
import { Account } from "../model/account";
import type { Entity, EntityClass, Row } from "../model/entity";
import { fromJson, receiveEmpties, toJson } from "../model/json";
import { tokenFor } from "./runtime/accounts";
import { Refusal } from "./runtime/action";
import type { Db, Sent } from "./runtime/db";

/** A phone without an app: it calls the server's actions as the app does. */
export type TestPhone = Actions & {
  /** Any other request, by its path under /api/. Two with the same key are one that a browser has repeated. */
  request(method: string, path: string, body?: unknown, key?: string): Promise<Response>;
  /** The rows of an entity that came along with answers. */
  brought<T extends Entity>(type: EntityClass<T>): Row<T>[];
};

interface Running {
  address: string;
  db: Db;
  now(): Date;
  /** A refused call reports its last line. */
  log: readonly string[];
}

/** A phone on which somebody is signed in; nobody without a name. Behind a proxy, it comes from the address `from`. */
export async function signIn({ address, db, now, log }: Running, name?: string, from = ""): Promise<TestPhone> {
  const visitor = makePhone(address, log, { "x-forwarded-for": from });
  if (!name) return visitor;
  const token = tokenFor({ db, now }, db.first(Account, { Name: name })?.id ?? "");
  const response = await visitor.request("PUT", "session", { token });
  return makePhone(address, log, { cookie: response.headers.get("set-cookie")?.split(";")[0] ?? "" });
}

/** The real one, for a test may replace the global `fetch` by such a phone. */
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
