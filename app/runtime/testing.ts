import "fake-indexeddb/auto";
import { type IDBPDatabase, openDB } from "idb";
import { vi } from "vitest";
import { askSession, openSession } from "./session";

const { fetch } = globalThis;

/** Gives the app under test a browser for this server: one that knows its address and keeps its cookie. */
export function openBrowser({ address }: { address: string }) {
  const browser = {
    cookie: "",
    /** "down" is the server alone: a proxy answers in its place. */
    network: "on" as "on" | "off" | "down" | "loses answers" | "cuts answers",
    /** What the network itself answers in place of the server, if anything. */
    filter: (_path: string): Response | undefined => undefined,
    /** Lets the server take requests of this path or text, but keeps their answers back until the result is called. */
    holdAnswers(to: string) {
      let arrive = () => {};
      held.push({ to, until: new Promise((resolve) => (arrive = resolve)) });
      return arrive;
    },
  };
  const held: { to: string; until: Promise<void> }[] = [];
  vi.stubGlobal("fetch", async (path: string, options: RequestInit) => {
    if (browser.network === "off") throw new TypeError("Failed to fetch");
    if (browser.network === "down") return new Response("<h1>Bad gateway</h1>", { status: 502 });
    const own = browser.filter(path);
    if (own) return own;
    const waits = held.filter(({ to }) => `${path} ${options.body}`.includes(to)).map(({ until }) => until);
    const headers = { ...options.headers, cookie: browser.cookie };
    const response = await fetch(address + path, { ...options, headers });
    browser.cookie = response.headers.get("set-cookie")?.split(";")[0] ?? browser.cookie;
    await Promise.all(waits);
    if (browser.network === "loses answers") throw new TypeError("Failed to fetch");
    return browser.network === "cuts answers" ? cut(response) : response;
  });
  return browser;
}

/** The first half of an answer. */
async function cut(response: Response): Promise<Response> {
  const bytes = await response.bytes();
  const body = new ReadableStream({
    start: (controller) => controller.enqueue(bytes.slice(0, bytes.length / 2)),
    pull: (controller) => controller.error(new TypeError("network error")),
  });
  return new Response(body, response);
}

/** What lies in the phone's database, past the store. */
export async function onDisk<T>(run: (disk: IDBPDatabase) => Promise<T>): Promise<T> {
  const disk = await openDB("kalto");
  return run(disk).finally(() => disk.close());
}

/** As the app starts. */
export async function startSession(): Promise<void> {
  await openSession();
  while (!(await askSession())) {}
}
