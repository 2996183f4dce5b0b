import * as v from "valibot";
import { AccountEmployeeBenefit, couponSites } from "../../model/benefits";
import { couponOwners, couponStaff } from "../../model/roles";
import { personWith } from "../company/company";
import { action, Refusal, scannedCode, text } from "../runtime/action";
import { activeBenefitOf, couponWith, handOver, holdersAt, isHandedOver, openBenefitOf, servesAt } from "./coupons";

/** The longest list of people. */
const longest = 50;

const site = v.picklist(couponSites);

export const benefits = {
  /** Whether the user's own coupon was handed over. Phones that show one ask every second. */
  isDelivered: action(
    { QrCode: text },
    ({ QrCode }, { db, account, bring }) => {
      const coupon = db.first(AccountEmployeeBenefit, { QRCode: QrCode });
      if (coupon?.AccountEmployeeBenefit_Account !== account.id || !isHandedOver(db, coupon)) return false;
      bring(AccountEmployeeBenefit, [coupon]);
      return true;
    },
    couponOwners,
  ),

  /** The people who have coupons at a site; all of them if the text to search for is empty. */
  employees: action(
    { Site: site, Search: text },
    ({ Site, Search }, session) => {
      if (!servesAt(session, Site)) throw new Refusal("forbidden", `coupons at ${Site}`);
      const found = holdersAt(session.db, Site, Search, longest + 1);
      return {
        Employees: found.slice(0, longest).map(({ FullName, EmployeeNumber }) => ({ FullName, PNR: EmployeeNumber })),
        HasMore: found.length > longest,
      };
    },
    couponStaff,
  ),

  /** What somebody can be given at a site now. */
  coupons: action(
    { Site: site, PNR: text },
    ({ Site, PNR }, session) => {
      const { db } = session;
      const { Employee_Account: owner } = personWith(db, PNR) ?? {};
      if (!owner) return [];
      return db.all(AccountEmployeeBenefit, { AccountEmployeeBenefit_Account: owner }).flatMap((coupon) => {
        const benefit = openBenefitOf(session, coupon);
        if (benefit?.Site !== Site) return [];
        return [{ Coupon: coupon.id, CouponType: benefit.CouponType, ExpiryDate: benefit.ExpiryDate }];
      });
    },
    couponStaff,
  ),

  /** What can be handed over for this code now, if anything, and whether the user may do that. */
  find: action(
    { QRCode: scannedCode },
    ({ QRCode }, session) => {
      const coupon = couponWith(session.db, QRCode);
      const benefit = coupon && activeBenefitOf(session, coupon);
      if (!benefit) return;
      const { CouponType, StartDate, Site } = benefit;
      return { CouponType, StartDate, IsHere: servesAt(session, Site) };
    },
    couponStaff,
  ),

  /** Hands a coupon over by its code; false when it can't be. */
  deliverByCode: action(
    { QRCode: scannedCode, Attempt: text },
    ({ QRCode, Attempt }, session) => handOver(session, couponWith(session.db, QRCode), Attempt),
    couponStaff,
  ),

  /** Hands over a coupon that was found by its owner's name; false when it can't be. */
  deliver: action(
    { Coupon: text, Attempt: text },
    ({ Coupon, Attempt }, session) => handOver(session, session.db.get(AccountEmployeeBenefit, Coupon), Attempt),
    couponStaff,
  ),
};
