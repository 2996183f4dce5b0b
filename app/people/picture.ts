/*
 * Replaces, shows, deletes and uploads the profile picture. A new picture is first only committed
 * and marked with IsChanged; OUL_Profile synchronises it later and clears the mark. The
 * ProfileView passed around holds the flag of the open sheet, which each action resets once it is
 * done with it.
 */
import type { ProfilePicture } from "../../model/account";
import { type PictureSource, TakePicture } from "../device/camera";
import { currentProfile } from "../patterns/current";
import { saying } from "../runtime/flow";
import { inform, toast, warn, withProgress } from "../runtime/messages";
import { change, commit, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { connectionError, syncLater } from "../runtime/systemTexts";
import { ProfileView } from "./profile";

export const DS_ProfilePicture = () => currentProfile()?.Profile_ProfilePicture;

export function ACT_ShowProfilePicture(picture: ProfilePicture, view: ProfileView): Promise<void> {
  view.ButtonTriggerStatus = false;
  return open("Kalto_Mobile.ProfilePicture_View", { ProfilePicture: picture });
}

export const ACT_TakePicture_ProfilePicture = (picture: ProfilePicture, view: ProfileView) =>
  replace("camera", picture, view);

export const ACT_Upload_ProfilePicture = (picture: ProfilePicture, view: ProfileView) =>
  replace("imageLibrary", picture, view);

export async function ACT_DeleteProfilePicture(view: ProfileView): Promise<void> {
  const picture = DS_ProfilePicture();
  // A new picture that still waits to be sent would reach the server after this, and be back. It may go later, but the
  // deletion does not.
  if (picture) await synchronise([picture]).catch(saying(connectionError));
  // If this fails, the error goes on to the caller and the sheet stays open.
  await server.people.deletePicture();
  view.ButtonTriggerStatus = false;
}

/** When the profile page is left: sends a new picture, and takes one back that is too large for the server to keep. */
export async function OUL_Profile(): Promise<void> {
  const picture = DS_ProfilePicture();
  if (!picture) return;
  try {
    await synchronise([picture]);
  } catch (error) {
    console.warn(error);
    // Without a new picture the user has nothing to wait for, so the failure is only logged.
    // IsChanged stays set, and the next visit tries again.
    if (picture.IsChanged) await warn(syncLater);
    return;
  }
  if (!picture.IsChanged) return;
  picture.IsChanged = false;
  await commit(picture);
  // Exactly 2,000,000 still passes; 2,000,001 is deleted again.
  if (picture.Size <= 2_000_000) return;
  // The deletion needs a view to reset; no view reaches this function, so a fresh one serves.
  await ACT_DeleteProfilePicture(create(ProfileView));
  await inform([
    "Profil resmi yükleme işlemi başarısız oldu.\nLütfen dosya boyutu 2 MB'tan küçük bir fotoğraf seçiniz.",
    "Profile image upload failed.\nPlease choose a photo whose file size is less than 2 MB.",
  ]);
}

async function replace(source: PictureSource, picture: ProfilePicture, view: ProfileView) {
  // Without a picture nothing changes, and the sheet stays open for another choice.
  if (!(await TakePicture(picture, source, "ultra_low_256x256_"))) return;
  // Clearing DefaultProfilePicture also makes the sheet offer deletion.
  change(picture, { DefaultProfilePicture: false, IsChanged: true });
  await withProgress("", "sends", () => commit(picture));
  toast(["Fotoğrafınız birazdan yüklenecektir.", "Your photo will be uploaded shortly."]);
  view.ButtonTriggerStatus = false;
}
