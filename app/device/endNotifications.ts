/**
 * Removes the notifications that the phone shows, and the number on the app's icon, and stops new ones, even when the
 * server can't be told.
 */
export async function endNotifications(): Promise<void> {
  // An app that is not installed has no icon.
  void navigator.clearAppBadge?.().catch(() => {});
  const registration = await navigator.serviceWorker?.getRegistration();
  for (const shown of (await registration?.getNotifications()) ?? []) shown.close();
  await (await registration?.pushManager.getSubscription())?.unsubscribe();
}
