import { Entity } from "../../model/entity";
import { GetDeviceInfo } from "../device/deviceInfo";
import { currentProfile } from "../patterns/current";
import { saying } from "../runtime/flow";
import { ask, inform } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { mayRestart } from "../runtime/stack";
import { ACT_KaltoLogout } from "../signin/logout";

/** Which sheet of the profile page is open. */
export class ProfileView extends Entity {
  /** What can be done to the picture. */
  ButtonTriggerStatus = false;
  /** The contact data. */
  InfoButtonTriggerStatus = false;
}

export const DS_ProfileView = () => create(ProfileView);
export const DS_ProfileInfo = currentProfile;

/** Fetches what the company has changed in the profile; until then the page shows what the phone knows. */
export async function OL_Profile(): Promise<void> {
  try {
    await server.people.refreshProfile();
  } catch (error) {
    console.error("An error occured refreshing profile view.", error);
  }
}

export function ACT_ProfileBottomSheet(view: ProfileView): void {
  view.ButtonTriggerStatus = true;
}

export function ACT_ProfileInfoBottomSheet(view: ProfileView): void {
  view.InfoButtonTriggerStatus = true;
}

export const DS_FendroShopSummary = () =>
  server.people
    .shopSummary()
    .catch(saying(["Fendro Shop bakiyenizi alamadık.", "We couldn't retrieve your Fendro Shop balance.."], inform));

/** The versions of the app and of its server. */
export const DS_ModelVersion = GetDeviceInfo;
export const DS_ModelVersionTestCall = () => server.startup.appInformation();

/** Signing in again takes a code or a password, so nobody should leave by a slip of the thumb. */
export async function confirmLogout(): Promise<void> {
  if (!(await ask(["Çıkış yapmak istiyor musunuz?", "Do you want to log out?"]))) return;
  if (await mayRestart()) await ACT_KaltoLogout();
}
