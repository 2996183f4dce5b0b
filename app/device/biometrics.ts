import { ask } from "../runtime/messages";
import { user } from "../runtime/session";
import { readNote, writeNote } from "../runtime/store";
import { fromBase64, toBase64 } from "./base64";
import { getPlatform } from "./platform";

/** Whether the phone can recognise its user, by face, finger or its own code. */
export const IsBiometricAuthenticationSupported = async (): Promise<boolean> =>
  "PublicKeyCredential" in globalThis && PublicKeyCredential.isUserVerifyingPlatformAuthenticatorAvailable();

/**
 * Has the phone recognise its user; false in every other outcome. The first time makes the credential
 * that the phone is asked for from then on, and takes the user's face or finger as well. Browsers word
 * the question themselves: they have no place for a reason.
 */
export async function BiometricAuthentication(_reason: string): Promise<boolean> {
  try {
    if (!(await IsBiometricAuthenticationSupported())) return false;
    const known = await readNote<string>("biometrics");
    const credential = await inTap(() => (known ? recognise(fromBase64(known)) : make()));
    if (!known && credential) await writeNote("biometrics", toBase64(new Uint8Array(credential.rawId)));
    return !!credential;
  } catch (error) {
    console.info("The phone did not recognise its user:", error);
    return false;
  }
}

/**
 * iPhones look at their user's face right after a tap only, and the app has often asked the server since: then they refuse
 * at once, sooner than anybody can cancel, and a question gives them another tap. Nothing may come between that and `run`.
 */
async function inTap<T>(run: () => Promise<T>): Promise<T> {
  const start = performance.now();
  try {
    return await run();
  } catch (error) {
    const needsTap = (error as Error).name === "NotAllowedError" && performance.now() - start < 500;
    if (getPlatform() !== "ios" || !needsTap || !(await ask(...another))) throw error;
    return run();
  }
}

const another: Parameters<typeof ask> = [
  ["Lütfen kimliğinizi doğrulayın.", "Please confirm that it's you."],
  { yes: ["Devam et", "Continue"] },
];

const random = () => crypto.getRandomValues(new Uint8Array(32));

const recognise = (id: Uint8Array<ArrayBuffer>) =>
  navigator.credentials.get({
    publicKey: {
      challenge: random(),
      allowCredentials: [{ type: "public-key", id, transports: ["internal"] }],
      userVerification: "required",
    },
  }) as Promise<PublicKeyCredential | null>;

const make = () =>
  navigator.credentials.create({
    publicKey: {
      challenge: random(),
      rp: { name: "KALTO+" },
      user: { id: random(), name: user.value?.name ?? "", displayName: "KALTO+" },
      pubKeyCredParams: [-7, -257].map((alg) => ({ type: "public-key", alg })),
      authenticatorSelection: { authenticatorAttachment: "platform", userVerification: "required" },
    },
  }) as Promise<PublicKeyCredential | null>;
