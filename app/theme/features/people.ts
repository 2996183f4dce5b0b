import type { StyleBlocks } from "../blocks";
import { black, brand, grey, medium, pale, regular, rule, semibold, white } from "../faces";
import { card, centred, circle, fill, gap, line, pad, row, size } from "../shapes";
import { searchBar, searchInput } from "./shapes";

/** The search for people, a person's card, and the sites of the firms. */
export const people = {
  detailAddress: { text: regular(14, black) },
  detailCompany: { text: semibold(14, grey) },
  detailDepartment: { text: semibold(14, black) },
  detailName: { text: semibold(24, black) },
  detailRole: { text: regular(16, black) },
  deputation: { container: `${gap(2)}${pad(12, 0)}` },
  deputationDays: { container: `align-items:flex-start;${gap(12)}&>*{flex:1 1 0;min-width:0}` },
  facebookIconText: { text: `${medium(12, grey)}text-align:center` },
  personAction: { container: `flex:1 0 calc(64*var(--px));align-items:center;${gap(8)}` },
  personActions: { container: `flex-wrap:wrap;align-items:flex-start;${gap(4)}width:100%;margin-top:16px` },
  /** White, its picture half on the band above it. */
  personCard: {
    container: `align-items:center;${gap(4)}${pad(0, 16, 20)}${fill(white)}&>img{margin-top:-50px;margin-bottom:4px}`,
  },
  personLine: { container: `${gap(12)}min-height:64px;${pad(8, 16)}` },
  facebookInfoMainText: { text: medium(16, black) },
  facebookInfoTitleText: { text: semibold(14, grey) },

  homeSearchArea: { container: `${pad(8, 16, 16)}${fill(brand)}` },
  homeSearchBar: { container: `${searchBar}&:has(select:focus-visible){outline:2px solid var(--title)}` },
  homeSearchButton: { container: `${circle(40)}${fill("none")}border:0;color:${grey}`, icon: "font-size:24px" },
  homeSearchDropdown: {
    container: "flex:none;max-width:60%",
    valueContainer: `${pad(0, 0, 0, 12)}${fill("none")}border:0;border-left:1px solid ${rule};border-radius:0;&:has(:focus-visible){outline:0}`,
  },
  homeSearchInput: searchInput,
  searchArea: { container: `position:sticky;top:0;z-index:1;flex:none;${pad(8, 16, 16)}${fill(brand)}` },
  searchBar: { container: searchBar },
  searchImageCircle: { image: `${circle(44)}object-fit:cover` },
  searchInput,
  searchListIcon: { container: "flex:none;width:32px", icon: `font-size:20px;color:${grey}`, image: size(20) },
  searchPlaceholderBkgd: { container: `${centred}${gap(16)}${pad(64, 40)}`, text: regular(14, grey) },

  mapButton: { container: `min-height:44px;color:#000;${fill(white)}border:0;box-shadow:var(--shadow-high)` },
  firmButton: { container: "flex:1;align-self:stretch" },
  firmInfoContainer1: { container: pad(16, 16, 8) },
  firmInfoContainer2: { container: pad(8, 16, 16) },
  firmInfoText: { text: regular(16, black) },
  firmInfoTextContainer1: { container: `${card}${gap(4)}${pad(16)}` },
  firmInfoTextContainer2: { container: `${card}${gap(4)}${pad(16)}` },
  firmInfoTitle: { text: semibold(14, grey) },
  firmListIcon: { icon: `font-size:20px;color:${grey}` },
  firmSearchBar: { container: `${searchBar}${line(pale)}` },
  firmSearchCard: { container: `${card}${row}${gap(12)}${pad(16)}` },
  firmSearchInput: searchInput,
  firmSearchLocationImage: { icon: `font-size:24px;color:${brand}`, image: size(24) },
  firmSearchLocationText: { text: regular(14, grey) },
  firmSearchLocationTitle: { text: semibold(16, black) },
  firmViewTextBox: { container: `${card}${pad(16)}` },
  firmViewTitle: { text: semibold(24, black) },
} satisfies Record<string, StyleBlocks>;
