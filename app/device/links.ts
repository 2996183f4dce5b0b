import { isOnHomeScreen } from "../runtime/window";
import { getPlatform, systemName } from "./platform";

/** Opens an outside address; false when a phone can't open such an address. */
export async function OpenURL(address: string): Promise<boolean> {
  if (!address) throw new Error("Input parameter 'URL' is required");
  if (!leadsOutside(address)) return false;
  // What another app takes over would leave a tab blank, and nothing leads back from that.
  const isTakenOver = isOnHomeScreen() && /^https:\/\/(maps|apps)\.apple\.com\//i.test(address.trim());
  const tab = !isTakenOver && /^http/i.test(address.trim()) && window.open(address, "_blank");
  if (tab) tab.opener = null;
  // Also when the browser has blocked the new tab as a pop-up.
  else location.assign(address);
  return true;
}

/** Starts a call; false when the phone takes none. */
export const CallPhoneNumber = (number: string): Promise<boolean> => hand(`tel:${number}`);

/** Opens a new mail in the phone's own app, to be finished there; false when there is no such app. */
export function DraftEmail(to: string, subject: string, body: string): Promise<boolean> {
  const recipient = encodeURIComponent(to).replaceAll("%40", "@");
  return hand(`mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(body)}`);
}

/** Shows a place in the phone's own map app; a computer has none. */
export function OpenInMaps({ Latitude, Longitude, Title }: { Latitude: string; Longitude: string; Title: string }) {
  const [at, name] = [`${Latitude},${Longitude}`, encodeURIComponent(Title)];
  if (getPlatform() === "ios") return OpenURL(`https://maps.apple.com/?ll=${at}&q=${name}`);
  if (systemName() === "Android") return OpenURL(`geo:${at}?q=${at}(${name})`);
  return OpenURL(`https://www.openstreetmap.org/?mlat=${Latitude}&mlon=${Longitude}&zoom=16`);
}

/** Whether an address opens a web page, mail, call, map or store. Other systems send them, so none may run a script. */
export const leadsOutside = (address: string) => /^(https?|mailto|tel|sms|geo|market|itms-apps):/i.test(address.trim());

/** Some browsers refuse an address for which they know no app; others do nothing. */
async function hand(address: string): Promise<boolean> {
  try {
    return await OpenURL(address);
  } catch (error) {
    console.warn(error);
    return false;
  }
}
