import type { ComponentChildren } from "preact";
import { say, type Text } from "../runtime/texts";
import { styleOf } from "../theme/style";
import { type Look, seen } from "./look";

/** A text that opens an address outside the app. An address that must not be opened leaves a plain text. */
export function Link({
  to,
  text,
  children,
  ...look
}: Look & { to: string; text?: Text; children?: ComponentChildren }) {
  if (!seen(look)) return null;
  const style = styleOf("Text", look.class);
  const address = safeAddress(to);
  return (
    <a class={`${style.container} ${style.text}`} href={address} target="_blank" rel="noopener noreferrer">
      {text ? say(text) : children}
    </a>
  );
}

/** Opens a web, mail, phone or store address, and no other kind: those could run code in the app. */
export function openLink(address: string): void {
  const safe = safeAddress(address);
  if (safe) window.open(safe, "_blank", "noopener,noreferrer");
}

const safeAddress = (address: string) =>
  /^(https?|mailto|tel|sms|market|itms-apps):/i.test(address.trim()) ? address.trim() : undefined;
