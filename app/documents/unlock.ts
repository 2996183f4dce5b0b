import { BiometricAuthentication, IsBiometricAuthenticationSupported } from "../device/biometrics";
import { currentProfile } from "../patterns/current";
import { inform, warn } from "../runtime/messages";
import { create } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { SUB_CheckStoredPIN, SUB_RetrievePIN } from "../signin/pin";
import { bonusLetter, type ProtectedDocument, payslip, salaryLetter } from "./documents";
import { AskPINViewModel } from "./view";

export const NAV_Payslip = () => unlock(payslip);
export const NAV_Salary = () => unlock(salaryLetter);
export const NAV_BonusLetter = () => unlock(bonusLetter);

/**
 * Opens a protected document once the phone has recognised its user, by face or finger where the user
 * chose so, else by PIN.
 */
async function unlock(document: ProtectedDocument): Promise<void> {
  const profile = currentProfile();
  if (!(await server.documents.needsSecondFactor())) return openSelection(document);
  if (profile?.FaceID) {
    if (!(await IsBiometricAuthenticationSupported())) return open(document.noBiometrics);
    if (await BiometricAuthentication("")) return openSelection(document);
    await warn(document.notRecognised);
  } else if (!profile?.PIN) {
    await open("Kalto_Mobile.Profile_Settings");
    await open(`Kalto_Mobile.${document.name}_Info_Page`);
  } else if (await SUB_CheckStoredPIN()) {
    await open(`Kalto_Mobile.${document.name}_Ask_PIN`);
  } else await sendToSettings();
}

export const DS_AskPinViewModel = () => create(AskPINViewModel);

export async function ValidatePin(view: AskPINViewModel, document: ProtectedDocument): Promise<void> {
  if (!(await SUB_CheckStoredPIN())) return sendToSettings();
  const isRight = view.PIN === (await SUB_RetrievePIN());
  // Also when it is right: who comes back to this page must not find it filled in.
  view.PIN = "";
  await (isRight ? openSelection(document) : inform(["PIN hatalı!", "Invalid PIN!"]));
}

const openSelection = ({ name }: ProtectedDocument) => open(`Kalto_Mobile.${name}Selection`);

async function sendToSettings() {
  await open("Kalto_Mobile.Profile_Settings");
  await warn([
    "PIN'inizi bulamadık, lütfen güvenlik ayarları altında PIN veya Biyometrik doğrulama seçeneklerini seçin.",
    "We couldn't find your PIN, please select PIN or Biometric verification options under security settings.",
  ]);
}
