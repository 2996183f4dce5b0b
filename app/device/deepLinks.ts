import { attributesOf, type Entity, type EntityClass, type Values } from "../../model/entity";
import { create } from "../runtime/objects";
import { takeLaunchLink } from "./launchLink";

type Handler = (URL: string) => unknown;

/**
 * Hands every link that opens the app to this handler, in place of an earlier one: first the link that
 * the app was started with, then each that reaches the running app.
 */
export async function RegisterDeepLink(next: Handler): Promise<void> {
  if (!handler) addEventListener("message", receive);
  handler = next;
  const launch = takeLaunchLink();
  if (launch) await next(launch);
}

/**
 * A new object with what a link says: each text attribute takes the part of the address, the step of
 * the path (`Path0`, `Path1` …) or the query parameter of its name, in any case. The later of these wins.
 */
export function ParseUrlToObject<T extends Entity>(url: string, type: EntityClass<T>): T {
  const { href, origin, protocol, host, hostname, port, pathname, search: query, searchParams } = new URL(url);
  const parts = new Map(Object.entries({ href, origin, protocol, host, hostname, port, pathname, query }));
  parts.set("hash", url.split("#")[1] ?? "");
  for (const [index, step] of pathname.replace(/^\/+/, "").split("/").entries()) parts.set(`path${index}`, step);
  for (const [name, value] of searchParams) parts.set(name.toLowerCase(), value);
  const texts = attributesOf(type).filter(({ kind }) => kind === "text");
  const found = texts.map(({ name }) => [name, parts.get(name.toLowerCase())] as const).filter(([, value]) => value);
  return create(type, Object.fromEntries(found) as Partial<Values<T>>);
}

let handler: Handler | undefined;

/** Another window of the app hands a link over. */
async function receive({ origin, data }: MessageEvent): Promise<void> {
  if (origin !== location.origin || typeof data?.link !== "string") return;
  try {
    await handler?.(data.link);
  } catch (error) {
    // Without the link: it may carry a sign-in code.
    console.error("Failed handle deeplink call", error);
  }
}
