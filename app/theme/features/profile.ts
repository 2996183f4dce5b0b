import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, line, pad, round, row, size } from "../shapes";
import { framed, labelled } from "./shapes";

/** Profile, settings, and the forms for feedback and reports. */
export const profile = {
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
  orgSecText: { text: regular(14, grey) },
  orgTitle: { text: semibold(16, black) },
  profDetailsCard: { container: `${card}${gap(8)}${pad(16)}` },
  profDetailsIcons: {
    container: `${circle(58)}${centred}${line(rule, 2)}`,
    image: size(30),
    icon: `font-size:30px;color:${brand}`,
  },
  profEmergency: { container: `${row}${gap(12)}min-height:56px;${pad(8, 16)}${fill("#cb0000")}${round(12)}` },
  emergency: { container: `flex:1 0 auto;${centred}${gap(24)}${pad(24)}` },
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
  quickApp: { container: `${framed}${row}${gap(8)}min-height:64px;${pad(8)}` },
  quickAppText: { text: `${medium(14, black)}line-height:1.3` },
  separatorLine: { container: `height:1px;${fill(rule)}` },
  versionText: { text: `${regular(14, grey)}text-align:center` },
  buildText: { text: `${regular(14, grey)}text-align:center` },

  // The sheet with what can be done to the picture
  profileBottomSheetButton: {
    container: `${row}${gap(12)}min-height:57px;border-bottom:1px solid ${rule};&:last-child{border:0}`,
  },
  profileBottomSheetButtonLast: { container: `${row}${gap(12)}min-height:57px` },
  profileBottomSheetContainer: {
    container: `${pad(8, 16)}padding-bottom:calc(env(safe-area-inset-bottom) + 16px);${fill(white)}border-radius:16px 16px 0 0`,
  },
  profileBottomSheetRectangle: {
    container: `${size(24, 4)}align-self:center;margin:4px auto 12px;${fill(rule)}${round(2)}`,
  },
  profileBottomSheetText: { text: regular(16, black) },

  // Settings
  profileSettingsButton: {
    container: `justify-content:start;${gap(12)}min-height:56px;${pad(8, 16)}text-align:start;${fill(white)}border:0;border-radius:0`,
    icon: `font-size:20px;color:${brand}`,
    caption: regular(16, black),
  },
  profileSettingsLanguageButton: {
    container: `${fill("none")}color:${brand};${line(brand, 2)}`,
    caption: semibold(14),
  },
  profileSettingsPINContainer: {
    container: `${row}justify-content:space-between;min-height:56px;${pad(8, 16)}${fill(white)}`,
  },
  profileSettingsPINText: { text: regular(16, black) },
  profileSettingsSwitchBothBorders: { container: `border:solid ${rule};border-width:1px 0` },
  profileSettingsSwitchTopBorder: { container: `border-top:1px solid ${rule}` },
  profileSettingsTitle: { text: `${bold(14, grey)}white-space:normal`, container: pad(24, 16, 8) },
  profsettBlackbuttonContainer: { container: `${row}${gap(8)}min-height:48px;${pad(8, 20)}${fill(black)}${round(24)}` },
  profsettBlackbuttonIcon: { icon: `font-size:20px;color:${white}` },
  profsettBlackbuttonText: { text: semibold(14, white) },
  profsettLikeFeedbackContainer: { container: `${row}justify-content:center;${gap(12)}${pad(16)}` },
  settingsDivider: { container: `height:1px;${fill(rule)}` },
  settingsSwitch: { container: `min-height:56px;${pad(8, 16)}${fill(white)}`, label: regular(16, black) },

  // A PIN or a code
  pinForm: { container: `flex:1 0 auto;${centred}${gap(16)}${pad(16)}text-wrap:balance` },
  pinFormButton: { container: "flex:1", caption: semibold(16) },
  pinFormButtons: { container: `flex-wrap:wrap;${gap(8)}width:100%;max-width:360px` },
  pinFormIcon: { icon: "font-size:40px;@media (height<600px){display:none}" },

  // Forms
  notifyadaffAddImageButton: {
    container: `color:${brand};${fill(white)}${line(rule)}`,
    icon: `font-size:20px;color:${brand}`,
  },
  notifyadaffCommentBox: labelled,
  notifyadaffDropdown: labelled,
  pictureForm: { container: `flex:1 0 auto;${gap(16)}${pad(16)}${fill(white)}` },
  pictureFormLarge: { image: "align-self:center;max-width:100%;height:128px;object-fit:contain" },
  pictureFormNamed: { image: `${size(100)}object-fit:contain` },
  profilefeedbackCommentBox: labelled,
  profilefeedbackCommentBoxContainer: { container: pad(8, 16) },
  profilefeedbackTitleBox: labelled,
  profilefeedbackTitleContainer: { container: pad(16, 16, 8) },
} satisfies Record<string, StyleBlocks>;
