import type { StyleBlocks } from "../blocks";
import { black, extrabold, light, white } from "../faces";
import { centred, fill, gap, pad, round, sheet, size } from "../shapes";

/** Pages that may stand in the way to the landing page: updates, the user agreement, errors. */
export const startup = {
  alignContainer: { container: "align-items:center" },
  overviewContentVersion: { container: `${sheet}align-items:center;${gap(16)}` },
  richTextVersion: { container: `width:100%;color:${black};& p{font-size:16px}` },
  richTextVersionMajor: { container: `color:${black};& p{font-size:20px}` },
  versionDetailsBodyText: { text: `${light(15)}white-space:pre-line;text-align:center` },
  versionDetailsButton: { caption: "font-size:15px" },
  versionDetailsHeaderText: { text: `${extrabold(24, "#0043a8")}text-align:center` },
  versionDetailsPopup: { container: `flex:1;${fill(white)}` },
  versionPage: { container: fill(white) },
  richText: { container: `color:${black};& p{color:red}` },
  checkBox: { container: pad(0, 16) },
  checkBox2: {
    checkboxInput:
      `${size(30)}${fill("var(--background)")}border:1px solid var(--border);&::after{width:20px;height:20px}` +
      "&:disabled{color:var(--brand-light);background:var(--background-secondary)}&[aria-invalid=true]{border-color:#000}",
  },
  grayArea: { container: `${pad(12, 16)}${centred}${fill("#eaeaec")}`, text: "font-size:12px;text-align:center" },
  userText: { text: "font-size:14px" },
  popupzindex: { container: "z-index:100" },
  /** Fills what a box stands on. */
  popupBackground: { image: "position:absolute;inset:0;width:100%;height:100%;object-fit:cover" },
  taskErrorPopup: {
    container: `${centred}${gap(16)}width:85%;${pad(24, 16)}${round(25)}box-shadow:var(--shadow-high)`,
  },
  taskErrorText: { text: "color:#eb1b2e" },
} satisfies Record<string, StyleBlocks>;
