/*
 * Decides what a user must pass before choosing the month of a payslip or letter. The three starts
 * differ only in the document they hand to `unlock`, which ends at the selection page, at the PIN
 * prompt or at a message. After the prompt, control comes back through `ValidateDocumentPin`.
 */
import { BiometricAuthentication, IsBiometricAuthenticationSupported } from "../device/biometrics";
import { currentProfile } from "../patterns/current";
import { type AskPINViewModel, SUB_CheckStoredPIN, ValidatePin } from "../patterns/pin";
import { warn } from "../runtime/messages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { bonusLetter, type ProtectedDocument, payslip, salaryLetter } from "./documents";

export const NAV_Payslip = () => unlock(payslip);
export const NAV_Salary = () => unlock(salaryLetter);
export const NAV_BonusLetter = () => unlock(bonusLetter);

/**
 * Opens a protected document once the phone has recognised its user, by face or finger where the user
 * chose so, else by PIN.
 */
async function unlock(document: ProtectedDocument): Promise<void> {
  // May be undefined; the user then counts as having neither biometrics nor a PIN.
  const profile = currentProfile();
  // The server has the first say: if it asks for no second factor, the profile's settings are not
  // looked at.
  if (!(await server.documents.needsSecondFactor())) return openSelection(document);
  if (profile?.FaceID) {
    // Biometrics take precedence over a PIN. Where the phone lacks them, the user gets a notice
    // and is not asked for a PIN instead, even if one is set.
    if (!(await IsBiometricAuthenticationSupported())) return open(document.noBiometrics);
    if (await BiometricAuthentication("")) return openSelection(document);
    await warn(document.notRecognised);
  } else if (!profile?.PIN) {
    // Settings first, notice second, so that the notice lies on top and the settings are there
    // behind it.
    await open("Kalto_Mobile.Profile_Settings");
    await open(`Kalto_Mobile.${document.name}_Info_Page`);
  } else if (await SUB_CheckStoredPIN()) {
    await open(`Kalto_Mobile.${document.name}_Ask_PIN`);
  } else await sendToSettings();
}

/** Checks the PIN that was typed for a document. What the business calls `ValidatePinPayslip` and so on. */
export async function ValidateDocumentPin(view: AskPINViewModel, document: ProtectedDocument): Promise<void> {
  // Looks for the stored PIN again, as it may have gone since the prompt was opened.
  if (await SUB_CheckStoredPIN()) await ValidatePin(view, () => openSelection(document));
  else await sendToSettings();
}

const openSelection = ({ name }: ProtectedDocument) => open(`Kalto_Mobile.${name}Selection`);

async function sendToSettings() {
  // The page is opened before the warning, so that the message appears where the user can act on
  // it.
  await open("Kalto_Mobile.Profile_Settings");
  await warn([
    "PIN'inizi bulamadık, lütfen güvenlik ayarları altında PIN veya Biyometrik doğrulama seçeneklerini seçin.",
    "We couldn't find your PIN, please select PIN or Biometric verification options under security settings.",
  ]);
}
