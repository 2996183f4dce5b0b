/*
 * Collects CSS text for the frame, update notices, the user agreement, the tutorial and texts
 * sized by the window. Declarations are joined in order and a later one wins: the tutorial slide
 * replaces the centring of its shared fragment with a safe one, so that content taller than the
 * slide can still be scrolled to from its top. In a column, the bottom view keeps its 80px and the
 * top view takes the rest, 520px of a 600px container; its zero minimum height lets it shrink
 * below its content. The check at the end keeps the exact keys in the type.
 */
import type { StyleBlocks } from "../blocks";
import { black, bold, brand, extrabold, light, regular, rule, white } from "../faces";
import { centred, fill, gap, pad, sheet, size } from "../shapes";
import { windowSize } from "../variables";

/** Pages of the shell that few people see. Those that everybody sees first are in `theme/shell.ts`. */
export const shell = {
  // The frame
  iconThemeColor: { icon: `color:${brand}` },
  textSecondary: { text: `color:${brand}` },
  layoutBottomView: { container: "flex:none;height:80px" },
  layoutContainer: { container: "height:100%;justify-content:space-between" },
  layoutTopView: { container: "flex:1;min-height:0" },

  // Updates and the user agreement
  alignContainer: { container: "align-items:center" },
  overviewContentVersion: { container: `${sheet}align-items:center;${gap(16)}` },
  richTextVersion: { container: `width:100%;color:${black};& p{font-size:16px}` },
  richTextVersionMajor: { container: `color:${black};& p{font-size:20px}` },
  versionDetailsBodyText: { text: `${light(15)}white-space:pre-line;text-align:center` },
  versionDetailsButton: { caption: "font-size:15px" },
  versionDetailsHeaderText: { text: `${extrabold(24, black)}text-align:center` },
  versionDetailsPopup: { container: `flex:1;${fill(white)}` },
  versionPage: { container: fill(white) },
  checkBox: { container: pad(0, 16) },
  checkBox2: {
    checkboxInput:
      `${size(30)}${fill("var(--background)")}border:1px solid var(--border);&::after{width:20px;height:20px}` +
      "&:disabled{color:var(--brand-light);background:var(--background-secondary)}&[aria-invalid=true]{border-color:#000}",
  },
  grayArea: { container: `${pad(12, 16)}${centred}${fill("#eaeaec")}`, text: "font-size:12px;text-align:center" },
  userText: { text: "font-size:14px" },
  popupzindex: { container: "z-index:100" },
  taskCheckboxChecked: { checkboxInput: `color:${white};${fill(black)}border-color:${black}` },

  // First-run tutorial
  onboardingSlide: {
    container: `${centred}justify-content:safe center;${gap(12)}${pad(24)}${fill(brand)}overflow:hidden auto`,
  },
  onboardingImg: { image: "flex:0 1 340px;min-height:120px;width:100%;object-fit:contain" },
  onboardingTitle: { text: `margin-top:12px;${bold(28, white)}line-height:1.25;text-align:center` },
  onboardingText: { text: `max-width:320px;${regular(17, white)}text-align:center` },
  tutorialIntroScreen: { paginationText: bold(14, rule), buttonText: bold(14, rule) },

  // Texts that grow with the window
  normalText: { text: `font-size:${windowSize(14)}px` },
  h1Text: heading(40),
  h2Text: heading(34),
  h3Text: heading(28),
  h4Text: heading(24),
  h5Text: heading(20),
  h6Text: heading(16),
} satisfies Record<string, StyleBlocks>;

/**
 * The parameter hides the imported fragment helper of the same name, so that helper can't be
 * called in here. The unit is added after the result of the call, which therefore has to be a bare
 * number. The line height has no unit and follows the font: text that comes out at 40px gets lines
 * of 60px.
 */
function heading(size: number) {
  return { text: `font-size:${windowSize(size)}px;line-height:1.5` };
}
