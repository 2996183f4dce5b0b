import { RequestLocationPermission } from "../device/location";
import { confirmSafety, notHeard, sendPosition } from "../patterns/ownPosition";
import { server, withPatience } from "../runtime/server";
import { closePages, open } from "../runtime/stack";

/** Asks early for leave to use the position, but doesn't wait for it: people in danger need the button at once. */
export function ACT_ShowEmergencyConfirmation(): Promise<void> {
  void RequestLocationPermission().catch(console.warn);
  return open("Kalto_Mobile.Profile_EmergencyConfirmation");
}

/** Raises the alarm at once; the position follows, if the phone gives one. */
export async function ACT_EmergencyButton(): Promise<void> {
  // Who is not heard must know it soon.
  const DisasterNotification = await withPatience(10_000, () => server.emergency.raise()).catch(notHeard);
  const isLocated = await ACT_SendUserLocation(DisasterNotification);
  closePages("Kalto_Mobile.Profile_EmergencyConfirmation");
  await confirmSafety(isLocated);
}

const ACT_SendUserLocation = (DisasterNotification: string) =>
  sendPosition((CurrentGeolocation) => server.emergency.locate({ DisasterNotification, CurrentGeolocation }));
