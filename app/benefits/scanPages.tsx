/*
 * Lets staff hand over a coupon by scanning its QR code, and confirms the delivery. One view
 * object ties the steps together: a code that is found fills it with the coupon and raises
 * QRPopup, which brings up the question. Yes sends the delivery and leads to the success page; no
 * only lowers the flag, and scanning goes on.
 */
import { couponTypes } from "../../model/benefits";
import { atCompany } from "../../model/dates";
import { couponOwners, couponStaff } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { DataView } from "../runtime/DataView";
import { formatDay } from "../runtime/format";
import { page } from "../runtime/pages";
import { open } from "../runtime/stack";
import { cancel, no, yes } from "../runtime/systemTexts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { ModalBox } from "../widgets/ModalBox";
import { Scanner } from "../widgets/Scanner";
import { Text } from "../widgets/Text";
import { ACT_LinkQRCodeWithSample_2, ACT_QRConfirm, ACT_QRDecline, DS_SampleQRCode } from "./scan";
import type { LinkSampleNumberViewModel } from "./views";

page("Kalto_Benefit_Mobile.ScanQRCode", {
  title: ["QR kod ile teslim et", "Benefit coupons"],
  layout: "BottomBar_AppsArea",
  class: "backgroundPrimary",
  // QRPopup both holds the scanner and shows the question, so that another code doesn't take the
  // place of the coupon being asked about. If the delivery fails, ACT_QRConfirm raises the flag
  // again and the question returns with the same view, whose id marks the second try as the same
  // attempt.
  content: () => (
    <DataView source={DS_SampleQRCode} may={[...couponOwners, ...couponStaff]}>
      {(view) => (
        <Container class="benefitScanPage">
          <Scanner
            class="benefitBarcodeScanner"
            onCode={(code) => ACT_LinkQRCodeWithSample_2(view, code)}
            held={view.QRPopup}
            may={couponOwners}
          />
          <Button
            class="btnSecondary"
            caption={cancel}
            for={couponStaff}
            onTap={() => open("Kalto_Benefit_Mobile.DeliverHelp")}
          />
          {view.QRPopup && <Question of={view} />}
        </Container>
      )}
    </DataView>
  ),
});

/** Large and short: staff read it at arm's length, with a queue waiting. */
const Question = ({ of: view }: { of: LinkSampleNumberViewModel }) => {
  const day = formatDay(atCompany(view.StartDate));
  const [turkish, english] = couponTypes[view.CouponType];
  // Closing the box counts as a no: both lower QRPopup and send nothing to the server.
  return (
    <ModalBox class="shiftPlanPopup" for={couponStaff} onClose={() => ACT_QRDecline(view)}>
      <Text class="shiftHeader" heading={2} text={[`${turkish} , ${day}`, `${english} , ${day}`]} />
      <Text class={["shiftText", "textLarge"]} text={["Teslim edilsin mi?", "Should it be delivered?"]} />
      <Container class="benefitAnswers">
        <Button class="shiftNoButton" caption={no} for={couponStaff} onTap={() => ACT_QRDecline(view)} />
        <Button class="shiftYesButton" caption={yes} for={couponStaff} onTap={() => ACT_QRConfirm(view)} />
      </Container>
    </ModalBox>
  );
};

page(
  "Kalto_Benefit_Mobile.Benefit_Delivery_Success_Info",
  infoPage(["Ayniyat teslim edildi.", "Delivered!"], {
    kind: "done",
    // The scan page was closed with its view when this page opened, so OK opens it anew and the
    // next coupon gets a view, and thus an attempt, of its own.
    onOk: () =>
      open("Kalto_Benefit_Mobile.ScanQRCode", {}, { close: "Kalto_Benefit_Mobile.Benefit_Delivery_Success_Info" }),
  }),
);
