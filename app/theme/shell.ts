import type { StyleBlocks } from "./blocks";
import { black, bold, brand, grey, light, medium, regular, rule, semibold, white } from "./faces";
import {
  atOnce,
  card,
  centred,
  circle,
  cover,
  fill,
  gap,
  justified,
  line,
  lines,
  onBrand,
  pad,
  round,
  row,
  sheet,
  size,
} from "./shapes";

/** What everybody sees first: sign-in, start-up pages, landing page, top bar and bottom bar. */
export const shell = {
  // Sign-in pages: a picture over half the page, and a white sheet with the form
  imageLoginHeader: { image: `position:absolute;inset:0;${cover}` },
  infoContainer: { container: `${row}align-items:flex-start;${gap(12)}${pad(12)}${round(12)}${fill("#fceff0")}` },
  infoText: { text: `${regular(12)}${justified}` },
  loginbutton: {
    container: `width:100%;${fill(brand)}border-color:${brand};${round(24)}`,
    caption: semibold(16, white),
  },
  loginBack: { container: `position:absolute;top:env(safe-area-inset-top);left:4px;z-index:1;color:${white}` },
  loginFooter: { container: `${gap(16)}${pad(0, 16, 24)}${fill(white)}` },
  loginHeader: {
    container: `flex:0 1 50dvh;min-height:200px;overflow:clip;${fill(brand)}`,
  },
  loginKaltoLogo: {
    container: `position:absolute;inset:auto 0 calc(50% + 8px);z-index:1;align-items:center;color:${white};& svg{width:180px;height:64px}`,
  },
  /** One of the ways to sign in. */
  loginWay: { container: `min-height:52px;${round(26)}`, icon: "font-size:20px", caption: semibold(16) },
  loginLink: { container: `color:${brand};background:none;border:0`, caption: semibold(14, brand) },
  loginTabContainer: { container: `${sheet}${gap(16)}` },
  loginTabContainerContent: { container: gap(16) },
  loginWelcomeMessage: { text: `${medium(24, white)}text-align:center` },
  loginWelcomeMessageContainer: { container: "position:absolute;inset:calc(50% + 8px) 16px auto;z-index:1" },
  loginWordMark: { container: `align-items:center;${pad(8)}color:${brand}` },
  phoneInput: { input: round(8) },

  // Landing page: carousels of cards and the quick-access tiles
  carouselCardAnn: { container: `${card}overflow:clip` },
  carouselImg: { image: cover },
  carouselSectionAnn: { container: "padding-top:8px" },
  carouselSectionCampaign: { container: "padding-top:16px" },
  carouselText: { text: `${semibold(16, black)}${lines(2)}` },
  /** On a low screen it gives way, so that the first tiles are in sight. */
  homeAnnouncementCardImage: { container: `height:clamp(88px,100dvh - 480px,168px);${fill("#e9e9ec")}`, image: cover },
  homeAnnouncementCardText: { container: `min-height:72px;${pad(12, 16)}justify-content:center`, text: lines(2) },
  homeCampaignCarouselCard: { container: `${card}overflow:clip` },
  // The campaign card, which the campaign pages show too
  camovervCampaignCategory: { text: `${bold(12, brand)}letter-spacing:.69px` },
  camovervCampaignTitle: { text: `${semibold(16, black)}${lines(2)}` },
  camovervCard: { container: `${card}overflow:clip` },
  camovervImageContainer: { container: "height:180px" },
  camovervImg: { image: cover },
  camovervWhiteArea: { container: `${gap(4)}${pad(12, 16, 4)}` },
  /** Beside it stands the like button, which is no part of what one taps to open the card. */
  camovervWhiteAreaBottom: { container: `${row}min-height:44px;padding-right:96px` },
  camovervLike: { container: "position:absolute;right:8px;bottom:4px" },
  /** The count, then the heart. */
  campaingLikeButton: {
    container: `display:flex;flex-direction:row-reverse;align-items:center;justify-content:center;${gap(6)}`,
    caption: semibold(14, grey),
    icon: `font-size:24px;color:${brand}`,
  },
  /** The icons of a row stand at one height, however many lines the names take. */
  homeAppCard: {
    container: `flex:1 0 auto;${centred}justify-content:start;${gap(8)}min-height:108px;${pad(24, 4, 8)}${fill(white)}`,
  },
  homeAppContainer: { container: "padding-top:4px" },
  /** Three tiles a row, or fewer when the texts are large; the last row fills its width, four tiles stand two by two. */
  homeAppGallery: {
    container:
      `display:flex;flex-wrap:wrap;gap:1px;margin:0 16px;${fill(rule)}${line()}${round(12)}overflow:clip;` +
      "&>*{flex:1 0 max(30%,80*var(--px))}&:has(>:nth-child(4):last-child)>*{flex-basis:max(45%,80*var(--px))}",
  },
  homeAppIcon: { icon: `font-size:32px;color:${brand}` },
  homeAppIconContainer: { container: "align-items:center" },
  homeAppText: { text: `${medium(12, black)}text-align:center;hyphens:auto` },
  homeCalendar: { container: `${card}${row}${gap(12)}${pad(16)}` },
  /** The first day as a leaf of a calendar. */
  homeCalendarLeaf: {
    container: `flex:none;min-width:52px;min-height:56px;align-items:center;overflow:clip;${line()}${round(8)}`,
  },
  homeCalendarMonth: {
    text: `width:100%;${pad(0, 4)}${bold(11, white)}text-align:center;text-transform:uppercase;${fill(brand)}`,
  },
  homeCalendarDay: { text: `${semibold(22, black)}line-height:36px` },
  homeCalendarBody: { text: regular(14, grey) },
  homeCalendarCarousel: { container: "padding-top:16px" },
  homeCalendarTextContainer: { container: `${card}${gap(4)}min-height:96px;justify-content:center;${pad(16)}` },
  homeCalendarTitle: { text: `${bold(14, brand)}letter-spacing:.6px` },
  /** Reaches from edge to edge of the page, so that the next card is seen to go on. */
  homeCarousel: {
    container: `${pad(4, 16, 8)}scroll-padding-inline:16px`,
    cardLayout: "display:grid;scroll-snap-align:start",
    pagination: pad(4, 16, 8),
    dotStyle: size(6),
  },
  homeCarouselTitle: { text: semibold(18, black) },
  homeHeading: { container: `flex-wrap:wrap;justify-content:space-between;${gap(8)}min-height:52px;${pad(4, 16)}` },
  homeSurveys: { container: `${card}margin:16px 16px 0;${pad(12, 16)}` },
  shiftPlanPopup: { container: `${centred}${gap(16)}width:85%;min-height:30%;${pad(24)}${fill(white)}${round(20)}` },
  shiftHeader: { text: `${bold(20, black)}text-align:center` },
  shiftText: { text: `${light(15, black)}text-align:center` },
  shiftNoButton: { container: `width:75%;color:${brand};${line(brand, 2)}background:none`, caption: regular(16) },
  shiftYesButton: {
    container: `align-self:center;width:75%;padding:0;${fill(brand)}border-color:${brand}`,
    caption: regular(16, white),
  },

  // Top bar
  /** The landing page needs no header bar; the phone's status bar is in the brand colour everywhere. */
  homeLayout: {},
  homeChatBotBtn: { container: `${circle(40)}${fill(white)}border:0`, image: size(28) },
  homeSearchBtn: onBrand,
  homeSearchBtnQdx: onBrand,
  homeSeeAllButton: {
    container: `position:relative;min-height:36px;${pad(4, 16)}color:${brand};${fill(white)}border:0;${atOnce}&::after{content:"";position:absolute;inset:-4px}`,
    caption: bold(14),
  },
  proPicHome: { image: `${circle(40)}object-fit:cover` },
  topBarSaluteText: { text: regular(20, white) },

  // The frame with the app's own bottom bar
  badgeOver: {
    container: `min-width:24px;height:24px;${pad(0, 4)}${fill(brand)}${round(12)}border:0`,
    caption: `${semibold(11, white)}font-size:min(11*var(--px),14px);text-align:center`,
  },
  /** Its captions grow only as far as the longest has room in its place. */
  customBottomBar: {
    container:
      `flex-direction:row;width:100%;min-height:80px;padding-bottom:5px;border-top:1px solid ${rule};${fill(white)}` +
      "& p{font-size:min(10*var(--px),3.5cqi)}",
  },
  customBottomBarBadgeContainer: { container: "position:absolute;top:4px;right:13px;z-index:1" },
  customBottomBarIcon: { icon: "margin-top:10px;font-size:32px", image: `margin-top:10px;${size(32)}` },
  customBottomBarIconThemed: { icon: `margin-top:10px;font-size:32px;color:${brand}` },
  customBottomBarSelected: slot(1, brand),
  customBottomBarSelectedLarger: slot(1.2, brand),
  menuItem: slot(1, white),
  menuItemLarger: slot(1.2, white),
} satisfies Record<string, StyleBlocks>;

/** A place in the bottom bar, with the line on top that marks the current one. */
function slot(share: number, colour: string) {
  const line = `border-top:2px solid ${colour}`;
  // Where the phone forces its own colours, white would be a line, too.
  const unseen = colour === white ? ";@media (forced-colors:active){border-color:Canvas}" : "";
  return { container: `flex:${share};align-items:center;${line}${unseen}` };
}
