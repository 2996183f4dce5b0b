import { date, Entity } from "../../model/entity";
import { refusalText } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { server } from "../runtime/server";

/** A code that was sent to the user, and what they have typed of it. */
export class ResetCodeRequest extends Entity {
  /** Tells the server which code is meant; the phone doesn't know the code itself. */
  Result = "";
  ResetCode = "";
  RequestedDateTime = date();
}

/** Goes on when the server takes the typed code; if not, the user is told why. */
export async function withResetCode(view: ResetCodeRequest, goOn: () => Promise<unknown>): Promise<void> {
  const { Result, ResetCode } = view;
  let answer: keyof typeof refusals | "valid";
  try {
    answer = await server.signin.checkResetCode({ Result, ResetCode });
    if (answer === "valid") await goOn();
  } finally {
    // The next try finds an empty pad, also after a lost connection.
    view.ResetCode = "";
  }
  if (answer !== "valid") await inform(refusalText(refusals, answer));
}

const refusals = {
  invalid: ["Doğrulama kodu hatalıdır.", "Reset code is invalid."],
  expired: ["Doğrulama kodunuzun süresi dolmuştur.", "Your reset code has expired."],
} as const;
