import type { Profile } from "../../model/account";
import { BiometricAuthentication, IsBiometricAuthenticationSupported } from "../device/biometrics";
import { hasPin } from "../patterns/pin";
import { warn } from "../runtime/messages";
import { open } from "../runtime/stack";

/**
 * Goes on once the phone has recognised its owner by biometrics or PIN, whichever they use: otherwise whoever
 * picks it up unlocked could set a PIN of their own.
 */
export async function withOwner({ FaceID }: Pick<Profile, "FaceID">, goOn: () => unknown): Promise<void> {
  if (FaceID && (await IsBiometricAuthenticationSupported())) {
    await ((await BiometricAuthentication("")) ? goOn() : warn(notRecognised));
  } else if (await hasPin()) await open("Kalto_Mobile.Profile_AskPIN", { goOn });
  else await goOn();
}

export const notRecognised = [
  "Üzgünüz, kimliğinizi doğrulayamadık. Lütfen telefonunuzdaki biyometrik ayarlarını kontrol ediniz.",
  "Sorry, we couldn't authenticate you. Please check your biometric settings on your phone.",
] as const;
