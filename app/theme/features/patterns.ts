import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, pale, regular, rule, semibold, white } from "../faces";
import {
  atOnce,
  card,
  centred,
  circle,
  fill,
  gap,
  line,
  pad,
  readFirst,
  round,
  row,
  sheet,
  size,
  whiteEnd,
} from "../shapes";
import { filled, foot, framed, labelled, outlined, picker, searchBar, searchHead, searchInput } from "./shapes";

/** A list of requests, the awaited and the approved ones alike. */
const requests = {
  card: { container: "width:100%;margin-bottom:64px" },
  title: { text: `${regular(16, black)}line-height:24px;margin-bottom:12px;text-align:center` },
  item: { container: `${card}width:100%;margin-bottom:16px` },
  header: { container: `${row}justify-content:space-between;${pad(13, 16, 12)}` },
  footer: { container: `${row}justify-content:flex-end;${pad(13, 16, 12)}border-top:1px solid ${rule}` },
  itemTitle: { text: `${medium(16, black)}line-height:24px` },
  itemSubTitle: { text: `${semibold(14, black)}line-height:22px` },
};

/** What several features wear. */
export const patterns = {
  // A picture at the head of a page, with its title and a back button over it, and a white sheet or card below
  backButton: {
    // On iPhones the status bar may lie over the picture.
    container: `margin-top:5px;${circle(44)}${fill("none")}border:0;@supports (-webkit-touch-callout:none){margin-top:25px}`,
    icon: `font-size:16px;color:${white}`,
  },
  /** Stands out from a picture, however light it is there. */
  backButtonOnPicture: { icon: "filter:drop-shadow(0 0 1px #000a) drop-shadow(0 1px 4px #000a)" },
  overviewNavigationBar: { container: `position:absolute;inset:0 auto auto 0;z-index:1;${pad(12)}` },
  // On a low screen it gives way, so that the page's button is in sight; a long title in large letters makes it higher,
  // and lies on the drawing, which is darker then.
  overviewHeader: {
    container: `flex:none;justify-content:center;min-height:clamp(72px,100dvh - 510px,280px);${fill(brand)}&>img{position:absolute;inset:0;height:100%;@container (width<18rem){filter:brightness(.5)}}`,
  },
  overviewPageTitle: {
    text: `${medium(24, white)}font-size:min(24*var(--px),10vw);line-height:1.25;text-align:center;overflow-wrap:anywhere;hyphens:auto;text-shadow:0 1px 8px #0006`,
  },
  // In the middle of what a card leaves of the picture, however large the text is.
  overviewPageTitleContainer: { container: pad(14, 56, 54) },
  overviewContent: { container: sheet },
  overviewContentCard: { container: `${card}margin:-20px 16px 16px;${pad(16)}` },
  overviewCardContainer: { container: `${card}margin:-40px 16px 16px;${pad(16)}` },
  FillerContainer: { container: "flex:1" },

  // Tiles with a figure
  detailItems: { container: `flex-flow:row wrap;${gap(12)}${pad(16, 16, 0)}` },
  detailItemsPaddingContainer: { container: pad(16, 0) },
  detailItem: { container: `${framed}flex:1 0 max(50% - 6px,130*var(--px));min-height:108px;${pad(12)}` },
  detailItemTitle: { text: `${medium(16, black)}min-height:42px;line-height:1.25;hyphens:auto` },
  detailItemSubTitle: { text: `${medium(28, brand)}line-height:1.2` },
  detailItemIcon: { icon: `font-size:28px;color:${brand}` },
  detailItemFooter: { container: `${row}margin-top:auto` },
  detailItemFooterItem: { container: "flex:1;align-items:flex-start;justify-content:flex-end" },
  detailItemButton: { container: `flex:1;align-items:flex-end;justify-content:center` },
  appItemIcon: { icon: `font-size:28px;color:${brand}` },

  // White cards with rows to choose from
  leaveNewRequestCard: { container: `${card}width:100%;${pad(16)}` },
  leaveNewRequestCardTitle: { text: `${regular(16, black)}text-align:center` },
  leaveNewRequestItem: { container: `justify-content:center;min-height:52px;${pad(12, 0)}` },
  newLeaveRequestButton: { container: "width:100%", caption: "font-size:16px" },
  picker,

  // Requests that wait, and approved ones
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

  // Searches, and what they show without a result
  searchArea: { container: searchHead },
  searchBar: { container: searchBar },
  searchInput,
  searchImageCircle: { image: `${circle(44)}object-fit:cover` },
  searchListIcon: { container: "flex:none;width:32px", icon: `font-size:20px;color:${grey}`, image: size(20) },
  searchPlaceholderBkgd: {
    container: `${centred}${gap(16)}${pad(64, 40)}@media (height<480px){padding-block:16px}`,
    text: regular(14, grey),
  },
  bgSort: { container: `${row}justify-content:space-between;min-height:44px;${pad(0, 16)}${fill("#f4f4f4")}` },
  bgMessage: { container: `${centred}${gap(16)}margin:150px 50px 0;@media (height<480px){margin-top:16px}` },
  bgIcon: { icon: `font-size:45px;color:${pale}`, image: size(45) },
  bgIconBig: { icon: `font-size:72px;color:${pale}`, image: size(72) },
  bgText: { text: `${regular(14, grey)}text-align:center` },

  // Rows of a list
  personLine: { container: `${gap(12)}min-height:64px;${pad(8, 16)}` },
  lunvikPerson: { container: "flex-direction:row-reverse;justify-content:space-between;min-height:52px" },
  orgSecText: { text: regular(14, grey) },
  profDetailsIcons: {
    container: `${circle(58)}${centred}${line(rule, 2)}`,
    image: size(30),
    icon: `font-size:30px;color:${brand}`,
  },
  listViewDivider: { container: `height:1px;${fill(rule)}` },

  // Sheets with actions
  leaveRequestActionsBottomSheet: { container: `min-height:90px;${pad(13, 16, 12)}` },
  leaveRequestActionsBottomSheetItem: { container: `${row}${gap(12)}${pad(16, 0)}` },
  leaveRequestActionsBottomSheetItemTitle: { text: `${medium(16, black)}line-height:24px` },
  profileBottomSheetButton: {
    container: `${row}${gap(12)}min-height:57px;border-bottom:1px solid ${rule};&:last-child{border:0}`,
  },
  profileBottomSheetButtonLast: { container: `${row}${gap(12)}min-height:57px;${readFirst}` },
  profileBottomSheetContainer: {
    container: `${pad(8, 16)}padding-bottom:calc(env(safe-area-inset-bottom) + 16px);${fill(white)}border-radius:16px 16px 0 0`,
  },
  profileBottomSheetRectangle: {
    container: `${size(24, 4)}align-self:center;margin:4px auto 12px;${fill(rule)}${round(2)}`,
  },
  profileBottomSheetText: { text: regular(16, black) },

  // Forms
  camcomCancelButton: outlined,
  camcomCommentButton: filled,
  requestField: { ...labelled, selectBox: round(8) },
  notifyadaffCommentBox: labelled,
  notifyadaffDropdown: labelled,
  notifyadaffAddImageButton: {
    container: `color:${brand};${fill(white)}${line(rule)}${atOnce}`,
    icon: `font-size:20px;color:${brand}`,
  },
  pictureForm: { container: `flex:1 0 auto;${gap(16)}${pad(16)}${fill(white)}${whiteEnd}` },
  pictureFormLarge: { image: "align-self:center;max-width:100%;height:128px;object-fit:contain" },
  pictureFormNamed: { image: `${size(100)}object-fit:contain` },
  settingsSwitch: { container: `min-height:56px;${pad(8, 16)}${fill(white)}`, label: regular(16, black) },

  // A PIN or a code
  pinForm: { container: `flex:1 0 auto;${centred}${gap(16)}${pad(16)}text-wrap:balance` },
  pinFormIcon: { icon: "font-size:40px;@media (height<600px){display:none}" },

  // Questions
  confirmPage: { container: `flex:1 0 auto;${centred}${gap(16)}${pad(24, 16)}` },
  confirmIcon: { icon: `font-size:72px;color:${black}` },
  confirmButtons: { container: `align-self:stretch;${gap(12)}margin-top:16px;&>button{flex:1 1 0}` },
  meetingConfirmationText: { text: "font-size:22px;text-align:center" },

  // Results
  /** A page that says one thing: icon, title and message in the middle, the button at the foot. */
  taskErrorPopup: {
    container:
      `flex:1 0 auto;${centred}${gap(16)}${pad(48, 24, 24)}&>:first-child{margin-top:auto}` +
      "&>:last-child{width:100%;max-width:360px;min-height:48px;margin-top:auto}",
  },
  /** The same with more than one way on. */
  resultPage: {
    container: `flex:1 0 auto;${centred}${gap(12)}${pad(24)}&>button{width:100%;max-width:360px}&>h2{margin-block:12px 24px}`,
  },
  taskErrorText: { text: `${semibold(24, black)}text-align:center` },
  taskErroLink: { caption: `color:${brand};text-decoration:underline` },
  taskResult: { container: `flex:1 0 auto;${centred}${gap(24)}${pad(24, 16)}&>button{width:100%;max-width:360px}` },
  /** The filled button stands at the right, or on top where both have no room in a row. */
  taskResultWays: { container: `width:100%;max-width:360px;flex-wrap:wrap-reverse;${gap(12)}&>button{flex:1 1 auto}` },
  taskActionSuccessTitle: { text: `${semibold(20, black)}text-align:center` },
  infoIcon: { container: `${centred}${circle(88)}` },
  infoIconInfo: { container: `${fill("var(--background)")}color:${black}` },
  infoIconDone: tinted("var(--success)"),
  infoIconFailed: tinted("var(--brand)"),

  // Whole pages, and what stands at their foot
  campaignPagesBackground: { container: fill("#f4f4f4") },
  benefitScanPage: { container: `${gap(16)}${pad(16)}` },
  emergency: { container: `flex:1 0 auto;${centred}${gap(24)}${pad(24)}` },
  richText: { container: `color:${black};` },
  documentFoot: { container: `${foot}flex-direction:column;align-items:stretch` },
  taskActions: {
    container: `flex:none;margin-top:auto;${gap(8)}${pad(12, 16)}${fill(white)}border-top:1px solid ${rule};${whiteEnd}`,
  },
} satisfies Record<string, StyleBlocks>;

/** An icon on a light ground of its own colour. */
function tinted(colour: string) {
  return {
    container: `${centred}background:color-mix(in srgb,${colour} 12%,#fff);color:color-mix(in srgb,${colour} 80%,#000)`,
  };
}
