import { setTimeout } from "node:timers/promises";
import { dayLength } from "../../model/dates";
import { firstIdOf } from "../../model/id";
import { Statistics_Login, Statistics_Module } from "../../model/startup";
import { Message, Notice } from "../company/messages";
import { UserLocation } from "../home/disaster";
import { DisasterNotification } from "../people/emergency";
import type { Server } from "../runtime/action";

/**
 * Forgets who used what, and what everybody was told: in a large company, each would fill the disk within some years.
 * Where people were in an emergency concerns nobody by then.
 */
export async function forgetOld({ db, now, settings }: Pick<Server, "db" | "now" | "settings">): Promise<void> {
  const lasts = [
    [Statistics_Login, settings.UsageDays],
    [Statistics_Module, settings.UsageDays],
    [Message, messageDays],
    // Its messages are somewhat younger, and show nothing without it.
    [Notice, messageDays + 1],
    // Without it, an alert that is still there would ask again.
    [UserLocation, messageDays + 1],
    [DisasterNotification, messageDays],
  ] as const;
  for (const [type, days] of lasts) {
    const oldest = firstIdOf(now().getTime() - days * dayLength);
    const forgetSome = () =>
      db.sql`DELETE FROM ${type} WHERE id IN (SELECT id FROM ${type} WHERE id < ${oldest} LIMIT 500) RETURNING id`;
    // After an update there may be millions: hours in which the server has mostly time for others.
    while (db.isOpen && forgetSome().length) await setTimeout(50);
  }
}

/** Read or not: those that are unread would have to be searched for among millions. */
const messageDays = 365;
