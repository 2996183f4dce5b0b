import { defaults } from "../model/settings";
import { unconnected } from "./company/fromCompany";
import { checkNames, type ServerSettings, SettingError, settingsFrom } from "./runtime/settings";

/** Every setting, as the environment has it or by default. */
export function readSettings(environment: Record<string, string | undefined> = process.env): ServerSettings {
  const { Demo } = settingsFrom(environment, serverDefaults);
  const settings = settingsFrom(environment, { ...defaults, ...serverDefaults, ...(Demo && demoDefaults) });
  checkNames(environment, settings);
  if (settings.Demo && settings.IdentityProvider)
    throw new SettingError(
      "IdentityProvider is for real people, and the demo lets anybody sign in as anybody: set Demo=false",
    );
  for (const [name, [form, what]] of Object.entries(forms)) {
    const value = settings[name as keyof typeof forms];
    if (value && !form.test(value)) throw new SettingError(`${name} must ${what}, not "${value}"`);
  }
  return settings;
}

/** What doesn't work yet, because a setting or a system of the company is missing. */
export const missing = (settings: ServerSettings): string[] => [
  ...Object.entries(needs)
    .filter(([name]) => !settings[name as keyof typeof needs])
    .map(([name, what]) => `${name} is not set: ${what}`),
  ...(unconnected.length ? [`Not connected to the company's own systems: ${unconnected.join(", ")}`] : []),
];

/** Settings that never reach a phone, with their defaults; the environment overrides them like the others. */
const serverDefaults = {
  /** After so many days without the app a phone must sign in again. */
  SessionDays: 30,
  /** For so many days the server keeps the records of who used what. */
  UsageDays: 30,
  /**
   * For trying the app out: a company of people as whom anybody can sign in, and pages with the messages
   * that nobody delivers.
   */
  Demo: true,
  /**
   * How many proxies stand before this server. Each adds the address that called it to `X-Forwarded-For`;
   * with a wrong number, one stranger's wrong codes count for everybody, or for nobody.
   */
  Proxies: 0,
  /** Where phones find the app, such as https://kalto.example: a sign-in at the identity provider ends nowhere else. */
  AppAddress: "",
  /** The address of the company's identity provider (OpenID Connect), and how this server presents itself there. */
  IdentityProvider: "",
  IdentityClient: "kalto",
  IdentitySecret: "",
  /**
   * Takes each e-mail and SMS by POST, as `{ to, text }` and with the key as bearer; some have `files`, each
   * `{ name, type, base64 }`. Without it, nobody gets any.
   */
  MessageGateway: "",
  MessageGatewayKey: "",
  /**
   * Who gets the users' feedback on the app, their notices to the customer communication centre, their ethics
   * reports, their comments on campaigns, their job applications with their CVs, and their alarms: an e-mail address
   * or a phone number.
   */
  FeedbackMailbox: "",
  NoticeMailbox: "",
  EthicsMailbox: "",
  CampaignMailbox: "",
  ApplicationMailbox: "",
  EmergencyMailbox: "",
  /** The address of the cafeteria camera's stream, as phones can play it. */
  CameraStream: "",
  /** The other half of `PushPublicKey`, and whom a push service may write to. */
  PushPrivateKey: "",
  PushContact: "",
  /** The hosts of the push services. A phone says where its messages go: they must go nowhere else. */
  PushServices: "googleapis.com mozilla.com apple.com windows.com",
  /** Lets testers send the plan of any week, whatever the day. */
  "Kalto_Lunvik.LunvikButtonVisibilityTestMode": false,
  /** Signs people in at the academy: takes a request by POST, with the key as bearer, and answers a `LoginUrl`. */
  AcademySignOn: "",
  AcademySignOnKey: "",
  /**
   * Answers the questions to the assistant: takes a `question` and its `language` by POST, with the key as bearer, and
   * answers an `Output` in plain text. Without it, the app answers what it knows by itself.
   */
  AssistantService: "",
  AssistantServiceKey: "",
  /**
   * Finds addresses, in Turkish and in English: what is typed is added to these addresses of a provider, such as
   * https://maps.example/search?lang=tr&key=…&text=. It answers GeoJSON: points, each with a `label`. The English address
   * may be left out.
   */
  AddressSearchTr: "",
  AddressSearchEn: "",
  /** The number of the app's package, as the profile page shows it. */
  PackageNo: "1.0.0.0",
  /** A newer release to tell of: "Minor" tells users once, "Major" stops every older app. */
  AnnouncedLevel: "",
  AnnouncedVersion: "",
  /** What is new in it; HTML. */
  ReleaseNotesTr: "",
  ReleaseNotesEn: "",
};

/** What the demo has in place of what a company sets up. */
const demoDefaults = {
  "Kalto_Web.ShowLocalLogin": true,
  "Kalto_Meal.DiningHallCameraEnabled": true,
  CameraStream: "/api/demo/cafeteria",
  AcademyPortal: "/api/demo/academy",
  LearningPlatform: "/api/demo/learning",
  TransferSite: "/api/demo/transfer",
  "Workplace.Android": "https://play.google.com/store/apps/details?id=com.example.workplace",
  "Workplace.iOS": "https://apps.apple.com/app/id0000000001",
  "PowerBI.Android": "https://play.google.com/store/apps/details?id=com.example.powerbi",
  "PowerBI.iOS": "https://apps.apple.com/app/id0000000002",
  "Wokr.Android": "https://play.google.com/store/apps/details?id=com.example.wokr",
  "Wokr.iOS": "https://apps.apple.com/app/id0000000003",
  "Instases.Android": "https://play.google.com/store/apps/details?id=com.example.instases",
  "Instases.iOS": "https://apps.apple.com/app/id0000000004",
  FeedbackMailbox: "feedback@kalto.example",
  NoticeMailbox: "notices@kalto.example",
  EthicsMailbox: "ethics@kalto.example",
  CampaignMailbox: "campaigns@kalto.example",
  ApplicationMailbox: "applications@kalto.example",
  EmergencyMailbox: "emergency@kalto.example",
};

/** What the app shows in a frame: an address as a browser reads it, or a path of the app's own host. */
const framed = [/^ *(https:\/\/|\/(?![/\\]))/i, "begin with https:// or be a path such as /portal"] as const;

/** Phones use these by themselves, and take nothing without HTTPS but from their own machine. */
const forms = {
  AppAddress: [/^(https:|http:\/\/localhost\b)/, "begin with https://"],
  MapTiles: [/^(https:|http:\/\/localhost\b)(?!.*\{s\})/, "begin with https:// and name one host, without {s}"],
  AcademyPortal: framed,
  LearningPlatform: framed,
  TransferSite: framed,
} as const;

const needs = {
  IdentityProvider: "office workers can't sign in",
  AppAddress: "office workers can't sign in",
  MessageGateway: "nobody gets codes by SMS and e-mail, without which workers can't sign in",
  PushContact: "iPhones get no push messages",
  FeedbackMailbox: "nobody can send feedback",
  NoticeMailbox: "nobody can write to the customer communication centre",
  EthicsMailbox: "nobody can send an ethics report",
  CampaignMailbox: "nobody can comment on a campaign",
  ApplicationMailbox: "nobody can apply for an open position or send a CV",
  EmergencyMailbox: "nobody can raise an alarm or say that they are unsafe",
  AcademySignOn: "nobody can open the academy",
  AddressSearchTr: "nobody can search for the nearest shuttle",
  MapTiles: "maps show no streets, without which nobody can say where a shuttle should pick them up",
};

type ServerDefaults = typeof serverDefaults;
declare module "./runtime/settings" {
  interface ServerSettings extends ServerDefaults {}
}
