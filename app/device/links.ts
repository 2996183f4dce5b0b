/** Opens an outside address; false when it is none that a phone opens. */
export async function OpenURL(address: string): Promise<boolean> {
  if (!address) throw new Error("Input parameter 'URL' is required");
  // Addresses come from other systems: a script must not pass for one.
  const [, protocol = ""] = /^([a-z]+):/i.exec(address.trim()) ?? [];
  if (!/^(https?|mailto|tel|sms)$/i.test(protocol)) return false;
  const tab = /^http/i.test(protocol) && window.open(address, "_blank");
  if (tab) tab.opener = null;
  // Also when the browser took the new tab for an advertisement.
  else location.assign(address);
  return true;
}
