import { discovery } from "openid-client";
import { expect, test, vi } from "vitest";
import { startDemo } from "../testing";
import { askDemo, grantCode } from "./demoProvider";

// The company's provider, which answers as the demo's does.
vi.mock("openid-client", async (load) => {
  const oidc = await load<typeof import("openid-client")>();
  const discovery = vi.fn((address: URL, client: string) =>
    oidc.discovery(address, client, undefined, undefined, { [oidc.customFetch]: askDemo }),
  );
  return { ...oidc, discovery };
});

const settings = { IdentityProvider: "https://id.example", AppAddress: "https://kalto.example" };
const server = await startDemo({ settings });
const { signin } = await server.signIn();
const phone = { DeviceId: "one" };

async function begin() {
  const ReturnUrl = "https://kalto.example/oauth/v2/callback";
  const address = await signin.address({ ...phone, DeviceType: "Mobile", ReturnUrl, AsksAgain: false });
  return Object.fromEntries(new URL(address).searchParams);
}

/** Ends a sign-in at the provider, which may know whether the address is hers. */
const signIn = (
  { state = "", nonce = "", code_challenge = "" }: Record<string, string> = {},
  email_verified?: boolean,
) => {
  const code = grantCode({ email: "ayse.demir@kalto.example", email_verified, nonce, code_challenge });
  return signin.exchange({ ...phone, state, code });
};

test("an address that the provider has not verified signs nobody in", async () => {
  expect(await signIn(await begin(), true)).not.toBe("");
  expect(await signIn(await begin(), false)).toBe("");
});

test("whoever begins many sign-ins or makes up codes keeps nobody out for long, and costs the provider little", async () => {
  const begun = await Promise.all(Array.from({ length: 50 }, begin));
  expect(vi.mocked(discovery)).toHaveBeenCalledTimes(1);
  expect(await signIn(begun[0])).not.toBe("");

  const { state = "" } = await begin();
  const guess = () => signin.exchange({ ...phone, state, code: "made up" });
  const guesses = await Promise.allSettled(Array.from({ length: 501 }, guess));
  expect(guesses.filter(({ status }) => status === "rejected")).toMatchObject([{ reason: { code: "wait" } }]);
  server.setTime(new Date(server.now().getTime() + 10 * 60_000));
  expect(await signIn(await begin())).not.toBe("");
});
