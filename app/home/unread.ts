import { Entity } from "../../model/entity";
import { create, refresh } from "../runtime/objects";
import { server } from "../runtime/server";

/** How many inbox messages the user has not read. */
export class UnreadCounter extends Entity {
  Counter = 0;
}

/** One object for every badge and for the inbox, so they always agree. The first call has it counted. */
export function DS_NumberOfNotifications(): UnreadCounter {
  if (!counting) {
    counting = true;
    void OTE_RefreshNotifications();
  }
  return counter;
}

/** Counts again, in the badges of the app and of its icon. The inbox lists its messages anew with it. */
export async function OTE_RefreshNotifications(): Promise<void> {
  if (await countAgain()) refresh(counter);
}

/** Counts again for an inbox that knows by itself what has changed; false when the server doesn't answer. */
export async function countAgain(): Promise<boolean> {
  try {
    await showUnread(server.inbox.countUnread());
  } catch (error) {
    console.error(error, "An error occured refreshing notifications badge counter.");
    return false;
  }
  return true;
}

/** Puts a number on the badges of the app and of its icon, unless a later one is there: answers overtake each other. */
export async function showUnread(count: number | Promise<number>): Promise<void> {
  const order = ++last;
  const Counter = await count;
  if (order < shown) return;
  shown = order;
  counter.Counter = Counter;
  // An app that is not installed has no icon to put it on.
  void navigator.setAppBadge?.(Counter).catch(() => {});
}

const counter = create(UnreadCounter);
let counting = false;
let last = 0;
let shown = 0;
