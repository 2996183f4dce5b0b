import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, pale, regular, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, line, pad, round, row } from "../shapes";
import { filled, framed, labelled } from "./shapes";

/** The menu and the restaurants, the coupons of employees, and the samples of the kitchens. */
export const cafeteria = {
  gridLunch: { container: `display:grid;grid-template-columns:1fr 1fr;${gap(12)}${pad(16)}` },
  kemsiFendroContainer: { container: `${pad(4, 12)}${fill("#fbebeb")}${line(black)}${round(24)}` },
  kemsiFendroText: { text: "font-size:10px" },
  likeLunch: { container: `${row}${gap(6)}min-height:44px`, icon: `font-size:22px;color:${brand}` },
  lunchCamera: { container: `${circle(44)}color:${white};${fill(brand)}` },
  lunchCard: { container: `${card}${gap(8)}${pad(16)}` },
  lunchChange: {
    container: `flex-direction:row-reverse;min-height:44px;${pad(0)}color:${brand};background:none;border:0;${gap(4)}`,
    icon: "font-size:16px",
  },
  lunchfeedbackCommentBox: labelled,
  lunchFirstCard: { container: `${card}${gap(8)}margin:-40px 16px 16px;${pad(16)}` },
  lunchImage: { image: `width:100%;height:160px;${round(12)}object-fit:cover` },
  lunchLine: { container: `${row}flex-wrap:wrap;justify-content:space-between;${gap(8)}` },
  lunchLoc: { text: medium(14, grey) },
  lunchLocation: { container: `${row}min-height:36px;${pad(6, 14)}${fill(grey)}${round(18)}` },
  lunchLocationContainer: { container: `flex-flow:row wrap;${gap(8)}${pad(8, 16)}` },
  lunchLocText: { text: medium(14, white) },
  lunchRating: { container: "justify-content:center", itemContainer: "width:min(60px,16vw);height:min(60px,16vw)" },
  lunchRatingTitle: { text: `${semibold(20, black)}text-align:center` },
  lunchSection: { container: `${gap(12)}${pad(16)}` },
  lunchText: { text: "font-size:12px" },
  lunchVideo: { container: "flex:1;min-height:0;aspect-ratio:auto;object-fit:contain" },
  lunchTopCard: { container: `${card}${row}justify-content:space-between;${pad(12, 16)}` },
  overviewHeaderLunch: { container: `flex:none;${fill(brand)}` },

  // Coupons
  /** A coupon that is shown: large on white, whatever the light. */
  benefitCode: { container: `flex:1;${centred}${gap(20)}${pad(16, 16, 24)}${fill(white)}` },
  benefitCodePicture: { container: "width:min(100%,58dvh);margin:auto" },
  benefitCodeText: { text: `${semibold(18, black)}letter-spacing:1px;text-align:center` },
  benefitDone: { text: `${bold(24, black)}text-align:center` },
  benefitIcon: { icon: `font-size:32px;color:${brand}` },
  benefitList: { container: `${gap(12)}${pad(16, 0)}` },
  /** Side by side and as wide as each other, or one below the other where texts are large. */
  benefitAnswers: { container: `${row}${gap(12)}width:100%;flex-wrap:wrap;&>*{flex:1 0 5.5rem}` },
  /** Beside the button that hands the coupon over, which goes below where texts are large. */
  benefitLines: { container: "flex:1 1 9rem" },
  benefitPerson: { container: `${row}${gap(12)}min-height:56px;${pad(8, 16)}` },
  benefitPersonNames: { container: `${row}flex:1;flex-wrap:wrap;justify-content:space-between;column-gap:12px` },
  benefitMenu: { container: `flex-flow:row wrap;${gap(12)}` },
  benefitScanPage: { container: `${gap(16)}${pad(16)}` },
  benefitBarcodeScanCancelBtn: { container: pad(16) },
  benefitBarcodeScanner: { container: "height:min(400px,52dvh)" },
  benefitBoldText: { text: semibold(16, black) },
  benefitButton: filled,
  benefitContainer: { container: `${framed}${gap(4)}${pad(12, 16)}` },
  benefitHeaderImage: { image: "width:100%;height:280px;object-fit:cover" },
  benefitInfo: { text: regular(14, grey) },
  benefitPopup: { container: `${centred}${gap(16)}width:85%;${pad(24)}${fill(white)}${round(20)}` },
  benefitSearchBarButton: {
    container: `min-height:44px;${fill(white)}${line(pale)}color:${black}`,
    caption: medium(14),
  },
  benefitSearchBarButtonContainer: { container: "flex:none;justify-content:center" },
  benefitTab: {
    tab: "text-align:center",
    label: semibold(16, grey),
    activeLabel: `color:${black}`,
    indicator: `height:4px;${fill(brand)}`,
  },
  deliverHelpContainer: {
    container: `${card}${row}flex-wrap:wrap;justify-content:space-between;${gap(12)}${pad(12, 16)}`,
  },

  // Samples
  barcodeScanner: { container: "height:min(350px,52dvh)" },
  barcodeScannerCancelBtn: { container: pad(16) },
  mirtDatePicker: { label: regular(16, black), valueContainer: `${fill("#f4f4f4")}${round(8)}`, value: medium(14) },
  mirtDropdown: { label: regular(16, black), valueContainer: `${fill("#f4f4f4")}${round(8)}`, value: medium(14) },
  mirtPastComments: { container: `${row}justify-content:center;${gap(12)}min-height:56px;${pad(8, 16)}${round(12)}` },
  mirtRedButton: { container: `min-height:36px;${pad(6, 16)}${fill(brand)}border-color:${brand};${round(18)}` },
  mirtRedButtonText: { text: medium(14, white), caption: medium(14, white) },
  mirtRedText: { text: bold(14, brand) },
  mirtTextBox: textBox(30),
  mirtTextBoxBigger: textBox(60),
  mirtTextBoxBiggest: textBox(120),
  sampleComments: { container: `${gap(12)}${pad(16)}` },
  sampleDetails: { container: `flex:1 0 auto;${gap(16)}${pad(16)}${fill(white)}` },
  sampleLabel: { text: regular(14, grey) },
  sampleValue: { text: `margin-top:4px;${pad(10, 12)}${medium(15, black)}${fill("#f4f4f4")}${round(8)}` },
  sampleCommentContainer: { container: `${card}${gap(4)}${pad(16)}` },
  sampleHeading: { text: bold(15, black) },
  sampleText: { text: bold(14, grey) },
} satisfies Record<string, StyleBlocks>;

function textBox(height: number) {
  return {
    label: regular(16, black),
    input: `${medium(14)}height:${height}px;min-height:0;${pad(4, 12)}line-height:20px;${fill("#f4f4f4")}${round(8)}`,
  };
}
