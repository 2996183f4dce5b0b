import type { StyleBlocks } from "../blocks";
import { white } from "../faces";
import { centred, chosen, fill, gap, line, pad, round, size } from "../shapes";
import { labelled } from "./shapes";

/** A third of a row, or more when texts are large. */
const rewardTile = `flex:1 0 calc(88*var(--px));${centred}${gap(8)}min-height:88px;${pad(8)}${line("#9e9d9d")}${round(7)}`;

/** The fields of the forms. */
const formField = { ...labelled, selectBox: round(8) };

/** The instant reward. */
export const rewards = {
  grivoInstantRewardButton: { container: rewardTile },
  grivoInstantRewardButtonOnClick: { container: `${rewardTile}${fill("#d3d3d3")}${chosen}` },
  grivoInstantRewardHeaderImg: {
    image: "width:100%;height:clamp(72px,16dvh,160px);object-fit:cover;@media (height<600px){display:none}",
  },
  grivoInstantRewardPage: { container: fill(white) },
  grivoInstantRewardCategory: { image: `${size(45)}object-fit:cover;${round(7)}` },
  grivoInstantRewardField: formField,
  grivoInstantRewardForm: { container: `${gap(20)}${pad(20, 16, 32)}` },
  grivoInstantRewardTiles: { container: `flex-wrap:wrap;align-items:stretch;${gap(8)}` },
  grivoinstantrewardtext: { text: "font-size:13px;text-align:center" },
} satisfies Record<string, StyleBlocks>;
