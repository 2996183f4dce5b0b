/*
 * Shows the user's own coupons in two tabs, active and past, and opens an active one as a QR code
 * to be scanned. The lists read the coupons kept on the phone, which a synchronisation brings up
 * to date when the page loads or resumes. On the code page a timer keeps asking the server whether
 * the coupon was handed over and writes the answer into the coupon itself. That switches the page
 * from the code to the notice of delivery.
 */
import { AccountEmployeeBenefit, couponTypes, type EmployeeBenefit } from "../../model/benefits";
import { couponOwners } from "../../model/roles";
import { PictureHead } from "../patterns/PictureHead";
import { DataView } from "../runtime/DataView";
import { create } from "../runtime/objects";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { cancel } from "../runtime/systemTexts";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Empty } from "../widgets/Empty";
import { Icon } from "../widgets/Icon";
import * as icons from "../widgets/icons";
import { ListView } from "../widgets/ListView";
import { QrCode } from "../widgets/QrCode";
import { Tab, TabContainer } from "../widgets/TabContainer";
import { Text } from "../widgets/Text";
import { Timer } from "../widgets/Timer";
import { CouponLines } from "./CouponLines";
import { DS_AccountEmployeeBenefit, DS_AccountEmployeeOnDate, DS_AccountEmployeePast, OL_Benefit } from "./coupons";
import picture from "./pictures/coupons.svg";
import { ShownCoupon } from "./views";

// OL_Benefit catches a failed synchronisation itself and refreshes the coupons either way, so the
// page also works offline, and on resuming a coupon that has expired meanwhile moves to the other
// tab.
page("Kalto_Benefit_Mobile.EmployeeBenefitView", {
  title: ["Yardım Kuponlarım", "Benefit Coupons"],
  layout: "BottomBar_Documents",
  load: OL_Benefit,
  resume: OL_Benefit,
  // Both sources name AccountEmployeeBenefit, the class that OL_Benefit refreshes; keep the two in
  // step, or the lists may show old coupons. Only the active list reacts to a tap, so no code can
  // be opened from the past ones.
  content: () => (
    <>
      <PictureHead picture={picture} />
      <Container class="overviewContent">
        <TabContainer class="benefitTab">
          <Tab title={["Aktif", "Active"]}>
            <DataView source={DS_AccountEmployeeOnDate} of={AccountEmployeeBenefit} may={couponOwners}>
              {(coupons) => (
                <ListView
                  class="benefitList"
                  of={coupons}
                  page={10}
                  onTap={(coupon) => open("Kalto_Benefit_Mobile.QrCodeDetail", { AccountEmployeeBenefit: coupon })}
                  may={couponOwners}
                  empty={<None text={["Kullanabileceğiniz kupon yok.", "You have no coupons to use."]} />}
                >
                  {({ AccountEmployeeBenefit_EmployeeBenefit: benefit }) => (
                    <Row class="benefitContainer">
                      <CouponLines of={benefit} labels={["Coupon Type", "Expire Date"]} />
                      <Icon class="benefitIcon" of={icons.qrCode} />
                    </Row>
                  )}
                </ListView>
              )}
            </DataView>
          </Tab>
          <Tab title={["Geçmiş", "Past"]}>
            <DataView source={DS_AccountEmployeePast} of={AccountEmployeeBenefit} may={couponOwners}>
              {(coupons) => (
                <ListView
                  class="benefitList"
                  of={coupons}
                  page={10}
                  empty={<None text={["Geçmiş kuponunuz yok.", "You have no past coupons."]} />}
                >
                  {({ AccountEmployeeBenefit_EmployeeBenefit: benefit }) => (
                    <Row class="benefitContainer">
                      <CouponLines of={benefit} />
                    </Row>
                  )}
                </ListView>
              )}
            </DataView>
          </Tab>
        </TabContainer>
      </Container>
    </>
  ),
});

// The page is given the coupon object and not a copy of its fields, because
// DS_AccountEmployeeBenefit sets Visible on that very object.
page("Kalto_Benefit_Mobile.QrCodeDetail", {
  title: ["QR kod", "Qr Code"],
  layout: "Plain_PopOver",
  class: "backgroundSecondary",
  // ShownCoupon is made for this visit and holds only whether the last question went unanswered,
  // which is no property of the coupon. The timer stands outside the choice between the two
  // pictures, so it runs whichever is shown. A failed question sets IsOutOfReach and leaves
  // Visible as it was: a delivered coupon doesn't turn back into a code when the connection drops.
  content: ({ AccountEmployeeBenefit: coupon }) => (
    <DataView source={() => create(ShownCoupon)} may={couponOwners}>
      {(shown) => (
        <Container class="benefitCode">
          <Timer every={1} run={() => DS_AccountEmployeeBenefit(coupon, shown)} />
          {coupon.Visible ? <Delivered /> : <Code of={coupon} isOutOfReach={shown.IsOutOfReach} />}
          <Button
            class="btnSecondary"
            caption={cancel}
            for={couponOwners}
            onTap={() =>
              open("Kalto_Benefit_Mobile.EmployeeBenefitView", {}, { close: "Kalto_Benefit_Mobile.QrCodeDetail" })
            }
          />
        </Container>
      )}
    </DataView>
  ),
});

/**
 * The picture gets the code unchanged; only the text to read has spaces. "ABCDEFGHIJ" becomes
 * "ABCD EFGH IJ", and "ABCDEFGH" becomes "ABCD EFGH" with no space at the end, because a group is
 * matched only when another character follows. Being offline adds a warning below and never hides
 * the code.
 */
const Code = ({ of: coupon, isOutOfReach }: { of: AccountEmployeeBenefit; isOutOfReach: boolean }) => (
  <>
    <Text class="benefitDone" text={typeOf(coupon.AccountEmployeeBenefit_EmployeeBenefit)} />
    <QrCode class="benefitCodePicture" text={coupon.QRCode} label={["Kuponun QR kodu", "The coupon's QR code"]} />
    {/* Desks without a camera type the code: groups of four are easier to read out. */}
    <Text class="benefitCodeText" text={coupon.QRCode.replace(/.{4}(?=.)/g, "$& ")} />
    {isOutOfReach && (
      <Text
        class={["textCenter", "textWarning"]}
        text={["Bağlantı yok. Kodunuz yine de okutulabilir.", "You are offline. Your code can still be scanned."]}
      />
    )}
  </>
);

/**
 * Takes the place of the code, so a coupon that was handed over is no longer held out for
 * scanning.
 */
const Delivered = () => (
  <>
    <Container class={["infoIcon", "infoIconDone"]}>
      <Icon class="imageMedium" of={icons.check} />
    </Container>
    <Text class="benefitDone" text={["Başarıyla teslim edildi.", "It was delivered successfully."]} />
  </>
);

const None = ({ text }: { text: Wording }) => <Empty icon={icons.gift} text={text} />;

/**
 * Without a linked benefit the title is empty, but the code below it is still shown.
 */
const typeOf = (benefit: EmployeeBenefit | undefined): Wording => (benefit ? couponTypes[benefit.CouponType] : "");
