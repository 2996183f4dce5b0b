import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, semibold } from "../faces";
import { card, centred, fill, gap, line, pad, round, row, sheet, size } from "../shapes";
import { framed, outlined } from "./shapes";

/** The Apps page with its tiles, the shops of the group, surveys, outside apps and job postings. */
export const apps = {
  appIcon: { icon: "font-size:32px", image: size(32) },
  appItem: {
    container: `${framed}flex:1 0 max(50% - 6px,130*var(--px));min-height:96px;${pad(12)}justify-content:space-between`,
  },
  appItemIcon: { icon: `font-size:28px;color:${brand}` },
  appItemIconShop: { icon: "font-size:32px", image: size(32) },
  appItemRedIcon: { container: "position:absolute;inset:8px 8px auto auto", icon: "font-size:16px;color:var(--brand)" },
  appItems: { container: `flex-flow:row wrap;justify-content:space-between;${gap(12)}` },
  appItemSection: { container: `width:100%;${gap(12)}${pad(12, 16)}` },
  appItemSectionProfile: { container: `width:100%;${gap(12)}${pad(16)}` },
  appItemShop: { container: `${card}${row}${gap(12)}${pad(12, 16)}` },
  appItemTitle: { text: `${medium(16, black)}line-height:1.25;hyphens:auto` },
  appItemTitleRemaining: { text: medium(12, grey) },
  appItemTitleShop: { text: medium(16, black) },
  appItemTitleShopProfile: { text: medium(15, black) },
  appItemTitleShopTL: { text: semibold(16, black) },
  appItemWaiting: { container: "position:absolute;inset:auto 56px 14px auto" },
  appOuterContainer: { container: pad(0, 0, 24) },
  appsBiggestContainer: { container: gap(8) },
  appsGeneralText: { text: regular(14, black) },
  appsGroupTitle: { text: `${bold(14, grey)}letter-spacing:.6px` },
  appSpecificText: { text: regular(14, grey) },
  appSpecificTextContainer: { container: pad(0, 16) },

  appTitleShop: { text: semibold(20, black) },
  barcodeScannerShop: {
    container:
      "&::after{content:'';position:absolute;inset:0;width:250px;height:250px;margin:auto;border:3px solid var(--brand);border-radius:12px}",
  },
  shopAmount: { container: `${row}justify-content:space-between;${pad(16)}` },
  shopAmountText: {
    input: `${medium(20)}${line("transparent")}text-align:right;&[aria-invalid=true]{border-color:transparent}`,
  },
  shopBkgdRedSmaller: { container: `height:84px;${fill(brand)}` },
  shopCashIcon: { icon: "font-size:24px", image: size(24) },
  shopIcon: { icon: "font-size:40px", image: size(40) },
  shopInfoTabBkgd: { container: `${card}${pad(16)}` },
  shopItemText: { text: medium(16, black) },
  shopItemTextSmall: { text: regular(12, grey) },
  shopOtherTabBkgd: { container: `${card}${pad(16)}` },
  shopTabBkgd: { container: `${card}${pad(16)}` },
  shopTimeRemaining: { text: medium(14, grey) },
  shopTopTitle: { container: `${pad(16)}${fill(brand)}`, text: semibold(16) },
  shopWhiteButtons: outlined,

  emptySurveyMessage: { text: `${bold(18, grey)}text-align:center` },
  internApp: { container: `${card}${pad(16)}` },
  questionTextbox: { label: semibold(16, black), input: `${line(brand)}${round(8)}` },
  surverSendBtn: { container: "width:100%", caption: semibold(16) },
  surveyOverview: { container: sheet },
  surveyQuestion: { container: `${gap(6)}align-items:baseline` },
  surveyTitle: { text: semibold(20, black) },

  containerCard: { container: `${card}${row}justify-content:space-between;min-height:80px;${pad(0, 0, 0, 16)}` },
  iconContainer: { container: `${centred}${gap(8)}align-self:stretch;width:72px;border-left:1px solid ${rule}` },
  instasesContainer: { container: size(146, 36), image: size(146, 36) },
  powerBILogo: { container: size(100, 32), image: size(100, 32) },
  wokrLogo: { container: size(107, 28), image: size(107, 28) },
  workplaceLogo: { container: size(160, 30), image: size(160, 30) },

  internalAdsContainer: { container: `${gap(12)}${pad(16)}` },
  internaladscontainer: { container: `${framed}${pad(12, 16)}` },
  overviewContentJobPosting: { container: sheet },
  overviewHeaderInternalAds: { container: `flex:none;${fill(brand)}` },
} satisfies Record<string, StyleBlocks>;
