import { alertBox } from "../runtime/messages";
import type { Wording } from "../runtime/texts";

/** Shows a question with a single button and waits until it is pressed. */
export async function ShowConfirmationOnlyOK(title: Wording, question: Wording, caption: Wording): Promise<boolean> {
  if (!question) throw new Error("Input parameter 'Question' is required");
  return alertBox(title || "Confirmation", question, caption || "OK");
}
