import type { Profile } from "../../model/account";
import { Entity } from "../../model/entity";
import { GetDeviceInfo } from "../device/deviceInfo";
import { currentProfile } from "../patterns/current";
import { hasPin, SUB_CheckStoredPIN, SUB_ClearSavedPin, SUB_StorePIN } from "../patterns/pin";
import { inform, toast, withProgress } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import { invalid } from "../runtime/validation";
import { withOwner } from "./owner";
import { notSent, ResetCodeRequest, withResetCode } from "./resetCode";

export class DevicePinResetCode extends ResetCodeRequest {
  /** Where the code went. */
  Mail = "";
}

class SavePINViewModel extends Entity {
  PIN1 = "";
  PIN2 = "";
  /** Whether the first PIN is complete, and its repeat is being typed. */
  PIN1Complete = false;
}

class ChangePINViewModel extends Entity {
  HasPIN = false;
}

export const DS_ProfilePINViewModel = async (_profile: Profile) =>
  create(ChangePINViewModel, { HasPIN: await SUB_CheckStoredPIN() });

/** Follows the PIN switch, and lets the user change the PIN. */
export async function OCH_CheckSecurityOptionPin(profile: Profile): Promise<void> {
  const isWanted = profile.PIN;
  // Until the owner has confirmed it, the switch stays as it was.
  profile.PIN = await hasPin();
  await withOwner(profile, async () => {
    // Another tap meanwhile would ask for a second code, and the first one would be refused.
    if (isWanted) return withProgress("", "loads", () => choosePin(profile));
    await SUB_ClearSavedPin();
    profile.PIN = false;
    await commit(profile);
  });
}

/** Office workers first type a code from their mail. */
async function choosePin(profile: Profile): Promise<void> {
  if (await server.signin.isBlueCollar()) return open("Kalto_Mobile.Profile_SetPIN");
  const { UniqueId: DeviceId } = await GetDeviceInfo();
  const Result = await server.signin.requestPinCode({ DeviceId }).catch(notSent);
  const Mail = profile.Profile_Account?.Email;
  const view = create(DevicePinResetCode, { Result, Mail, RequestedDateTime: new Date() });
  await open("Kalto_Mobile.DevicePinResetCode", { DevicePinResetCodeViewModel: view });
}

export const ACT_ValidatePinResetCode = (view: DevicePinResetCode) =>
  withResetCode(view, () => open("Kalto_Mobile.Profile_SetPIN"));

export const DS_SavePinCodeViewModel = () => create(SavePINViewModel);

export function InputPin1Complete(view: SavePINViewModel): void {
  view.PIN1Complete = true;
}

export async function ACT_SavePinCode(view: SavePINViewModel): Promise<void> {
  if (view.PIN1 !== view.PIN2) {
    change(view, { PIN1: "", PIN2: "", PIN1Complete: false });
    await inform(["Pinler aynı değil", "Pins are not the same"]);
    invalid(view, "PIN1", ["PIN'ler aynı değil!", "PIN's are not the same!"]);
    return;
  }
  if (!(await SUB_StorePIN(view.PIN1))) {
    await inform(["PIN'inizi kaydedemedik, lütfen tekrar deneyin.", "We couldn't store your pin, please try again."]);
    return;
  }
  const profile = currentProfile();
  if (profile) {
    change(profile, { PIN: true, FaceID: false });
    await commit(profile);
  }
  toast(["PIN'iniz kaydedildi!", "Your PIN has been saved!"]);
  closePages("all");
}

export const ACT_CancelSavingPinCode = () => leavePages();
