import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, regular, semibold } from "../faces";
import { card, fill, gap, line, pad, row, size } from "../shapes";
import { outlined } from "./shapes";

/** The group's shop, which has no pages yet. */
export const shop = {
  appItemShop: { container: `${card}${row}${gap(12)}${pad(12, 16)}` },
  appItemTitleShop: { text: medium(16, black) },

  appTitleShop: { text: semibold(20, black) },
  barcodeScannerShop: {
    container:
      "&::after{content:'';position:absolute;inset:0;width:250px;height:250px;margin:auto;border:3px solid var(--brand);border-radius:12px}",
  },
  shopAmount: { container: `${row}justify-content:space-between;${pad(16)}` },
  shopAmountText: {
    input: `${medium(20)}${line("transparent")}text-align:right;&[aria-invalid=true]{border-color:transparent}`,
  },
  shopBkgdRedSmaller: { container: `height:84px;${fill(brand)}` },
  shopCashIcon: { icon: "font-size:24px", image: size(24) },
  shopIcon: { icon: "font-size:40px", image: size(40) },
  shopInfoTabBkgd: { container: `${card}${pad(16)}` },
  shopItemText: { text: medium(16, black) },
  shopItemTextSmall: { text: regular(12, grey) },
  shopOtherTabBkgd: { container: `${card}${pad(16)}` },
  shopTabBkgd: { container: `${card}${pad(16)}` },
  shopTimeRemaining: { text: medium(14, grey) },
  shopTopTitle: { container: `${pad(16)}${fill(brand)}`, text: semibold(16) },
  shopWhiteButtons: outlined,
} satisfies Record<string, StyleBlocks>;
