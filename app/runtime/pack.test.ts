/*
 * Packs bytes of several shapes and checks that unpacking gives them back unchanged, and that rows
 * with repeated names shrink to under half.
 */
import { expect, test } from "vitest";
import { pack, unpack } from "./pack";

const random = (length: number) => crypto.getRandomValues(new Uint8Array(length));
const text = (content: string) => new TextEncoder().encode(content);
/**
 * Made in two calls, as getRandomValues fills at most 65,536 bytes at once. Doubled below, the
 * copy starts 70,000 bytes after its original, beyond the 65,535 that a distance can express.
 */
const far = new Uint8Array([...random(60_000), ...random(10_000)]);

test.each([
  ["nothing", text("")],
  ["less than can repeat", text("abc")],
  ["one letter for long", text("a".repeat(100_000))],
  [
    "counts at the edge of their four bits and of a byte",
    text([14, 15, 18, 19, 20, 269, 270, 274, 275].map((n) => `${n}${"x".repeat(n)}`).join("|")),
  ],
  ["what never repeats", random(5000)],
  ["what repeats too far back", new Uint8Array([...far, ...far])],
  [
    "rows",
    text(
      JSON.stringify(
        Array.from({ length: 200 }, (_, id) => ({
          id,
          Title: `Duyuru ${id}`,
          Text: "Şirket içi haber. ".repeat(id % 7),
        })),
      ),
    ),
  ],
])("what was packed comes out again: %s", (_, bytes) => {
  // The unpacked bytes are a view of shared memory, so they are compared before another call.
  expect(Buffer.compare(unpack(pack(bytes)), bytes)).toBe(0);
});

test("rows that repeat themselves take a fraction of their room", () => {
  const rows = text(
    JSON.stringify(Array.from({ length: 50 }, (_, id) => ({ id, FullName: `Name ${id}`, IsActive: true }))),
  );
  expect(pack(rows).length).toBeLessThan(rows.length / 2);
});
