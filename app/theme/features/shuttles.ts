import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, rule, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, line, pad, readFirst, round, row } from "../shapes";

/** The shuttle: cards over a map, the search for an address, and requests. */
export const shuttles = {
  bgMessageShuttle: { container: `${centred}${gap(16)}margin:100px 50px 24px` },
  cardShuttle: { container: `${card}${line()}margin-inline:2%` },
  carouselCardShuttle: { container: `${card}margin-inline:4%` },
  shuttleBrand: { text: `${medium(14, grey)}line-height:22px` },
  shuttleButton: { container: "z-index:1", caption: `${semibold(16)}line-height:24px` },
  shuttleCarInfoContainer: { container: `border-top:1px solid ${rule}` },
  shuttleCarousel: { container: "position:absolute;inset:auto 0 clamp(8px,100dvh - 560px,11%);z-index:100" },
  shuttleMessage: { container: `flex:1;${centred}${gap(8)}${pad(24)}` },
  shuttleMessageText: { container: "flex:none" },
  shuttleTiles: { container: `flex-flow:row wrap;${gap(12)}` },
  shuttleSave: { container: `${circle(48)}${fill(brand)}border:0;${readFirst}`, icon: `font-size:24px;color:${white}` },
  shuttleDetailItem: { container: `${fill(white)}${round(12)}margin-block:10px;${pad(16)}` },
  shuttleDetailItemHeader: { text: `${bold(16, black)}line-height:22px` },
  shuttleDetailItemTitle: { text: `${bold(14, black)}line-height:22px` },
  /** Two lines, or one on a low screen, where the map needs the room. */
  shuttlePair: { container: "@media (height<600px){flex-flow:row wrap;gap:0 6px}" },
  shuttleLicense: { text: `${medium(14, black)}line-height:22px` },
  shuttlePhoneContainer: { container: `${centred}aspect-ratio:1` },
  shuttlePhoneText: { text: `${medium(16, grey)}line-height:24px` },
  shuttleRequestAutoComplete: { container: "position:relative;z-index:2" },
  /** What is found for the text lies over the page. */
  shuttleAddresses: {
    container: `position:absolute;inset:100% 0 auto;margin-top:4px;overflow:clip;${fill(white)}${round(12)}box-shadow:var(--shadow-high)`,
  },
  shuttleAddress: { container: `min-height:50px;${pad(8, 12)}${gap(10)}` },
  shuttleAddressIcon: { icon: `font-size:20px;color:${grey}` },
  shuttleRequestBadge: { container: `${circle(22)}${fill(brand)}` },
  shuttleRequestBadgeNumber: {
    text: `font-size:14px;color:${white};text-align:center`,
    caption: `font-size:14px;color:${white}`,
  },
  shuttleRequestButton: { container: "width:100%", caption: semibold(16) },
  shuttleRequestIcon: { icon: `font-size:24px;color:${white}` },
  shuttleRequestInfo: { container: `${row}${gap(12)}${pad(12, 16)}${fill(grey)}${round(12)}` },
  shuttleSearchAutoComplete: { container: "position:absolute;inset:16px 16px auto;z-index:150" },
  shuttleSearchButton: {
    container: `${circle(48)}${fill(white)}border:0;box-shadow:var(--shadow-high)`,
    icon: `font-size:24px;color:${brand}`,
  },
  shuttleSubtitle: { text: `${medium(16, black)}line-height:24px` },
  shuttleTitle: { text: `${semibold(16, black)}line-height:24px` },
} satisfies Record<string, StyleBlocks>;
