/*
 * Defines the page that scans a sample's code and the two pages that tell how it went. A scanned
 * code goes to ACT_LinkQRCodeWithSample, which opens the sample or, when none is found, the error
 * page.
 */
import { researchers } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { page } from "../runtime/pages";
import { leavePages, open } from "../runtime/stack";
import { cancel } from "../runtime/systemTexts";
import { Button } from "../widgets/Button";
import { Container } from "../widgets/Container";
import { Scanner } from "../widgets/Scanner";
import { ACT_LinkQRCodeWithSample } from "./scan";

page("Kalto_Sample.SampleQR_View", {
  title: ["Mirt QR Kod Okut", "MIRT Scan QR Code"],
  layout: "BottomBar_AppsArea",
  class: "backgroundPrimary",
  content: () => (
    <Container class="benefitScanPage" for={researchers}>
      <Scanner class="barcodeScanner" onCode={ACT_LinkQRCodeWithSample} may={researchers} />
      <Button class="btnSecondary" caption={cancel} onTap={() => leavePages()} />
    </Container>
  ),
});

// Opened without closing the scan page, which stays beneath it for another try.
page(
  "Kalto_Sample.Sample_Error_Page",
  infoPage(["Numune bulunamadı, lütfen tekrar deneyin.", "Sample not found, please try again."], { kind: "failed" }),
);

page(
  "Kalto_Sample.Sample_Info_Page",
  infoPage(["Yorum başarıyla gönderildi.", "Comment is added successfully!"], {
    kind: "done",
    // Closes this page while opening the apps, so that going back doesn't show the message again.
    onOk: () => open("Kalto_Mobile.Apps", {}, { close: "Kalto_Sample.Sample_Info_Page" }),
  }),
);
