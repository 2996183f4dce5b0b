import * as v from "valibot";
import { Account, Language, Profile } from "../model/account";
import type { VersionDetails } from "../model/startup";
import { action } from "./runtime/action";

const appInfo = v.object({ Version: v.string() });

/** What a signed-in start asks, and the pages that belong to it. */
export const startup = {
  /** Whether the user belongs to the QDX unit, which has a colour and a logo of its own. */
  isQDXUser: action({}, (_, { roles }) => roles.includes("QDXUser"), ["Anonymous"]),

  /** Sends the user's profile, for a phone that has lost it. */
  bringProfile: action({}, (_, session) => {
    session.bring(Account, [session.account]);
    session.bring(Profile, [session.profile]);
  }),

  appInformation: action({}, (_, { settings }) => ({ Version: settings.PackageNo })),

  /** The version notice; nothing while no newer version is announced. */
  versionDetails: action({ AppInfo: appInfo }, (_, { settings }): VersionDetails | undefined =>
    settings.AnnouncedLevel || settings.AnnouncedVersion
      ? {
          UpdateLevel: settings.AnnouncedLevel as VersionDetails["UpdateLevel"],
          PackageNo: settings.PackageNo,
          Version: settings.AnnouncedVersion,
          DescriptionTr: settings.ReleaseNotesTr,
          DescriptionEn: settings.ReleaseNotesEn,
        }
      : undefined,
  ),

  /** Sets the language of the user's account; false when it is that already. */
  changeLanguage: action({ code: v.picklist(["tr_TR", "en_US"]) }, ({ code }, { account, db }) => {
    const language = db.first(Language, { Code: code });
    if (!language || account.User_Language === language.id) return false;
    db.update(Account, account.id, { User_Language: language.id });
    return true;
  }),

  /** Stamps the moments at which a call came and went, from which the phone works out its latency. */
  connectionTiming: action({}, (_, session) => {
    const ReceivedRequestTime = session.now();
    return { ReceivedRequestTime, SendResponseTime: session.now() };
  }),
};
