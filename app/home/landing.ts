import { RequestNotificationPermission } from "../device/push";
import { currentAccount } from "../patterns/current";
import { OnPageLoad_RegisterPushNotifications } from "../startup/push";

/** Tells the server where to reach this phone. The page works the same when that fails. */
export async function OL_LandingPage(): Promise<void> {
  await RequestNotificationPermission();
  try {
    await OnPageLoad_RegisterPushNotifications();
  } catch {
    console.error(`Error synchronizing device registration on landing page for user: ${currentAccount()?.Name ?? ""}`);
  }
}
