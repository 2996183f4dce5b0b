/*
 * Runs the server's sign-in, one-time tokens and sessions through real requests to a demo server,
 * and reads the outcome from statuses, cookies and the user's name. The tests share this server
 * and its clock, which they move on and don't set back. The first one sets a fixed time, so it has
 * to run before those that let weeks pass; these reckon from `server.now()`.
 */
import { expect, test } from "vitest";
import { Account } from "../../model/account";
import { dayLength } from "../../model/dates";
import { startDemo, type TestPhone } from "../testing";
import { Token, tokenFor } from "./accounts";

const server = await startDemo();
const nobody = await server.signIn();
const account = server.db.first(Account, { Name: "ayse" })?.id ?? "";
/**
 * Undefined when the phone's session no longer stands for a user.
 */
const nameOf = async (phone: TestPhone) => (await phone.session.start({ since: 0 })).user?.name;

test("a one-time token opens one session within a minute", async () => {
  const redeem = async (token: string, key?: string) => {
    const response = await nobody.request("PUT", "session", { token }, key);
    // An emptied cookie has nothing before the semicolon and doesn't count as a session.
    return /^session=[^;]/.test(response.headers.get("set-cookie") ?? "");
  };
  const token = tokenFor(server, account);
  expect([await redeem(token), await redeem(token), await redeem("placeholder")]).toEqual([true, false, false]);

  const [repeated, key] = [tokenFor(server, account), crypto.randomUUID()];
  // The shared key makes the second request a repetition of the first, so it is answered again;
  // the third comes without that key and finds the token spent.
  const answers = [await redeem(repeated, key), await redeem(repeated, key), await redeem(repeated)];
  expect(answers, "a browser repeats a request").toEqual([true, true, false]);

  const late = tokenFor(server, account);
  server.setTime("2026-03-02T09:01");
  expect(await redeem(late)).toBe(false);
});

test("a session ends when the user signs out, and by itself when the app is not used for its days", async () => {
  // One phone signs out, one keeps asking, and one does nothing after signing in.
  const [left, kept, unused] = [await server.signIn("ayse"), await server.signIn("ayse"), await server.signIn("ayse")];
  await left.request("DELETE", "session");
  const begun = server.now().getTime();
  // Whatever the app asks, once a day it gets the cookie anew.
  const ways = [
    ["POST", "call", [{ id: 0, action: "session.start", input: { since: 0 } }]],
    ["POST", "sync", { since: 0, writes: [] }],
    ["GET", "file/x/y"],
  ] as const;
  const isProlonged = async ([method, path, body]: (typeof ways)[number]) =>
    /^session=.+; Max-Age=5184000;/.test((await kept.request(method, path, body)).headers.get("set-cookie") ?? "");
  // Sessions last 60 days and are prolonged when no more than 59 are left. On day 20 there are 40
  // left, so the first request moves the end to day 80; the second finds 60 left and writes
  // nothing.
  for (const [index, way] of ways.entries()) {
    server.setTime(new Date(begun + (index + 1) * 20 * dayLength));
    expect([await isProlonged(way), await isProlonged(way)]).toEqual([true, false]);
  }
  // It is now day 60, the very end of `unused`: a token is valid only while its end lies ahead.
  expect([await nameOf(left), await nameOf(kept), await nameOf(unused)]).toEqual([undefined, "ayse", undefined]);
  server.setTime(new Date(begun + 90 * dayLength));
  expect(await nameOf(kept)).toBeUndefined();
});

test("a full disk, where no session can be prolonged, keeps back no answer, and the next one does it", async () => {
  const phone = await server.signIn("ayse");
  // After two days 58 of the 60 are left, so prolonging is due.
  server.setTime(new Date(server.now().getTime() + 2 * dayLength));
  server.db.sql`
    CREATE TRIGGER disk BEFORE UPDATE ON ${Token} BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`;
  const ask = async () => {
    const { status, headers } = await phone.request("POST", "sync", { since: 0, writes: [] });
    return [status, headers.has("set-cookie")];
  };
  expect([await ask(), server.log.at(-1)]).toEqual([[200, false], expect.stringContaining("DATA_DIR is full")]);
  // The failed update left the old end in place, so prolonging is still due.
  server.db.sql`DROP TRIGGER disk`;
  expect(await ask()).toEqual([200, true]);
});

test("signs in with name and password, after wrong tries only later", async () => {
  const signIn = async (name: string, password: string) =>
    (await nobody.request("POST", "session", { name, password })).status;
  // Success also clears the tries of this name, so the wrong ones below count from zero.
  expect(await signIn("ayse", "kalto")).toBe(200);
  expect(await signIn("nobody", "kalto")).toBe(401);
  // The database would find her by all of these names.
  for (let tries = 0; tries < 5; tries++) expect(await signIn(`ayse${"\0".repeat(tries)}`, "wrong")).toBe(401);
  // The limit is asked before the password, so even the right one is refused now.
  expect(await signIn("ayse", "kalto")).toBe(429);
  server.setTime(new Date(server.now().getTime() + 16 * 60_000));
  expect(await signIn("ayse", "kalto")).toBe(200);
});
