import { ClearCachedSessionData, Reload } from "../device/session";
import { inform } from "../runtime/messages";
import { server } from "../runtime/server";
import type { Text } from "../runtime/texts";

export const ACT_ChangeCurrentLanguageCurrentUserToTurkish = () =>
  changeLanguage("tr_TR", ["Kullanılan dil zaten Türkçe.", "The language is in Turkish already."]);

export const ACT_ChangeCurrentLanguageCurrentUserToEnglish = () =>
  changeLanguage("en_US", ["The language used is already English.", "The language used is already English!"]);

async function changeLanguage(code: "tr_TR" | "en_US", already: Text): Promise<void> {
  if (!(await server.startup.changeLanguage({ code }))) {
    await inform(already);
    return;
  }
  await ClearCachedSessionData();
  await Reload();
}
