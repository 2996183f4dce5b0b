import type { StyleBlocks } from "../blocks";
import { black, extrabold, light, semibold, white } from "../faces";
import { centred, circle, fill, gap, pad, sheet, size } from "../shapes";

/** Pages that may stand in the way to the landing page: updates, the user agreement, errors. */
export const startup = {
  alignContainer: { container: "align-items:center" },
  overviewContentVersion: { container: `${sheet}align-items:center;${gap(16)}` },
  richTextVersion: { container: `width:100%;color:${black};& p{font-size:16px}` },
  richTextVersionMajor: { container: `color:${black};& p{font-size:20px}` },
  versionDetailsBodyText: { text: `${light(15)}white-space:pre-line;text-align:center` },
  versionDetailsButton: { caption: "font-size:15px" },
  versionDetailsHeaderText: { text: `${extrabold(24, black)}text-align:center` },
  versionDetailsPopup: { container: `flex:1;${fill(white)}` },
  versionPage: { container: fill(white) },
  richText: { container: `color:${black};` },
  checkBox: { container: pad(0, 16) },
  checkBox2: {
    checkboxInput:
      `${size(30)}${fill("var(--background)")}border:1px solid var(--border);&::after{width:20px;height:20px}` +
      "&:disabled{color:var(--brand-light);background:var(--background-secondary)}&[aria-invalid=true]{border-color:#000}",
  },
  grayArea: { container: `${pad(12, 16)}${centred}${fill("#eaeaec")}`, text: "font-size:12px;text-align:center" },
  userText: { text: "font-size:14px" },
  popupzindex: { container: "z-index:100" },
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
  confirmPage: { container: `flex:1 0 auto;${centred}${gap(16)}${pad(24, 16)}` },
  confirmIcon: { icon: `font-size:72px;color:${black}` },
  confirmButtons: { container: `align-self:stretch;${gap(12)}margin-top:16px;&>button{flex:1 1 0}` },
  confirmButtonsTurned: { container: "flex-direction:row-reverse" },
  taskErrorText: { text: `${semibold(24, black)}text-align:center` },
  infoIcon: { container: `${centred}${circle(88)}` },
  infoIconInfo: { container: `${fill("var(--background)")}color:${black}` },
  infoIconDone: tinted("var(--success)"),
  infoIconFailed: tinted("var(--brand)"),
} satisfies Record<string, StyleBlocks>;

/** An icon on a light ground of its own colour. */
function tinted(colour: string) {
  return {
    container: `${centred}background:color-mix(in srgb,${colour} 12%,#fff);color:color-mix(in srgb,${colour} 80%,#000)`,
  };
}
