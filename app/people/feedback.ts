import { Feedback, FeedbackImage } from "../../model/feedback";
import { inform, withProgress } from "../runtime/messages";
import { commit, create, forget } from "../runtime/objects";
import { ServerError } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";
import { syncLater } from "../runtime/systemTexts";
import { invalid } from "../runtime/validation";

/** A new feedback with the record of its picture. */
export function DS_Feedback(): { feedback: Feedback; image: FeedbackImage } {
  const feedback = create(Feedback);
  return { feedback, image: create(FeedbackImage, { FeedbackImage_Feedback: feedback }) };
}

export async function ACT_SendFeedback(feedback: Feedback, image: FeedbackImage): Promise<void> {
  if (!feedback.Title) {
    return invalid(feedback, "Title", [
      "Lütfen geri bildirim başlığı girin.",
      "Please enter a title for the feedback.",
    ]);
  }
  if (!feedback.Content) {
    return invalid(feedback, "Content", ["Lütfen geri bildirim içeriği girin.", "Please enter a feedback."]);
  }
  await commit(feedback, image);
  try {
    await withProgress("", true, () => synchronise([feedback, image]));
  } catch (error) {
    console.warn(error);
    const [turkish, english] = error instanceof ServerError && error.isWaiting ? syncLater : ["", ""];
    await inform([
      `Geri bildiriminiz gönderilirken bir sorun oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.\n${turkish}`,
      `There was a problem sending your feedback please try again or try again later.\n${english}`,
    ]);
    return;
  }
  await open("Kalto_Mobile.Sendback_Info_Page", {}, { close: "Kalto_Mobile.Profile_Feedback" });
}

/** Closes the form and forgets the feedback, even if it still waits to be sent. */
export async function ACT_CancelFeedback(feedback: Feedback, image: FeedbackImage): Promise<void> {
  await forget(feedback, image);
  closePages("Kalto_Mobile.Profile_Feedback");
}
