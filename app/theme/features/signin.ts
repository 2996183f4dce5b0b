import type { StyleBlocks } from "../blocks";
import { black, grey, regular, rule, semibold, white } from "../faces";
import { fill, gap, pad, round, row } from "../shapes";

/** The PIN, and pages around signing in. */
export const signin = {
  profileSettingsPINContainer: {
    container: `${row}justify-content:space-between;min-height:56px;${pad(8, 16)}${fill(white)}`,
  },
  profileSettingsPINText: { text: regular(16, black) },
  pinFormButton: { container: "flex:1", caption: semibold(16) },
  pinFormButtons: { container: `flex-wrap:wrap;${gap(8)}width:100%;max-width:360px` },

  pinInput: { readonlyText: "font-size:64px" },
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
  logoHeader: { image: "align-self:flex-start", container: "align-items:flex-start" },
} satisfies Record<string, StyleBlocks>;
