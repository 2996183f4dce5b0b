import { Delegation } from "../company/delegation";
import type { Company } from "../company/demoCompany";
import type { Db } from "../runtime/db";
import { addPicture, ShopAccount } from "./people";

/** Everybody has a picture to change, and money in the group's shop. */
export function seedPeople(db: Db, { users }: Company): void {
  for (const { account, profile, employee } of Object.values(users)) {
    addPicture(db, profile);
    const Balance = employee.BlueCollar ? 1850 : 1250.5;
    db.insert(ShopAccount, { Balance, ShopAccount_Account: account.id });
  }
}

/** The operations director is away for two weeks; the product manager stands in for him. */
export function seedDelegations(db: Db, { users, day }: Company): void {
  const { kemal, zeynep } = users;
  const people = { Giver: kemal.employee.id, Receiver: zeynep.employee.id };
  db.insert(Delegation, { ...people, StartDate: day(-3), EndDate: day(11), CreatedOn: day(-4, 16) });
}
