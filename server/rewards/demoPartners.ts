import type { Company } from "../company/demoCompany";
import type { Db } from "../runtime/db";
import { HrPartner } from "./approval";

/** Esra looks after Zeynep. Hasan has nobody yet. */
export function seedPartners(db: Db, { users: { zeynep, esra } }: Company): void {
  db.insert(HrPartner, { Manager: zeynep.employee.id, Partner: esra.employee.id });
}
