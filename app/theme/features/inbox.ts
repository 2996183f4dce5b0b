import type { StyleBlocks } from "../blocks";
import { grey, rule, white } from "../faces";
import { centred, circle, fill, gap, line, lines, pad, round, row } from "../shapes";

/** The notification inbox: read messages are grey, unread ones stand out. */
export const inbox = {
  /** What can be done with all messages at once. */
  notificationsBar: { container: `justify-content:space-between;${pad(0, 8)}border-bottom:1px solid ${rule}` },
  notificationsBarButton: {
    container: `min-height:44px;${pad(8)}color:${grey};background:none;border:0;&:disabled{background:none}`,
    icon: "font-size:18px",
    caption: "font-weight:600",
  },
  notificationsList: { container: `${gap(8)}${pad(8)}` },
  notificationActionsBottomSheet: { container: `${fill(white)}border-radius:16px 16px 0 0` },
  notificationDisasterContainer: { container: `${fill(white)}${line("red", 2)}${round(12)}overflow:clip` },
  notificationsContent: { container: `${row}flex:1;${gap(12)}${pad(12, 0, 12, 16)}` },
  notificationsReadContainer: { container: `${fill("#f4f4f4")}${round(12)}` },
  notificationsReadIconContainer: {
    container: `${circle(40)}${centred}${fill("#ddd")}`,
  },
  notificationsUnreadIconContainer: { container: `${circle(40)}${centred}${fill("#fcdadd")}` },
  notificationText: { text: lines(2) },
} satisfies Record<string, StyleBlocks>;
