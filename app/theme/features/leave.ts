import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, regular, rule, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, pad, row } from "../shapes";
import { framed, picker } from "./shapes";

/** A list of requests, the awaited and the approved ones alike. */
const requests = {
  card: { container: "width:100%;margin-bottom:64px" },
  title: { text: `${regular(16, black)}line-height:24px;margin-bottom:12px;text-align:center` },
  item: { container: `${card}width:100%;margin-bottom:16px` },
  header: { container: `${row}justify-content:space-between;${pad(13, 16, 12)}` },
  footer: { container: `${row}justify-content:space-between;${pad(13, 16, 12)}border-top:1px solid ${rule}` },
  itemTitle: { text: `${medium(16, black)}line-height:24px` },
  itemSubTitle: { text: `${semibold(14, black)}line-height:22px` },
};

/** Leave requests, holidays and special days; the white cards with rows to choose from serve the whole app. */
export const leave = {
  picker,

  actionContainer: { container: `${gap(12)}padding-bottom:12px` },
  newLeaveRequestButton: { container: "width:100%", caption: "font-size:16px" },
  leaveRequestSummaryText: { text: medium(14, grey) },
  leaveRequestSummaryValue: { text: semibold(26, black) },
  scrollContainerFix: { container: "flex:1;min-height:0" },

  leaveNewRequestCard: { container: `${card}width:100%;${pad(16)}` },
  leaveNewRequestCardTitle: { text: `${regular(16, black)}text-align:center` },
  leaveNewRequestItem: { container: `justify-content:center;min-height:52px;${pad(12, 0)}` },
  leaveNewRequestSentTitle: { text: `${semibold(20, black)}text-align:center` },

  leaveRequestActionsBottomSheet: { container: `min-height:90px;${pad(13, 16, 12)}` },
  leaveRequestActionsBottomSheetItem: { container: `${row}${gap(12)}${pad(16, 0)}` },
  leaveRequestActionsBottomSheetItemTitle: { text: `${medium(16, black)}line-height:24px` },

  leaveRequestApprovalCard: requests.card,
  leaveRequestApprovalCardTitle: requests.title,
  leaveRequestApprovalItem: requests.item,
  leaveRequestApprovalItemFooter: requests.footer,
  leaveRequestApprovalItemFooterIcon: { container: `${circle(6)}${fill("#f80")}`, icon: "font-size:6px;color:#f80" },
  leaveRequestApprovalItemHeader: requests.header,
  leaveRequestApprovalItemSubTitle: requests.itemSubTitle,
  leaveRequestApprovalItemTitle: requests.itemTitle,
  leaveRequestApprovedCard: requests.card,
  leaveRequestApprovedCardTitle: requests.title,
  leaveRequestApprovedItem: requests.item,
  leaveRequestApprovedItemFooter: requests.footer,
  leaveRequestApprovedItemHeader: requests.header,
  leaveRequestApprovedItemSubTitle: requests.itemSubTitle,
  leaveRequestApprovedItemTitle: requests.itemTitle,

  leaveRequestHistoryCard: { container: `${card}width:100%;${pad(16)}` },
  leaveRequestHistoryCardTitle: { text: `${bold(14, grey)}text-transform:uppercase;letter-spacing:.6px` },
  leaveRequestHistoryItem: { container: `${gap(2)}${pad(12, 0)}` },
  leaveRequestHistoryItemSubTitle: { text: regular(14, grey) },
  leaveRequestHistoryItemTitle: { text: medium(16, black) },

  // Holidays and events
  leaveBalances: { container: `flex-flow:row wrap;${gap(12)}` },
  dayColor: { text: `color:${grey}` },
  vacCard: { container: `${card}overflow:clip;margin-bottom:12px` },
  vacCardDate: { container: `${row}${gap(8)}${pad(0, 16, 12)}`, text: regular(14, grey) },
  vacCardTop: { container: `${gap(4)}${pad(12, 16)}`, text: semibold(16, black) },

  specialDaysEmptyAccordion: { container: `${centred}${pad(16)}` },
  specialDaysEmptyContainer: { container: `${centred}${gap(16)}${pad(64, 32)}` },
  specialDaysFilter: { container: `${pad(6, 16)}${fill(white)}border-bottom:1px solid ${rule}`, label: bold(16) },
  /** A month, which opens and closes. */
  specialDaysHeaderContainer: {
    group: `${framed}${pad(4, 16)}`,
    text: `${bold(16)}&:is([open]>summary>*){color:${brand}}`,
    content: "padding-bottom:8px",
  },
  specialDaysItemContainer: { container: `${gap(12)}${pad(12, 0)}border-top:1px solid ${rule}` },
  specialDayDate: { text: `${regular(14, grey)}flex:none;font-variant-numeric:tabular-nums` },
} satisfies Record<string, StyleBlocks>;
