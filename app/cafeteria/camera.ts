import { isCameraOpen } from "../../model/camera";
import { atCompany } from "../../model/dates";
import { server } from "../runtime/server";
import { setting } from "../runtime/session";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";

export const ACT_ShowCamera = () =>
  open(isCameraOpen(setting, atCompany(new Date())) ? "Kalto_Mobile.Camera_View" : "Kalto_Mobile.Camera_Info_Page");

/** Until when the camera may be watched, in seconds. */
export function secondsLeft(): number {
  const now = atCompany(new Date());
  return (new Date(now).setHours(setting("Kalto_Meal.DiningHallCameraViewEndHour"), 0, 0, 0) - Number(now)) / 1000;
}

/** The film would play on in a page that nobody closes. */
export const OT_EndCamera = () => open("Kalto_Mobile.Camera_Info_Page", {}, { close: "Kalto_Mobile.Camera_View" });

/** The live picture; nothing when the server's clock says that it is over. */
export const DS_Camera = () => server.cafeteria.camera();

export function cameraHours(): Wording {
  const begin = setting("Kalto_Meal.DiningHallCameraViewBeginHour");
  const end = setting("Kalto_Meal.DiningHallCameraViewEndHour");
  return [
    `Yemekhane kamerasını ${begin}:00 - ${end}:00 saatleri arasında izleyebilirsiniz.`,
    `You can watch the dining hall camera between ${begin}:00 - ${end}:00.`,
  ];
}
