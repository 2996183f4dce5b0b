/*
 * Leads the user from a chosen month to a protected document by way of a code sent to their phone.
 * Both steps share one `DocumentView`: the first stores the phone number in it and opens the code
 * page, the second reads the month and the typed code from it. What differs between the documents
 * comes from the `ProtectedDocument` passed in.
 */
import { currentProfile } from "../patterns/current";
import { inform, warn } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { ProtectedDocument } from "./documents";
import { DocumentView } from "./view";

export const DS_DocumentView = () => create(DocumentView);

/** Has a code sent to the user's phone, and asks for it. */
export async function ACT_RequestCode(view: DocumentView, { name }: ProtectedDocument): Promise<void> {
  // A code typed for an earlier request must not stand in the field for the new one.
  view.OTPCode = "";
  if (!view.SelectedDate.trim()) return void (await inform(["Lütfen bir tarih seçin", "Please select a date"]));
  const { STATU, MESSAGE, SENDEDPHONENUMBER } = await server.documents.sendCode({ name });
  // The answer is a text, not a boolean.
  if (STATU !== "true") {
    await warn([
      `${MESSAGE}\nLütfen SAP sistemiyle iletişime geçiniz`,
      `${MESSAGE}\nPlease contact SAP system manager.`,
    ]);
    return;
  }
  view.PhoneNumber = SENDEDPHONENUMBER;
  // For the payslip this opens `Kalto_Mobile.Payslip_OTP`.
  await open(`Kalto_Mobile.${name}_OTP`, { DocumentView: view });
}

/** Fetches the document with the typed code. Whatever goes wrong, the code stays for the next try. */
export async function ACT_ShowDocument(view: DocumentView, document: ProtectedDocument): Promise<void> {
  if (view.OTPCode.length !== 5) {
    await inform([
      "Lütfen tek seferlik şifrenizi 5 haneli olarak giriniz.",
      "Please enter your one-time password in 5 digits.",
    ]);
    return;
  }
  const { Error, show } = await document.fetch(view);
  // `show` is there only when the server sent a document.
  if (show) return show();
  const employee = currentProfile()?.EmployeeNumber;
  if (Error) console.error(`Error occured retrieving the payslip for employee ${employee} error message:\n${Error}`);
  const [turkish, english] = document.failed;
  // E001 when the server named an error, E002 when it sent neither an error nor a document.
  const code = Error ? "E001" : "E002";
  // The payslip has no `wrongCode`, so an error with "Şifre" in it gives its general message with
  // E001; the letters show their own.
  await inform(
    Error.includes("Şifre") && document.wrongCode ? document.wrongCode : [`${turkish}\n${code}`, `${english}\n${code}`],
  );
}
