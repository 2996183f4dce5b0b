import { Account } from "../model/account";
import { type Company, demoPassword, seedCompany } from "./company";
import { seedDelegations } from "./delegations";
import { seedHome } from "./home";
import { seedInbox } from "./inbox";
import { seedJobs } from "./jobs";
import { seedNews } from "./newsStories";
import { seedPeople } from "./people";
import { hashPassword } from "./runtime/accounts";
import type { Server } from "./runtime/action";
import type { Db } from "./runtime/db";
import { seedStartup } from "./startup";
import { seedTasks } from "./taskSystem";

/** The features with demo data of their own. */
const features: ((db: Db, company: Company) => void)[] = [
  seedDelegations,
  seedNews,
  seedJobs,
  seedInbox,
  seedHome,
  seedPeople,
  seedStartup,
  seedTasks,
];

/** Fills an empty database with the demo company. */
export async function seed({ db, now }: Server): Promise<void> {
  if (db.first(Account)) return;
  const password = await hashPassword(demoPassword);
  db.transaction(() => {
    const company = seedCompany(db, now(), password);
    for (const seedFeature of features) seedFeature(db, company);
  });
}
