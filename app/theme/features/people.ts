import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, pale, regular, rule, semibold, white } from "../faces";
import { atOnce, card, centred, circle, fill, gap, line, pad, round, row, size } from "../shapes";
import { labelled, searchBar, searchInput } from "./shapes";

/** The profile with the settings, colleagues, and the sites of the firms. */
export const people = {
  // What is left at the group's shop
  appItemIconShop: { icon: "font-size:32px", image: size(32) },
  appItemSectionProfile: { container: `width:100%;${gap(12)}${pad(16)}` },
  appItemTitleShopProfile: { text: medium(15, black) },
  appItemTitleShopTL: { text: semibold(16, black) },

  detailAddress: { text: regular(14, black) },
  detailCompany: { text: semibold(14, grey) },
  detailDepartment: { text: semibold(14, black) },
  detailName: { text: semibold(24, black) },
  detailRole: { text: regular(16, black) },
  deputation: { container: `${gap(2)}${pad(12, 0)}` },
  deputationDays: { container: `align-items:flex-start;${gap(12)}&>*{flex:1 1 0;min-width:0}` },
  facebookIconText: { text: `${medium(12, grey)}text-align:center` },
  personAction: { container: `flex:1 0 calc(64*var(--px));align-items:center;${gap(8)}` },
  personActions: { container: `flex-wrap:wrap;align-items:flex-start;${gap(4)}width:100%;margin-top:16px` },
  /** White, its picture half on the band above it. */
  personCard: {
    container: `align-items:center;${gap(4)}${pad(0, 16, 20)}${fill(white)}&>img{margin-top:-50px;margin-bottom:4px}`,
  },
  facebookInfoMainText: { text: medium(16, black) },
  facebookInfoTitleText: { text: semibold(14, grey) },
  firmButton: { container: "flex:1;align-self:stretch" },
  firmInfoContainer1: { container: pad(16, 16, 8) },
  firmInfoContainer2: { container: pad(8, 16, 16) },
  firmInfoText: { text: regular(16, black) },
  firmInfoTextContainer1: { container: `${card}${gap(4)}${pad(16)}` },
  firmInfoTextContainer2: { container: `${card}${gap(4)}${pad(16)}` },
  firmInfoTitle: { text: semibold(14, grey) },
  firmListIcon: { icon: `font-size:20px;color:${grey}` },
  firmSearchBar: { container: `${searchBar}${line(pale)}` },
  firmSearchCard: { container: `${card}${row}${gap(12)}${pad(16)}` },
  firmSearchInput: searchInput,
  firmSearchLocationImage: { icon: `font-size:24px;color:${brand}`, image: size(24) },
  firmSearchLocationText: { text: regular(14, grey) },
  firmSearchLocationTitle: { text: semibold(16, black) },
  firmViewTextBox: { container: `${card}${pad(16)}` },
  firmViewTitle: { text: semibold(24, black) },

  // The profile's head: a band in the brand colour with picture and name
  bkgdRed: { container: `min-height:275px;${centred}${gap(4)}${fill(brand)}` },
  bkgdRedSmaller: { container: `height:84px;${fill(brand)}` },
  btnEditPic: { container: `${circle(40)}${fill("#e8e8ea")}border:0;color:${grey}`, icon: "font-size:20px" },
  btnProfInfo: { container: `${circle(40)}${fill("#e8e8ea")}border:0;color:${grey}`, icon: "font-size:20px" },
  proPic: { image: `${circle(100)}border:3px solid ${white};object-fit:cover` },
  proPicFull: { image: "width:100%;max-width:550px;max-height:600px;object-fit:contain" },
  proPicDetails: { image: `${circle(100)}border:3px solid ${white};object-fit:cover` },
  profileEmployeeCompanyText: { text: semibold(14, white) },
  profileEmployeeDetailsText: { text: regular(16, white) },
  profileEmployeeNameText: { text: semibold(24, white) },

  // Its cards and rows
  orgCard: { container: `${card}${gap(2)}${pad(12, 16)}` },
  orgList: { container: `${card}overflow:clip` },
  orgTitle: { text: semibold(16, black) },
  profDetailsCard: { container: `${card}${gap(8)}${pad(16)}` },
  profEmergency: { container: `${row}${gap(12)}min-height:56px;${pad(8, 16)}${fill("#cb0000")}${round(12)}` },
  emergencyButton: {
    container: `width:100%;min-height:64px;${fill("#cb0000")}border-color:#cb0000`,
    caption: bold(16),
  },
  emergencyIcon: { icon: "font-size:72px;color:#cb0000" },
  profEmergencyIcon: { icon: `font-size:32px;color:${white}`, image: size(32) },
  profEmergencyIconContainer: { container: centred },
  profEmergencyText: { text: semibold(16, white) },
  profileEntries: { container: `${card}${pad(0, 12)}` },
  profileInfoContainer: { container: round(12) },
  profLogout: { container: `${row}${gap(12)}min-height:58px;${pad(8, 16)}border:solid ${rule};border-width:1px 0` },
  profLogoutIcon: { icon: `font-size:24px;color:${grey}` },
  profLogoutText: { text: medium(16, black) },
  profTabBkgd: { container: `${card}${row}flex-wrap:wrap;min-height:90px;${pad(8, 16)}` },
  separatorLine: { container: `height:1px;${fill(rule)}` },
  versionText: { text: `${regular(14, grey)}text-align:center` },
  buildText: { text: `${regular(14, grey)}text-align:center` },

  // Settings
  profileSettingsButton: {
    container: `justify-content:start;${gap(12)}min-height:56px;${pad(8, 16)}text-align:start;${fill(white)}border:0;border-radius:0;${atOnce}`,
    icon: `font-size:20px;color:${brand}`,
    caption: regular(16, black),
  },
  profileSettingsLanguageButton: {
    container: `${fill("none")}color:${brand};${line(brand, 2)}`,
    caption: semibold(14),
  },
  profileSettingsSwitchBothBorders: { container: `border:solid ${rule};border-width:1px 0` },
  profileSettingsSwitchTopBorder: { container: `border-top:1px solid ${rule}` },
  profileSettingsTitle: { text: `${bold(14, grey)}white-space:normal`, container: pad(24, 16, 8) },
  profsettBlackbuttonContainer: { container: `${row}${gap(8)}min-height:48px;${pad(8, 20)}${fill(black)}${round(24)}` },
  profsettBlackbuttonIcon: { icon: `font-size:20px;color:${white}` },
  profsettBlackbuttonText: { text: semibold(14, white) },
  profsettLikeFeedbackContainer: { container: `${row}justify-content:center;${gap(12)}${pad(16)}` },
  settingsDivider: { container: `height:1px;${fill(rule)}` },
  profilefeedbackCommentBox: labelled,
  profilefeedbackCommentBoxContainer: { container: pad(8, 16) },
  profilefeedbackTitleBox: labelled,
  profilefeedbackTitleContainer: { container: pad(16, 16, 8) },
} satisfies Record<string, StyleBlocks>;
