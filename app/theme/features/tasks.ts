import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, regular, rule, semibold, white } from "../faces";
import { card, centred, circle, dimmed, fill, gap, line, pad, round, row, sheet, size } from "../shapes";
import { foot, framed, picker, searchBar, searchHead, searchInput } from "./shapes";

/** Approval tasks: lists with their search bar, filters, details and actions; delegation and deputation. */
export const tasks = {
  // A list and its rows
  taskHeader: { container: `${pad(8, 16)}${fill(brand)}` },
  /**
   * Not a `ScrollContainer`: the page scrolls it at any height, so it stays where it is when a keyboard comes or goes. What
   * gets the focus comes into sight between the bars that stay.
   */
  taskListArea: { container: "flex:1 0 auto;@media (height>=30em){& *{scroll-margin-block:80px}}" },
  taskList: { container: "padding-top:16px" },
  /** Leaves room for the button that floats over the list. */
  taskListActive: { container: `border-top:1px solid ${rule};padding-top:16px;padding-bottom:60px` },
  taskRequestListItem: { container: pad(0, 16) },
  taskRequestListItemCard: {
    container: `${fill(white)}${round(12)}margin:0 16px 16px;${pad(12, 12, 12, 16)}border-bottom:1px solid ${rule}`,
  },
  taskListItemContainerRight: { container: "align-items:flex-end;justify-content:space-between" },
  taskListItemContainerRightBottom: { container: "align-items:flex-end" },
  taskListItemContainerRightTop: { container: "align-items:flex-end" },
  taskValueTitle: { text: `${semibold(16, black)}line-height:24px` },
  taskValueDate: { text: `${semibold(16, black)}line-height:24px` },
  taskValueItemNumber: { text: `${semibold(14, grey)}line-height:22px` },
  taskValueApprover: { text: `${medium(14, black)}line-height:22px` },
  taskValueStatus: { text: `${medium(12, grey)}line-height:20px;text-align:right` },
  taskItemDate: { text: regular(14, grey) },
  taskItemSubTitle: { text: regular(14, grey) },
  taskItemTextContainer: { container: `flex:1;${gap(2)}` },
  taskItemTitle: { text: semibold(16, black) },
  tasksRequestDate: { text: medium(14, grey) },
  tasksRequestSubTitle: { text: medium(14, grey) },
  tasksRequestTitle: { text: semibold(16, black) },
  /** Half the width of a small phone holds no word in larger letters than these. */
  taskTabContainer: {
    label: `${semibold(16, grey)}font-size:min(16*var(--px),7.5vw)`,
    activeLabel: `color:${black}`,
    tab: "text-align:center",
  },
  detailItemSubTitleUnderConstruction: { text: medium(12, brand) },

  /** How a list is sorted, and the way to past items; over a task, the way to its own page. White, for red can't be read on grey. */
  taskListTools: {
    container: `${row}justify-content:space-between;${gap(8)}min-height:48px;${pad(0, 16)}${fill(white)}border-bottom:1px solid ${rule};&:empty{display:none}`,
  },
  taskOrder: {
    container: `display:flex;${row}${gap(4)}`,
    caption: medium(14, grey),
    icon: `font-size:20px;color:${grey}`,
  },
  taskNote: { container: `${row}${gap(8)}${pad(8, 16)}${fill(white)}border-bottom:1px solid ${rule}` },
  /** Names the request that is being decided. */
  taskRequest: { container: `${card}${gap(2)}width:100%;${pad(16)}text-align:start` },

  // Its search bar, with one or two icons beside it
  taskSearchArea: {
    container:
      `${searchHead}${row}${gap(8)}` +
      // On a low screen it makes room for the list, but not while one types, nor from under a finger.
      "@media (height<30em){&:not(:has(input:focus,:active)){position:static}}",
  },
  taskSearchBar: { container: `${searchBar}flex:1` },
  taskSearchBarTwoFilters: { container: `${searchBar}flex:1` },
  taskSearchInput: searchInput,
  taskSearchInputTwoFilters: searchInput,
  taskFilterIcon: { icon: `font-size:24px;color:${white}`, image: size(24) },
  taskFilterOn: { container: fill(white) + round(24), icon: `color:${brand}` },
  taskFilterIconContainer: { container: `${circle(40)}${centred}` },
  taskOrderingIcon: { icon: `font-size:24px;color:${white}`, image: size(24) },
  taskOrderingIconContainer: { container: `${circle(40)}${centred}` },
  taksHistoryLinkButton: {
    container: "margin-left:auto",
    text: `${semibold(16, brand)}text-align:right`,
    caption: semibold(16, brand),
  },
  taksDetailLinkButton: {
    container: "margin-left:auto",
    text: `${semibold(16, brand)}text-align:right`,
    caption: semibold(16, brand),
  },

  // Choosing several
  taskCheckbox: { container: "flex:none;align-items:center;min-width:44px;margin:0 -8px 16px 8px" },
  /** The two kinds of signatures are told apart by the colour of their pens: a unit's own blue must not take the red one's place. */
  taskSignaturePades: { icon: "font-size:16px;color:#eb1b2e" },
  taskSignatureCades: { icon: "font-size:16px;color:#3f5fa4" },
  taskCheckboxSmall: { checkboxInput: "scale:.6" },
  taskSelectAllContainer: { container: `${row}justify-content:space-between;min-height:48px;${pad(0, 16)}` },
  taskSelectAllText: { text: medium(14, black), label: medium(14, black) },
  tasksActionButton: {
    container: "position:fixed;right:16px;bottom:calc(env(safe-area-inset-bottom) + 96px);z-index:5",
  },
  tasksActionButton2: {
    container: "position:fixed;right:16px;bottom:calc(env(safe-area-inset-bottom) + 164px);z-index:5",
  },
  tasksBottomSheetItem: { container: `${row}${gap(12)}min-height:56px;border-bottom:1px solid ${rule}` },
  tasksBottomSheetItemText: { text: medium(16, black) },

  // Filters
  /** Two side by side; larger letters would leave a small phone no room for the list above them. */
  taskFilterButton: {
    container: `flex:1;${pad(8, 12)}`,
    caption: `${semibold(16)}font-size:min(16*var(--px),7vw);line-height:1.2`,
  },
  taskFilterButtonContainer: { container: foot },
  taskFilterContainer: { container: `${gap(16)}${pad(16)}` },
  taskFilterContainerTwo: { container: `${gap(16)}${pad(0, 16, 96)}` },
  taskFilterRow: { container: `${row}${gap(12)}` },

  // Details
  taskDetailContainer: { container: `${gap(8)}${pad(16)}` },
  taskDetailsContainer: { container: `${card}${gap(8)}margin:16px;${pad(16)}` },
  taskDetailHeader: { text: semibold(16, brand) },
  taskDetailInformationBox: { container: `${pad(12)}${round(12)}${fill("#f4f4f4")}` },
  taskDetailItemContainer: { container: `${gap(2)}${pad(8, 0)}` },
  taskFormDataText: { text: semibold(14, grey) },
  taskFormDataValue: { text: medium(16, black) },
  taskCarouselCard: { container: framed },
  taskCarouselCardContent: { container: pad(8, 16) },
  taskCarouselSection: { container: pad(8, 0) },
  taskCarouselSectionImportant: { cardLayout: "width:80%;scroll-snap-align:start" },
  /** Where large texts leave the name no room, the way to the file stands below it. */
  taskDocument: { container: `flex-wrap:wrap;${gap(8)}` },
  taskDocumentText: { container: "flex:1 1 calc(110*var(--px))" },
  taskDocumentDownload: { text: `${semibold(14, black)}line-height:44px;white-space:nowrap` },
  taskDocumentLabel: { text: semibold(14, grey) },
  taskDocumentName: { text: semibold(14, brand) },
  taskActionButton: {
    container: `color:${black};${fill(white)}border:2px solid var(--colour,${rule})`,
    caption: semibold(16),
  },

  // Details of a leave request
  leaveRequestTaskAction: { container: `${fill("none")}${line(brand, 2)}color:${brand}` },
  leaveRequestTaskActionCaption: { text: semibold(16, brand), caption: semibold(16, brand) },
  leaveRequestTaskDetailCard: { container: `${card}${gap(8)}${pad(16)}` },
  leaveRequestTaskDetailHeading: { text: semibold(16, black) },
  leaveRequestTaskDetailItem: { container: `${gap(2)}${pad(8, 0)}` },
  leaveRequestTaskDetailItemText: { text: medium(16, black) },
  leaveRequestTaskDetailItemTitle: { text: semibold(14, grey) },
  leaveRequestTaskDetailSection: { container: `${gap(12)}${pad(16)}` },
  leaveRequestTaskDetailSubTitle: { text: regular(14, grey) },
  leaveRequestTaskDetailTitle: { text: semibold(20, black) },
  leaveRequestTaskStatusContainer: { container: foot },

  // Delegation: whose tasks are shown
  pickerDelegation: { ...picker, selected: `color:${white}`, button: fill(brand) },
  tasksForContainer: { container: `${row}justify-content:center;${gap(8)}min-height:48px;${pad(4, 16)}${fill(brand)}` },
  tasksForModalContainerBackground: { container: dimmed },
  tasksForModalContainerContent: { container: `${gap(16)}width:85%;${pad(24, 16)}${fill(white)}${round(20)}` },
  tasksForNameContainer: { container: centred },
  tasksForNameText: { text: `${medium(24, white)}font-size:min(24*var(--px),10vw);text-align:center` },
  tasksForSwitchContainer: { container: `${row}justify-content:space-between;min-height:48px` },

  deputationViewContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  overviewContentDeputation: { container: sheet },
  overviewHeaderDeputation: { container: `flex:none;${fill(brand)}` },
  overviewPageTitleContainerDeputation: { container: `position:absolute;inset:40% 0 auto;${pad(0, 56)}` },
} satisfies Record<string, StyleBlocks>;
