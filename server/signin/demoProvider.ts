import { createHash, generateKeyPairSync, randomUUID, sign } from "node:crypto";

/** The server's side of the demo's identity provider. Its pages stand in `demo/identityProvider.ts`. */

/** A code for somebody who has signed in there; it can be exchanged once. */
export function grantCode(grant: Grant): string {
  const code = randomUUID();
  grants.set(code, grant);
  return code;
}

/** Answers what a server asks of its provider: the provider's description, and a token for a code. */
export async function askDemo(address: string, { body }: { body?: unknown }): Promise<Response> {
  const issuer = address.replace(/\/(\.well-known\/.*|token)$/, "");
  if (!address.endsWith("/token")) {
    return Response.json({
      issuer,
      authorization_endpoint: `${issuer}/authorize`,
      token_endpoint: `${issuer}/token`,
      end_session_endpoint: `${issuer}/logout`,
      id_token_signing_alg_values_supported: ["ES256"],
    });
  }
  const { code = "", code_verifier = "", client_id } = Object.fromEntries(new URLSearchParams(String(body)));
  const grant = grants.get(code);
  grants.delete(code);
  const challenge = createHash("sha256").update(code_verifier).digest("base64url");
  if (grant?.code_challenge !== challenge) return Response.json({ error: "invalid_grant" }, { status: 400 });
  const { email, email_verified, nonce } = grant;
  const claims = { sub: email, email, email_verified, nonce };
  const iat = Math.floor(Date.now() / 1000);
  const id_token = signed({ iss: issuer, aud: client_id, ...claims, iat, exp: iat + 300 });
  return Response.json({ access_token: randomUUID(), token_type: "bearer", id_token });
}

interface Grant {
  email: string;
  /** Some providers tell it, too. */
  email_verified?: boolean;
  nonce: string;
  code_challenge: string;
}

const grants = new Map<string, Grant>();
const { privateKey } = generateKeyPairSync("ec", { namedCurve: "P-256" });

function signed(claims: object): string {
  const text = [{ alg: "ES256" }, claims]
    .map((part) => Buffer.from(JSON.stringify(part)).toString("base64url"))
    .join(".");
  const signature = sign("sha256", Buffer.from(text), { key: privateKey, dsaEncoding: "ieee-p1363" });
  return `${text}.${signature.toString("base64url")}`;
}
