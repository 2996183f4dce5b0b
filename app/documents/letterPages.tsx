/*
 * Defines the pages that show the salary letter, the bonus letter and the PDF of the work
 * permission letter. The two overviews ask the server for nothing: whoever opens them passes the
 * answer along as a parameter, and `content` only sets it into fixed wording. Texts come in pairs,
 * Turkish first and English second, so a change to one usually needs the same change in the other.
 */
import { PictureHead } from "../patterns/PictureHead";
import { pdfPage } from "../patterns/pdfPage";
import { formatAmount } from "../runtime/format";
import { page } from "../runtime/pages";
import type { Wording } from "../runtime/texts";
import { Container } from "../widgets/Container";
import { Text } from "../widgets/Text";
import picture from "./pictures/bonus.svg";
import { ACT_DownloadWorkPermissionLetter } from "./workLetter";

page("Kalto_Mobile.Salary_Overview", {
  title: ["Ücret mektubu", "Salary details"],
  layout: "BottomBar_AppsArea",
  // `BET01` is shown as the current salary and `BET02` as the new one. `DEGOR` is the rate as the
  // server sent it, not worked out from the two amounts. Only the place of the sign depends on the
  // language: a `DEGOR` of 12 reads %12 in Turkish and 12% in English.
  content: ({ SalaryResponse: { EmployeeName, EndYear, BET01, BET02, DEGOR } }) => (
    <Container class={["salaryBox", "backgroundBrandInfo"]}>
      <Text class="salaryTitle" text={[`Sayın ${EmployeeName},`, `Dear ${EmployeeName},`]} />
      <Text
        text={[
          `\r\nŞirketimizde kapsam dışı çalışanlar için ${EndYear} yılı ücret gözden geçirme çalışmaları tamamlanmıştır. \r\n \r\nPiyasa koşulları, şirketimizin ücret politikası ve mevcut ücretiniz dikkate alınarak yapılan değerlendirmeler sonucunda belirlenen yeni ücretiniz aşağıdaki gibidir.`,
          `\nWe would like to inform you that the ${EndYear} salary review for our white-collar employees has been completed.\n\nConsidering market conditions, our company's compensation policy, and your current salary, the new salary has been determined as follows:`,
        ]}
      />
      <Figure label={["Mevcut ücret", "Current salary"]} value={formatAmount(BET01)} />
      <Figure label={["Yeni ücret", "New salary"]} value={formatAmount(BET02)} />
      <Figure label={["Değişim oranı", "Increase"]} value={[`%${DEGOR}`, `${DEGOR}%`]} />
      <Text
        text={[
          "Şirket etik ilkeleri kapsamında, kademe ve ücrete ilişkin tüm bilgilerin tamamen kişiye özel ve gizli olduğunu hatırlatırız.",
          "We would like to remind you that all information regarding salary and grades is strictly confidential and personalized under our ethical principles.",
        ]}
      />
    </Container>
  ),
});

/**
 * Stands below the page that uses it, which works because `content` is a function that runs after
 * this module has loaded. Used while the module is still loading, this constant would throw, as it
 * would not have its value yet.
 */
const Figure = ({ label, value }: { label: Wording; value: Wording }) => (
  <Container class="salaryFigure">
    <Container class={["salaryLabel", "backgroundBrandPrimary"]}>
      <Text class="textWhite" text={label} />
    </Container>
    <Text class="salaryValue" text={value} />
  </Container>
);

page("Kalto_Mobile.BonusLetter_Overview", {
  title: ["Prim Mektubu Detay", "Bonus Letter Details"],
  layout: "BottomBar_Documents",
  // The month is shown just as it was chosen, since the key of a letter already has a dash between
  // year and month; a payslip's key has none and goes through `periodOf` instead. The year in the
  // text is `PreviousYear` from the answer and is not derived from `SelectedDate`, so the two can
  // differ.
  content: ({ DocumentView: { SelectedDate }, BonusLetterResponse: { EmployeeName, PreviousYear, PERTX, Amount } }) => (
    <>
      <PictureHead picture={picture} />
      <Container class={["overviewCardContainer", "gapMedium"]}>
        <Text heading={5} text={[`Tarih: ${SelectedDate}`, `Date: ${SelectedDate}`]} />
        <Text
          text={[
            `Sayın ${EmployeeName},\n\r\n${PreviousYear} yılına ilişkin Tarven Holding Performans Değerlendirme süreci tamamlanmıştır. Buna göre yapılan değerlendirmeler kapsamında;\r\n\r\nPerformans değerlendirmeniz: ${PERTX}\r\n\r\n${PreviousYear} yılına ait performans prim tutarınız ${formatAmount(Amount)} olarak belirlenmiştir.\r\n\r\nŞirket etik ilkeleri kapsamında, bireysel performans değerlendirmesi ve performans prim tutarına ilişkin tüm bilgilerin tamamen kişiye özel ve gizli olduğunu hatırlatırız.\r\n\r\nPerformans priminizi iyi günlerde kullanmanızı ve başarılarınızın devamını dileriz.\r\n\r\n\r\nİnsan Kaynakları\r\n`,
            `Dear ${EmployeeName},\r\n\r\nThe Tarven Holding Performance Evaluation process for the year ${PreviousYear} has been completed. According to the evaluations made;\r\n\r\nYour performance evaluation is: ${PERTX}\r\n\r\nYour performance bonus for the year ${PreviousYear} has been determined as ${formatAmount(Amount)}.\r\n\r\nWithin the framework of company ethical principles, we remind you that all information related to individual performance evaluations and performance bonus amounts are entirely personal and confidential.\r\n\r\nWe wish you to use your performance bonus on happy days and hope for the continuation of your successes.\r\n\r\nHuman Resources`,
          ]}
        />
      </Container>
    </>
  ),
});

// The download action takes no parameters, so it ignores the file that this page shows and looks
// for a valid letter anew at each tap. The payslip's action, in contrast, hands on the `FilePath`
// of its page.
page(
  "Kalto_Mobile.WorkPermissionLetter",
  pdfPage(
    { title: ["Çalışma belgesi", "Working document"], layout: "BottomBar_NoScroll" },
    ACT_DownloadWorkPermissionLetter,
  ),
);
