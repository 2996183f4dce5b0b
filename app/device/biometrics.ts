import { user } from "../runtime/session";
import { readNote, writeNote } from "../runtime/store";
import { fromBase64, toBase64 } from "./base64";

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
    const credential = await (known ? ask(fromBase64(known)) : make());
    if (!known && credential) await writeNote("biometrics", toBase64(new Uint8Array(credential.rawId)));
    return !!credential;
  } catch (error) {
    console.info("The phone did not recognise its user:", error);
    return false;
  }
}

const random = () => crypto.getRandomValues(new Uint8Array(32));

const ask = (id: Uint8Array<ArrayBuffer>) =>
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
