import type { StyleBlocks } from "../blocks";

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
