import { GetCurrentLocation, type Position, RequestLocationPermission } from "../device/location";
import { saying } from "../runtime/flow";
import { inform, withProgress } from "../runtime/messages";

/** The phone's position, if it tells. Gives up after a while, since users may leave the phone's question open. */
export function ownPosition(): Promise<Position | undefined> {
  const answer = RequestLocationPermission()
    .then((may) => (may ? GetCurrentLocation(undefined, 15, true) : undefined))
    .catch((error) => void console.warn(error));
  return Promise.race([answer, new Promise<undefined>((resolve) => setTimeout(resolve, 30_000))]);
}

/**
 * For somebody in danger, who has been heard by now, and may lose the phone before it has found its place: the position
 * follows, if the phone gives one. False when it could not be sent.
 */
export const sendPosition = (send: (position: Position) => Promise<unknown>): Promise<boolean> =>
  withProgress(
    ["Bildiriminiz iletildi. Konumunuz alınıyor...", "Your notification has been sent. Getting your location..."],
    "sends",
    async () => {
      const position = await ownPosition();
      if (!position) return false;
      try {
        await send(position);
        return true;
      } catch (error) {
        console.warn(error);
        return false;
      }
    },
  );

/** For an alarm, or an answer to an alert, that did not arrive. */
export const notHeard = saying([
  "Bildiriminiz iletilemedi. Lütfen tekrar deneyiniz; yardıma ihtiyacınız varsa telefon ediniz.",
  "Your notification was not sent. Please try again, or phone if you need help.",
]);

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
