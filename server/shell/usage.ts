import { setImmediate as nextTurn } from "node:timers/promises";
import { dayLength } from "../../model/dates";
import { firstIdOf } from "../../model/id";
import { Statistics_Login, Statistics_Module } from "../../model/startup";
import type { Server } from "../runtime/action";

/** Forgets who used what once that is older than `UsageDays`: a large company writes a million records a day. */
export async function forgetUsage({ db, now, settings }: Pick<Server, "db" | "now" | "settings">): Promise<void> {
  const oldest = firstIdOf(now().getTime() - settings.UsageDays * dayLength);
  for (const type of [Statistics_Login, Statistics_Module]) {
    const forgetSome = () =>
      db.sql`DELETE FROM ${type} WHERE id IN (SELECT id FROM ${type} WHERE id < ${oldest} LIMIT 500) RETURNING id`;
    while (db.isOpen && forgetSome().length) await nextTurn();
  }
}
