/*
 * Maps style names for room lists, room details and reservations to blocks of CSS text, one string
 * for each part of a component. The strings are joined from shared fragments with nothing between
 * them, so a fragment must end its last declaration before another follows. Both tab bars come
 * from the function below, which can be called this early because function declarations are
 * hoisted.
 */
import type { StyleBlocks } from "../blocks";
import { black, brand, grey, pale, regular, rule, semibold, white } from "../faces";
import { card, fill, gap, line, pad, round, row, size } from "../shapes";
import { framed } from "./shapes";

/** Meeting rooms and their reservations. */
export const rooms = {
  tabContainer: tabs("left"),
  tabContainerContent: { container: `${gap(16)}${pad(16, 16, 64)}` },
  availableRoom: { container: `justify-content:center;min-height:56px;${pad(8, 0)}border-top:1px solid ${rule}` },
  availableRoomList: { container: `${gap(8)}${pad(8, 0)}` },
  availableRooms: { container: `${gap(16)}${pad(16)}` },
  availableRoomsList: { container: `${card}${pad(16)}` },
  meetingDeleteButton: {
    container: `${size(44)}min-width:0;${fill("none")}border:0;${pad(10)}`,
    icon: `font-size:24px;color:${brand}`,
  },
  meetingOverViewListContent: { container: gap(12) },
  meetingRoomView: { container: `${gap(16)}${pad(24, 16)}` },
  meetingRoomViewButton: { container: `${row}${gap(12)}justify-content:center` },
  meetingRoomViewContainer: { container: `${framed}${gap(8)}${pad(16)}` },
  meetingRoomViewText: { text: "font-size:16px;text-align:center" },
  meetingTabContainer: tabs("center"),
  meetingTabContainerContent: { container: `${gap(16)}${pad(16)}` },
  reservationContainer: { container: `${framed}${row}${gap(12)}${pad(12, 16)}` },
  reservationDatePicker: { label: regular(16, black), valueContainer: `${fill(white)}${line(pale)}${round(4)}` },
} satisfies Record<string, StyleBlocks>;

/** Tabs that share the width, the current one underlined in the brand colour. */
function tabs(align: string) {
  // Tabs can shrink below the width of their longest word, which then breaks or hyphenates instead
  // of pushing its neighbours out. The active label sets a colour alone, so its size and weight
  // must come from the plain label.
  return {
    tabBar: "overflow:hidden",
    tab: `min-width:0;text-align:${align};overflow-wrap:anywhere;hyphens:auto`,
    label: semibold(16, grey),
    activeLabel: `color:${black}`,
    indicator: "height:4px",
  };
}
