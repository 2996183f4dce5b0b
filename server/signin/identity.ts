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
  if (!starts.take(session.now(), session.network)) throw new Refusal("wait", "too many sign-ins for one network");
  const provider = await findProvider(session, returnAddress);
  const since = session.now().getTime();
  for (const [state, begun] of attempts) if (since - begun.since > tenMinutes) attempts.delete(state);
  const [state, nonce, verifier] = [oidc.randomState(), oidc.randomNonce(), oidc.randomPKCECodeVerifier()];
  attempts.set(state, { provider, phone, returnAddress, nonce, verifier, since });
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
 * minutes, and has not ended it yet.
 */
export async function endSignIn(session: Session, phone: string, code: string, state: string): Promise<string> {
  const begun = attempts.get(state);
  if (begun?.phone !== phone || session.now().getTime() - begun.since > tenMinutes) return "";
  attempts.delete(state);
  const { provider, nonce, verifier } = begun;
  const answer = new URL(begun.returnAddress);
  // There is one provider only, so the phone need not say which one answered.
  answer.search = String(new URLSearchParams({ code, state, iss: provider.serverMetadata().issuer }));
  try {
    const tokens = await oidc.authorizationCodeGrant(provider, answer, {
      expectedState: state,
      expectedNonce: nonce,
      pkceCodeVerifier: verifier,
      idTokenExpected: true,
    });
    starts.giveBack(session.network);
    const claims = tokens.claims();
    keepLogout(session, attempt(state), logoutAddress(provider, answer, tokens.id_token));
    return typeof claims?.email === "string" && claims.email_verified !== false ? claims.email : "";
  } catch (error) {
    session.log(`The identity provider refused a sign-in: ${describeFault(error)}`);
    return "";
  }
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

const tenMinutes = 10 * 60 * 1000;

/**
 * How many sign-ins one network may begin in an hour without ending them. Each costs memory and a request to the
 * provider: a stranger must neither fill the memory nor get this server blocked there.
 */
const starts = new Limit(3000, 60);

/** Sign-ins under way, by their state. */
const attempts = new Map<string, Attempt>();

interface Attempt {
  provider: oidc.Configuration;
  phone: string;
  returnAddress: string;
  nonce: string;
  verifier: string;
  since: number;
}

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

async function findProvider({ settings }: Session, returnAddress: string): Promise<oidc.Configuration> {
  const { IdentityProvider, IdentityClient, IdentitySecret, Demo } = settings;
  if (IdentityProvider) return oidc.discovery(new URL(IdentityProvider), IdentityClient, IdentitySecret);
  if (!Demo) throw new Refusal("unconnected", "IdentityProvider is not set");
  return oidc.discovery(new URL("/api/demo", returnAddress), IdentityClient, undefined, undefined, {
    [oidc.customFetch]: askDemo,
    execute: [oidc.allowInsecureRequests],
  });
}

/** The address that ends the session at the provider, which then leads back to the app. */
function logoutAddress(provider: oidc.Configuration, app: URL, id_token_hint = ""): string {
  const post_logout_redirect_uri = new URL("/", app).href;
  if (!provider.serverMetadata().end_session_endpoint) return "";
  return oidc.buildEndSessionUrl(provider, { id_token_hint, post_logout_redirect_uri }).href;
}
