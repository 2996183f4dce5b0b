import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, pale, regular, rule, semibold, white } from "../faces";
import { card, circle, fill, gap, line, pad, round, row, sheet, size } from "../shapes";
import { framed } from "./shapes";

/** Pages with a picture at their head, the title and a back button laid over it, and a white sheet below. */
export const overview = {
  backButton: {
    // On iPhones the status bar may lie over the picture.
    container: `margin-top:5px;${circle(44)}${fill("none")}border:0;@supports (-webkit-touch-callout:none){margin-top:25px}`,
    icon: `font-size:16px;color:${white}`,
  },
  /** Stands out from a picture, however light it is there. */
  backButtonOnPicture: { icon: "filter:drop-shadow(0 0 1px #000a) drop-shadow(0 1px 4px #000a)" },
  detailItem: { container: `${framed}flex:1 0 max(50% - 6px,130*var(--px));min-height:108px;${pad(12)}` },
  detailItemButton: { container: `flex:1;align-items:flex-end;justify-content:center` },
  detailItemFooter: { container: `${row}margin-top:auto` },
  detailItemFooterItem: { container: "flex:1;align-items:flex-start;justify-content:flex-end" },
  detailItemIcon: { icon: `font-size:28px;color:${brand}` },
  detailItems: { container: `flex-flow:row wrap;${gap(12)}${pad(16, 16, 0)}` },
  detailItemsPaddingContainer: { container: pad(16, 0) },
  detailItemSubTitle: { text: `${medium(28, brand)}line-height:1.2` },
  detailItemTitle: { text: `${medium(16, black)}min-height:42px;line-height:1.25;hyphens:auto` },
  FillerContainer: { container: "flex:1" },
  overviewCardContainer: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
  overviewCardContainerLunch: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
  overviewContent: { container: sheet },
  overviewContentCard: { container: `${card}margin:-20px 16px 16px;${pad(16)}` },
  overviewContentQuestion: { container: sheet },
  overviewContentSurvey: { container: sheet },
  // As high as its picture is elsewhere, and higher where a long title in large letters needs it.
  overviewHeader: {
    container: `flex:none;justify-content:center;min-height:clamp(72px,100dvh - 420px,280px);${fill(brand)}&>img{position:absolute;inset:0;height:100%}`,
  },
  overviewHeaderQuestion: { container: `height:20dvh;${fill(brand)}` },
  overviewNavigationBar: { container: `position:absolute;inset:0 auto auto 0;z-index:1;${pad(12)}` },
  overviewPageTitle: {
    text: `${medium(24, white)}font-size:min(24*var(--px),10vw);line-height:1.25;text-align:center;overflow-wrap:anywhere;hyphens:auto;text-shadow:0 1px 8px #0006`,
  },
  // In the middle of what a card leaves of the picture, however large the text is.
  overviewPageTitleContainer: { container: pad(14, 56, 54) },
  tabContainer: tabs("left"),
  tabContainerContent: { container: `${gap(16)}${pad(16, 16, 64)}` },

  // Meeting rooms
  availableRoom: { container: `justify-content:center;min-height:56px;${pad(8, 0)}border-top:1px solid ${rule}` },
  availableRoomList: { container: `${gap(8)}${pad(8, 0)}` },
  availableRooms: { container: `${gap(16)}${pad(16)}` },
  availableRoomsList: { container: `${card}${pad(16)}` },
  meetingConfirmationText: { text: "font-size:22px;text-align:center" },
  meetingDeleteButton: {
    container: `${size(44)}min-width:0;${fill("none")}border:0;${pad(10)}`,
    icon: `font-size:24px;color:${brand}`,
  },
  meetingOverViewListContent: { container: gap(12) },
  meetingRoomView: { container: `${gap(16)}${pad(24, 16)}` },
  meetingRoomViewButton: { container: `${row}${gap(12)}justify-content:center` },
  meetingRoomViewContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  meetingRoomViewText: { text: "font-size:16px;text-align:center" },
  meetingTabContainer: tabs("center"),
  meetingTabContainerContent: { container: `${gap(16)}${pad(16)}` },
  reservationContainer: { container: `${framed}${row}${gap(12)}${pad(12, 16)}` },
  reservationDatePicker: { label: regular(16, black), valueContainer: `${fill(white)}${line(pale)}${round(4)}` },
} satisfies Record<string, StyleBlocks>;

/** Tabs that share the width, the current one underlined in the brand colour. */
function tabs(align: string) {
  return {
    tabBar: "overflow:hidden",
    tab: `min-width:0;text-align:${align};overflow-wrap:anywhere;hyphens:auto`,
    label: semibold(16, grey),
    activeLabel: `color:${black}`,
    indicator: `height:4px;${fill(brand)}`,
  };
}
