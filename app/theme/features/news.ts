import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, pale, regular, semibold, white } from "../faces";
import { card, centred, fill, gap, line, lines, onBrand, pad, round, row, sheet } from "../shapes";
import { framed, labelled } from "./shapes";

/** In the header bar, as far from its edge as the texts below. */
const annSearchBtn = { ...onBrand, container: `${onBrand.container}margin-right:12px` };

/** Announcements, campaigns and job postings. */
export const news = {
  internApp: { container: `${card}${pad(16)}` },

  internalAdsContainer: { container: `${gap(12)}${pad(16)}` },
  internaladscontainer: { container: `${framed}${pad(12, 16)}` },
  overviewContentJobPosting: { container: sheet },
  overviewHeaderInternalAds: { container: `flex:none;${fill(brand)}` },

  newsLine: { container: `flex-wrap:wrap;align-items:stretch;${gap(16)}${pad(16)}` },
  newsTitle: { text: `${semibold(24, black)}line-height:1.25` },
  // Its controls must not lie under the sheet below.
  newsFilm: { container: "aspect-ratio:auto 3/2;margin-bottom:20px" },

  announcementLinkText: { text: "font-size:16px;color:var(--brand);text-decoration:underline" },
  announcementViewPage: { container: fill(white) },
  annSearchBtn,
  annSearchBtnQdx: annSearchBtn,
  annViewCard: { container: `${sheet}${gap(12)}` },
  annviewImage: { image: "width:100%;aspect-ratio:3/2;object-fit:fill" },
  dateText: { text: regular(14, grey) },
  iconAnn: { icon: `font-size:24px;color:${grey}` },
  camcomButtonContainer: { container: `${gap(12)}${pad(16)}` },
  camcomCommentBox: labelled,
  camcomLowerTitle: { text: regular(16, grey) },
  camcomUpperTitle: { text: semibold(20, black) },
  camDropdown: {
    label: `${bold(16, brand)}text-transform:uppercase`,
    valueContainer: line(pale),
    selectedItemContainer: `${fill(brand)}${line(brand)}`,
    selectedItem: `color:${white}`,
  },
  camovervBottomContainer: { container: `${row}justify-content:space-between` },
  camovervList: { container: `${gap(16)}${pad(0, 16, 16)}` },
  camovervDropdown: { container: pad(16), valueContainer: round(24) },
  campaignLinkText: { text: "font-size:16px;color:var(--brand);text-decoration:underline" },
  campaignsearchLikeButtonContainer: { container: `${row}${gap(6)}` },
  camsrchCampaignImage: { image: `width:33%;aspect-ratio:1;${round(12)}object-fit:cover` },
  camsrchCampaignTitle: { text: `${semibold(17, black)}line-height:1.3;${lines(3)}` },
  camsrchTextArea: { container: `flex:1 1 max(50%,110*var(--px));justify-content:center;${gap(6)}` },
  camsrchTextAreaBottom: { container: `${row}justify-content:space-between` },
  camviewAllCampaignsContainer: { container: `${centred}${gap(8)}min-height:48px` },
  camviewAllCampaignsText: { text: semibold(16, brand) },
  camviewBlackbuttonContainer: {
    container: `${gap(8)}min-height:44px;${pad(8, 16)}${fill(black)}border-color:${black}`,
    caption: semibold(14),
    icon: "font-size:20px",
  },
  camviewLike: { container: "flex-direction:row" },
  camviewBlackbuttonText: { text: semibold(14, white) },
  camviewCampaignEnddate: { text: medium(14, grey) },
  camviewCampaignTitle: { text: semibold(20, black) },
  camviewCategoryText: { text: `${bold(12, brand)}letter-spacing:.69px` },
  camviewDescriptionText: { text: `${regular(17, "#2b2b2d")}line-height:1.65` },
  camviewImage: { image: "width:100%;aspect-ratio:3/2;object-fit:fill" },
  camviewLikeFeedbackContainer: { container: `${row}flex-wrap:wrap;justify-content:space-between;${gap(12)}` },
  camviewRoundedCard: { container: `${sheet}${gap(12)}` },
} satisfies Record<string, StyleBlocks>;
