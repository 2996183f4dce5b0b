import { AccountEmployeeBenefit, standingOf } from "../../model/benefits";
import { currentAccount } from "../patterns/current";
import { find, refresh } from "../runtime/objects";
import { server } from "../runtime/server";
import { synchronise } from "../runtime/sync";
import type { ShownCoupon } from "./views";

export const DS_AccountEmployeeOnDate = () => ownCoupons("active");
export const DS_AccountEmployeePast = () => ownCoupons("past");

/** Fetches the coupons. Meanwhile, and when the server can't be reached, the page shows those on the phone. */
export async function OL_Benefit(): Promise<void> {
  try {
    await synchronise([]);
  } catch (error) {
    console.error(error, "An error occured refreshing employeebenefirview.");
  }
  // A day may have begun since the lists were drawn.
  refresh(AccountEmployeeBenefit);
}

/** Whether the coupon on the screen was handed over meanwhile. Without an answer, its code can still be scanned. */
export async function DS_AccountEmployeeBenefit(coupon: AccountEmployeeBenefit, shown: ShownCoupon): Promise<void> {
  try {
    coupon.Visible = await server.benefits.isDelivered({ QrCode: coupon.QRCode });
    shown.IsOutOfReach = false;
  } catch {
    shown.IsOutOfReach = true;
  }
}

function ownCoupons(standing: "active" | "past"): AccountEmployeeBenefit[] {
  const own = find(AccountEmployeeBenefit, { AccountEmployeeBenefit_Account: currentAccount() });
  const now = new Date();
  return own.filter((coupon) => standingOf(coupon, coupon.AccountEmployeeBenefit_EmployeeBenefit, now) === standing);
}
