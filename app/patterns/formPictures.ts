import { dayLength } from "../../model/dates";
import type { Entity, EntityClass } from "../../model/entity";
import type { Picture } from "../../model/file";
import type { FormPicture } from "../../model/formPictures";
import { type PictureQuality, type PictureSource, TakePicture } from "../device/camera";
import { getFileDocumentUrl } from "../device/fileDocuments";
import { readFile } from "../device/files";
import { allPages } from "../runtime/aside";
import { formsOf } from "../runtime/forms";
import { byId, change, commit, create, find, forget, refresh, typeOf } from "../runtime/objects";
import type { OpenPage } from "../runtime/openPages";
import { underWay } from "../runtime/running";

/** Lets the user choose or take a picture for a form, in place of an earlier one; false when they choose none. */
export async function addPicture(
  picture: Picture,
  source: PictureSource = "imageLibrary",
  quality: PictureQuality = "medium",
): Promise<boolean> {
  const isThere = await TakePicture(picture, source, quality);
  if (isThere) refresh(picture);
  return isThere;
}

/** For a form that is gone: drops its pictures that were never committed. A flow that is sending them still reads them. */
export async function dropUnsent(pictures: readonly Picture[], page?: OpenPage): Promise<void> {
  await Promise.all([...underWay].filter(({ from }) => from === page).map(({ end }) => end));
  await forget(pictures.filter((picture) => !byId(typeOf(picture), picture.id)));
}

/*
 * Forms that hand over their pictures by actions of the server, and not by the synchronisation. All copies of
 * such a form's page share its pictures, which outlast each of them.
 */

/** Adds one more picture to a form; false when the user has chosen none. */
export async function addToForm<T extends FormPicture>(
  type: EntityClass<T>,
  form: Entity,
  source: PictureSource,
  quality: PictureQuality,
): Promise<boolean> {
  const picture = create(type);
  picture.Form = form.id;
  if (!(await TakePicture(picture, source, quality))) return false;
  await commit(picture);
  return true;
}

export const picturesOf = <T extends FormPicture>(type: EntityClass<T>, form: Entity): T[] =>
  find(type, ({ Form }) => Form === form.id);

/**
 * Sends pictures ahead of their form, each once however often the form is sent; answers their ids, which go with
 * it. A day later they go again: the server doesn't wait for a form for ever.
 */
export async function sendAhead(
  pictures: readonly FormPicture[],
  send: (picture: { id: string; Name: string; Base64: string }) => Promise<unknown>,
): Promise<string[]> {
  for (const picture of pictures.filter(({ SentOn }) => !SentOn || Date.now() - Number(SentOn) > dayLength)) {
    const { id, Name } = picture;
    // The server takes no longer name.
    await send({ id, Name: Name.slice(-200), Base64: await readFile(getFileDocumentUrl(picture), "FullPath", false) });
    change(picture, { SentOn: new Date() });
  }
  return pictures.map(({ id }) => id);
}

/** Drops the pictures of forms that are neither open nor on their way. */
export function forgetLeftovers(type: EntityClass<FormPicture>): Promise<void> {
  const needed = allPages
    .peek()
    .flatMap(formsOf)
    .map(({ id }) => id);
  return forget(find(type, ({ Form }) => !needed.includes(Form)));
}
