import type { Profile } from "../../model/account";
import { ReadThemeColorPreference, SaveThemeColorPreference } from "../device/preferences";
import { holdUser, Reload } from "../device/session";
import { currentAccount, currentProfile } from "../patterns/current";
import { timed } from "../patterns/timed";
import { SUB_CountLogin } from "../patterns/usage";
import { alertBox } from "../runtime/messages";
import { rowOf } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { definitionOf } from "../runtime/pages";
import { server } from "../runtime/server";
import { hasRole, setting, user } from "../runtime/session";
import { open } from "../runtime/stack";
import { sendLeftBehind, synchronise } from "../runtime/sync";
import { language, type Wording } from "../runtime/texts";
import { ACT_KaltoLogout } from "../signin/logout";
import { SUB_DeleteTasksBadgeCountData } from "../tasks/core/badge";
import { companyColour } from "../theme/variables";
import { askVersion, SUB_VersionDetailsCheck } from "./version";

/**
 * The home of every signed-in user: checks colour, role, phone, profile, agreement and version, and ends on the
 * landing page or on the page that one of its checks opened. The landing page may be open already, with what the phone had,
 * or since days: then it is no start that counts.
 */
export async function ACT_CheckUserAgreement(ahead = askAhead(), isStart = true, isRetry = false): Promise<void> {
  await timed("Holiday", () => ahead.holidays);

  const profile = currentProfile();
  const who = () => `, User ${currentAccount()?.Name ?? ""}`;
  await timed(
    "QDX User theme",
    () => followUnitColour(hasRole("QDXUser")),
    () =>
      `${who()}\nCurrent user / Employee Number: ${profile?.EmployeeNumber ?? ""}\nCurrent user / Employee Name: ${profile?.FullName ?? ""}\n`,
  );
  await Promise.all([ahead.badge, isStart && timed("Login count", () => SUB_CountLogin(profile), who)]);
  await timed("Check role", () => SUB_CheckRole(ahead.roleChanged), who);
  const isHeld = await timed("Device check", checkDevice, who);
  if (isHeld) return;
  await timed("Profile check", () => profile && bringUpToDate(profile), who);

  if (!profile) {
    // One retry: a profile that is still missing then would have the road run for ever.
    if (isRetry) throw new Error("The profile is missing");
    await server.startup.bringProfile();
    return ACT_CheckUserAgreement(askAhead(), isStart, true);
  }
  // Else the app would speak the phone's language, and the server Turkish.
  if (!currentAccount()?.User_Language) await server.startup.changeLanguage({ code: language.value });
  if (!profile.AgreedToUserAgreement) {
    await holdUser();
    return open("Kalto_Mobile.UserAgreement", { Profile: profile });
  }

  await timed("Quick access", () => ahead.tiles, who);
  const isCurrent = await timed("Version check", () => SUB_VersionDetailsCheck(ahead.version), who);
  if (isCurrent && !stack.value.length) await open("Kalto_Mobile.Home_Native");
}

/** All that can be asked at once travels in one request; each step of the road then waits for its own answer. */
export const askAhead = () => ({
  // At once, since the landing page may open before the server answers.
  badge: early(SUB_DeleteTasksBadgeCountData()),
  holidays: early(server.startup.holidays()),
  roleChanged: early(server.startup.roleChanged()),
  tiles: early(server.startup.seedQuickAccess()),
  version: early(askVersion()),
  // The page at the end of the road is fetched while the server answers.
  landing: early(definitionOf("Kalto_Mobile.Home_Native")),
});

/** Signs the user out when their roles have changed, since this phone holds what the old ones allowed. */
async function SUB_CheckRole(hasChanged = server.startup.roleChanged()): Promise<void> {
  if (!(await hasChanged)) return;
  // Signing out forgets it.
  await sendLeftBehind().catch(console.warn);
  await holdUser();
  const title: Wording = ["Uyarı", "Warning"];
  const message: Wording = [
    "Yetki değişikliği sebebiyle yeniden giriş yapmanız gerekmektedir...",
    "You have to relogin due to authorization change...",
  ];
  await alertBox(title, message, ["Tamam", "Ok"]);
  await ACT_KaltoLogout();
}

const unitColour = "#0557A4";

/** The theme reads its colour once, at load: a new one takes a reload, after which the road finds it in place. */
async function followUnitColour(isUnitUser: boolean) {
  const colour = isUnitUser ? unitColour : companyColour;
  if (ReadThemeColorPreference() === colour) return;
  SaveThemeColorPreference(colour);
  // A user who is in the app already gets the colour at the next start.
  if (!stack.value.length) await Reload();
}

/** Opening the session has brought what is new, unless the phone was held until now: to ask again only takes time. */
const bringUpToDate = async (profile: Profile) =>
  (user.value?.isHeld || rowOf(profile).waits) && (await synchronise([profile]));

const checkDevice = async () =>
  setting("Kalto_Web.DeviceRegistrationCheck") && (await import("../signin/device")).SUB_CheckNewDevice();

/** Asks a step's question early. When it fails, the step that waits for the answer reports it. */
export function early<T>(answer: Promise<T>): Promise<T> {
  answer.catch(() => {});
  return answer;
}
