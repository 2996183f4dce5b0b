import type { CouponSite, CouponType } from "../../model/benefits";
import { date, Entity } from "../../model/entity";

/** A coupon while its owner shows it. */
export class ShownCoupon extends Entity {
  /** Whether the server can't say what has become of it. */
  IsOutOfReach = false;
}

/** The staff's search for people with coupons at a site. */
export class EmployeeHelpOverview extends Entity {
  Search = "";
  Site: CouponSite = "main";
  HasMore = false;
}

/** Somebody with coupons, as the staff see them. */
export class AccountWithBenefit extends Entity {
  FullName = "";
  PNR = "";
  Coupons: readonly BenefitCoupons[] = [];
}

export class BenefitCoupons extends Entity {
  /** Its id on the server. */
  Coupon = "";
  CouponType: CouponType = "Meal";
  ExpiryDate = date();
  Delivered = false;
}

/** A coupon that the staff have scanned. */
export class LinkSampleNumberViewModel extends Entity {
  QRCode = "";
  CouponType: CouponType = "Meal";
  StartDate = date();
  /** Whether the user is being asked to hand it over. */
  QRPopup = false;
}
