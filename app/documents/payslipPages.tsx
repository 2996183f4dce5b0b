/*
 * Defines the payslip's overview, its PDF page and the notice for a payslip that could not be had.
 * The overview receives the server's whole answer, which already holds the PDF, so the button
 * shows it without a further request.
 */
import { employees } from "../../model/roles";
import { infoPage } from "../patterns/infoPage";
import { PictureHead } from "../patterns/PictureHead";
import { pdfPage } from "../patterns/pdfPage";
import { formatAmount } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Button } from "../widgets/Button";
import { Container, Row } from "../widgets/Container";
import { Text } from "../widgets/Text";
import { ACT_DownloadPayslip, ACT_ShowPaylsipPDF } from "./payslip";
import picture from "./pictures/payslip.svg";

page("Kalto_Mobile.Payslip_Overview", {
  title: ["Bordro Güvenlik", "Payslip Security"],
  layout: "BottomBar_Documents",
  content: ({ DocumentView: { SelectedDate }, PayslipResponse: payslip }) => (
    <>
      <PictureHead picture={picture} />
      <Container class={["overviewCardContainer", "gapMedium"]}>
        <Text heading={5} text={periodOf(SelectedDate)} />
        <Amount label={["Brüt Maaş", "Gross Salary:"]} of={payslip.Gross} />
        <Amount label={["Net Maaş", "Net Salary:"]} of={payslip.Net} />
        <Button caption={["PDF göster", "View PDF"]} for={employees} onTap={() => ACT_ShowPaylsipPDF(payslip)} />
      </Container>
    </>
  ),
});

/**
 * The empty second argument belongs to `formatAmount` and sets these lines apart from the letters,
 * which leave it out.
 */
const Amount = ({ label, of: value }: { label: Wording; of: number }) => (
  <Row class="payslipLine">
    <Text text={label} />
    <Text class="payslipAmount" text={formatAmount(value, "")} />
  </Row>
);

/**
 * Expects yyyyMM without a dash. "202403" gives the year "2024" and, through `Number("03")`, the
 * month 3, so the leading zero is gone from the text.
 */
function periodOf(month: string): Wording {
  const [year, number] = [month.slice(0, 4), Number(month.slice(4))];
  return [`${year} Yılı ${number}. Ay`, `Year: ${year}, Month: ${number}`];
}

page(
  "Kalto_Mobile.Payslip_View",
  pdfPage({ title: ["Bordrom", "Payslip"], layout: "BottomBar_NoScroll" }, ACT_DownloadPayslip),
);

// The text is a function of the page's parameters because the server words the message; a fixed
// pair would not do here.
page(
  "Kalto_Mobile.Payslip_Information_Page",
  infoPage(({ PayslipResponse }) => `${PayslipResponse.Message} \r\nE003`, { kind: "failed" }),
);
