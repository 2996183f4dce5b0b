import { Account, Language, languageCodes } from "../model/account";
import { demoAddress, demoPassword, seedCompany } from "./company/demoCompany";
import type { Feature } from "./feature";
import { hashPassword } from "./runtime/accounts";
import type { Server } from "./runtime/action";
import { type Db, everyone } from "./runtime/db";
import { SettingError } from "./runtime/settings";

/** Fills an empty database: with what every company needs and, in the demo, with people who work there. */
export const seed =
  (features: readonly Feature[]) =>
  async ({ db, now, settings }: Server): Promise<void> => {
    if (db.first(Language)) return checkPeople(db, settings.Demo);
    const password = settings.Demo ? await hashPassword(demoPassword) : "";
    db.transaction(() => {
      for (const Code of languageCodes) db.insert(Language, { Code }, everyone);
      for (const { basics = [] } of features) for (const add of basics) add(db);
      if (!settings.Demo) return;
      const company = seedCompany(db, now(), password);
      for (const { demoData = [] } of features) for (const add of demoData) add(db, company);
    });
  };

/** Anybody may sign in as anybody in the demo, so real people and those of the demo never share a server. */
function checkPeople(db: Db, isDemo: boolean): void {
  const areMadeUp = !!db.first(Account, { Email: demoAddress("Ayşe Demir") });
  if (areMadeUp === isDemo) return;
  throw new SettingError(
    isDemo
      ? "This database is not the demo's, and the demo lets anybody sign in as anybody: set Demo=false, or choose an empty DATA_DIR"
      : "This database holds the demo company, whose passwords everybody knows: choose an empty DATA_DIR",
  );
}
