import type { StyleBlocks } from "../blocks";
import { black, brand, grey, regular, rule, semibold, white } from "../faces";
import { card, centred, dimmed, fill, gap, pad, round, row } from "../shapes";

/** Classes of the design for the pages of the shell that none of them wears today. */
export const spare = {
  pinInput: { readonlyText: "font-size:64px" },
  textSecondary: { text: `color:${brand}` },
  accordion: {
    container: "background:none",
    header: `border-bottom:1px solid ${rule}`,
    text: semibold(16, black),
    icon: `font-size:13px;color:${black}`,
  },
  disclosure: { container: `${gap(8)}${pad(16)}`, text: regular(12, grey) },
  disclosureBottom: { container: `${pad(8, 16, 24)}`, text: regular(12, grey) },
  disclosureTop: { container: `${pad(24, 16, 8)}`, text: semibold(14, black) },
  loginInfoContainerMessage: {
    container: `${pad(16)}${round(12)}${fill("#f4f4f4")}`,
    text: "font-size:16px;text-align:center",
  },
  loginScrollContainer: { container: fill(white) },
  loginTextBox: { label: regular(14), input: round(8) },
  campaignLikeViewContainer: { container: `${row}${gap(8)}` },
  carouselCardAnn2: { container: `${card}overflow:clip` },
  containerSeeAllBtn: { container: "align-items:flex-end" },
  homeQuickAccessCenterContainer: { container: centred },
  logoHeader: { image: "align-self:flex-start", container: "align-items:flex-start" },
  shiftPlanPopupContainerBackground: { container: dimmed },
  homeRightButton: { icon: `color:${brand}` },
  layoutBottomView: { container: "flex:none;height:80px" },
  layoutContainer: { container: "height:100%;justify-content:space-between" },
  layoutTopView: { container: "flex:1;min-height:0" },
} satisfies Record<string, StyleBlocks>;
