import { number } from "valibot";
import type { Role } from "../../model/roles";
import { followCompany } from "../people/people";
import { closeThisSession } from "../runtime/accounts";
import { action } from "../runtime/action";
import { isTooOld } from "../runtime/removals";
import { phoneSettings } from "../runtime/settings";
import { changesSince } from "../runtime/sync";

interface User {
  /** The id of the user's account. */
  account: string;
  name: string;
  roles: readonly Role[];
  /** Whether much is kept back, because the phone has yet to be confirmed. */
  isHeld: boolean;
}

export const session = {
  /** What a phone needs to start: who is signed in, the settings, and what changed since it last asked. */
  start: action(
    { since: number() },
    ({ since }, session) => {
      const settings = phoneSettings(session.settings);
      // Once its user has signed in again, the phone gets everything anew.
      const isOver = session.isDismissed || (session.signedIn && isTooOld(session, since));
      if (isOver) closeThisSession(session);
      if (isOver || !session.signedIn)
        return { user: undefined, isDismissed: session.isDismissed, settings, upTo: 0, removed: [], all: undefined };
      followCompany(session);
      const { account, roles, isHeld } = session;
      const { objects, ...changes } = changesSince(session, since);
      session.brought.push(...objects);
      const user: User = { account: account.id, name: account.Name, roles, isHeld };
      return { user, isDismissed: false, settings, ...changes };
    },
    ["Anonymous"],
  ),
};
