import { attributesOf, type Entity, type EntityClass, type Values } from "../../model/entity";
import { create } from "../runtime/objects";
import { takeLaunchLink } from "./launchLink";

/**
 * Hands the link that opened the app to this handler, once. It is the only one that there can be: a
 * browser starts the app anew for every link.
 */
export async function RegisterDeepLink(handler: (URL: string) => unknown): Promise<void> {
  const link = takeLaunchLink();
  if (link) await handler(link);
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
