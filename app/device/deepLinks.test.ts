/*
 * Checks which part of a link ends up in which attribute of `Parameter`, and that attributes
 * without a match keep their defaults.
 */
import { expect, test } from "vitest";
import { Entity, number } from "../../model/entity";

Object.assign(globalThis, { location: new URL("https://kalto.example/") });
/**
 * Imported only now, because static imports would run before `location` is set.
 */
const { ParseUrlToObject } = await import("./deepLinks");

class Parameter extends Entity {
  Path0 = "";
  Path1 = "";
  PathName = "";
  Code = "none";
  State = "";
  Hash = "";
  Port = number();
}

test.each([
  ["/oauth/v2/callback?code=a%2Fb&STATE=s", { Path0: "oauth", Path1: "v2", Code: "a/b", State: "s" }],
  ["//callback?path0=query&code=", { Path0: "query", PathName: "//callback" }],
  ["/?code=1&code=2#one#two", { Code: "2", PathName: "/", Hash: "one" }],
  ["/a?__proto__=x&hash=query&port=1#x", { Path0: "a", Hash: "query" }],
])("reads the link %s", (path, expected) => {
  // `code=` leaves "none", since empty values are dropped; `Port` is no text, so neither 81 nor
  // `port=1` reaches it.
  const empty = { Path0: "", Path1: "", Code: "none", State: "", Hash: "", Port: undefined };
  const found = ParseUrlToObject(`https://kalto.example:81${path}`, Parameter);
  expect(found).toMatchObject({ ...empty, ...expected });
});
