/*
 * Draws a coupon's type and its last day of use in Turkish and English, with English labels that
 * the caller may replace.
 */
import { type CouponType, couponTypes } from "../../model/benefits";
import { atCompany } from "../../model/dates";
import { formatDay } from "../runtime/format";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";

interface Props {
  /**
   * Undefined is accepted because a coupon's link to its benefit may be missing; nothing is drawn
   * then.
   */
  of: { CouponType: CouponType; ExpiryDate?: Date } | undefined;
  /** What the lines are called in English. */
  labels?: readonly [type: string, expiry: string];
}

/** What a coupon is for, and until when. */
export function CouponLines({ of: coupon, labels: [type, expiry] = ["Coupon type", "Expire date"] }: Props) {
  if (!coupon) return null;
  const [turkish, english] = couponTypes[coupon.CouponType];
  // Worked out once, so that both languages show the same day.
  const day = formatDay(atCompany(coupon.ExpiryDate));
  return (
    <Container class="benefitLines">
      <Text class="benefitBoldText" text={[`Kupon tipi: ${turkish}`, `${type}: ${english}`]} />
      <Text class="benefitInfo" text={[`Son kullanım tarihi: ${day}`, `${expiry}: ${day}`]} />
    </Container>
  );
}
