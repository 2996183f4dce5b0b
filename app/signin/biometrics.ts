import type { Profile } from "../../model/account";
import { BiometricAuthentication, IsBiometricAuthenticationSupported } from "../device/biometrics";
import { SUB_ClearSavedPin } from "../patterns/pin";
import { inform, warn } from "../runtime/messages";
import { commit } from "../runtime/objects";
import { notRecognised, withOwner } from "./owner";

/** Follows the biometric switch, which moves once the phone has recognised its user. Biometrics replace the PIN. */
export async function OCH_CheckSecurityOptionBiometric(profile: Profile): Promise<void> {
  // The switch has already written its new value here, so this is what the user wants, not what
  // was in force.
  const wanted = profile.FaceID;
  // Must come before withOwner, which reads this field to choose its check. Switching on from off
  // passes false, so an existing PIN is asked for; switching off passes true, so biometrics are
  // tried if supported.
  profile.FaceID = !wanted;
  if (wanted && !(await IsBiometricAuthenticationSupported())) {
    await inform(["Telefonunuz biyometrik doğrulamayı desteklemiyor!", "Biometrics not supported!"]);
    return;
  }
  await withOwner(profile, async () => {
    if (wanted) {
      if (!(await BiometricAuthentication(""))) return warn(notRecognised);
      await SUB_ClearSavedPin();
      profile.PIN = false;
    }
    profile.FaceID = wanted;
    await commit(profile);
  });
}
