/**
 * The link that the app was opened with. It leaves the address before anything else runs, for it may
 * carry a sign-in code, which must not stay in the browser's history.
 */
let link = location.pathname === "/" ? undefined : location.href;
if (link) history.replaceState(history.state, "", "/");

/** Gives the link to the first who asks. */
export function takeLaunchLink(): string | undefined {
  const taken = link;
  link = undefined;
  return taken;
}

/**
 * Whether the link belongs to another window of the app: the one that shows the page from which it
 * came, in a frame or a tab of its own. That window has it now, and there is nothing to start here.
 */
export const isHandedOver = !!link && [parent, opener].some(handOver);

function handOver(other: Window | null): boolean {
  if (!other || other === window || !isOurs(other)) return false;
  other.postMessage({ link }, location.origin);
  close();
  return true;
}

function isOurs(other: Window): boolean {
  try {
    return other.location.origin === location.origin;
  } catch {
    // The browser lets nobody read where a foreign window is.
    return false;
  }
}
