/*
 * Exercises the sign-in calls of a demo server, then looks into that server's database and log to
 * see what they left behind. Most tests share one server, so accounts, roles and messages changed
 * by one test are still there for the next, and a clock that is moved must be put back. Tests that
 * need other settings start a server of their own. A sign-in runs in two halves:
 * `signInAtProvider` collects the code and state that the provider sends back, and `exchange`
 * turns them into a token, which `userOf` resolves to a name.
 */
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { Account, Profile } from "../../model/account";
import { fromJson } from "../../model/json";
import { MobileDevice } from "../../model/signin";
import { Employee, mendAddresses } from "../company/company";
import { Access } from "../runtime/accounts";
import { startDemo } from "../testing";

const server = await startDemo();
const visitor = await server.signIn();

/** The code of the last message that went out. */
const lastCode = () => /\d{6}$/.exec(server.log.findLast((line) => line.includes("Message to")) ?? "")?.[0] ?? "";
/**
 * Adding one and wrapping at a million gives a code that differs and still has six digits: 000041
 * becomes 000042, and 999999 becomes 000000.
 */
const wrong = (code: string) => String((Number(code) + 1) % 1_000_000).padStart(6, "0");
/** Whom a token signs in. */
async function userOf(token: string) {
  const response = await visitor.request("PUT", "session", { token });
  // A Cookie header takes the bare `name=value`, so the attributes after the first semicolon are
  // cut off. `fetch` keeps no cookies between calls here, hence the header set by hand.
  const headers = { "x-kalto": "1", cookie: response.headers.get("set-cookie")?.split(";")[0] ?? "" };
  const body = JSON.stringify([{ id: 0, action: "session.start", input: { since: 0 } }]);
  const answer = await fetch(`${server.address}/api/call`, { method: "POST", headers, body });
  return fromJson(await answer.text()).value.user?.name;
}

/** Signs in at the identity provider, as a browser would, up to the link that leads back to the app. */
async function signInAtProvider(Email: string, DeviceId = "phone-1") {
  const ReturnUrl = `${server.address}/oauth/v2/callback`;
  const address = await visitor.signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId, AsksAgain: false });
  // The redirect is not followed, because the code and state are read from its Location header.
  // Following it would open the app's callback instead.
  const response = await fetch(`${address}&person=${Email}`, { redirect: "manual" });
  const { code, state } = Object.fromEntries(new URL(response.headers.get("location") ?? "").searchParams);
  return { code: code ?? "", state: state ?? "", DeviceId };
}

test("signs in with what the identity provider sends back: once, and only the phone that began", async () => {
  // The capitals are deliberate input: `exchange` looks the account up by `addressOf(email)`, not
  // by the text that the provider sent.
  const answer = await signInAtProvider("Ayse.Demir@kalto.example");
  // Both refusals come before the provider is asked, so the code stays unspent for the real
  // exchange below. For `phone-2` the recomputed state has another signature; "made-up" has no
  // dot, so it can't equal a state that ends in a dot and a signature.
  expect(await visitor.signin.exchange({ ...answer, DeviceId: "phone-2" })).toBe("");
  expect(await visitor.signin.exchange({ ...answer, state: "made-up" })).toBe("");
  expect(await userOf(await visitor.signin.exchange(answer))).toBe("ayse");
  // The state still matches this phone, so this refusal comes from the provider, which has already
  // taken the code.
  expect(await visitor.signin.exchange(answer)).toBe("");

  const other = await signInAtProvider("ayse.demir@kalto.example");
  expect(await visitor.signin.exchange({ ...other, code: answer.code })).toBe("");

  const late = await signInAtProvider("ayse.demir@kalto.example");
  const begun = server.now();
  // The state carries the time at which the sign-in began, and eleven minutes exceed the ten
  // allowed. The clock is put back afterwards for the tests that follow.
  server.setTime(new Date(begun.getTime() + 11 * 60_000));
  expect(await visitor.signin.exchange(late)).toBe("");
  server.setTime(begun);

  const stranger = await signInAtProvider("guest@elsewhere.example");
  await expect(visitor.signin.exchange(stranger)).rejects.toMatchObject({ code: "unknown" });
  // The provider did accept this guest, so its session needs ending although no account matched.
  // `exchange` throws before it moves the logout address to an owner, which leaves it under the
  // attempt's state.
  expect(await visitor.signin.logoutAddress({ state: stranger.state })).toContain("/api/demo/logout?id_token_hint=");
});

test("an address passes on from whoever has left; where two work here it signs in neither", async () => {
  const Email = "ebru.sezer@kalto.example";
  // The trailing space must not hide this account, or the shared case below would find one owner
  // only. The log text expected at the end also relies on this account being listed first.
  const { id } = server.db.insert(Account, { Name: "earlier", Email: `${Email} `, id: "0" }, "0");
  const signIn = async () => visitor.signin.exchange(await signInAtProvider(Email));
  // Without roles the account counts as one that has been left, so `ownershipOf` finds ebru as the
  // single owner. Giving it a role below makes two owners, and then neither is signed in.
  server.db.insert(Access, { id, Roles: [] });
  expect(await userOf(await signIn())).toBe("ebru");
  server.db.update(Access, id, { Roles: ["WhiteCollar"] });
  await expect(signIn()).rejects.toMatchObject({ code: "shared" });
  // The earlier account has no employee, so the log falls back to its account name.
  expect(server.log.at(-1)).toContain("several people have it: earlier, ");
});

test("an address that the directory has in Turkish capitals signs in its owner, also as earlier releases stored it", async () => {
  const { db } = server;
  const signIn = async () => userOf(await visitor.signin.exchange(await signInAtProvider("gizem.polat@kalto.example")));
  const { id = "" } = db.first(Account, { Name: "gizem" }) ?? {};
  db.update(Account, id, { Email: "GİZEM.POLAT@KALTO.EXAMPLE" });
  expect(await signIn()).toBe("gizem");
  // An i followed by U+0307 is what JavaScript's plain `toLowerCase` makes of İ. Raw SQL puts that
  // form into the row without going through `db.update`, and `mendAddresses` must then make it
  // findable again.
  db.sql`UPDATE ${Account} SET Email = ${"gi\u0307zem.polat@kalto.example"} WHERE id = ${id}`;
  mendAddresses(server);
  expect(await signIn()).toBe("gizem");
});

test("a sign-in at the company's provider ends in the app and nowhere else", async () => {
  const provider = createServer((_, response) => response.writeHead(503).end()).listen(0);
  const { port } = provider.address() as AddressInfo;
  const settings = { IdentityProvider: `http://localhost:${port}`, AppAddress: "https://kalto.example" };
  const { signin } = await (await startDemo({ settings })).signIn();
  const begin = (ReturnUrl: string) =>
    signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId: "one", AsksAgain: false });
  // One address has the wrong host, the other the right host with a wrong path: `isOurs` compares
  // the whole address, so a matching origin is not enough.
  for (const address of ["https://elsewhere.example/oauth/v2/callback", "https://kalto.example/other"])
    await expect(begin(address)).rejects.toMatchObject({ code: "forbidden" });
  // This one is let through to the provider, which is down.
  await expect(begin("https://kalto.example/oauth/v2/callback")).rejects.toMatchObject({ code: "failed" });
  provider.close();
});

test("the demo's provider leads back to the app's address, also behind a proxy that hides it", async () => {
  const AppAddress = "https://kalto.example:8443";
  const { address } = await startDemo({ settings: { AppAddress } });
  // Both requests go to the server's real address, while `redirect_uri` names a public one. The
  // answer must therefore depend on `AppAddress`, not on the host that was called.
  const statuses = [AppAddress, "https://elsewhere.example"].map(async (app) => {
    const query = new URLSearchParams({ redirect_uri: `${app}/oauth/v2/callback` });
    return (await fetch(`${address}/api/demo/authorize?${query}`)).status;
  });
  expect(await Promise.all(statuses)).toEqual([200, 404]);
});

test("the company's provider may tell the e-mail address apart from its tokens; the log says why it lets nobody in", async () => {
  const issuer = "https://provider.example";
  const AppAddress = "https://kalto.example";
  // The real `fetch` is kept before the stub replaces it, since calls to the demo server must
  // still get through.
  const { fetch } = globalThis;
  let claims: object = {};
  // While this is set, the token endpoint answers 401 with these headers. An empty object is
  // enough, as it is truthy.
  let refusal: HeadersInit | undefined;
  const answers: Record<string, () => Response> = {
    "/.well-known/openid-configuration": () =>
      Response.json({
        issuer,
        authorization_endpoint: `${issuer}/authorize`,
        token_endpoint: `${issuer}/token`,
        userinfo_endpoint: `${issuer}/userinfo`,
      }),
    "/token": () => {
      const problem = { error: "invalid_client", error_description: "The secret has expired" };
      if (refusal) return Response.json(problem, { status: 401, headers: refusal });
      // The ID token is put together by hand with a fixed third part. openid-client checks the
      // claims of a token that comes straight from the token endpoint, but not its signature
      // unless told to.
      const parts = [{ alg: "RS256" }, claims].map((part) => Buffer.from(JSON.stringify(part)).toString("base64url"));
      return Response.json({ access_token: "token", token_type: "Bearer", id_token: `${parts.join(".")}.c2lnbmVk` });
    },
    "/userinfo": () => Response.json({ sub: "7", email: "Ayse.Demir@kalto.example" }),
  };
  vi.stubGlobal("fetch", async (address: string | URL, options: RequestInit) => {
    const { origin, pathname } = new URL(address);
    return origin === issuer ? answers[pathname]?.() : fetch(address, options);
  });
  // Runs even if an expectation fails; otherwise the stub would stay in place for the later tests.
  onTestFinished(() => void vi.unstubAllGlobals());

  const settings = { IdentityProvider: issuer, IdentitySecret: "secret", AppAddress };
  const { log, signIn } = await startDemo({ settings });
  const { signin } = await signIn();
  const attempt = async () => {
    const ReturnUrl = `${AppAddress}/oauth/v2/callback`;
    const address = await signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId: "one", AsksAgain: false });
    const { state = "", nonce } = Object.fromEntries(new URL(address).searchParams);
    // Real time in seconds, because openid-client checks `iat` and `exp` against the system's
    // clock and not the demo server's.
    const iat = Math.floor(Date.now() / 1000);
    // The nonce is copied from the address just built, and `aud` must equal the client id, or the
    // token is rejected. The missing `email` sends `claimsOf` to the userinfo endpoint, whose
    // `sub` must also be "7".
    claims = { iss: issuer, aud: "kalto", sub: "7", nonce, iat, exp: iat + 60 };
    return signin.exchange({ code: "code", state, DeviceId: "one" });
  };
  expect(await attempt()).not.toBe("");
  // The loop assigns the outer `refusal`. With a `www-authenticate` header openid-client throws a
  // challenge error, and `endSignIn` has to read the response text itself; without one the
  // description comes with the error. The log must name the cause both ways.
  for (refusal of [{}, { "www-authenticate": "Basic" }]) {
    expect(await attempt()).toBe("");
    expect(log.at(-1)).toContain("The secret has expired");
  }
});

test("binds an account to one phone, which a code moves to another", async () => {
  const phone = (DeviceId: string) => ({ DeviceId, DeviceManufacturer: "Apple", DeviceModel: DeviceId });
  const [old, next] = [await server.signIn("zeynep"), await server.signIn("zeynep")];
  const names = () => server.db.all(MobileDevice).map(({ DeviceName }) => DeviceName);
  expect(await old.signin.earlierDevice(phone("one"))).toBe("");
  // Asking again finds the phone that the first call registered. The call from phone two registers
  // nothing, because an earlier one exists.
  expect(await old.signin.earlierDevice(phone("one"))).toBe("");
  expect(await next.signin.earlierDevice(phone("two"))).toBe("Apple one");

  const Result = await next.signin.requestDeviceCode({ DeviceId: "two" });
  const ResetCode = lastCode();
  const check = (typed: string) => next.signin.checkResetCode({ Result, ResetCode: typed });
  // Neither a wrong try nor a successful check uses the code up: it still registers the phone
  // below.
  expect([await check(wrong(ResetCode)), await check(ResetCode)]).toEqual(["invalid", "valid"]);
  // Neither another phone nor another person can use the code.
  for (const [user, id] of [
    [next, "three"],
    [await server.signIn("ayse"), "two"],
  ] as const)
    await expect(user.signin.registerDevice({ ...phone(id), ResetCode })).rejects.toMatchObject({ code: "forbidden" });
  expect(names()).toEqual(["Apple one"]);

  await next.signin.registerDevice({ ...phone("two"), ResetCode });
  // Somebody whose answer got lost types the code again.
  expect(await check(ResetCode)).toBe("valid");
  // The phone is registered by now, so `registerDevice` returns before it would spend the code a
  // second time.
  await next.signin.registerDevice({ ...phone("two"), ResetCode });
  expect(names()).toEqual(["Apple two"]);
  await expect(old.signin.isBlueCollar()).rejects.toMatchObject({ code: "moved" });
  expect(await next.signin.isBlueCollar()).toBe(false);

  // Five codes are granted; for the sixth `resetCodes.make` yields nothing, which `sendResetCode`
  // turns into `wait`.
  for (let codes = 0; codes < 5; codes++) await next.signin.requestPinCode({ DeviceId: "two" });
  await expect(next.signin.requestPinCode({ DeviceId: "two" })).rejects.toMatchObject({ code: "wait" });
});

test("the code for a new phone goes to an office worker's mail, and to a worker's phone", async () => {
  for (const name of ["ayse", "mehmet"] as const)
    await (await server.signIn(name)).signin.requestDeviceCode({ DeviceId: "new" });
  const { Phone } = server.db.first(Employee, { FullName: "Mehmet Kaya" }) ?? {};
  // The log also holds messages of earlier tests. The loop awaits each request, so the last two
  // are in the order asked.
  const sent = server.log.filter((line) => line.includes("Message to")).slice(-2);
  expect(sent).toEqual([
    expect.stringContaining("Message to ayse.demir@kalto.example:"),
    expect.stringContaining(`Message to ${Phone}:`),
  ]);
});

test("whoever has no address to which a code could go learns it", async () => {
  const gizem = await server.signIn("gizem");
  server.db.update(Account, server.db.first(Account, { Name: "gizem" })?.id ?? "", { Email: "" });
  await expect(gizem.signin.requestPinCode({ DeviceId: "one" })).rejects.toMatchObject({ code: "noMail" });
  const person = server.db.first(Employee, { FullName: "Gizem Polat" });
  // `sendResetCode` tests for an empty text only, so the blank has to be gone by the time it reads
  // the number.
  server.db.update(Employee, person?.id ?? "", { BlueCollar: true, Phone: " " });
  await expect(gizem.signin.requestDeviceCode({ DeviceId: "one" })).rejects.toMatchObject({ code: "noPhone" });
});

test("a director may use any phone, and nobody makes themselves one", async () => {
  const device = (DeviceId: string) => ({ DeviceId, DeviceManufacturer: "Apple", DeviceModel: "iPhone" });
  const kemal = await server.signIn("kemal");
  // The first call registers k1. The second would name it as the earlier phone, were a director
  // not let through by `mayUseAnyPhone`.
  expect([await kemal.signin.earlierDevice(device("k1")), await kemal.signin.earlierDevice(device("k2"))]).toEqual([
    "",
    "",
  ]);

  const deniz = await server.signIn("deniz");
  const profile = server.db.first(Profile, { FullName: "Deniz Yıldız" });
  for (const values of [{ DirectorLevel: "DirektorUst" }, { EmployeeNumber: "00010037" }]) {
    const write = { key: "k", entity: "Kalto_Web.Profile", id: profile?.id, values };
    const answer = await deniz.request("POST", "sync", { since: 0, writes: [write] });
    // The request itself is answered; the refusal is reported for the single write, under its key.
    expect(await answer.json()).toMatchObject({ left: { k: "refused" } });
  }
  expect(server.db.get(Profile, profile?.id)).toEqual(profile);
});

test("tells a phone when its user's roles have changed since they signed in", async () => {
  const ayse = await server.signIn("ayse");
  const access = server.db.get(Access, server.db.first(Profile, { FullName: "Ayşe Demir" })?.Profile_Account);
  expect(await ayse.startup.roleChanged()).toBe(false);
  // The session stays open across this change, so it still has the roles from its start to compare
  // with. A new sign-in begins with the new ones.
  server.db.update(Access, access?.id ?? "", { Roles: ["VIP"] });
  expect(await ayse.startup.roleChanged()).toBe(true);
  expect(await (await server.signIn("ayse")).startup.roleChanged()).toBe(false);
});
