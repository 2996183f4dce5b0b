import { Entity } from "../../model/entity";
import { type ProjectUser, type Sample, SampleCommentImage } from "../../model/samples";
import type { PictureSource } from "../device/camera";
import { addPicture } from "../patterns/formPictures";
import { inform, invalid, withProgress } from "../runtime/messages";
import { commit, create, find, forget, rollback } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { required } from "../runtime/systemTexts";
import { DS_NewSampleComment } from "./scan";

/** The pictures of a comment that is being written, and the sheet that adds one. */
export class SamplePicture extends Entity {
  ButtonTriggerStatus = false;
  Pictures: readonly SampleCommentImage[] = [];
}

/** The user's place on a sample, whose text the form writes, and the pictures of an earlier try. */
export function DS_SampleComment(sample: Sample): { member: ProjectUser; view: SamplePicture } | undefined {
  const member = DS_NewSampleComment(sample);
  const Pictures = find(SampleCommentImage, { SampleCommentImage_ProjectUser: member });
  return member && { member, view: create(SamplePicture, { Pictures }) };
}

export function ACT_SamplePictureSheet(view: SamplePicture): void {
  view.ButtonTriggerStatus = true;
}

export const ACT_SampleImageGallery = (member: ProjectUser, view: SamplePicture) => add(member, view, "imageLibrary");
export const ACT_SampleImageCamera = (member: ProjectUser, view: SamplePicture) => add(member, view, "camera");

/** The pictures go first: the comment ends the right to add any. Until it has arrived, all can be sent again. */
export async function ACT_SaveAddedComment(member: ProjectUser, { Pictures }: SamplePicture): Promise<void> {
  const { id, Text } = member;
  if (!Text.trim()) return invalid(member, "Text", required);
  try {
    await withProgress("", true, async () => {
      await commit(Pictures);
      if (Pictures.length) await synchronise(Pictures);
      await server.samples.comment({ ProjectUser: id, Text });
    });
  } catch (error) {
    console.warn(error);
    await inform([
      "Yorumunuzu kaydedemedik, lütfen tekrar deneyin.",
      "We couldn't save your comment, please try again.",
    ]);
    return;
  }
  // What was typed has come back as what is saved.
  rollback(member);
  await forget(Pictures);
  await open("Kalto_Sample.Sample_Info_Page", {}, { close: 1 });
}

async function add(member: ProjectUser, view: SamplePicture, source: PictureSource): Promise<void> {
  const picture = create(SampleCommentImage, { SampleCommentImage_ProjectUser: member });
  if (await addPicture(picture, source, "original")) view.Pictures = [...view.Pictures, picture];
  view.ButtonTriggerStatus = false;
}
