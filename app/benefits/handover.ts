/*
 * Leads from a site to an employee and on to handing over that employee's coupons. The site is
 * kept in the search view for finding employees and must be given again when the coupons are
 * fetched.
 */
import type { CouponSite } from "../../model/benefits";
import { Told } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { create, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { AccountWithBenefit, BenefitCoupons, EmployeeHelpOverview } from "./views";

/** The business has one flow for each site (`…` and `…_Tilvan`); here it is one flow with the site as a parameter. */

export const searchPages = {
  main: "Kalto_Benefit_Mobile.EmployeeSearch_View",
  tilvan: "Kalto_Benefit_Mobile.EmployeeSearch_View_Tilvan",
} as const;

export const ACT_NavigateToSearchEmployee = (Site: CouponSite) =>
  open(searchPages[Site], { EmployeeHelpOverview: create(EmployeeHelpOverview, { Site }) });

/** Everybody with coupons at the site, until there are enough letters to search by. */
export async function DS_FirmEmployee(view: EmployeeHelpOverview): Promise<AccountWithBenefit[]> {
  const { Site, Search } = view;
  // With "Al" the server is sent an empty search; "Ali", at three letters, is sent as typed.
  const { Employees, HasMore } = await server.benefits.employees({ Site, Search: Search.length > 2 ? Search : "" });
  view.HasMore = HasMore;
  return Employees.map((employee) => create(AccountWithBenefit, employee));
}

export async function ACT_NavigateCurrentAcountEmployeeBenefit(
  Site: CouponSite,
  employee: AccountWithBenefit,
): Promise<void> {
  // Fetched before the page opens, so a failed request leaves the user on the search page.
  const coupons = await server.benefits.coupons({ Site, PNR: employee.PNR });
  employee.Coupons = coupons.map((coupon) => create(BenefitCoupons, coupon));
  await open(
    "Kalto_Benefit_Mobile.CurrentAcountEmployeeBenefit_View",
    { AccountWithBenefit: employee },
    { title: employee.FullName },
  );
}

/**
 * A coupon leaves this list once ACT_SaveDeliver has set Delivered on it.
 */
export const DS_CurrentAccountEmployeeOnDate = ({ Coupons }: AccountWithBenefit): BenefitCoupons[] =>
  sortBy(
    Coupons.filter(({ Delivered }) => !Delivered),
    ({ ExpiryDate }) => ExpiryDate,
  );

export async function ACT_SaveDeliver(coupon: BenefitCoupons): Promise<void> {
  // Attempt is the id of the coupon object, so trying again with the same object sends the same
  // value. A false answer throws before the message of success.
  coupon.Delivered = await server.benefits.deliver({ Coupon: coupon.Coupon, Attempt: coupon.id });
  if (!coupon.Delivered) throw new Told(["Kupon bulunamadı.", "The coupon was not found."]);
  await inform("Delivered!");
}
