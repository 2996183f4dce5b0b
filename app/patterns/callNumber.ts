import { CallPhoneNumber } from "../device/links";
import { inform } from "../runtime/messages";

/** Starts a call, if there is a number. */
export async function callNumber(number: string): Promise<void> {
  if (!number.trim() || (await CallPhoneNumber(number))) return;
  await inform(["Telefon numarası aranırken bir sorun oluştu.", "Something went wrong calling the phone number."]);
}
