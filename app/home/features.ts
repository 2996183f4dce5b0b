import { type Application, applications } from "../../model/home";
import { employees, type Role } from "../../model/roles";
import { launcher } from "../patterns/launcher";
import { pageExists } from "../runtime/pages";
import { hasRole } from "../runtime/session";
import { open } from "../runtime/stack";
import type { Text } from "../runtime/texts";
import * as icons from "../widgets/icons";

/** Something that the user can start, from the Apps page or by a tile of the landing page. */
export interface Feature {
  /** Makes it a tile for the landing page. Its caption serves wherever the feature has no other. */
  key?: Application;
  /** The captions on the Apps page and on the landing page. */
  apps?: Text;
  home?: Text;
  icon: string;
  /** Who may start it. Nobody else sees it, unless it is `forAll` on the Apps page. */
  may: readonly Role[];
  forAll?: boolean;
  /** Who may have it on the landing page, where that is not everybody who may start it. */
  homeFor?: readonly Role[];
  /** Its section of the Apps page, if it isn't the first. */
  section?: "others" | "none";
  /** Each start is counted under this label; without one, it is not. */
  label?: string;
  /** The page that it opens, or a flow where there is more to do. As long as there is neither, nobody sees it. */
  start?: string | (() => unknown);
}

/** All features by the names of the flows that start them, in the order of the Apps page. */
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
    label: "Toplantı Odaları",
    icon: icons.group,
    may: ["VIP", "WhiteCollar", "MeetingUser"],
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
    may: ["ShuttleUser"],
    home: ["Ulaşım Hizmeti", "Transportation Service"],
    start: "Kalto_Shuttle_Mobile.Shuttle_Overview",
  },
  NAV_BrenvoSpecialTransfer_Mobile: {
    key: "BrenvoTransfer",
    label: "Brenvo Transfer",
    icon: icons.car,
    may: ["BrenvoTransferUser"],
    start: "Kalto_BrenvoTransfer.BrenvoPersonelTransferPage",
  },
  DS_CheckSurveys: { apps: ["Anketler", "Surveys"], icon: icons.tasks, may: employees },
  NAV_MIRT: {
    key: "Mirt",
    label: "MIRT",
    icon: icons.scan,
    may: ["SampleUser"],
    start: "Kalto_Sample.SampleQR_View",
  },
  NAV_Campuses: {
    key: "Campuses",
    label: "Yerleşkeler",
    icon: icons.place,
    may: employees,
    start: "Kalto_Mobile.FirmLocation_Search",
  },
  NAV_LunvikOverview: { key: "Lunvik", label: "Lunvik", icon: icons.building, may: ["LunvikUser"] },
  NAV_TallyPlanOverview: { apps: ["Eksik Günlerim", "Missing Days"], icon: icons.warning, may: ["LunvikUser"] },
  NAV_GrivoInstantRewardOverview: {
    apps: ["Grivo Anlık Ödüllendirme", "Grivo Instant Reward"],
    icon: icons.like,
    may: ["GrivoInstantRewardManager"],
  },
  NAV_LeaveRequest: {
    key: "TimeOffRequest",
    label: "İzin Talebi",
    icon: icons.sun,
    may: employees,
    start: "Kalto_Mobile.LeaveRequest_Overview",
  },
  NAV_SpecialDaysMobile: {
    apps: ["Doğum Günü-İşe Girişler", "Birthdays-Anniversaries"],
    icon: icons.cake,
    may: employees,
    start: async () => (await import("./specialDays")).showSpecialDays(),
  },
  NAV_WorkingHours: {
    key: "WorkingHours",
    label: "Çalışma Saatleri",
    icon: icons.clock,
    may: employees,
    start: "Kalto_Mobile.PunchTimes_Overview",
  },
  NAV_Davizi: {
    key: "Davizi",
    label: "Davizi",
    icon: icons.play,
    may: ["DaviziUser"],
    start: "Kalto_Mobile.Davizi_Overview",
  },
  NAV_FendroShiftPlan: {
    apps: ["Haftalık Vardiyalarım", "My Weekly Shifts"],
    label: "Vardiyalarım",
    icon: icons.calendar,
    may: ["FendroBlueCollar"],
    start: "Kalto_Mobile.FendroShiftPlan_Overview",
  },
  NAV_ShiftPlan: {
    key: "ShiftPlanning",
    label: "Vardiyalarım",
    icon: icons.calendar,
    may: employees,
    start: "Kalto_Mobile.ShiftPlan_Overview",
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
    may: ["BlueCollar", "WhiteCollar"],
    apps: ["Ayniyat Takip", "Benefit Coupon Management"],
    start: "Kalto_Benefit_Mobile.EmployeeBenefitView",
  },
  NAV_DeliverHelp: {
    key: "HandoverBenefits",
    label: "Ayniyat Teslim",
    icon: icons.check,
    apps: ["Ayniyat Teslim Et", "Deliver Coupons"],
    may: ["BenefitAdmin", "BenefitTilvanAdmin"],
    start: "Kalto_Benefit_Mobile.DeliverHelp",
  },
  NAV_DeliverHelp_Tilvan: {
    label: "Ayniyat Teslim",
    icon: icons.check,
    may: ["BenefitTilvanAdmin"],
    apps: ["Ayniyat Teslim Et - Tilvan", "Deliver Coupons - Tilvan"],
    start: "Kalto_Benefit_Mobile.DeliverHelp_Tilvan",
  },
  NAV_InternalAdsHome: {
    key: "InternalAds",
    label: "İç İlanlar",
    icon: icons.work,
    may: ["BlueCollar", "WhiteCollar"],
    start: "Kalto_Mobile.JobPostings_Home",
  },
  ACT_OverTimeOverview_Mobile: { key: "Overtime", label: "Fazla Mesai", icon: icons.history, may: ["OvertimeUser"] },
  NAV_DravixOverview: { key: "Dravix", label: "Dravix", icon: icons.idea, may: ["DravixUser"] },
  NAV_WorkingPlanOverview: {
    key: "QDXWorkingPlan",
    label: "QDX Çalışma Planı",
    icon: icons.calendar,
    may: ["QDXAdmin", "QDXUser"],
    apps: ["QDXM Çalışma Planı", "QDX Working Plan"],
  },
  NAV_EthicalFeedback: {
    key: "EthicalFeedback",
    label: "Etik Bildirim",
    icon: icons.chat,
    may: ["EthicalFeedbackUser"],
  },
  NAV_SalesBonusOverview: {
    key: "SalesBonusScore",
    label: "Saha Satış Prim Puanı",
    icon: icons.signal,
    may: ["SalesBonusUser"],
  },
  /** Its name notwithstanding, it serves the academy of the group company Grivo; the group's own portal comes next. */
  NAV_TarvenAcademy: {
    key: "GrivoAcademy",
    label: "Grivo Akademi",
    icon: icons.school,
    may: ["GrivoAcademyUser"],
    start: async () => (await import("./academy")).showGrivoAcademy(),
  },
  TarvenAcademy_Overview: {
    key: "TarvenAcademy",
    icon: icons.school,
    may: employees,
    start: "Kalto_Mobile.TarvenAcademy_Overview",
  },
  NAV_BlueCollarPerformance: {
    key: "BlueCollarPerformance",
    label: "Mavi Yaka Performans",
    icon: icons.person,
    may: ["PerformanceUser"],
  },
  NAV_MIM: {
    key: "CustomerContactCenter",
    label: "Müşteri İletişim Merkezi",
    icon: icons.phone,
    section: "others",
    may: ["BlueCollar", "WhiteCollar"],
    forAll: true,
  },
  NAV_ExpenseFormMobile: {
    key: "ExpenseEntry",
    label: "Masraf Girişi",
    icon: icons.money,
    section: "others",
    may: ["ExpenseEntryUser"],
  },
  NAV_ExternalApps: {
    key: "ExternalApps",
    label: "Dış Uygulamalar",
    icon: icons.outside,
    section: "others",
    may: [
      ...employees,
      ...(["BenefitAdmin", "DravixUser", "QDXAdmin", "QDXUser"] as const),
      ...(["FendroBlueCollar", "SalesBonusUser", "ExpenseEntryUser"] as const),
    ],
    forAll: true,
    start: async () => (await import("./externalApps")).showExternalApps(),
  },
  /** Has a button of its own at the head of the landing page. */
  NAV_Chat_Mobile: { key: "ChatBot", label: "ChatBot", icon: icons.chat, section: "none", may: ["AssistantUser"] },
} satisfies Record<string, Feature>;

/** Starts a feature; every tile and every page that leads to it does so here. */
export async function launch({ label, start }: Feature): Promise<void> {
  const run = () => (typeof start === "string" ? openElsewhere(start) : start?.());
  await (label ? launcher(label, run)() : run());
}

/** Opens a page that another feature brings, now or later: ask `pageExists` before you show the way to it. */
export const openElsewhere = (page: string, params = {}): Promise<void> => open(page as "Kalto_Mobile.Apps", params);

/** What the user finds in a section of the Apps page, with the names of the flows. */
export const featuresIn = (section: "first" | "others"): [string, Feature][] =>
  all.filter(
    ([, feature]) =>
      (feature.section ?? "first") === section && isThere(feature) && (feature.forAll || hasRole(...feature.may)),
  );

/** What a tile of the landing page starts, if there is anything that the user may have there. */
export const featureOf = (key: Application | ""): Feature | undefined =>
  all.find(
    ([, feature]) => feature.key === key && isThere(feature) && hasRole(...(feature.homeFor ?? feature.may)),
  )?.[1];

export const captionOf = ({ key, ...captions }: Feature, place: "apps" | "home"): Text =>
  captions[place] ?? (key ? applications[key] : "");

const all: readonly [string, Feature][] = Object.entries(features);

const isThere = ({ start }: Feature) => (typeof start === "string" ? pageExists(start) : !!start);
