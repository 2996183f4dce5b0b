import type { ResetCodeRequest } from "../../model/signin";
import { inform } from "../runtime/messages";
import { server } from "../runtime/server";

/** Whether the server takes the typed code; if not, the user is told why and types anew. */
export async function checkResetCode(view: ResetCodeRequest): Promise<boolean> {
  const answer = await server.signin.checkResetCode({ Result: view.Result, ResetCode: view.ResetCode });
  if (answer === "valid") return true;
  view.ResetCode = "";
  await inform(refusals[answer]);
  return false;
}

const refusals = {
  invalid: ["Doğrulama kodu hatalıdır.", "Reset code is invalid."],
  expired: ["Doğrulama kodunuzun süresi dolmuştur.", "Your reset code has expired."],
} as const;
