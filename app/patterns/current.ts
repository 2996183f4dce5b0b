import { Account, Profile } from "../../model/account";
import { first } from "../runtime/objects";

/** The signed-in user's objects. The store of a phone holds nobody else's. */
export const currentAccount = () => first(Account);
export const currentProfile = () => first(Profile);
export const currentLanguage = () => currentAccount()?.User_Language?.Code;
