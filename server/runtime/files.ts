import { Refusal, type Session } from "./action";
import { everyone } from "./db";
import { entities } from "./entities";

/** Keeps the contents of a row's file, which a phone sends ahead of a new row. */
export function receiveFile({ db, account }: Session, entity: string, id: string, bytes: Uint8Array): void {
  const type = entities.get(entity);
  const lives = type?.stored.lives;
  const owner = type && db.ownerOf(type, id);
  const may = owner === undefined ? lives === "up" : owner === account.id && (lives === "up" || lives === "both");
  if (!type || !may) throw new Refusal("forbidden", `the file of ${entity} ${id}`);
  db.writeFile(type, id, bytes, account.id);
}

/** The contents of a file, when the user may read its row. */
export function fileFor({ db, account }: Session, entity: string, id: string): Buffer<ArrayBuffer> | undefined {
  const type = entities.get(entity);
  const owner = type && db.ownerOf(type, id);
  return type && (owner === account.id || owner === everyone) ? db.readFile(type, id) : undefined;
}

/**
 * The kind of a file by its first bytes, of those that a browser may show. Whatever else somebody
 * sent, a page of HTML for instance, must not run as ours.
 */
export function kindOf(bytes: Buffer): string {
  const start = bytes.subarray(0, 12).toString("latin1");
  return kinds.find(([pattern]) => pattern.test(start))?.[1] ?? "application/octet-stream";
}

const kinds: [RegExp, string][] = [
  [/^\x89PNG/, "image/png"],
  [/^\xff\xd8\xff/, "image/jpeg"],
  [/^GIF8/, "image/gif"],
  [/^RIFF.{4}WEBP/s, "image/webp"],
  [/^%PDF-/, "application/pdf"],
];
