/*
 * Collects a confidential report with a title, a description and optional pictures, and sends it
 * to the server. Opening the form first drops leftover pictures, then creates a fresh
 * EthicalFeedback that the form page works on. Pictures are added and found through that object.
 * Sending checks the text, uploads the pictures, sends the report with what the upload returned,
 * then forgets the pictures and closes the form behind an info page. Cancelling forgets the
 * pictures and closes the form.
 */
import { Entity } from "../../model/entity";
import { EthicalFeedbackImage } from "../../model/formPictures";
import type { PictureSource } from "../device/camera";
import { addToForm, forgetLeftovers, picturesOf, sendAhead } from "../patterns/formPictures";
import { saying } from "../runtime/flow";
import { inform, withProgress } from "../runtime/messages";
import { create, forget } from "../runtime/objects";
import { sending } from "../runtime/running";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { invalid } from "../runtime/validation";

/** A confidential report. It is never stored on the phone: closing its page deletes it. */
export class EthicalFeedback extends Entity {
  Title = "";
  Description = "";
  /** Whether the sheet to add a picture is open. */
  ButtonTriggerStatus = false;
}

export async function NAV_EthicalFeedback(): Promise<void> {
  await forgetLeftovers(EthicalFeedbackImage);
  await open(form, { EthicalFeedback: create(EthicalFeedback) });
}

const form = "Kalto_EthicalFeedback.EthicalFeedback_Mobile_NewEdit";

export const DS_EthicalFeedbackImage = (feedback: EthicalFeedback) => picturesOf(EthicalFeedbackImage, feedback);

/** From the library or the camera. The sheet stays open when no picture was chosen: the user may want the other way. */
export async function ACT_Mobile_UploadEthicalFeedbackImage(feedback: EthicalFeedback, source: PictureSource) {
  if (await addToForm(EthicalFeedbackImage, feedback, source, "medium")) feedback.ButtonTriggerStatus = false;
}

export async function ACT_CancelEthicalFeedback(feedback: EthicalFeedback): Promise<void> {
  // The pictures are looked up through the report, so they go first, while it is still at hand.
  await forget(DS_EthicalFeedbackImage(feedback));
  closePages(feedback);
}

export async function ACT_SendEthicalFeedback(feedback: EthicalFeedback): Promise<void> {
  // Read before the first wait, so the report carries the text as it was when sending began.
  const { id, Title, Description } = feedback;
  // Finds the first empty field in this order, so with both empty the user is told about the title
  // alone.
  const missing = (["Title", "Description"] as const).find((at) => !feedback[at]);
  if (missing) return invalid(feedback, missing, needed[missing]);
  const images = DS_EthicalFeedbackImage(feedback);
  await withProgress("", "beside", async () => {
    // Must finish before the report is sent, because the report refers to the pictures by this
    // result.
    const Pictures = await sending(sendAhead(images, server.ethics.picture));
    await server.ethics.report({ id, Title, Description, Pictures });
  }).catch(saying(failed, inform));
  await forget(images);
  await open("Kalto_EthicalFeedback.EthicalFeedback_Info_Page", {}, { close: feedback });
}

const failed = [
  "Etik bildiriminiz gönderilirken bir sorun oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
  "There was a problem sending your feedback please try again or try again later.\n",
] as const;

const needed = {
  Title: ["Lütfen geri bildirim başlığı girin.", "Please enter a title for the feedback."],
  Description: ["Lütfen geri bildirim içeriği girin.", "Please enter a feedback."],
} as const;
