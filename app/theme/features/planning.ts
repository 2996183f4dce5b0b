import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, pale, regular, semibold, white } from "../faces";
import { card, centred, dimmed, fill, gap, line, pad, round, row, size } from "../shapes";
import { framed, picker } from "./shapes";

/** Office planning, the tally of missing days, and the weekly working plan. */
export const planning = {
  lunvikAboutText: { text: "text-align:justify;white-space:pre-line" },
  lunvikButton: { container: "width:100%", caption: regular(16) },
  lunvikCapacity: { text: medium(12, grey) },
  lunvikConfirmationButton: { container: "width:100%", caption: semibold(16) },
  lunvikConfirmationErrorContainer: { container: `${centred}${gap(12)}${pad(24, 16)}${round(16)}${fill("#ffdada")}` },
  lunvikConfirmationImage: { image: "max-width:150px;max-height:150px" },
  lunvikConfirmationInfoContainer: { container: `${centred}${gap(12)}${pad(24, 16)}${round(16)}${fill("#ffefde")}` },
  lunvikConfirmationLightImage: { image: "max-width:100px;max-height:100px" },
  lunvikConfirmationWarningContainer: { container: `${centred}${gap(12)}${pad(24, 16)}${round(16)}${fill("#daf4ff")}` },
  lunvikContainer: {
    container: fill(white),
    group: `${line()}${round(12)}overflow:clip;margin-bottom:12px`,
    header: pad(8, 16),
    content: pad(0, 16, 16),
  },
  lunvikIcon: { icon: "font-size:24px", image: size(24) },
  lunvikPicker: {
    ...picker,
    selectBox: `${picker.selectBox}${fill(brand)}`,
    selectBoxText: `font-size:16px;color:${white};text-decoration:underline`,
    selected: `color:${white}`,
    button: fill(brand),
  },
  lunvikPopup: { container: `${gap(16)}width:85%;${pad(24)}${fill(white)}${round(20)}` },
  lunvikPopupContainer: { container: `${centred}${gap(16)}` },
  lunvikPopupContainerBackground: { container: dimmed },
  shiftplanPopup: { container: "z-index:10" },
  lunvikRepeater: { container: `${gap(8)}${pad(8, 0)}` },
  lunvikTabContainer: {
    tabBar: fill(white),
    label: `font-weight:700;color:${grey}`,
    activeLabel: "color:var(--brand)",
    indicator: fill(brand),
  },
  lunvikTaskManagementText: { text: "color:var(--brand)" },
  lunvikTaskManagementWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill(brand)}` },
  lunvikTeamPlanDateContainer: { container: `${card}${row}justify-content:space-between;${pad(12, 16)}` },
  lunvikTeamWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill("rgba(255,136,250,.4)")}` },
  lunvikToggleButtons: { container: `${row}${gap(8)}` },
  lunvikWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill("#fd8383")}` },
  lunvikWarningContainerBorder: { container: `${centred}${gap(12)}${pad(16)}${line("#ff6a6a", 2)}${round(12)}` },
  lunvikWarningText: { text: "text-align:justify" },
  overviewCardContainerLunvik: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
  overviewContentCardLunvik: { container: `${card}${pad(16)}` },
  overviewHeaderImageLunvik: { image: "width:100%;height:200px;object-fit:cover" },
  overviewHeaderLunvik: { container: `flex:none;${fill(brand)}` },
  overviewPageTitleContainerLunvik: { container: `position:absolute;inset:40% 0 auto;${pad(0, 56)}` },
  textWeekRange: { text: `${semibold(16, black)}text-align:center` },

  tallyPlanEmptyContainer: { container: `${centred}${gap(16)}${pad(64, 32)}` },
  tallyPlanEmptyImage: { image: size(70) },
  tallyPlanEmptyText: { text: "font-size:18px;color:var(--paragraph);text-align:center" },
  tallyPlanYesButtonBigText: {
    container: `flex:1;${fill(brand)}border-color:${brand}`,
    caption: regular(16, white),
  },

  locationText: { text: `color:${grey}` },
  qdxWorkingPlanContainer: { container: `${framed}${gap(8)}margin-bottom:12px;${pad(12, 16)}` },
  qdxWorkingPlanDropdown: {
    container: `${row}justify-content:space-between;min-height:48px;${pad(8, 12)}${line(pale)}${round(4)}`,
  },
} satisfies Record<string, StyleBlocks>;
