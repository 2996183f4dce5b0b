import { date, Entity } from "../../model/entity";
import { refusalText, Told } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { type FailureCode, ServerError, server } from "../runtime/server";
import type { Wording } from "../runtime/texts";

/** A code that was sent to the user, and what they have typed of it. */
export class ResetCodeRequest extends Entity {
  /** Tells the server which code is meant; the phone doesn't know the code itself. */
  Result = "";
  ResetCode = "";
  RequestedDateTime = date();
}

/** For the request of a code: says so where the company knows no address to which one could go. */
export function notSent(error: unknown): never {
  const text = error instanceof ServerError && missing[error.code];
  throw text ? new Told(text) : error;
}

const missing: Partial<Record<FailureCode, Wording>> = {
  noMail: [
    "Kayıtlı bir e-posta adresiniz olmadığı için kod gönderilemedi. Lütfen İnsan Kaynaklarına başvurunuz.",
    "No code could be sent, since you have no e-mail address on record. Please contact Human Resources.",
  ],
  noPhone: [
    "Kayıtlı bir cep telefonu numaranız olmadığı için kod gönderilemedi. Lütfen İnsan Kaynaklarına başvurunuz.",
    "No code could be sent, since you have no mobile phone number on record. Please contact Human Resources.",
  ],
};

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
