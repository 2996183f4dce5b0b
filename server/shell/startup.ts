import * as v from "valibot";
import { Account, Language, Profile, sideOf } from "../../model/account";
import { Content, type VersionDetails } from "../../model/startup";
import { keepHolidays } from "../company/holidays";
import { seedQuickAccess } from "../home/home";
import { action, type Pair, type Server } from "../runtime/action";
import { everyone } from "../runtime/db";

/** What the start-up road and its pages ask once somebody is signed in. */
export const startup = {
  /** Whether the person's roles are no longer those with which this session began. */
  roleChanged: action({}, (_, { hasNewRoles }) => hasNewRoles, ["Anonymous"]),

  holidays: action({}, (_, session) => keepHolidays(session)),
  seedQuickAccess: action({}, (_, session) => seedQuickAccess(session)),

  /** Sends the user's profile, for a phone that has lost it. */
  bringProfile: action({}, (_, session) => {
    session.bring(Account, [session.account]);
    session.bring(Profile, [session.profile]);
  }),

  appInformation: action({}, (_, { settings }) => ({ Version: settings.PackageNo })),

  /** The version notice; nothing while no newer version is announced. */
  versionDetails: action({}, (_, { settings }): VersionDetails | undefined =>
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
  changeLanguage: action({ code: v.picklist(["tr_TR", "en_US"]) }, ({ code }, { account, db, bring }) => {
    const language = db.first(Language, { Code: code });
    if (!language || account.User_Language === language.id) return false;
    bring(Account, [db.update(Account, account.id, { User_Language: language.id })]);
    return true;
  }),

  /** Stamps the moments at which a call came and went, from which the phone works out its latency. */
  connectionTiming: action({}, (_, session) => {
    const ReceivedRequestTime = session.now();
    return { ReceivedRequestTime, SendResponseTime: session.now() };
  }),
};

/** Keeps the text of the user agreement, which a company replaces when it already has its database. */
export function keepAgreement({ db }: Pick<Server, "db">): void {
  for (const language of db.all(Language)) {
    const paragraphs = agreement.map((text) => sideOf(text, language.Code));
    const html = paragraphs.map((text, index) => (index ? `<p>${text}</p>` : `<h2>${text}</h2>`)).join("");
    const own = { ContentType: "User_Agreement", Content_Language: language.id } as const;
    const known = db.first(Content, own);
    if (known) db.update(Content, known.id, { Content: html });
    else db.insert(Content, { ...own, Content: html }, everyone);
  }
}

const agreement: readonly Pair[] = [
  ["KALTO+ Kullanım Koşulları", "KALTO+ Terms of Use"],
  [
    "KALTO+, Kalto topluluğu çalışanlarının iş hayatını kolaylaştırmak için hazırlanmış bir uygulamadır.",
    "KALTO+ is an app that makes the workday easier for the employees of the Kalto group.",
  ],
  [
    "Hesabınız yalnızca size aittir. Kullanıcı adınızı, şifrenizi ve PIN kodunuzu kimseyle paylaşmayınız.",
    "Your account is yours alone. Do not share your user name, password or PIN code with anyone.",
  ],
  [
    "Uygulamada gördüğünüz duyurular, bordrolar ve kişi bilgileri şirket içi kullanım içindir; izinsiz paylaşılamaz.",
    "Announcements, payslips and personal details in the app are for internal use only and must not be shared without permission.",
  ],
  [
    "Hangi özelliklerin ne sıklıkla kullanıldığını, uygulamayı geliştirebilmek için kaydediyoruz.",
    "We record which features are used and how often, so that we can improve the app.",
  ],
  [
    "Telefonunuzu kaybederseniz lütfen vakit geçirmeden bilgi teknolojileri ekibine haber veriniz.",
    "If you lose your phone, please tell the IT team right away.",
  ],
];
