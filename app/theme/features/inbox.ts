import type { StyleBlocks } from "../blocks.ts";

export const inbox = {
  // Notification inbox
  notificationActionsBottomSheet: {},
  notificationDisasterContainer: {},
  notificationsContent: {},
  notificationsReadContainer: {},
  notificationsReadIconContainer: {},
  notificationsUnreadIconContainer: {},
  notificationText: {},
} satisfies Record<string, StyleBlocks>;
