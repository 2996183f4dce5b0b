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

async function begin(DeviceId: string, email_verified?: boolean) {
  const ReturnUrl = "https://kalto.example/oauth/v2/callback";
  const address = await signin.address({ DeviceId, DeviceType: "Mobile", ReturnUrl, AsksAgain: false });
  const { state = "", nonce = "", code_challenge = "" } = Object.fromEntries(new URL(address).searchParams);
  return {
    DeviceId,
    state,
    code: grantCode({ email: "ayse.demir@kalto.example", email_verified, nonce, code_challenge }),
  };
}

const signIn = async (DeviceId: string, isVerified?: boolean) =>
  !!(await signin.exchange(await begin(DeviceId, isVerified)));

/** Makes up codes, and answers how many the provider was asked for. */
async function guess(DeviceId: string, times: number) {
  const begun = await begin(DeviceId);
  const guesses = Array.from({ length: times }, () => signin.exchange({ ...begun, code: "made up" }));
  return (await Promise.allSettled(guesses)).filter(({ status }) => status === "fulfilled").length;
}

test("an address that the provider has not verified signs nobody in", async () => {
  expect(await signIn("own", true)).toBe(true);
  expect(await signIn("own", false)).toBe(false);
});

test("whoever begins many sign-ins or makes up codes keeps nobody out for long, and costs the provider little", async () => {
  await Promise.all(Array.from({ length: 50 }, () => begin("own")));
  expect(vi.mocked(discovery)).toHaveBeenCalledTimes(1);
  expect(await signIn("own")).toBe(true);

  expect(await guess("laptop", 540)).toBe(20);
  expect(await signIn("new")).toBe(true);

  // Who makes up phones, too, keeps out those on which nobody has signed in, for ten minutes.
  for (let laptop = 1; laptop < 25; laptop++) expect(await guess(`laptop ${laptop}`, 20)).toBe(20);
  expect(await guess("one more", 20)).toBe(0);
  await expect(signIn("newer")).rejects.toMatchObject({ code: "wait" });
  expect([await signIn("own"), await signIn("new")]).toEqual([true, true]);
  server.setTime(new Date(server.now().getTime() + 10 * 60_000));
  expect(await signIn("newer")).toBe(true);
});
