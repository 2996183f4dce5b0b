/** Opens an outside address; false when it is none that a phone opens. */
export async function OpenURL(address: string): Promise<boolean> {
  if (!address) throw new Error("Input parameter 'URL' is required");
  if (!leadsOutside(address)) return false;
  const tab = /^http/i.test(address.trim()) && window.open(address, "_blank");
  if (tab) tab.opener = null;
  // Also when the browser took the new tab for an advertisement.
  else location.assign(address);
  return true;
}

/** Whether an address opens a web page, a mail, a call or a store. It comes from other systems: a script must not pass for one. */
export const leadsOutside = (address: string) => /^(https?|mailto|tel|sms|market|itms-apps):/i.test(address.trim());
