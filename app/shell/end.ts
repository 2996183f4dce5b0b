import { endNotifications } from "../device/endNotifications";
import { ClearCachedSessionData, Reload } from "../device/session";
import { runFlow } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { stack } from "../runtime/openPages";
import { restart } from "../runtime/restart";
import { runAs, running } from "../runtime/running";
import { connection, request } from "../runtime/server";
import { user } from "../runtime/session";
import { mayRestart } from "../runtime/stack";
import { sessionExpired, signedOutElsewhere } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";

/** Tells why the app can't go on as it is, and starts it anew. */
export async function endApp(reason: keyof typeof reasons): Promise<void> {
  if (isEnding) return;
  isEnding = true;
  // The next start would open the landing page again, with what the phone has; so it would for whoever closes the app now.
  await ClearCachedSessionData();
  // What the pages show may be another user's.
  if (reason !== "outdated") {
    stack.value = [];
    // So may be the messages that the phone shows, and their number on the app's icon.
    void endNotifications().catch(console.warn);
  }
  await inform(reasons[reason]);
  // Until it is told that the user knows, the server says so at every start.
  if (reason === "moved") await request("DELETE", "session").catch(console.warn);
  await (reason === "outdated" ? startNewest() : Reload());
}

/** Starts the app anew, in its newest version: a mere reload would bring the old one again. */
async function startNewest(): Promise<void> {
  await import("./update").then(({ takeNewVersion }) => takeNewVersion()).catch(console.warn);
  await Reload();
}

restart.app = () => {
  const offeredBy = running();
  return runFlow(async () => {
    if (!(await mayRestart(offeredBy))) return;
    // A phone that keeps no files yet would be left with an empty page.
    await request("GET", "reach");
    await startNewest();
  });
};

const reasons = {
  expired: sessionExpired,
  /** The account has been moved to another phone. */
  moved: signedOutElsewhere,
  /** The server has no such action any more. */
  outdated: [
    "KALTO+ yenilendi. Uygulama yeni sürümüyle yeniden açılacak.",
    "There is a new version of KALTO+. The app will restart to use it.",
  ],
} as const satisfies Record<string, Wording>;

let isEnding = false;

// Until a page is open, the start itself handles the server's other refusals.
connection.endsWith = (code) => {
  const ends = code === "moved" || (code in reasons && (isEnding || (!!user.value && stack.value.length > 0)));
  // The flow that has met it has lost its pages: it could only say so in a toast.
  if (ends) void runAs(undefined, () => endApp(code as keyof typeof reasons));
  return ends;
};
