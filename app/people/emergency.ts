import { RequestLocationPermission } from "../device/location";
import { confirmSafety, ownPosition } from "../patterns/ownPosition";
import { withProgress } from "../runtime/messages";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";

/** Asks early for leave to use the position, but doesn't wait for it: people in danger need the button at once. */
export function ACT_ShowEmergencyConfirmation(): Promise<void> {
  void RequestLocationPermission().catch(console.warn);
  return open("Kalto_Mobile.Profile_EmergencyConfirmation");
}

/** Raises the alarm at once; the position follows, if the phone gives one. */
export async function ACT_EmergencyButton(): Promise<void> {
  const DisasterNotification = await server.emergency.raise();
  const isLocated = await withProgress(
    ["Bildiriminiz iletildi. Konumunuz alınıyor...", "Your notification has been sent. Getting your location..."],
    "sends",
    () => ACT_SendUserLocation(DisasterNotification),
  );
  closePages("Kalto_Mobile.Profile_EmergencyConfirmation");
  await confirmSafety(isLocated);
}

async function ACT_SendUserLocation(DisasterNotification: string): Promise<boolean> {
  const CurrentGeolocation = await ownPosition();
  if (!CurrentGeolocation) return false;
  try {
    await server.emergency.locate({ DisasterNotification, CurrentGeolocation });
    return true;
  } catch (error) {
    console.warn(error);
    return false;
  }
}
