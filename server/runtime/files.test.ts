/*
 * Sends `Range` headers through `inParts` to a body of ten bytes, and checks that status, text,
 * place and etag fit the part.
 */
import { Hono } from "hono";
import { expect, test } from "vitest";
import { inParts } from "./files";

const app = new Hono().get("/", inParts, (c) => c.body("0123456789", 200, { etag: "x" }));

// The end is cut to the last byte, so 8-99 becomes 8-9; a start of 10 lies behind it.
test.each([
  [undefined, 200, "0123456789", null],
  ["bytes=0-1", 206, "01", "bytes 0-1/10"],
  ["bytes=7-", 206, "789", "bytes 7-9/10"],
  ["bytes=8-99", 206, "89", "bytes 8-9/10"],
  ["bytes=10-", 416, "", "bytes */10"],
  ["bytes=5-2", 416, "", "bytes */10"],
])("the part %s of a file", async (range, status, text, place) => {
  const answer = await app.request("/", { headers: range ? { range } : {} });
  expect([answer.status, await answer.text(), answer.headers.get("content-range"), answer.headers.get("etag")]).toEqual(
    [status, text, place, "x"],
  );
});
