import { MobileVersion, type VersionDetails } from "../../model/startup";
import { GetDeviceInfo } from "../device/deviceInfo";
import { holdUser } from "../device/session";
import { commit, create, first } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { server } from "../runtime/server";
import { setting } from "../runtime/session";
import { open } from "../runtime/stack";

/** The app as the server knows it, and what it announces. */
export async function askVersion() {
  const [app, notice] = await Promise.all([server.startup.appInformation(), server.startup.versionDetails()]);
  return { app, notice };
}

/**
 * The version gate: true lets the user go on; else it has opened the page that says what to do. Tells
 * of a minor release once, and holds an app that is older than a major one asks for.
 */
export async function SUB_VersionDetailsCheck(asked = askVersion()): Promise<boolean> {
  const { app, notice } = await asked;
  const known = first(MobileVersion);
  // A user who is new on this phone has missed no release.
  if (!known) await commit(create(MobileVersion, { Version: app.Version }));
  if (!notice) return true;
  const device = await GetDeviceInfo();
  if (device.SystemName === "iOS" && device.BundleId === setting("ObsoleteIosBundle")) {
    await holdUser();
    await open("Kalto_Mobile.VersionDetailsMajor_Static");
    return false;
  }
  if (notice.UpdateLevel === "Minor") return !known || tellOnce(known, notice, app.Version);
  if (!isOlder(device.Version, notice.Version)) return true;
  await holdUser();
  await open("Kalto_Mobile.VersionDetailsMajor");
  return false;
}

/** Whether the first version is lower: 1.9 is older than 1.10, and 2 is as old as 2.0. */
function isOlder(version: string, than: string): boolean {
  const [a = [], b = []] = [version, than].map((text) => text.split(".").map((part) => Number.parseInt(part, 10) || 0));
  for (let place = 0; place < Math.max(a.length, b.length); place++) {
    const difference = (a[place] ?? 0) - (b[place] ?? 0);
    if (difference) return difference < 0;
  }
  return false;
}

async function tellOnce(known: MobileVersion, notice: VersionDetails, current: string): Promise<boolean> {
  // Nobody is interrupted for it: who has gone on from the landing page already is told at the next start.
  if (known.Version === notice.PackageNo || stack.value.length > 1) return true;
  known.Version = current;
  await commit(known);
  // It leads back to the landing page.
  if (!stack.value.length) await open("Kalto_Mobile.Home_Native");
  await open("Kalto_Mobile.VersionDetailsMinor", { VersionDetails: notice });
  return false;
}
