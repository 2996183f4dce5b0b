import { randomBytes } from "node:crypto";
import { Account } from "../../model/account";
import { AccountEmployeeBenefit, type CouponSite, EmployeeBenefit, standingOf } from "../../model/benefits";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { latin } from "../../model/latin";
import { couponStaff, tilvanCouponStaff } from "../../model/roles";
import { Employee, worksHere } from "../company/company";
import type { Session } from "../runtime/action";
import type { Db } from "../runtime/db";

/** Gives somebody with an account a coupon for a benefit. */
export function grantCoupon(
  db: Db,
  employee: Row<Employee>,
  benefit: Row<EmployeeBenefit>,
): Row<AccountEmployeeBenefit> {
  const { id: Holder_Employee, FullName, EmployeeNumber, Employee_Account } = employee;
  if (!Employee_Account) throw new Error(`${EmployeeNumber} has no account to show a coupon with`);
  const id = `${benefit.Site} ${Holder_Employee}`;
  const SearchName = `${latin(FullName)} ${EmployeeNumber} ${markOf(benefit.Site)}`;
  // Their name or number may be another than at the last coupon.
  if (db.get(Holder, id)) db.update(Holder, id, { SearchName });
  else db.insert(Holder, { id, Holder_Employee, SearchName });
  const references = {
    AccountEmployeeBenefit_Account: Employee_Account,
    AccountEmployeeBenefit_EmployeeBenefit: benefit.id,
  };
  return db.insert(AccountEmployeeBenefit, { QRCode: newCode(), ...references }, Employee_Account);
}

/** The first of those who have coupons for a site, by words of their names or by their numbers. */
export function holdersAt(db: Db, site: CouponSite, text: string, most: number): Row<Employee>[] {
  const words = latin(text).split(" ").filter(Boolean);
  const holderOf = ({ Holder_Employee }: Row<Holder>) =>
    [db.get(Employee, Holder_Employee)].flatMap((person) => (person && worksHere(db, person) ? person : []));
  const isHere = (holder: Row<Holder>) => holderOf(holder).length > 0;
  return db.search(Holder, "SearchName", [markOf(site), ...words], most, isHere).flatMap(holderOf);
}

/** The coupon with this code, as the camera read it or as somebody typed it. */
export function couponWith(db: Db, code: string): Row<AccountEmployeeBenefit> | undefined {
  const typed = code.replace(/\s/g, "").toUpperCase();
  return db.first(AccountEmployeeBenefit, { QRCode: typed.replace(/O/g, "0").replace(/[IL]/g, "1") });
}

/** What a coupon is for, if this member of the staff may hand it over now. */
export function openBenefitOf(session: Session, coupon: Row<AccountEmployeeBenefit>): Row<EmployeeBenefit> | undefined {
  const benefit = activeBenefitOf(session, coupon);
  return benefit && servesAt(session, benefit.Site) ? benefit : undefined;
}

/** The same at whichever site. */
export function activeBenefitOf({ db, now }: Session, coupon: Row<AccountEmployeeBenefit>) {
  const benefit = db.get(EmployeeBenefit, coupon.AccountEmployeeBenefit_EmployeeBenefit);
  return benefit && standingOf(coupon, benefit, now()) === "active" ? benefit : undefined;
}

export const servesAt = ({ hasRole }: Session, site: CouponSite) =>
  hasRole(site === "main" ? couponStaff : tilvanCouponStaff);

/**
 * Hands a coupon over, once; false when it can't be. Whoever did not get the answer tries again with the same
 * `attempt`, and learns that it is done.
 */
export function handOver(session: Session, coupon: Row<AccountEmployeeBenefit> | undefined, Attempt: string): boolean {
  const { db, account, profile, now } = session;
  if (!coupon) return false;
  const Handover_Coupon = coupon.id;
  const Handover_Staff = account.id;
  if (db.first(Handover, { Handover_Coupon, Handover_Staff, Attempt })) return true;
  const benefit = openBenefitOf(session, coupon);
  if (!benefit) return false;
  db.insert(Handover, { Handover_Coupon, Handover_Staff, Attempt, Firm: profile.FirmCode, HandedOverOn: now() });
  db.update(AccountEmployeeBenefit, coupon.id, { Past: true });
  forgetHolder(db, coupon.AccountEmployeeBenefit_Account, benefit.Site);
  return true;
}

/** Takes somebody to whom everything was handed over off the list of the site's staff. */
function forgetHolder(db: Db, owner: string | undefined, site: CouponSite): void {
  const left = db
    .all(AccountEmployeeBenefit, { AccountEmployeeBenefit_Account: owner, Past: false })
    .map((coupon) => db.get(EmployeeBenefit, coupon.AccountEmployeeBenefit_EmployeeBenefit));
  const person = db.first(Employee, { Employee_Account: owner });
  if (person && !left.some((benefit) => benefit?.Site === site)) db.remove(Holder, `${site} ${person.id}`);
}

export const isHandedOver = (db: Db, { id }: Row<AccountEmployeeBenefit>) =>
  !!db.first(Handover, { Handover_Coupon: id });

/** That a coupon was handed over, by whom and for which firm. */
export class Handover extends Entity {
  static stored = stored<Handover>("Kalto_Benefit.Handover", "server");
  Firm = "";
  HandedOverOn = date();
  Attempt = "";
  Handover_Coupon = one(() => AccountEmployeeBenefit);
  Handover_Staff = one(() => Account);
}

/** That somebody has coupons for a site which were not handed over. Its staff search only among these people. */
export class Holder extends Entity {
  static stored = stored<Holder>("Kalto_Benefit.Holder", "server", { lookups: ["SearchName"] });
  /** Name, number and the mark of the site. */
  SearchName = "";
  Holder_Employee = one(() => Employee);
}

const markOf = (site: CouponSite) => `@${site}`;

/**
 * A hundred random bits. Digits and capitals make a small QR code; O, I and L are left out, since `couponWith` reads
 * them as 0 and 1.
 */
const newCode = () => Array.from(randomBytes(20), (byte) => letters[byte % letters.length]).join("");
const letters = "0123456789ABCDEFGHJKMNPQRSTVWXYZ";
