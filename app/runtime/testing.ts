import "fake-indexeddb/auto";
import { vi } from "vitest";
import { askSession, openSession } from "./session";

const { fetch } = globalThis;

/** Gives the app under test a browser for this server: one that knows its address and keeps its cookie. */
export function openBrowser({ address }: { address: string }) {
  const browser = {
    cookie: "",
    network: "on" as "on" | "off" | "loses answers",
    /** Answers to synchronisations wait for this. */
    answers: Promise.resolve(),
  };
  vi.stubGlobal("fetch", async (path: string, options: RequestInit) => {
    if (browser.network === "off") throw new TypeError("Failed to fetch");
    const headers = { ...options.headers, cookie: browser.cookie };
    const response = await fetch(address + path, { ...options, headers });
    browser.cookie = response.headers.get("set-cookie")?.split(";")[0] ?? browser.cookie;
    if (path === "/api/sync") await browser.answers;
    if (browser.network === "loses answers") throw new TypeError("Failed to fetch");
    return response;
  });
  return browser;
}

/** As the app starts. */
export async function startSession(): Promise<void> {
  await openSession();
  while (!(await askSession())) {}
}
