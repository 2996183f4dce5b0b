/*
 * Signs a user in with a code sent by SMS. One OTPLoginViewModel carries the phone number, and
 * later the code, from the first page to the second. ACT_RequestOTP sends a code and moves on to
 * the second page, ACT_SendNewOTP also serves there for a repeat, and ACT_SignInWithOTP trades
 * number, code and device id for the token that switchSession needs.
 */
import { Entity } from "../../model/entity";
import { GetDeviceInfo } from "../device/deviceInfo";
import { inform, withProgress } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { sayingCrowded } from "./crowded";
import { switchSession } from "./switchSession";

/** One sign-in by SMS. */
export class OTPLoginViewModel extends Entity {
  PhoneNumber = "";
  /** The code that came by SMS. */
  Password = "";
  ShowSendNewOTP = false;
}

export const DS_OTPLoginViewModel = () => create(OTPLoginViewModel);

export async function ACT_RequestOTP(view: OTPLoginViewModel): Promise<void> {
  // ACT_SendNewOTP has already told the user about a failure, so the first page just stays open.
  if (!(await withProgress("", "beside", () => ACT_SendNewOTP(view)))) return;
  // The view may still hold a code typed for an earlier request.
  view.Password = "";
  await open("Kalto_Mobile.OTPLogin_Step_2", { OTPLoginViewModel: view });
}

/** Sends a code. When that fails, tells the user and answers false. */
export async function ACT_SendNewOTP(view: OTPLoginViewModel): Promise<boolean> {
  const { UniqueId: DeviceId } = await GetDeviceInfo();
  const isSent = await server.signin.sendCode({ PhoneNumber: view.PhoneNumber, DeviceId }).catch(sayingCrowded);
  // Takes the resend button away, which brings the page's timer back and starts the wait anew.
  // After a failure the flag is left as it was.
  if (isSent) view.ShowSendNewOTP = false;
  else await inform(notSent);
  return isSent;
}

export function ACT_ShowSendNewOTPCode(view: OTPLoginViewModel): void {
  view.ShowSendNewOTP = true;
}

export async function ACT_SignInWithOTP({ PhoneNumber, Password }: OTPLoginViewModel): Promise<void> {
  const { UniqueId: DeviceId } = await GetDeviceInfo();
  const token = await server.signin.signInWithCode({ PhoneNumber, Password, DeviceId }).catch(sayingCrowded);
  if (token) await withProgress("", "holds", () => switchSession(token));
  else await inform(["Girdiğiniz doğrulama kodu geçerli değil!", "The OTP you have entered is not valid!"]);
}

const notSent: Wording = [
  "SMS'iniz gönderilirken bir şeyler ters gitti. Lütfen telefon numaranızı doğrulayın ve tekrar deneyin.",
  "Something went wrong while sending your SMS. Please verify your phone number and try again.",
];
