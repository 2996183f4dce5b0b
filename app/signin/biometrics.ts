import type { Profile } from "../../model/account";
import { BiometricAuthentication, IsBiometricAuthenticationSupported } from "../device/biometrics";
import { inform, warn } from "../runtime/messages";
import { commit } from "../runtime/objects";
import { SUB_ClearSavedPin } from "./pin";

/** Follows the biometric switch: it stays on only when the phone has recognised its user, and then replaces the PIN. */
export async function OCH_CheckSecurityOptionBiometric(profile: Profile): Promise<void> {
  if (!profile.FaceID) return commit(profile);
  const isSupported = await IsBiometricAuthenticationSupported();
  if (isSupported && (await BiometricAuthentication(""))) {
    await SUB_ClearSavedPin();
    profile.PIN = false;
    return;
  }
  profile.FaceID = false;
  if (!isSupported) await inform("Biometrics not supported!");
  else await warn(notRecognised);
}

const notRecognised = [
  "Üzgünüz, kimliğinizi doğrulayamadık. Lütfen telefonunuzdaki biyometrik ayarlarını kontrol ediniz.",
  "Sorry, we couldn't authenticate you. Please check your biometric settings on your phone.",
] as const;
