import type { Profile } from "../../model/account";
import { ChangePINViewModel, DevicePinResetCode, SavePINViewModel } from "../../model/signin";
import { ReadGenericPassword, RemoveGenericPassword, StoreGenericPassword } from "../device/credentials";
import { GetDeviceInfo } from "../device/deviceInfo";
import { currentProfile } from "../patterns/current";
import { inform, invalid, toast } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { withResetCode } from "./resetCode";

/** The PIN of the personal documents is this entry of the phone's credential store. */
const service = "pincode";

/** Whether the phone holds a PIN. Without one, the profile's choice of it goes. */
export async function SUB_CheckStoredPIN(): Promise<boolean> {
  try {
    await SUB_RetrievePIN();
    return true;
  } catch {
    const profile = currentProfile();
    if (profile) profile.PIN = false;
    return false;
  }
}

/** Fails when there is none. */
export const SUB_RetrievePIN = () => ReadGenericPassword(service);

export const SUB_ClearSavedPin = () => RemoveGenericPassword(service);

export const SUB_StorePIN = (PIN: string) => StoreGenericPassword(service, PIN, service);

export const DS_ProfilePINViewModel = async (_profile: Profile) =>
  create(ChangePINViewModel, { HasPIN: await SUB_CheckStoredPIN() });

/** Follows the PIN switch, and lets the user change the PIN. Office workers first type a code from their mail. */
export async function OCH_CheckSecurityOptionPin(profile: Profile): Promise<void> {
  if (!profile.PIN) {
    await SUB_ClearSavedPin();
    await commit(profile);
    return;
  }
  try {
    if (await server.signin.isBlueCollar()) return await open("Kalto_Mobile.Profile_SetPIN");
    const { UniqueId: DeviceId } = await GetDeviceInfo();
    const Result = await server.signin.requestPinCode({ DeviceId });
    const Mail = profile.Profile_Account?.Email;
    const view = create(DevicePinResetCode, { Result, Mail, RequestedDateTime: new Date() });
    await open("Kalto_Mobile.DevicePinResetCode", { DevicePinResetCodeViewModel: view });
  } catch (error) {
    // The switch must not promise a PIN that could not be set.
    await SUB_CheckStoredPIN();
    throw error;
  }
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
    invalid(view, "PIN1", "PIN's are not the same!");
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

export const ACT_CancelSavingPinCode = () => closePages();

/** However the pages that set a PIN are left, the switch afterwards tells whether there is one. */
export async function OUL_SetPIN(): Promise<void> {
  await SUB_CheckStoredPIN();
  const profile = currentProfile();
  if (profile) await commit(profile);
}
