/*
 * Compares a moment with two hours of its own day and a switch, all three looked up through the
 * caller's function.
 */
import type { Settings } from "./settings";

/** Whether the cafeteria's camera may be watched at a moment. */
export function isCameraOpen(setting: <Name extends keyof Settings>(name: Name) => Settings[Name], now: Date): boolean {
  // setHours changes its date, hence the copy.
  const hour = (number: number) => new Date(now).setHours(number, 0, 0, 0);
  const [begin, end] = [
    hour(setting("Kalto_Meal.DiningHallCameraViewBeginHour")),
    hour(setting("Kalto_Meal.DiningHallCameraViewEndHour")),
  ];
  return setting("Kalto_Meal.DiningHallCameraEnabled") && Number(now) > begin && Number(now) < end;
}
