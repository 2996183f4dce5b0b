/*
 * Runs once per database: a single account is enough to skip it. The company goes in first,
 * because the features' data builds on it.
 */
import { Account } from "../../model/account";
import { demoPassword, seedCompany } from "../company/company";
import type { Feature } from "../feature";
import { hashPassword } from "../runtime/accounts";
import type { Server } from "../runtime/action";

/** Fills an empty database with the demo company. */
export const seed =
  (features: readonly Feature[]) =>
  async ({ db, now }: Server): Promise<void> => {
    if (db.first(Account)) return;
    // Hashed beforehand, since the transaction's callback is synchronous and can't await.
    const password = await hashPassword(demoPassword);
    db.transaction(() => {
      const company = seedCompany(db, now(), password);
      for (const { demoData = [] } of features) for (const add of demoData) add(db, company);
    });
  };
