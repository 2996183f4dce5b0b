import { GetCurrentLocation, type Position, RequestLocationPermission } from "../device/location";
import { inform } from "../runtime/messages";

/** Where the phone is, if it tells; a question that nobody answers holds nothing up. */
export function ownPosition(): Promise<Position | undefined> {
  const answer = RequestLocationPermission()
    .then((may) => (may ? GetCurrentLocation(undefined, 15, true) : undefined))
    .catch((error) => void console.warn(error));
  return Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, 30_000))]);
}

/** After an answer to an alert or an alarm of one's own, with the position or without. */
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
