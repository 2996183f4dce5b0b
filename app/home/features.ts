import { type Application, applications } from "../../model/home";
import {
  applicants,
  appraised,
  assistantUsers,
  bookers,
  claimants,
  couponOwners,
  couponStaff,
  daviziLearners,
  employees,
  grivoLearners,
  ideaWriters,
  noticeWriters,
  officePlanners,
  outsideAppUsers,
  overtimeWorkers,
  type Role,
  reporters,
  respondents,
  rewardManagers,
  riders,
  sampleUsers,
  sellers,
  shiftWorkers,
  tilvanCouponStaff,
  transferRiders,
  unitPlanners,
  weeklyShiftWorkers,
} from "../../model/roles";
import type { SurveyCheck } from "../../model/surveys";
import { getPlatform } from "../device/platform";
import { launcher } from "../patterns/launcher";
import { canStart, start } from "../patterns/starts";
import { hasRole, setting } from "../runtime/session";
import type { Wording } from "../runtime/texts";
import * as icons from "../widgets/icons";
import { DS_CheckSurveysForIcon } from "./surveys";

/** Something that the user can start, from the Apps page or by a tile of the landing page. */
interface Feature {
  /** Makes it a tile for the landing page. Its caption serves wherever the feature has no other. */
  key?: Application;
  /** The captions on the Apps page and on the landing page. */
  apps?: Wording;
  home?: Wording;
  icon: string;
  /** Who may start it. Nobody else sees it. */
  may: readonly Role[];
  /** Who may have it on the landing page, where that is not everybody who may start it. */
  homeFor?: readonly Role[];
  /** Its section of the Apps page, if it isn't the first. */
  section?: "others" | "none";
  /** Each start is counted under this label. Without one it is not, or the flow itself counts it. */
  label?: string;
  /** Counts what waits for the user there; the Apps page shows it. */
  waiting?: () => Promise<SurveyCheck>;
  /** The address that it leads to: without one, nobody sees it. */
  address?: () => string;
}

/**
 * All features by the names of the flows that start them, in the order of the Apps page. Nobody sees one
 * before its own `feature.ts` says how it starts: see `defineStarts`.
 */
export const features = {
  NAV_BonusLetter: { key: "BonusLetter", label: "Prim Mektubu", icon: icons.star, may: employees },
  NAV_Salary: { key: "PayLetter", label: "Ücret Mektubu", icon: icons.mail, may: employees },
  NAV_Payslip: {
    key: "Payslip",
    label: "Bordro",
    icon: icons.money,
    may: employees,
    home: ["Bordrom", "My Payslip"],
  },
  NAV_Meetings: {
    key: "MeetingRoom",
    icon: icons.group,
    may: bookers,
    homeFor: ["MeetingUser"],
  },
  NAV_Restaurant: {
    key: "DiningHall",
    label: "Yemekhane",
    icon: icons.food,
    may: employees,
    home: ["Yemekhane", "Food Menu"],
  },
  NAV_Shuttle: {
    key: "Shuttle",
    label: "Ulaşım Hizmeti",
    icon: icons.bus,
    may: riders,
    home: ["Ulaşım Hizmeti", "Transportation Service"],
  },
  NAV_BrenvoSpecialTransfer_Mobile: {
    key: "BrenvoTransfer",
    label: "Brenvo Transfer",
    icon: icons.car,
    may: transferRiders,
    address: () => setting("TransferSite"),
  },
  DS_CheckSurveys: {
    apps: ["Anketler", "Surveys"],
    icon: icons.tasks,
    may: respondents,
    waiting: DS_CheckSurveysForIcon,
  },
  NAV_MIRT: {
    key: "Mirt",
    label: "MIRT",
    icon: icons.scan,
    may: sampleUsers,
  },
  NAV_Campuses: {
    key: "Campuses",
    label: "Yerleşkeler",
    icon: icons.place,
    may: employees,
  },
  NAV_LunvikOverview: { key: "Lunvik", icon: icons.building, may: officePlanners },
  NAV_TallyPlanOverview: { apps: ["Eksik Günlerim", "Missing Days"], icon: icons.warning, may: officePlanners },
  NAV_GrivoInstantRewardOverview: {
    apps: ["Grivo Anlık Ödüllendirme", "Grivo Instant Reward"],
    icon: icons.like,
    may: rewardManagers,
  },
  NAV_LeaveRequest: {
    key: "TimeOffRequest",
    label: "İzin Talebi",
    icon: icons.sun,
    may: employees,
  },
  NAV_SpecialDaysMobile: {
    apps: ["Doğum Günü-İşe Girişler", "Birthdays-Anniversaries"],
    icon: icons.cake,
    may: employees,
  },
  NAV_WorkingHours: {
    key: "WorkingHours",
    label: "Çalışma Saatleri",
    icon: icons.clock,
    may: employees,
  },
  NAV_Davizi: {
    key: "Davizi",
    label: "Davizi",
    icon: icons.play,
    may: daviziLearners,
    address: () => setting("LearningPlatform"),
  },
  NAV_FendroShiftPlan: {
    apps: ["Haftalık Vardiyalarım", "My Weekly Shifts"],
    label: "Vardiyalarım",
    icon: icons.calendar,
    may: weeklyShiftWorkers,
  },
  NAV_ShiftPlan: {
    key: "ShiftPlanning",
    label: "Vardiyalarım",
    icon: icons.calendar,
    may: shiftWorkers,
  },
  NAV_ViewWorkPermissionLetter_2: {
    key: "WorkPermissionLetter",
    label: "Çalışma Belgesi",
    icon: icons.document,
    may: employees,
  },
  NAV_Benefit: {
    key: "BelongingTracking",
    label: "Ayniyat Takip",
    icon: icons.gift,
    may: couponOwners,
    apps: ["Ayniyat Takip", "Benefit Coupon Management"],
  },
  NAV_DeliverHelp: {
    key: "HandoverBenefits",
    label: "Ayniyat Teslim",
    icon: icons.check,
    apps: ["Ayniyat Teslim Et", "Deliver Coupons"],
    may: couponStaff,
  },
  NAV_DeliverHelp_Tilvan: {
    label: "Ayniyat Teslim",
    icon: icons.check,
    may: tilvanCouponStaff,
    apps: ["Ayniyat Teslim Et - Tilvan", "Deliver Coupons - Tilvan"],
  },
  NAV_InternalAdsHome: {
    key: "InternalAds",
    label: "İç İlanlar",
    icon: icons.work,
    may: applicants,
  },
  ACT_OverTimeOverview_Mobile: { key: "Overtime", icon: icons.history, may: overtimeWorkers },
  NAV_DravixOverview: { key: "Dravix", icon: icons.idea, may: ideaWriters },
  NAV_WorkingPlanOverview: {
    key: "QDXWorkingPlan",
    label: "QDX Çalışma Planı",
    icon: icons.calendar,
    may: unitPlanners,
    apps: ["QDXM Çalışma Planı", "QDX Working Plan"],
  },
  NAV_EthicalFeedback: {
    // Without a label: nobody may learn who has opened it.
    key: "EthicalFeedback",
    icon: icons.chat,
    may: reporters,
  },
  NAV_SalesBonusOverview: {
    key: "SalesBonusScore",
    label: "Saha Satış Prim Puanı",
    icon: icons.signal,
    may: sellers,
  },
  /** Despite its name, it opens the academy of the group company Grivo; the group's own portal comes next. */
  NAV_TarvenAcademy: {
    key: "GrivoAcademy",
    label: "Grivo Akademi",
    icon: icons.school,
    may: grivoLearners,
  },
  TarvenAcademy_Overview: {
    key: "TarvenAcademy",
    icon: icons.school,
    may: employees,
    address: () => setting("AcademyPortal"),
  },
  NAV_BlueCollarPerformance: {
    key: "BlueCollarPerformance",
    label: "Mavi Yaka Performans",
    icon: icons.person,
    may: appraised,
  },
  NAV_MIM: {
    key: "CustomerContactCenter",
    label: "Müşteri İletişim Merkezi",
    icon: icons.phone,
    section: "others",
    may: noticeWriters,
  },
  NAV_ExpenseFormMobile: {
    key: "ExpenseEntry",
    icon: icons.money,
    section: "others",
    may: claimants,
  },
  NAV_ExternalApps: {
    key: "ExternalApps",
    label: "Dış Uygulamalar",
    icon: icons.outside,
    section: "others",
    may: outsideAppUsers,
    address: firstOutsideApp,
  },
  /** Has a button of its own at the head of the landing page. */
  NAV_Chat_Mobile: {
    key: "ChatBot",
    label: "ChatBot",
    icon: icons.chat,
    section: "none",
    may: assistantUsers,
    homeFor: ["AssistantUser"],
  },
} satisfies Record<string, Feature>;

type Names = Record<keyof typeof features, true>;
declare module "../patterns/starts" {
  interface Starts extends Names {
    /** All public holidays, from the landing page. */
    WorkHoliday_Overview: true;
    NAV_LunvikOverviewNextWeek: true;
  }
}

/** Starts a feature from a tile, which counts it. */
export const launch = ({ name, label }: NamedFeature): Promise<void> =>
  label ? launcher(label, () => start(name))() : start(name);

/** What the user finds in a section of the Apps page. */
export const featuresIn = (section: "first" | "others"): NamedFeature[] =>
  all.filter((feature) => (feature.section ?? "first") === section && isThere(feature) && hasRole(...feature.may));

/** What a tile of the landing page starts, if there is anything that the user may have there. */
export const featureOf = (key: Application | ""): NamedFeature | undefined =>
  all.find((feature) => feature.key === key && isThere(feature) && hasRole(...(feature.homeFor ?? feature.may)));

export const captionOf = ({ key, ...captions }: Feature, place: "apps" | "home"): Wording =>
  captions[place] ?? (key ? applications[key] : "");

const isThere = ({ name, address }: NamedFeature) => canStart(name) && (!address || !!address());

export const outsideApps = ["Workplace", "PowerBI", "Wokr", "Instases"] as const;

/** Where the first of the outside apps is found that this phone's store has. */
function firstOutsideApp(): string {
  const store = getPlatform() === "ios" ? "iOS" : "Android";
  return outsideApps.map((app) => setting(`${app}.${store}`)).find(Boolean) ?? "";
}

interface NamedFeature extends Feature {
  name: keyof typeof features;
}

const all = Object.entries<Feature>(features).map(([name, feature]) => ({ ...feature, name }) as NamedFeature);
