/*
 * Creates, sends and drops a feedback together with its picture. The image is the outer object and
 * refers to the feedback, so the two travel as a pair: committing, synchronising and forgetting
 * always name both.
 */
import { Feedback, FeedbackImage } from "../../model/feedback";
import { saying } from "../runtime/flow";
import { inform, withProgress } from "../runtime/messages";
import { commit, create, forget } from "../runtime/objects";
import { ServerError } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { syncLater } from "../runtime/systemTexts";
import { invalid } from "../runtime/validation";

/** The picture of a new feedback, which leads to it. */
export const DS_Feedback = () => create(FeedbackImage, { FeedbackImage_Feedback: create(Feedback) });

export async function ACT_SendFeedback(feedback: Feedback, image: FeedbackImage): Promise<void> {
  // The checks stop at the first gap: with title and content both empty, only the title is marked,
  // and nothing is stored or sent.
  if (!feedback.Title) {
    return invalid(feedback, "Title", [
      "Lütfen geri bildirim başlığı girin.",
      "Please enter a title for the feedback.",
    ]);
  }
  if (!feedback.Content) {
    return invalid(feedback, "Content", ["Lütfen geri bildirim içeriği girin.", "Please enter a feedback."]);
  }
  // Stored before the network is tried, so a failed transfer doesn't cost the user the text.
  await commit(feedback, image);
  await withProgress("", "sends", () => synchronise([feedback, image])).catch((error) => {
    // Only a ServerError with isWaiting adds the syncLater wording, as the second line of the
    // message.
    const [turkish, english] = error instanceof ServerError && error.isWaiting ? syncLater : ["", ""];
    const text = [
      `Geri bildiriminiz gönderilirken bir sorun oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.\n${turkish}`,
      `There was a problem sending your feedback please try again or try again later.\n${english}`,
    ] as const;
    saying(text, inform)(error);
  });
  await open("Kalto_Mobile.Sendback_Info_Page", {}, { close: image });
}

/** Closes the form and forgets the feedback, even if it still waits to be sent. */
export async function ACT_CancelFeedback(feedback: Feedback, image: FeedbackImage): Promise<void> {
  await forget(feedback, image);
  closePages(image);
}
