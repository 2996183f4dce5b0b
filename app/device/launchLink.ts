/**
 * The link that the app was opened with. It leaves the address before anything else runs, for it may
 * carry a sign-in code, which nobody should find by going back. Browsers list the link in their history all
 * the same, so none may hold what stays secret.
 */
let link = location.pathname === "/" ? undefined : location.href;
if (link) history.replaceState(history.state, "", "/");

/** Gives the link once, to the first caller. */
export function takeLaunchLink(): string | undefined {
  const taken = link;
  link = undefined;
  return taken;
}
