import { AccountEmployeeBenefit, type CouponSite, type CouponType, EmployeeBenefit } from "../../model/benefits";
import type { Company } from "../company/demoCompany";
import { type Db, everyone } from "../runtime/db";
import { grantCoupon } from "./coupons";

/** Ayşe and Mehmet have coupons of both sites: some to use, some used, some whose time is over or has yet to come. */
export function seedBenefits(db: Db, { users, day }: Company): void {
  for (const { starts, ends, isUsed, ...values } of grants) {
    const dates = { StartDate: day(starts), ExpiryDate: day(ends, 18) };
    const benefit = db.insert(EmployeeBenefit, { ...values, ...dates }, everyone);
    for (const { employee } of [users.ayse, users.mehmet]) {
      const { id } = grantCoupon(db, employee, benefit);
      if (isUsed) db.update(AccountEmployeeBenefit, id, { Past: true });
    }
  }
}

const grants: { CouponType: CouponType; Site: CouponSite; starts: number; ends: number; isUsed?: true }[] = [
  { CouponType: "Meal", Site: "main", starts: -5, ends: 25 },
  { CouponType: "FoodParcel", Site: "tilvan", starts: -12, ends: 18 },
  { CouponType: "WorkClothes", Site: "main", starts: -20, ends: 40 },
  { CouponType: "HolidayGift", Site: "tilvan", starts: -60, ends: 30, isUsed: true },
  { CouponType: "Meal", Site: "main", starts: -35, ends: -5 },
  { CouponType: "SchoolSupplies", Site: "main", starts: 14, ends: 60 },
];
