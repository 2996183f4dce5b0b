import { createHmac, randomBytes } from "node:crypto";
import * as oidc from "openid-client";
import { dayLength } from "../../model/dates";
import { date, Entity, stored } from "../../model/entity";
import { returnPath } from "../../model/signin";
import { Refusal, type Session } from "../runtime/action";
import { describeFault } from "../runtime/fault";
import { Limit } from "../runtime/limit";
import { askDemo } from "./demoProvider";

/** Signing in at the company's identity provider. Its codes and tokens are exchanged here and never reach a phone. */

/** The address at which a phone's sign-in begins. It ends at `returnAddress`, with a code and the state. */
export async function beginSignIn(
  session: Session,
  phone: string,
  returnAddress: string,
  asksAgain: boolean,
): Promise<string> {
  if (!isOurs(returnAddress, session)) throw new Refusal("forbidden", "the sign-in would end at another address");
  const provider = await findProvider(session, returnAddress);
  const begun = pack({ since: session.now().getTime(), returnAddress, random: oidc.randomState() });
  const { state, nonce, verifier } = secretsOf(begun, phone);
  const address = oidc.buildAuthorizationUrl(provider, {
    redirect_uri: returnAddress,
    scope: "openid email",
    state,
    nonce,
    code_challenge: await oidc.calculatePKCECodeChallenge(verifier),
    code_challenge_method: "S256",
    ...(asksAgain && { prompt: "login" }),
  });
  return address.href;
}

/**
 * The e-mail address of whoever has signed in. It is empty unless this phone began the sign-in, in the last ten
 * minutes, and the provider takes the code, which it does once.
 */
export async function endSignIn(session: Session, phone: string, code: string, state: string): Promise<string> {
  const refuse = (why: string) => {
    session.log(`A sign-in was refused: ${why}`);
    return "";
  };
  const [begun = ""] = state.split(".");
  const { nonce, verifier, ...own } = secretsOf(begun, phone);
  if (own.state !== state) return refuse("this phone has not begun it, or the server has been started since");
  const { since, returnAddress } = unpack(begun);
  if (session.now().getTime() - since > tenMinutes) return refuse("it took more than ten minutes");
  const counts: [Limit, string][] = [[tries.phone, phone]];
  if (!session.db.get(KnownPhone, phone)) counts.push([tries.network, session.network]);
  if (counts.some(([limit, key]) => limit.isReached(session.now(), key)))
    throw new Refusal("wait", "too many refused sign-ins for one phone or network");
  for (const [limit, key] of counts) limit.take(session.now(), key);
  const provider = await findProvider(session, returnAddress);
  const answer = new URL(returnAddress);
  // There is one provider only, so the phone need not say which one answered.
  answer.search = String(new URLSearchParams({ code, state, iss: provider.serverMetadata().issuer }));
  try {
    const tokens = await oidc.authorizationCodeGrant(provider, answer, {
      expectedState: state,
      expectedNonce: nonce,
      pkceCodeVerifier: verifier,
      idTokenExpected: true,
    });
    for (const [limit, key] of counts) limit.giveBack(key);
    keepLogout(session, attempt(state), logoutAddress(provider, answer, tokens.id_token));
    const { email, email_verified } = await claimsOf(provider, tokens);
    if (typeof email !== "string" || !email) return refuse("the identity provider tells no e-mail address");
    return email_verified === false ? refuse("the identity provider has not verified the e-mail address") : email;
  } catch (error) {
    // Some say in the text of their answer alone what is wrong, such as that the secret has expired.
    const said = error instanceof oidc.WWWAuthenticateChallengeError ? await error.response.text().catch(() => "") : "";
    return refuse([said, describeFault(error)].filter(Boolean).join("\n"));
  }
}

/** What the provider says of whoever has signed in: some say it with the tokens, others only at an address of its own. */
async function claimsOf(
  provider: oidc.Configuration,
  tokens: oidc.TokenEndpointResponse & oidc.TokenEndpointResponseHelpers,
): Promise<Record<string, unknown>> {
  const claims = tokens.claims();
  const isToldApart = claims && !claims.email && provider.serverMetadata().userinfo_endpoint;
  return isToldApart ? oidc.fetchUserInfo(provider, tokens.access_token, claims.sub) : (claims ?? {});
}

/** The address that ends the provider's session, once. `of` is an account or, until it is known whose, an `attempt`. */
export function takeLogout(session: Session, of: string): string {
  const { db } = session;
  session.isSecret = true;
  const known = db.get(Logout, of);
  if (known) db.remove(Logout, of);
  return known?.Address ?? "";
}

export function keepLogout({ db, now, settings }: Session, of: string, Address: string): void {
  const since = new Date(now().getTime() - settings.SessionDays * dayLength);
  db.sql`DELETE FROM ${Logout} WHERE Since < ${since}`;
  db.remove(Logout, of);
  // An account has one address at most. It is needed when its user signs out, which may be years later.
  db.insert(Logout, { id: of, Address, Since: of.startsWith(attempt("")) ? now() : undefined });
}

/** The key of a sign-in's address. Anybody may ask by a state, so no state must ever look like an account's id. */
export const attempt = (state: string) => `attempt ${state}`;

const minute = 60 * 1000;
const tenMinutes = 10 * minute;

/**
 * How many sign-ins the provider may refuse in ten minutes. Each is a request to it, and it could shut out this server.
 * Those of a network count only phones on which nobody has signed in yet: a stranger in the office, who can make up as
 * many phones as codes, must not keep out the others.
 */
const tries = { phone: new Limit(20, 10), network: new Limit(500, 10) };

/** A phone on which somebody has signed in at the provider. It has the id that it gave itself. */
export class KnownPhone extends Entity {
  static stored = stored<KnownPhone>("OIDC.KnownPhone", "server");
}

export const keepPhone = ({ db }: Session, id: string): void =>
  void (db.get(KnownPhone, id) ?? db.insert(KnownPhone, { id }));

/**
 * What the server must know again when a sign-in ends. Anybody can begin any number, so nothing of them is kept here:
 * the state, which comes back, holds what they began with, and their secrets follow from it.
 */
interface Begun {
  since: number;
  returnAddress: string;
  random: string;
}

const pack = (begun: Begun) => Buffer.from(JSON.stringify(begun)).toString("base64url");
const unpack = (begun: string): Begun => JSON.parse(String(Buffer.from(begun, "base64url")));

/** Nobody can make these up for another phone, or without this server. */
function secretsOf(begun: string, phone: string) {
  const secret = (use: string) =>
    createHmac("sha256", key)
      .update(JSON.stringify([use, begun, phone]))
      .digest("base64url");
  return { state: `${begun}.${secret("state")}`, nonce: secret("nonce"), verifier: secret("verifier") };
}

const key = randomBytes(32);

/** Addresses that end a session at the provider; they hold its token, so they wait here until they are needed. */
export class Logout extends Entity {
  static stored = stored<Logout>("OIDC.Logout", "server", { lookups: ["Since"] });
  Address = "";
  Since = date();
}

/**
 * Whether a sign-in ends in this app. Otherwise a stranger's link could lead somebody through the sign-in to the
 * stranger's own site, with the code. The demo's provider checks the address itself.
 */
const isOurs = (address: string, { settings: { AppAddress, IdentityProvider } }: Session) =>
  !IdentityProvider || (!!AppAddress && address === new URL(returnPath, AppAddress).href);

async function findProvider(session: Session, returnAddress: string): Promise<oidc.Configuration> {
  const { IdentityProvider, IdentityClient, Demo } = session.settings;
  if (IdentityProvider) return companyProvider(session);
  if (!Demo) throw new Refusal("unconnected", "IdentityProvider is not set");
  return oidc.discovery(new URL("/api/demo", returnAddress), IdentityClient, undefined, undefined, {
    [oidc.customFetch]: askDemo,
    execute: [oidc.allowInsecureRequests],
  });
}

/** The provider as it has described itself in the last hour: it must not be asked for each sign-in that anybody begins. */
function companyProvider({ settings, now }: Session): Promise<oidc.Configuration> {
  const { IdentityProvider: address, IdentityClient, IdentitySecret } = settings;
  const time = now().getTime();
  if (known?.address === address && time < known.until) return known.provider;
  const provider = oidc.discovery(new URL(address), IdentityClient, IdentitySecret);
  const asked = { address, provider, until: time + 60 * minute };
  known = asked;
  provider.catch(() => {
    asked.until = time + 5000;
  });
  return provider;
}

let known: { address: string; provider: Promise<oidc.Configuration>; until: number } | undefined;

/** The address that ends the session at the provider, which then leads back to the app. */
function logoutAddress(provider: oidc.Configuration, app: URL, id_token_hint = ""): string {
  const post_logout_redirect_uri = new URL("/", app).href;
  if (!provider.serverMetadata().end_session_endpoint) return "";
  return oidc.buildEndSessionUrl(provider, { id_token_hint, post_logout_redirect_uri }).href;
}
