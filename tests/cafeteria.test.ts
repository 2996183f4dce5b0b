/*
 * Follows one user from the choice of a cafeteria to its menu, review and camera, while the test
 * moves the clock to reach the camera's hours and then the next day.
 */
import { expect, test } from "vitest";
import { openPhone, setTime } from "./harness.ts";

test("somebody chooses a cafeteria, reads today's menu, rates it once and watches the camera", async () => {
  const phone = await openPhone({ as: "ayse", language: "en_US" });
  await phone.tap("Apps");
  await phone.tap("Dining Hall");
  // It serves nothing today: the list stays, and the way back leads to where the user came from.
  await phone.tap("Ankara Ofis");
  await phone.sees("Please select your location.");
  await phone.back();
  await phone.sees("OTHER APPS");
  await phone.tap("Dining Hall");
  await phone.sees("Please select your location.");
  await phone.tap("İstanbul - Tilvan");
  await phone.sees("2 March Monday");
  await phone.tap("Review this menu");
  await phone.tap("4 stars");
  await phone.type("Your comment", "More salad, please.");
  await phone.tap("Send");
  await phone.sees("Thanks for your review!");
  await phone.tap("OK");
  await phone.sees("Cafeteria working hours");
  // A menu that has been rated offers no second review.
  await phone.seesNo("Review this menu");

  await phone.tap("Watch the camera");
  await phone.sees("You can watch the dining hall camera between 11:00 - 14:00.");
  await phone.tap("Ok");
  // Noon lies within the hours from 11:00 to 14:00 that the message names.
  await setTime("2026-03-02T12:00");
  await phone.tap("Watch the camera");
  const film = phone.page.locator("main video").last();
  // The width is 0 until the video's metadata has loaded, so 640 proves that a film has arrived.
  await expect.poll(() => film.evaluate((video) => (video as HTMLVideoElement).videoWidth)).toBe(640);
  await setTime("2026-03-03T09:00");

  const other = await openPhone({ as: "ayse" });
  await other.tap("Uygulamalar");
  await other.tap("Yemekhane");
  await other.sees("3 Mart Salı");
  // The new day has its own menu, which the same user may rate again.
  await other.sees("Menüyü değerlendir");
});
