/*
 * Runs a real server with a few actions of its own, `probe`, and talks to it as signed-in phones,
 * as somebody without a session, by plain `fetch` and once by a bare socket. The tests follow a
 * request from its headers, cookie and size through its calls to the answer, the log and the
 * stream of events. Most share one server and its log, so they look at the last entry or at what
 * was added since; those that need other settings, faked timers or an end of the server start
 * their own.
 */
import { once } from "node:events";
import { mkdirSync, mkdtempSync, writeFileSync } from "node:fs";
import { connect } from "node:net";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { string } from "valibot";
import { expect, test, vi } from "vitest";
import { newId } from "../../model/id";
import { toJson } from "../../model/json";
import { start } from "../start";
import { startDemo, type TestPhone } from "../testing";
import { action, Refusal } from "./action";
import { Done } from "./done";
import { eventsOf, notify } from "./events";

/**
 * Set anew by each call of `probe.slow`, which stays open until a test calls this.
 */
let finishSlow = () => {};
let hadTurn = true;
const probe = {
  slow: action({}, () => new Promise<string>((resolve) => (finishSlow = () => resolve("slow")))),
  fast: action({}, () => "fast"),
  bosses: action({}, () => "ok", ["VIP"]),
  open: action({}, (_, session) => session.signedIn, ["Anonymous"]),
  text: action({ text: string() }, ({ text }) => text),
  /** Whether others have had their turn since the last one. */
  turn: action({}, () => {
    // `setImmediate` runs only when the event loop gets a turn. If two calls ran back to back, the
    // second would still find `false`.
    const had = hadTurn;
    hadTurn = false;
    setImmediate(() => (hadTurn = true));
    return had;
  }),
  refuses: action({}, () => {
    throw new Refusal("closed");
  }),
  fails: action({}, () => {
    throw new Error("the secret detail");
  }),
};
type Probing = TestPhone & { probe: { [Name in keyof typeof probe]: (input?: unknown) => Promise<unknown> } };

/**
 * A small built app: a page, and a file with a hash in its name, for the test of what browsers may
 * keep.
 */
const app = mkdtempSync(join(tmpdir(), "kalto-app-"));
mkdirSync(join(app, "assets"));
writeFileSync(join(app, "index.html"), "<title>Kalto</title>");
writeFileSync(join(app, "assets/index-1.js"), "console.log(1);");

const server = await startDemo({ app, more: { actions: { probe } } });
const ayse = (await server.signIn("ayse")) as Probing;
const nobody = (await server.signIn()) as Probing;

test("a slow call doesn't hold up a fast one of the same request", async () => {
  const calls = ["slow", "fast"].map((name, id) => ({ id, action: `probe.${name}` }));
  const reader = (await ayse.request("POST", "call", calls)).body?.getReader();
  const next = async () => new TextDecoder().decode((await reader?.read())?.value);
  // The answers come in the order in which they are done, so the phone must match them by `id`: 1
  // arrives while 0 is still open.
  expect(await next()).toBe('{"id":1,"value":"fast"}\n');
  finishSlow();
  expect(await next()).toBe('{"id":0,"value":"slow"}\n');
});

test("one request can't hold everybody up: others are served between its calls, and there is an end to them", async () => {
  const call = (count: number) =>
    ayse.request("POST", "call", Array(count).fill({ id: 0, action: "probe.turn" })).then((answer) => answer.text());
  expect(await call(3)).toBe('{"id":0,"value":true}\n'.repeat(3));
  // Too many calls are refused as a whole, with one error that has no `id`.
  expect(await call(101)).toBe('{"error":"invalid"}');
});

test("a phone that hangs up leaves the server running", async () => {
  const calls = ["slow", "fast"].map((name, id) => ({ id, action: `probe.${name}` }));
  const reader = (await ayse.request("POST", "call", calls)).body?.getReader();
  await reader?.read();
  await reader?.cancel();
  // The slow answer is ready only after its reader has gone. Writing it must not bring the server
  // down, which the next call proves.
  finishSlow();
  expect(await ayse.probe.fast()).toBe("fast");
});

// A `Refusal` keeps its own code, while any other error becomes "failed" and its message goes to
// the log alone. Input with a field that the action doesn't name is invalid, too, and an unknown
// action tells the phone that it is outdated.
test("a failed call travels as a code, without its details", async () => {
  const cases: [() => Promise<unknown>, string][] = [
    [() => ayse.probe.bosses(), "forbidden"],
    [() => nobody.probe.fast(), "expired"],
    [() => ayse.probe.text({ text: 1 }), "invalid"],
    [() => ayse.probe.text({ text: "", more: 1 }), "invalid"],
    [() => ayse.probe["gone" as "fast"](), "outdated"],
    [() => ayse.probe.refuses(), "closed"],
    [() => ayse.probe.fails(), "failed"],
  ];
  for (const [call, code] of cases) await expect(call()).rejects.toMatchObject({ code });
  expect([await nobody.probe.open(), await ayse.probe.open()]).toEqual([false, true]);
  const answer = await ayse.request("POST", "call", [{ id: 0, action: "probe.fails" }]);
  expect(await answer.text()).toBe('{"id":0,"error":"failed"}\n');
  expect(server.log.at(-1)).toContain("ayse: probe.fails failed: Error: the secret detail");
});

test("a text loses no word after an invisible character, as copied from some PDFs", async () => {
  // Only the real NUL goes. The typed backslash with u0000 looks almost the same in JSON, with one
  // more backslash, and must stay, as must the other control character.
  expect(await ayse.probe.text({ text: "one\0 two\n C:\\u0000 \u0001" })).toBe("one two\n C:\\u0000 \u0001");
});

test("what is too large is refused in short, and earlier from somebody who has not signed in", async () => {
  const megabytes = (size: number) => new Uint8Array(size * 1024 * 1024);
  // The bytes are zeros and so no JSON: a body within the limit gets 400, a larger one 413. One
  // megabyte passes for ayse but not for somebody without a session. The last request names a user
  // without a cookie, and must hear "expired" rather than "tooLarge", so that the phone learns
  // that its session is gone.
  const answers = await Promise.all([
    ayse.request("POST", "call", megabytes(16)),
    ayse.request("POST", "call", megabytes(1)),
    nobody.request("POST", "call", megabytes(1)),
    nobody.request("POST", "session", { name: "a".repeat(1000), password: "" }),
    // A phone that has somebody's data still takes them for signed in.
    fetch(`${server.address}/api/sync`, { method: "POST", headers: { "x-kalto": "ayse" }, body: megabytes(1) }),
  ]);
  expect(await Promise.all(answers.map(async (answer) => [answer.status, await answer.text()]))).toEqual([
    [413, '{"error":"tooLarge"}'],
    [400, '{"error":"invalid"}'],
    [413, '{"error":"tooLarge"}'],
    [400, '{"error":"invalid"}'],
    [401, '{"error":"expired"}'],
  ]);
});

test("one phone can't fill the disk, and whoever has sent too many pictures can still call", async () => {
  const mehmet = (await server.signIn("mehmet")) as Probing;
  const send = async (letters: number) => (await mehmet.request("POST", "call", new Uint8Array(letters))).status;
  const statuses = [];
  for (let picture = 0; picture < 35; picture++) statuses.push(await send(15_000_000));
  // 34 bodies of 15 MB make 510 MB and are still read, if only to be found invalid; the next would
  // make 525 MB and gets 429.
  expect(statuses).toEqual([...Array(34).fill(400), 429]);
  expect(await mehmet.probe.fast()).toBe("fast");
  // Small requests have some room left after that, but these 20 MB use it up, and then even a tiny
  // call must wait. What mehmet has sent doesn't count against ayse.
  for (let text = 0; text < 200; text++) await send(100_000);
  await expect(mehmet.probe.fast()).rejects.toMatchObject({ code: "wait" });
  expect(await ayse.probe.fast()).toBe("fast");
});

test("what a stranger types stays within one entry of the log, which anybody can read and search", async () => {
  // The name of an unknown field gets into the log with the refusal. NUL and escape together, the
  // line separator and the line break each end up as one space, and the 50,000 letters are cut so
  // that the text keeps to the 4000 characters of `entryOf`.
  const name = `\0\x1b[2J\u2028one\n2026-01-01 two${"x".repeat(50_000)}`;
  await nobody.request("POST", "call", [{ id: 0, action: "probe.open", input: { [name]: 1 } }]);
  expect(server.log.at(-1)).toMatch(
    /^\(nobody\): probe\.open refused: invalid, {2}\[2J one 2026-01-01 twox{3000,4000}$/,
  );
  await ayse.request("POST", "call", [{ id: 0, action: "probe.fails" }]);
  // The lines of a stack do stay lines.
  expect(server.log.at(-1)).toMatch(/the secret detail\n {4}at .*\n {4}at /);
});

test("a stranger can't fill the disk with refused calls, nor keep others out of the log", async () => {
  // Ten requests of 100 calls with names of 190 letters hold 190,000 letters, so the log can't
  // have taken them all if it grew by less than 100,000. The failure of ayse's call must still get
  // in afterwards.
  const calls = Array.from({ length: 100 }, (_, id) => ({ id, action: "x".repeat(190) }));
  const before = server.log.length;
  for (let request = 0; request < 10; request++) await nobody.request("POST", "call", calls);
  expect(server.log.slice(before).join("").length).toBeLessThan(100_000);
  await ayse.request("POST", "call", [{ id: 0, action: "probe.fails" }]);
  expect(server.log.at(-1)).toContain("ayse: probe.fails failed");
});

test.each([
  [0, "85.1.2.3", "Proxies is 0"],
  [1, "", "no X-Forwarded-For"],
])(
  "with Proxies at %i and an X-Forwarded-For of '%s', the log says once what is wrong",
  async (Proxies, from, told) => {
    // Either the setting ignores a header that is there, or it counts on one that is missing.
    // Several requests run into it, but the log must not repeat the hint.
    const { log, signIn } = await startDemo({ settings: { Proxies } });
    const phone = await signIn(undefined, from);
    for (let call = 0; call < 3; call++) await phone.startup.roleChanged().catch(() => {});
    expect(log.filter((line) => line.includes(told))).toHaveLength(1);
  },
);

// A page of another site can't add a header of its own without the browser asking this server
// first.
test("a request without our header is refused", async () => {
  const response = await fetch(`${server.address}/api/session`, { method: "DELETE" });
  expect([response.status, await response.text()]).toEqual([403, '{"error":"forbidden"}']);
});

test("over HTTPS the session's cookie can come from this server alone, and browsers don't go back to HTTP", async () => {
  const ask = (method: string, path: string, proto: string, cookie = "", body?: string) =>
    fetch(`${server.address}/api/${path}`, {
      method,
      headers: { "x-kalto": "1", "x-forwarded-proto": proto, cookie },
      body,
    });
  const signIn = async (proto: string) => {
    const { headers } = await ask("POST", "session", proto, "", '{"name":"mehmet","password":"kalto"}');
    const [cookie = "", ...rest] = headers.get("set-cookie")?.split("; ") ?? [];
    expect(rest.includes("Secure")).toBe(proto === "https");
    expect(!!headers.get("strict-transport-security")).toBe(proto === "https");
    return cookie;
  };
  const statusWith = async (cookie: string) => (await ask("GET", "file/x/y", "https", cookie)).status;
  const cookie = await signIn("https");
  // Browsers take a cookie with the prefix `__Host-` only if it is `Secure`, has the path `/` and
  // names no domain.
  expect(cookie).toMatch(/^__Host-session=./);
  // 404 means that the session was accepted and only the file is unknown. A cookie from a sign-in
  // over HTTP doesn't count over HTTPS.
  expect([await statusWith(cookie), await statusWith(await signIn("http"))]).toEqual([404, 401]);
});

test("a phone that has lost its id gets it back by its cookie, which no script can read", async () => {
  const ask = async (id?: string, cookie = "") => {
    const headers = { "x-kalto": "1", cookie };
    const answer = await fetch(`${server.address}/api/phone`, { method: "PUT", headers, body: toJson({ id }) });
    return { id: await answer.json(), cookie: answer.headers.get("set-cookie") ?? "" };
  };
  const known = newId();
  const { cookie } = await ask(known);
  // 34,560,000 seconds are 400 days. The next answer sets the same cookie again, so that this time
  // starts anew with each visit.
  expect(cookie).toMatch(/; Max-Age=34560000; .*HttpOnly; SameSite=Lax/);
  expect(await ask(undefined, cookie.split(";")[0])).toEqual({ id: known, cookie });
  expect((await ask()).id).toMatch(/^\w{24}$/);
});

test("every address opens the app, and only files with a hash are kept", async () => {
  const get = async (path: string) => {
    const response = await fetch(server.address + path);
    return [response.status, await response.text(), response.headers.get("cache-control")];
  };
  const page = [200, "<title>Kalto</title>", "no-cache"];
  expect(await get("/")).toEqual(page);
  expect(await get("/oauth/v2/callback?code=1")).toEqual(page);
  expect(await get("/assets/index-1.js")).toEqual([200, "console.log(1);", "public, max-age=31536000, immutable"]);
  // A missing asset must not fall back to the page, or a browser would get HTML where it expects a
  // script.
  expect(await get("/assets/index-2.js")).toEqual([404, "404 Not Found", null]);
  expect(await get("/api/unknown")).toEqual([404, "404 Not Found", "no-store"]);
});

test("tells the phones of one account at once", async () => {
  const { user } = await ayse.session.start({ since: 0 });
  const reader = (await ayse.request("GET", "events")).body?.getReader();
  const next = async () => new TextDecoder().decode((await reader?.read())?.value);
  // The first pulse is sent after the listener is added, so once it has been read, no event can be
  // missed.
  expect(await next()).toBe(":\n\n");
  // If this reached the wrong account, it would be the next thing read.
  notify("someone else", { kind: "task" });
  notify(user?.account ?? "", { kind: "message" });
  expect(await next()).toBe('data: {"kind":"message"}\n\n');
  expect((await nobody.request("GET", "events")).status).toBe(401);
});

test("a phone stops listening when its session can't be read, and when it comes as the server ends", async () => {
  const unreadable = () => {
    throw new Error("disk I/O error");
  };
  const streams = [
    eventsOf("", unreadable, new AbortController().signal),
    eventsOf("", () => true, AbortSignal.abort()),
  ];
  expect(await Promise.all(streams.map((stream) => new Response(stream).text()))).toEqual(["", ""]);
});

test("the clean-up of each minute may fail, and people are served on", async () => {
  // Before the server starts, so that its interval is the faked one; other timers stay real.
  vi.useFakeTimers({ toFake: ["setInterval"] });
  const { db, log, signIn } = await startDemo();
  // The trigger fires for a row that is deleted, so there must be one that is out of date.
  db.insert(Done, { id: "old", Until: new Date(0) });
  db.sql`CREATE TRIGGER full BEFORE DELETE ON ${Done} BEGIN SELECT RAISE(ABORT, 'database or disk is full'); END`;
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  await expect.poll(() => log.join()).toContain("Work of the server failed: The disk of DATA_DIR is full");
  expect((await (await signIn("ayse")).request("GET", "reach")).status).toBe(200);
});

test("the server ends although a phone is lost in the middle of a request", async () => {
  const { address, close } = await start({ port: 0, dataDir: mkdtempSync(join(tmpdir(), "kalto-")) });
  const phone = connect(Number(new URL(address).port), "localhost");
  // The first request is whole and gets an answer, which shows that the server has read from the
  // socket. The second breaks off within its headers and never ends.
  phone.write("GET /api/reach HTTP/1.1\r\nhost: kalto\r\n\r\nPOST /api/call HTTP/1.1\r\n");
  await once(phone, "data");
  // Faked before `close` is called, so that a timer it sets can be run forward. Ten seconds must
  // be enough to end it; otherwise `ended` stays open and the test times out.
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  const ended = close();
  vi.advanceTimersByTime(10_000);
  vi.useRealTimers();
  await ended;
});
