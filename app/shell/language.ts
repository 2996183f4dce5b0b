import { ClearCachedSessionData, Reload } from "../device/session";
import { inform } from "../runtime/messages";
import { running } from "../runtime/running";
import { server } from "../runtime/server";
import { mayRestart, untilNothingIsLost } from "../runtime/stack";
import { language, type Wording } from "../runtime/texts";

export const ACT_ChangeCurrentLanguageCurrentUserToTurkish = () =>
  changeLanguage("tr_TR", ["Kullanılan dil zaten Türkçe.", "The language is in Turkish already."]);

export const ACT_ChangeCurrentLanguageCurrentUserToEnglish = () =>
  changeLanguage("en_US", ["The language used is already English.", "The language used is already English!"]);

async function changeLanguage(code: "tr_TR" | "en_US", already: Wording): Promise<void> {
  // The app starts anew in the other language.
  if (language.value !== code && !(await mayRestart())) return;
  const isChanged = await server.startup.changeLanguage({ code });
  // Another phone may have changed it, or an earlier tap whose answer got lost: then this one has yet to follow.
  if (!isChanged && language.value === code) {
    await inform(already);
    return;
  }
  // Whoever is still here has agreed to lose what was not sent. Others may be writing something new by now.
  if (running()?.hasLeft()) await untilNothingIsLost();
  await ClearCachedSessionData();
  await Reload();
}
