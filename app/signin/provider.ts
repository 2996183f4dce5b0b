import { Entity } from "../../model/entity";
import { returnPath } from "../../model/signin";
import { ShowConfirmationOnlyOK } from "../device/alert";
import { ParseUrlToObject, RegisterDeepLink } from "../device/deepLinks";
import { GetDeviceInfo } from "../device/deviceInfo";
import { timed } from "../patterns/timed";
import { withProgress } from "../runtime/messages";
import { create } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { type FailureCode, ServerError, server } from "../runtime/server";
import { readLeaving } from "../runtime/session";
import type { Wording } from "../runtime/texts";
import { sayingCrowded } from "./crowded";
import { ACT_KaltoLogoutCustom, tellOfLeaving } from "./logout";
import { switchSession } from "./switchSession";

/** The identity provider's page on which the user signs in. */
class WebViewHelper extends Entity {
  url = "";
}

/** The parts of a link that opened the app. */
class MobileDeepLinkParameter extends Entity {
  Path0 = "";
  PathName = "";
  Code = "";
  State = "";
}

/**
 * Opens the identity provider's pages. They refuse to be framed, so they take the place of the app,
 * which starts again with the link that they end on.
 */
export async function DS_OpenLoginInWebView(): Promise<WebViewHelper> {
  const { UniqueId: DeviceId } = await GetDeviceInfo();
  const ReturnUrl = location.origin + returnPath;
  // The start on which the provider's pages end would tell it first, and lose the new sign-in.
  await tellOfLeaving();
  // The provider may still know whoever had the phone before.
  const AsksAgain = !!(await readLeaving());
  const url = await server.signin.address({ DeviceType: "Mobile", ReturnUrl, DeviceId, AsksAgain });
  // A user who went back while the server answered stays in the app.
  if (stack.value.at(-1)?.name === "Kalto_Mobile.LoginKeycloakWebView") location.replace(url);
  return create(WebViewHelper, { url });
}

export const OL_RegisterDeepLink = () => RegisterDeepLink(HandleDeeplink);

async function HandleDeeplink(URL: string): Promise<void> {
  const link = ParseUrlToObject(URL, MobileDeepLinkParameter);
  if (link.Path0 === "callback" || link.PathName === returnPath) await SUB_HandleLoginDeeplink(link);
  else console.error("Unknown deep link detected.");
}

/** Signs in with what the identity provider sent back. */
async function SUB_HandleLoginDeeplink({ Code: code, State: state }: MobileDeepLinkParameter): Promise<void> {
  const problem = await withProgress(["Giriş yapılıyor...", "Logging in..."], "holds", async () => {
    try {
      const { UniqueId: DeviceId } = await GetDeviceInfo();
      const token = await timed("MobileAuthToken", () => server.signin.exchange({ code, state, DeviceId })).catch(
        sayingCrowded,
      );
      if (!token) return { text: notCompleted, line: "Login process failed." };
      await switchSession(token, timed);
    } catch (error) {
      // After any other failure, such as a lost connection, the provider still knows the user, who can try again at once.
      const text = error instanceof ServerError && noOwner[error.code];
      if (!text) throw error;
      return { text, line: `Error during login: ${error.message}.` };
    }
  });
  if (!problem) return;
  await ShowConfirmationOnlyOK(["Hata", "Error"], problem.text, "");
  console.error(problem.line);
  await ACT_KaltoLogoutCustom(state);
}

const notCompleted: Wording = ["Giriş tamamlanamadı.", "Unable to complete login."];

/** Why an e-mail address signs nobody in. */
const noOwner: Partial<Record<FailureCode, Wording>> = {
  unknown: [
    "E-posta adresinize ait bir profil bulunamadı, lütfen farklı bir e-posta adresiyle tekrar deneyin.",
    "No profile has been found for your e-mail address, please try again with a different e-mail address.",
  ],
  shared: [
    "E-posta adresiniz birden fazla çalışanda kayıtlı. Lütfen İnsan Kaynaklarına başvurunuz.",
    "Several employees have your e-mail address on record. Please contact Human Resources.",
  ],
};
