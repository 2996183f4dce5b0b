import type { MiddlewareHandler } from "hono";
import { dayLength } from "../../model/dates";
import { date, Entity, type Row, stored } from "../../model/entity";
import { FileDocument, Picture } from "../../model/file";
import { Refusal, type Server, type Session } from "./action";
import { everyone } from "./db";
import { entities } from "./entities";
import { Limit } from "./limit";

/** Stores the contents of a row's file. Those of a new row come before the row. */
export function receiveFile(session: Session, entity: string, id: string, bytes: Uint8Array): void {
  const { db, account } = session;
  const type = entities.get(entity);
  const lives = type?.stored.lives;
  const owner = type && db.ownerOf(type, id);
  const may = owner === undefined ? lives === "up" : owner === account.id && (lives === "up" || lives === "both");
  if (!(type?.prototype instanceof FileDocument) || !may) throw new Refusal("forbidden", `the file of ${entity} ${id}`);
  if (type.prototype instanceof Picture) requirePicture(bytes);
  if (owner === undefined) noteAhead(session, entity, id);
  db.writeFile(type, id, bytes, account.id);
}

/** Refuses what is no picture, or a larger one than any phone makes. Actions that get one as Base64 ask here, too. */
export function requirePicture(bytes: Uint8Array): void {
  if (bytes.length > 10_000_000) throw new Refusal("tooLarge", "the picture");
  if (!kindOf(Buffer.from(bytes)).startsWith("image/")) throw new Refusal("invalid", "this is no picture");
}

/** Drops the files whose rows did not come within a day. */
export function forgetFiles({ db, now }: Pick<Server, "db" | "now">): void {
  const late = db.sql<Row<Ahead>>`SELECT * FROM ${Ahead} WHERE Until < ${now()}`;
  for (const { id: note, Of, File, From } of late) {
    const type = entities.get(Of);
    if (!type || db.ownerOf(type, File) !== From)
      db.sql`DELETE FROM _file WHERE entity = ${Of} AND id = ${File} AND _owner = ${From}`;
    db.remove(Ahead, note);
  }
}

/** A file that came ahead of its row. */
export class Ahead extends Entity {
  static stored = stored<Ahead>("System.Ahead", "server", { lookups: ["Until"] });
  Of = "";
  File = "";
  From = "";
  Until = date();
}

/** More than a phone collects in weeks without a network. Without a limit, somebody could fill the disk. */
const ahead = new Limit(300, 24 * 60);

function noteAhead({ db, account, now }: Session, Of: string, File: string): void {
  const id = `${Of} ${File} ${account.id}`;
  if (db.get(Ahead, id)) return;
  if (!ahead.take(now(), account.id)) throw new Refusal("wait", "too many files without rows");
  db.insert(Ahead, { id, Of, File, From: account.id, Until: new Date(now().getTime() + dayLength) });
}

/** The contents of a file, when the user may read its row, and whether everybody may. */
export function fileFor({ db, account }: Session, entity: string, id: string) {
  const type = entities.get(entity);
  const owner = type && db.ownerOf(type, id);
  if (!type || (owner !== account.id && owner !== everyone)) return;
  return { bytes: db.readFile(type, id), isPublic: owner === everyone };
}

/**
 * The type of a file by its first bytes, if a browser may show it. Whatever else somebody has sent, such as a page of
 * HTML, must not run as a page of this server.
 */
export function kindOf(bytes: Buffer): string {
  const start = bytes.subarray(0, 12).toString("latin1");
  const kind = kinds.find(([pattern, , part = ""]) => pattern.test(start) && bytes.includes(part));
  return kind?.[1] ?? "application/octet-stream";
}

const kinds: [start: RegExp, type: string, part?: string][] = [
  [/^\x89PNG/, "image/png"],
  [/^\xff\xd8\xff/, "image/jpeg"],
  [/^GIF8/, "image/gif"],
  [/^RIFF.{4}WEBP/s, "image/webp"],
  // Some programs put a mark or an empty line before it.
  [/^(\xef\xbb\xbf)?\s*%PDF-/, "application/pdf"],
  [/^.{4}ftyp/s, "video/mp4"],
  // A .doc may hold RTF, too: Word writes and opens both.
  [/^(\xd0\xcf.\xe0|\{\\rtf)/s, "application/msword"],
  // A ZIP file, as many others are.
  [/^PK/, "application/vnd.openxmlformats-officedocument.wordprocessingml.document", "word/"],
];

/** Gives the part of a file that somebody asks for: iPhones play no video without it. */
export const inParts: MiddlewareHandler = async (c, next) => {
  await next();
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(c.req.header("range") ?? "") ?? [];
  if (!first || c.res.status !== 200) return;
  const { headers } = c.res;
  const bytes = await c.res.arrayBuffer();
  const from = Number(first);
  const to = Math.min(last ? Number(last) : bytes.byteLength, bytes.byteLength - 1);
  const isThere = from <= to;
  headers.set("content-range", `bytes ${isThere ? `${from}-${to}` : "*"}/${bytes.byteLength}`);
  headers.delete("content-length");
  c.res = new Response(isThere ? bytes.slice(from, to + 1) : null, { status: isThere ? 206 : 416, headers });
};
