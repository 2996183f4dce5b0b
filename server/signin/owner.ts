import { Account } from "../../model/account";
import { Employee } from "../company/company";
import { rolesOf } from "../runtime/accounts";
import type { Session } from "../runtime/action";

/** Whose a phone number or an e-mail address is. */
interface Ownership {
  /** The account that it opens. */
  owner?: string;
  /** Whether several could be meant: then it opens none, or people would read each other's payslips. */
  isShared: boolean;
  /** For the log: why it opens none, though somebody has it. */
  problem?: string;
}

/**
 * Who signs in by what these accounts have in common. Numbers and addresses pass on from those who have left, whose
 * accounts have no roles.
 */
export function ownershipOf({ db }: Session, accounts: readonly (string | undefined)[]): Ownership {
  const known = [...new Set(accounts)].filter((account) => account !== undefined);
  const present = known.filter((account) => rolesOf(db, account).length);
  const [owner, other] = present;
  if (owner && !other) return { owner, isShared: false };
  const numbers = (other ? present : known).map(
    (id) => db.first(Employee, { Employee_Account: id })?.EmployeeNumber || db.get(Account, id)?.Name,
  );
  const reason = other ? "several people have it" : "whoever has it has no roles";
  return { isShared: !!other, problem: known.length ? `${reason}: ${numbers.join(", ")}` : undefined };
}
