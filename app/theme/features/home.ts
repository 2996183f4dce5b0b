import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, white } from "../faces";
import { card, centred, circle, dimmed, fill, gap, line, lines, pad, round, row, size } from "../shapes";
import { framed, searchBar, searchInput } from "./shapes";

/** What opens from the landing page: apps, notifications, special days and the search for everything. */
export const home = {
  // The Apps page
  appIcon: { icon: "font-size:32px", image: size(32) },
  appItem: {
    container: `${framed}flex:1 0 max(50% - 6px,130*var(--px));min-height:96px;${pad(12)}justify-content:space-between`,
  },
  appItemRedIcon: { container: "position:absolute;inset:8px 8px auto auto", icon: "font-size:16px;color:var(--brand)" },
  appItems: { container: `flex-flow:row wrap;justify-content:space-between;${gap(12)}` },
  appItemSection: { container: `width:100%;${gap(12)}${pad(12, 16)}` },
  appItemTitle: { text: `${medium(16, black)}line-height:1.25;hyphens:auto` },
  appItemTitleRemaining: { text: medium(12, grey) },
  appItemWaiting: { container: "position:absolute;inset:auto 56px 14px auto" },
  appOuterContainer: { container: pad(0, 0, 24) },
  appsBiggestContainer: { container: gap(8) },
  appsGeneralText: { text: regular(14, black) },
  appsGroupTitle: { text: `${bold(14, grey)}letter-spacing:.6px` },
  appSpecificText: { text: regular(14, grey) },
  appSpecificTextContainer: { container: pad(0, 16) },

  // Outside apps
  containerCard: { container: `${card}${row}justify-content:space-between;min-height:80px;${pad(0, 0, 0, 16)}` },
  iconContainer: { container: `${centred}${gap(8)}align-self:stretch;width:72px;border-left:1px solid ${rule}` },
  instasesContainer: { container: size(146, 36), image: size(146, 36) },
  powerBILogo: { container: size(100, 32), image: size(100, 32) },
  wokrLogo: { container: size(107, 28), image: size(107, 28) },
  workplaceLogo: { container: size(160, 30), image: size(160, 30) },

  // The notification inbox: read messages are grey, unread ones stand out
  /** What can be done with all messages at once. */
  notificationsBar: { container: `justify-content:space-between;${pad(0, 8)}border-bottom:1px solid ${rule}` },
  notificationsBarButton: {
    container: `min-height:44px;${pad(8)}color:${grey};background:none;border:0;&:disabled{background:none}`,
    icon: "font-size:18px",
    caption: "font-weight:600",
  },
  notificationsList: { container: `${gap(8)}${pad(8)}` },
  notificationActionsBottomSheet: { container: `${fill(white)}border-radius:16px 16px 0 0` },
  notificationDisasterContainer: { container: `${fill(white)}${line("red", 2)}` },
  notificationsContent: { container: `${row}flex:1;${gap(12)}${pad(12, 0, 12, 16)}` },
  notificationsReadContainer: { container: `${fill("#f4f4f4")}${round(12)}` },
  notificationsReadIconContainer: {
    container: `${circle(40)}${centred}${fill("#ddd")}`,
  },
  notificationsUnreadIconContainer: { container: `${circle(40)}${centred}${fill("#fcdadd")}` },
  notificationText: { text: lines(2) },

  // Special days
  specialDaysEmptyAccordion: { container: `${centred}${pad(16)}` },
  specialDaysEmptyContainer: { container: `${centred}${gap(16)}${pad(64, 32)}` },
  specialDaysFilter: { container: `${pad(6, 16)}${fill(white)}border-bottom:1px solid ${rule}`, label: bold(16) },
  /** A month, which opens and closes. */
  specialDaysHeaderContainer: {
    group: framed,
    // All of a closed card takes the tap.
    header: `min-height:56px;${pad(0, 16)}`,
    text: `${bold(16)}&:is([open]>summary>*){color:${brand}}`,
    content: pad(0, 16, 12),
  },
  specialDaysItemContainer: { container: `${gap(12)}${pad(12, 0)}border-top:1px solid ${rule}` },
  specialDayDate: { text: `${regular(14, grey)}flex:none;font-variant-numeric:tabular-nums` },

  // The search
  homeSearchArea: { container: `${pad(8, 16, 16)}${fill(brand)}` },
  homeSearchBar: { container: `${searchBar}&:has(select:focus-visible){outline:2px solid var(--title)}` },
  homeSearchButton: { container: `${circle(40)}${fill("none")}border:0;color:${grey}`, icon: "font-size:24px" },
  homeSearchDropdown: {
    container: "flex:none;max-width:60%",
    valueContainer: `${pad(0, 0, 0, 12)}${fill("none")}border:0;border-left:1px solid ${rule};border-radius:0;&:has(:focus-visible){outline:0}`,
  },
  homeSearchInput: searchInput,

  // The landing page
  quickApp: { container: `${framed}${row}${gap(8)}min-height:64px;${pad(8)}` },
  quickAppText: { text: `${medium(14, black)}line-height:1.3` },
  campaignLikeViewContainer: { container: `${row}${gap(8)}` },
  carouselCardAnn2: { container: `${card}overflow:clip` },
  containerSeeAllBtn: { container: "align-items:flex-end" },
  homeQuickAccessCenterContainer: { container: centred },
  shiftPlanPopupContainerBackground: { container: dimmed },
  homeRightButton: { icon: `color:${brand}` },
} satisfies Record<string, StyleBlocks>;
