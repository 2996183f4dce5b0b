import { Account } from "../../model/account";
import { employeeOf } from "../company/company";
import { userNames } from "../company/demoCompany";
import type { Server } from "../runtime/action";

/** Everybody who can sign in to the demo. */
export const peopleOf = ({ db }: Server) =>
  db.all(Account, { Name: userNames }).map((account) => employeeOf({ db, account }));
