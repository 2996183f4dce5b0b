import { Entity } from "../../model/entity";
import { type ProjectUser, type Sample, SampleCommentImage } from "../../model/samples";
import type { PictureSource } from "../device/camera";
import { addPicture } from "../patterns/formPictures";
import { saying, Told } from "../runtime/flow";
import { inform, withProgress } from "../runtime/messages";
import { commit, create, find, forget, rollback } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { required } from "../runtime/systemTexts";
import { invalid } from "../runtime/validation";
import { DS_NewSampleComment } from "./scan";

/** The pictures of a comment that is being written, and the sheet that adds one. */
class SamplePicture extends Entity {
  ButtonTriggerStatus = false;
  Pictures: readonly SampleCommentImage[] = [];
}

/** The user as a member of the sample, where the form writes its text, and the pictures left from an earlier try. */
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

export async function removePicture(member: ProjectUser, view: SamplePicture, picture: Entity): Promise<void> {
  view.Pictures = view.Pictures.filter((other) => other !== picture);
  member.ImageExist = view.Pictures.length > 0;
  await forget(picture);
}

/** The pictures go first: none can be added to a comment that is saved. Until then, all can be sent again. */
export async function ACT_SaveAddedComment(member: ProjectUser, { Pictures }: SamplePicture): Promise<void> {
  const { id, Text } = member;
  if (!Text.trim()) return invalid(member, "Text", required);
  try {
    await withProgress("", "sends", async () => {
      await commit(Pictures);
      // Needed without pictures, too: it brings a comment that was saved by an earlier try or on another phone.
      await synchronise(Pictures);
      await server.samples.comment({ ProjectUser: id, Text, Pictures: Pictures.map((picture) => picture.id) });
    });
  } catch (error) {
    if (member.CanComment !== "Allow") return showSaved(member, Pictures);
    return saying(
      ["Yorumunuzu kaydedemedik, lütfen tekrar deneyin.", "We couldn't save your comment, please try again."],
      inform,
    )(error);
  }
  await dropDraft(member, Pictures);
  const { ProjectUser_Sample: over } = member;
  await open("Kalto_Sample.Sample_Info_Page", {}, { close: "Kalto_Sample.SampleQR_SampleDetail", over });
}

/** A member has one comment. Once it is saved, the server would refuse every further try. */
async function showSaved(member: ProjectUser, pictures: readonly SampleCommentImage[]): Promise<void> {
  await dropDraft(member, pictures);
  const { ProjectUser_Sample: Sample } = member;
  if (Sample)
    await open(
      "Kalto_Sample.SampleQR_SampleDetail_Readonly",
      { Sample },
      { close: "Kalto_Sample.SampleQR_SampleDetail", over: Sample },
    );
  throw new Told(alreadySaved, inform);
}

const alreadySaved = [
  "Bu numuneye yorumunuz zaten kaydedilmiş. Geçmiş yorumlarda görebilirsiniz.",
  "Your comment on this sample is already saved. You can find it under past comments.",
] as const;

/** Puts the saved comment in place of what was typed. */
async function dropDraft(member: ProjectUser, pictures: readonly SampleCommentImage[]): Promise<void> {
  rollback(member);
  await forget(pictures);
}

async function add(member: ProjectUser, view: SamplePicture, source: PictureSource): Promise<void> {
  const picture = create(SampleCommentImage, { SampleCommentImage_ProjectUser: member });
  if (await addPicture(picture, source, "original")) {
    view.Pictures = [...view.Pictures, picture];
    member.ImageExist = true;
  }
  view.ButtonTriggerStatus = false;
}
