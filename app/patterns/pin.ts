import { Entity } from "../../model/entity";
import { ReadGenericPassword, RemoveGenericPassword, StoreGenericPassword } from "../device/credentials";
import { inform } from "../runtime/messages";
import { create } from "../runtime/objects";
import { currentProfile } from "./current";

/** The PIN of the personal documents is this entry of the phone's credential store. */
const service = "pincode";

export const hasPin = () =>
  SUB_RetrievePIN().then(
    () => true,
    () => false,
  );

/** Whether the phone holds a PIN. If not, the profile's switch for it is turned off. */
export async function SUB_CheckStoredPIN(): Promise<boolean> {
  const isStored = await hasPin();
  const profile = currentProfile();
  if (profile && !isStored) profile.PIN = false;
  return isStored;
}

/** Fails when there is none. */
const SUB_RetrievePIN = () => ReadGenericPassword(service);

export const SUB_ClearSavedPin = () => RemoveGenericPassword(service);

export const SUB_StorePIN = (PIN: string) => StoreGenericPassword(service, PIN, service);

export class AskPINViewModel extends Entity {
  PIN = "";
}

export const DS_AskPinViewModel = () => create(AskPINViewModel);

/** Goes on when the typed PIN is that of this phone. */
export async function ValidatePin(view: AskPINViewModel, goOn: () => unknown): Promise<void> {
  const isRight = view.PIN === (await SUB_RetrievePIN());
  // The right one goes, too: nobody who comes back to the page may find it filled in.
  view.PIN = "";
  await (isRight ? goOn() : inform(["PIN hatalı!", "Invalid PIN!"]));
}
