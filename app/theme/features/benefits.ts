import type { StyleBlocks } from "../blocks";
import { black, bold, brand, grey, medium, pale, regular, semibold, white } from "../faces";
import { atOnce, card, centred, fill, gap, line, pad, round, row } from "../shapes";
import { filled, framed } from "./shapes";

/** Coupons: their lists, the codes that employees show, and who hands them over. */
export const benefits = {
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
  benefitBarcodeScanCancelBtn: { container: pad(16) },
  benefitBarcodeScanner: { container: "height:min(400px,52dvh)" },
  benefitBoldText: { text: semibold(16, black) },
  benefitButton: filled,
  benefitContainer: { container: `${framed}${gap(4)}${pad(12, 16)}` },
  benefitHeaderImage: { image: "width:100%;height:280px;object-fit:cover" },
  benefitInfo: { text: regular(14, grey) },
  benefitPopup: { container: `${centred}${gap(16)}width:85%;${pad(24)}${fill(white)}${round(20)}` },
  benefitSearchBarButton: {
    container: `min-height:44px;${fill(white)}${line(pale)}color:${black};${atOnce}`,
    caption: medium(14),
  },
  benefitSearchBarButtonContainer: { container: "flex:none;justify-content:center" },
  benefitTab: {
    tab: "text-align:center",
    label: semibold(16, grey),
    activeLabel: `color:${black}`,
    indicator: "height:4px",
  },
  deliverHelpContainer: {
    container: `${card}${row}flex-wrap:wrap;justify-content:space-between;${gap(12)}${pad(12, 16)}`,
  },
} satisfies Record<string, StyleBlocks>;
