import { fromJson, toJson } from "../../model/json";
import type { Api } from "../../server/feature";
import type { Action, RefusalCode } from "../../server/runtime/action";
import type { Sent } from "../../server/runtime/db";
import { receive } from "./objects";
import { checkReach, isOffline, isPage, lostFiles, watched } from "./reach";
import { rowsOf } from "./store";
import { readUpTo, writeUpTo } from "./upTo";

/**
 * The server's actions, typed from the very functions that answer: `await server.tasks.list({…})`.
 * Calls made at the same moment travel together; each answer arrives as soon as it is ready.
 */
export const server = new Proxy({} as Server, {
  get: (_, feature: string) =>
    new Proxy({}, { get: (_, action: string) => (input?: unknown) => call(`${feature}.${action}`, input) }),
});

export type Server = {
  [Feature in keyof Api]: {
    [Name in keyof Api[Feature]]: Api[Feature][Name] extends Action<infer Input, infer Output>
      ? (...input: keyof Input extends never ? [] : [input: Input]) => Promise<Awaited<Output>>
      : never;
  };
};

/** What a server action answers, for the types of view models: `answer?: Answer<"tasks", "detail">`. */
export type Answer<Feature extends keyof Server, Name extends keyof Server[Feature]> = Server[Feature][Name] extends (
  ...input: never[]
) => Promise<infer Output>
  ? Output
  : never;

/** Why a call failed: "offline" when the server could not be reached, "refused" when the user knows it from the synchronisation. */
export type FailureCode = RefusalCode | "offline" | "refused";

/** A refusal by the server, or that it could not be reached. */
export class ServerError extends Error {
  /** Whether the phone keeps what could not be sent, and sends it later. */
  isWaiting = false;

  constructor(
    readonly code: FailureCode,
    /** The answer's HTTP status; 0 when there was none. */
    readonly status = 0,
  ) {
    super(code);
  }
}

export const isOutOfReach = (error: unknown): boolean =>
  error instanceof ServerError ? error.code === "offline" : lostFiles.has(error as object);

export const connection = {
  /** The account whose data lies on this phone: the server refuses to mix it with another's. */
  owner: "",
  /** After so long a silence the server is out of reach: a connection that has died would hold the user for minutes. */
  patience: 60_000,
  /**
   * Whether the app ends with such a refusal, whatever was asked: then the user is being told, and no flow goes on
   * that would tell it as a failure of its own.
   */
  endsWith: (_code: FailureCode): boolean => false,
};

/** For calls whose user can't wait so long. */
export function withPatience<T>(patience: number, call: () => T): T {
  const before = connection.patience;
  connection.patience = patience;
  try {
    return call();
  } finally {
    connection.patience = before;
  }
}

function outOfReach(): never {
  checkReach();
  throw new ServerError("offline");
}

/** The network may let through all but this file: whoever sends it asks whether the server is there. */
function heldBack(): never {
  throw new ServerError("offline");
}

async function refusal(code: FailureCode, status?: number): Promise<ServerError> {
  if (connection.endsWith(code)) await new Promise(() => {});
  return new ServerError(code, status);
}

/** One request to the server, marked as ours: without the mark it refuses what changes anything. A refusal is thrown. */
export async function request(
  method: string,
  path: string,
  body?: unknown,
  key: string = crypto.randomUUID(),
  patience = connection.patience,
): Promise<Response> {
  const sent = body === undefined || body instanceof Blob ? body : toJson(body);
  const size = sent instanceof Blob ? sent.size : (sent?.length ?? 0);
  const silence = new AbortController();
  // A poor network takes 20 kB a second.
  const timer = setTimeout(() => silence.abort(), patience + size / 20);
  const answer = fetch(`/api/${path}`, {
    method,
    body: sent,
    headers: {
      "x-kalto": connection.owner || "1",
      // Browsers repeat a request whose connection is cut: by this the server knows the repetition.
      ...(method !== "GET" && { "idempotency-key": key }),
    },
    signal: silence.signal,
  });
  const lost = sent instanceof Blob ? heldBack : outOfReach;
  const response = await watched(answer)
    .catch(lost)
    .finally(() => clearTimeout(timer));
  if (response.ok) {
    if (isPage(response)) return lost();
    isOffline.value = false;
    return response;
  }
  const { error } = (await response.json().catch(() => ({}))) as { error?: FailureCode };
  // While the server is down, a proxy in front answers in its place.
  if (!error && response.status > 501) return lost();
  // A proxy has a limit of its own, and doesn't name it in our way.
  throw await refusal(error ?? (response.status === 413 ? "tooLarge" : "failed"), response.status);
}

/** For the rest of an answer that has begun: its connection can die, too, or be cut. */
export function inTime<T>(rest: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout>;
  const silence = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, connection.patience);
  });
  return watched(Promise.race([rest, silence]))
    .catch(outOfReach)
    .finally(() => clearTimeout(timer));
}

interface Call {
  action: string;
  input: unknown;
  /** That of the moment of the call: the start's questions have less than what a user waits for. */
  patience: number;
  resolve(value: unknown): void;
  reject(error: ServerError): void;
}

let waiting: Call[] = [];

function call(action: string, input: unknown) {
  return new Promise((resolve, reject) => {
    if (!waiting.length) setTimeout(send);
    waiting.push({ action, input, patience: connection.patience, resolve, reject });
  });
}

async function send() {
  const calls = new Map(waiting.entries());
  waiting = [];
  const key = crypto.randomUUID();
  const start = performance.now();
  const patience = Math.min(...[...calls.values()].map((asked) => asked.patience));
  try {
    const sent = [...calls].map(([id, { action, input }]) => ({ id, action, input }));
    await deliver(await request("POST", "call", sent, key, patience), calls);
  } catch (error) {
    const reason = error instanceof ServerError ? error : new ServerError("offline");
    // Cut, as when the phone changes its network, and not silent: the server is in reach and may have the answers.
    if (isOutOfReach(reason) && performance.now() - start < patience)
      await request("POST", "call/lost", { request: key, ids: [...calls.keys()] })
        .then((response) => deliver(response, calls))
        .catch(() => {});
    for (const { reject } of calls.values()) reject(reason);
  }
}

/** Settles each call as soon as its answer is there, and strikes it off. */
async function deliver({ body }: Response, calls: Map<number, Call>) {
  if (!body) throw new ServerError("failed");
  for await (const line of lines(body)) {
    const { id, value, error, objects, upTo } = fromJson(line);
    if (objects) await take(objects, upTo);
    const asked = calls.get(id);
    if (error) void refusal(error).then(asked?.reject);
    else asked?.resolve(value);
    calls.delete(id);
  }
  if (calls.size) throw new ServerError("failed");
}

/**
 * Takes in the rows of an answer. One that comes later than a synchronisation which was newer must not undo
 * it: what the phone knows stays, and the next synchronisation tells again what has changed since the answer.
 */
async function take(objects: readonly Sent[], upTo: number) {
  let isLate = false;
  // Another synchronisation can end while the note is written.
  while (upTo < readUpTo()) {
    isLate = true;
    await writeUpTo(upTo);
  }
  await receive(isLate ? objects.filter(({ entity, row }) => !rowsOf(entity).has(row.id)) : objects);
}

async function* lines(body: ReadableStream<Uint8Array>) {
  const reader = body.getReader();
  const decoder = new TextDecoder();
  let rest = "";
  for (;;) {
    const { done, value } = await inTime(reader.read());
    rest += decoder.decode(value, { stream: !done });
    const complete = rest.split("\n");
    rest = complete.pop() ?? "";
    yield* complete.filter(Boolean);
    if (done) return;
  }
}
