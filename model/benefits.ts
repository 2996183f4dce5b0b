import { Account } from "./account";
import { startOf } from "./dates";
import { date, Entity, one, stored } from "./entity";
import { couponOwners } from "./roles";

export const couponSites = ["main", "tilvan"] as const;
export type CouponSite = (typeof couponSites)[number];

export const couponTypes = {
  Meal: ["Yemek kuponu", "Meal coupon"],
  FoodParcel: ["Erzak kolisi", "Food parcel"],
  WorkClothes: ["İş kıyafeti", "Work clothes"],
  SchoolSupplies: ["Kırtasiye paketi", "School supplies"],
  HolidayGift: ["Bayram hediyesi", "Holiday gift"],
} as const;
export type CouponType = keyof typeof couponTypes;

/** What the company grants, to many at once. */
export class EmployeeBenefit extends Entity {
  static stored = stored<EmployeeBenefit>("Kalto_Benefit.EmployeeBenefit", "down", { few: true, roles: couponOwners });
  CouponType: CouponType = "Meal";
  StartDate = date();
  ExpiryDate = date();
  /** Where its coupons are handed over. */
  Site: CouponSite = "main";
}

/** One coupon of one employee. */
export class AccountEmployeeBenefit extends Entity {
  static stored = stored<AccountEmployeeBenefit>("Kalto_Benefit.AccountEmployeeBenefit", "down", {
    lookups: ["QRCode"],
    roles: couponOwners,
  });
  /** Whoever can show it gets the benefit: long, random and good for one time. */
  QRCode = "";
  Past = false;
  /** On the phone only: the server has said that the coupon was handed over. */
  Visible = false;
  AccountEmployeeBenefit_Account = one(() => Account);
  AccountEmployeeBenefit_EmployeeBenefit = one(() => EmployeeBenefit);
}

/** On which of its owner's lists a coupon stands, if on any: its last day counts as past. */
export function standingOf(
  { Past }: { Past: boolean },
  { StartDate, ExpiryDate }: { StartDate?: Date; ExpiryDate?: Date } = {},
  now: Date,
): "active" | "past" | undefined {
  if (Past) return "past";
  if (!ExpiryDate) return undefined;
  if (startOf("day", ExpiryDate) < now) return "past";
  return !StartDate || startOf("day", StartDate) <= now ? "active" : undefined;
}
