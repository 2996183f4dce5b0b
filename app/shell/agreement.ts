/*
 * Finds the agreement in the language of the current account and stores the user's consent. The
 * profile is committed, then synchronised, and only then does the home page take the agreement's
 * place.
 */
import type { Profile } from "../../model/account";
import { Content } from "../../model/startup";
import { currentAccount } from "../patterns/current";
import { inform } from "../runtime/messages";
import { commit, first } from "../runtime/objects";
import { open } from "../runtime/stack";
import { synchronise } from "../runtime/sync";

export const DS_Content_UserAgreement = () =>
  first(Content, { ContentType: "User_Agreement", Content_Language: currentAccount()?.User_Language });

export async function ACT_AgreeToUserAgreement(profile: Profile): Promise<void> {
  // With the box unticked, nothing is committed and the page stays open.
  if (!profile.AgreedToUserAgreement) {
    await inform(["Lütfen kullanıcı sözleşmesini onaylayınız.", "Please agree to user agreement."]);
    return;
  }
  await commit(profile);
  await synchronise([profile]);
  await open("Kalto_Mobile.Home_Native", {}, { close: "Kalto_Mobile.UserAgreement" });
}
