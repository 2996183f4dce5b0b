import type { Picture } from "../../model/file";
import { type PictureQuality, type PictureSource, TakePicture } from "../device/camera";
import { byId, forget, refresh, typeOf } from "../runtime/objects";

/** Lets the user choose or take a picture for a form; false when there is none. Another one takes its place. */
export async function addPicture(
  picture: Picture,
  source: PictureSource = "imageLibrary",
  quality: PictureQuality = "medium",
): Promise<boolean> {
  const isThere = await TakePicture(picture, source, quality);
  if (isThere) refresh(picture);
  return isThere;
}

/** When a form is gone: what was never committed has not been sent, and goes with it. */
export const dropUnsent = (pictures: readonly Picture[]): Promise<void> =>
  forget(pictures.filter((picture) => !byId(typeOf(picture), picture.id)));
