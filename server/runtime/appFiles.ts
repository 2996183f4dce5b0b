import { createHash } from "node:crypto";
import { existsSync, readdirSync, readFileSync } from "node:fs";
import { extname, join, sep } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { Handler } from "hono";
import { COMPRESSIBLE_CONTENT_TYPE_REGEX } from "hono/utils/compress";
import { getMimeType } from "hono/utils/mime";

/** Serves the built app from memory. A file is compressed when it is first asked for, and never again. */
export function appFiles(folder: string): Handler {
  const paths = existsSync(folder) ? readdirSync(folder, { recursive: true, encoding: "utf8" }) : [];
  const files = new Map(
    paths
      .filter((path) => extname(path))
      .map((path) => [`/${path.replaceAll(sep, "/")}`, readFile(join(folder, path))]),
  );
  return async (c) => {
    // Any address without a file's ending opens the app.
    const path = extname(c.req.path) ? c.req.path : "/index.html";
    const file = files.get(path);
    if (!file) return c.notFound();
    c.header("cache-control", path.startsWith("/assets/") ? "public, max-age=31536000, immutable" : "no-cache");
    c.header("etag", file.etag);
    if (c.req.header("if-none-match") === file.etag) return c.body(null, 304);
    c.header("content-type", file.type);
    if (!file.packed) return c.body(file.bytes);
    c.header("vary", "accept-encoding");
    const accepted = c.req.header("accept-encoding") ?? "";
    const encoding = (["br", "gzip"] as const).find((name) => accepted.includes(name));
    if (!encoding) return c.body(file.bytes);
    c.header("content-encoding", encoding);
    return c.body(await file.packed[encoding]());
  };
}

function readFile(path: string) {
  const bytes = readFileSync(path);
  const type = getMimeType(path) ?? "application/octet-stream";
  return {
    bytes,
    type,
    etag: `"${createHash("sha256").update(bytes).digest("base64url")}"`,
    packed: COMPRESSIBLE_CONTENT_TYPE_REGEX.test(type)
      ? { br: once(() => brotli(bytes, brotliOptions)), gzip: once(() => promisify(gzip)(bytes)) }
      : undefined,
  };
}

const brotli = promisify(brotliCompress);
// The best quality takes a second for what this one does in 30 ms, and saves 5 % more.
const brotliOptions = { params: { [constants.BROTLI_PARAM_QUALITY]: 9 } };

function once<T>(make: () => T): () => T {
  let made: T | undefined;
  return () => (made ??= make());
}
