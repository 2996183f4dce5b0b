import { Device } from "../../model/home";
import { OpenURL } from "../device/links";
import { systemName } from "../device/platform";
import { create, first } from "../runtime/objects";
import { setting } from "../runtime/session";
import { open } from "../runtime/stack";
import type { outsideApps } from "./features";
import { deviceTypes } from "./registerPush";

/** Opens the outside apps. A phone knows by itself which store it has; on a computer, that of the user's phone counts. */
export function showExternalApps(): Promise<void> {
  const own = create(Device, { DeviceType: deviceTypes[systemName()] });
  const known = own.DeviceType ? undefined : first(Device, { Status: "Active" });
  return open("Kalto_Mobile.ExternalApps_Overview", { Device: known ?? own });
}

export const ACT_ExternalAppsWorkplace = (device: Device) => openStore("Workplace", device);
export const ACT_ExternalAppsPowerBI = (device: Device) => openStore("PowerBI", device);
export const ACT_ExternalAppsWokr = (device: Device) => openStore("Wokr", device);
export const ACT_ExternalAppsInstases = (device: Device) => openStore("Instases", device);

/** Whose store a device has. A computer has none, but its browser shows that of Android. */
export const storeOf = ({ DeviceType }: Device) => DeviceType || "Android";

/** Opens the page of an outside app in the phone's store. */
const openStore = (app: OutsideApp, device: Device) => OpenURL(addressOf(app, device));

/** Where an outside app is found in a device's store; empty where it isn't. */
export const addressOf = (app: OutsideApp, device: Device) => setting(`${app}.${storeOf(device)}`);

type OutsideApp = (typeof outsideApps)[number];
