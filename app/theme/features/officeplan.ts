import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, semibold, white } from "../faces";
import {
  atOnce,
  card,
  centred,
  cover,
  dimmed,
  fill,
  gap,
  justified,
  line,
  lines,
  pad,
  round,
  row,
  size,
} from "../shapes";
import { picker } from "./shapes";

const night = "#1b2a4a";

/** Office planning, and the tally of missing days. */
export const officeplan = {
  lunvikAboutText: { text: `white-space:pre-line;${justified}` },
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
  /** A day of the week: its name at the left; what one chooses and what one should know beside it. */
  lunvikDay: { container: `${row}align-items:flex-start;${gap(8)}${pad(6, 0, 2)}border-bottom:1px solid ${rule}` },
  lunvikDayName: { container: `${centred}flex:none;width:calc(38*var(--px));min-height:44px` },
  lunvikDayNumber: { text: `${bold(18, "var(--title)")}line-height:1.1` },
  lunvikDayWeekday: { text: `${semibold(12, grey)}line-height:1.2` },
  lunvikDayToday: { text: `color:${brand}` },
  lunvikDayLocked: {
    container: `${row}flex-wrap:wrap;gap:0 8px;min-height:44px;${pad(4, 10)}${fill("var(--background)")}${round(8)}`,
  },
  /** What one sees of a day before one chooses; it opens for more. */
  lunvikDayMore: {
    group: "border:0",
    header: "min-height:44px",
    text: `${medium(12, grey)}min-width:0;${lines(1)}`,
    icon: `font-size:16px;color:${grey}`,
    content: pad(0, 0, 4),
  },
  /**
   * The choices of an office day open in the place of its title: the next day stays where a quick thumb is about to tap
   * it. Large texts take a second line, and push it away all the same.
   */
  lunvikDayOffice: {
    group: "position:relative",
    header: "&:is([open]>*){position:absolute;inset:0;overflow:clip}",
    text: "&:is([open]>summary>*){opacity:0}",
    content: "position:relative;width:fit-content;margin-right:24px;padding:0",
  },
  lunvikRemark: { container: `${row}align-items:flex-start;${gap(8)}margin-top:4px;${pad(8, 10)}${round(8)}` },
  lunvikRemarkErrors: { container: fill("#ffdada") },
  lunvikRemarkWarnings: { container: fill("#daf4ff") },
  lunvikRemarkInfos: { container: fill("#ffefde") },
  /** The bar with the arrows of a week or a day. */
  lunvikSteps: { container: `${row}justify-content:space-between` },
  lunvikStep: { container: "flex:1;align-items:center;justify-content:center;min-height:44px" },
  lunvikState: { container: "min-height:28px" },
  lunvikTeamRow: { container: `${gap(12)}min-height:52px;${pad(8, 0)}border-bottom:1px solid ${rule}` },
  lunvikBuilding: { container: "justify-content:center;min-height:52px" },
  lunvikFoot: { container: `${pad(8, 16)}${fill(white)}border-top:1px solid ${rule}` },
  lunvikIcon: { icon: "font-size:24px", image: size(24) },
  lunvikPicker: {
    ...picker,
    selectBox: `${picker.selectBox}${fill(brand)}`,
    selectBoxText: `font-size:16px;color:${white};text-decoration:underline`,
    selected: `color:${white}`,
    button: fill(brand),
  },
  lunvikPopup: { container: `${gap(16)}width:85%;${pad(24)}${fill(white)}${round(20)}` },
  lunvikPopupContainer: { container: `flex:1 0 auto;${centred}${gap(16)}${pad(24)}` },
  lunvikPopupContainerBackground: { container: dimmed },
  shiftplanPopup: { container: "z-index:10" },
  lunvikRepeater: { container: `${gap(8)}${pad(8, 0)}` },
  lunvikTabContainer: {
    tabBar: fill(white),
    label: `font-weight:700;color:${grey}`,
    activeLabel: "color:var(--brand)",
  },
  lunvikTaskManagementText: { text: "color:var(--brand)" },
  lunvikTaskManagementWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill(brand)}` },
  lunvikTeamPlanDateContainer: { container: `${card}${row}justify-content:space-between;${pad(12, 16)}` },
  lunvikTeamWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill("rgba(255,136,250,.4)")}` },
  lunvikToggleButtons: { container: `${row}${gap(8)}` },
  lunvikWarningContainer: { container: `${pad(12, 16)}${round(12)}${fill("#fd8383")}` },
  lunvikWarningContainerBorder: { container: `${centred}${gap(12)}${pad(16)}${line("#ff6a6a", 2)}${round(12)}` },
  lunvikWarningText: { text: justified },
  overviewCardContainerLunvik: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
  overviewContentCardLunvik: { container: `${card}${pad(16)}` },
  // The texts make the head as high as they are; the picture fills it.
  overviewHeaderImageLunvik: { image: `position:absolute;inset:0;${cover}` },
  overviewHeaderLunvik: { container: `flex:none;${fill(night)}` },
  overviewPageTitleContainerLunvik: { container: pad(0, 8, 10) },
  /** Stays in sight: on a low screen the page begins at today, below its head. */
  lunvikBar: {
    container: `position:sticky;top:0;z-index:1;${pad(0, 8)}${fill(night)}@supports (-webkit-touch-callout:none){padding-top:24px}`,
  },
  lunvikBuildingButton: {
    container: `align-self:center;min-height:32px;margin-top:4px;${pad(2, 16)}${fill("rgb(255 255 255/.2)")}${line("rgb(255 255 255/.7)")}${atOnce}`,
  },
  textWeekRange: { text: `${semibold(16, black)}text-align:center` },

  tallyPlanDay: { container: `${card}${gap(8)}margin-bottom:12px;${pad(12, 16)}` },
  tallyPlanEmptyContainer: { container: `${centred}${gap(16)}${pad(64, 32)}` },
  tallyPlanEmptyImage: { image: size(70) },
  tallyPlanEmptyText: { text: "font-size:18px;color:var(--paragraph);text-align:center" },
  tallyPlanYesButtonBigText: {
    container: `flex:1;${fill(brand)}border-color:${brand}`,
    caption: regular(16, white),
  },
} satisfies Record<string, StyleBlocks>;
