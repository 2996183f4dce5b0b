import { GetCurrentLocation, type Position, RequestLocationPermission } from "../device/location";
import { inform } from "../runtime/messages";

/** The phone's position, if it tells. Gives up after a while, since users may leave the phone's question open. */
export function ownPosition(): Promise<Position | undefined> {
  const answer = RequestLocationPermission()
    .then((may) => (may ? GetCurrentLocation(undefined, 15, true) : undefined))
    .catch((error) => void console.warn(error));
  return Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, 30_000))]);
}

/** Confirms an answer to an alert, or an alarm of the user's own, that was sent with the position or without. */
export async function confirmSafety(hasPosition: boolean): Promise<void> {
  await inform(
    hasPosition
      ? [
          "Güvenlik durumunuz ve konum bilginiz iletilmiştir.",
          "Your safety status and location data is successfully sent.",
        ]
      : [
          "Güvenlik durumunuz iletilmiştir. Konum bilginiz gönderilemedi.",
          "Your safety status is successfully sent. Your location could not be sent.",
        ],
  );
}
