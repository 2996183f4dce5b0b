import { ask } from "../runtime/messages";
import type { Wording } from "../runtime/texts";

/**
 * For `leave` of a page that loses what was entered and not sent: asks whether the user wants that. The buttons say what
 * they do, since the question often follows a tap on "Cancel".
 */
export const mayLose = async (isEntered: unknown, { text = lost, stay = leaving.no } = {}): Promise<boolean> =>
  !isEntered || ask(text, { ...leaving, no: stay });

/** The buttons of such a question. */
export const leaving: Record<"yes" | "no", Wording> = {
  yes: ["Ayrıl", "Leave"],
  no: ["Yazmaya devam et", "Keep writing"],
};

/** For what is chosen, not written. */
export const stayHere: Wording = ["Burada kal", "Stay here"];

const lost: Wording = [
  "Bunu henüz göndermediniz. Ayrılırsanız kaybolacak.",
  "You haven't sent this yet. It will be lost if you leave.",
];
