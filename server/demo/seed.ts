import { Account } from "../../model/account";
import { type Company, demoPassword, seedCompany } from "../company/company";
import { seedHome } from "../home/home";
import { seedInbox } from "../home/inbox";
import { seedJobs } from "../news/jobs";
import { seedNews } from "../news/newsStories";
import { seedDelegations } from "../people/delegations";
import { seedPeople } from "../people/people";
import { hashPassword } from "../runtime/accounts";
import type { Server } from "../runtime/action";
import type { Db } from "../runtime/db";
import { seedStartup } from "../shell/startup";
import { seedTasks } from "../tasks/taskSystem";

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
