import { currentProfile } from "../patterns/current";
import type { PageName } from "../runtime/pages";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import type { DocumentName } from "./feature";
import { DS_LetterMonths, DS_PayslipList, type Month } from "./months";
import letters from "./pictures/letters.svg";
import money from "./pictures/payslip.svg";
import type { DocumentView } from "./view";

/**
 * A document that tells what somebody earns. All of them open alike: the phone recognises its user, who
 * then chooses a month and types the code that comes by SMS. What differs stands here.
 *
 * The shared flows are named once. What the business calls `ACT_PayslipOTP` is `ACT_RequestCode` with the
 * row of the payslip, `ACT_ShowBonusLetter` is `ACT_ShowDocument` with that of the bonus letter, and
 * `ValidatePinSalary` is `ValidateDocumentPin` with that of the salary letter; the view models of all
 * three are a `DocumentView`.
 */
export interface ProtectedDocument {
  /** As the names of its pages have it: `PayslipSelection`, `Payslip_OTP` … */
  name: DocumentName;
  selectionTitle: Wording;
  codeTitle: Wording;
  /** At the head of the page that asks for the code. */
  picture: string;
  askPin: Wording;
  /** Sends those to the settings who have chosen neither PIN nor biometrics. */
  chooseFirst: Wording;
  /** The page that says that this phone has no biometrics. */
  noBiometrics: Extract<PageName, `${string}_Information_Page${"" | "_2"}`>;
  notRecognised: Wording;
  /** What the user promises, in English; the Turkish text is the same for all. */
  consent: string;
  months: () => readonly Month[] | Promise<readonly Month[]>;
  /** Why there are no months, if that is known. */
  noMonths?: () => Wording | undefined;
  /** Asks the server for it: answers what went wrong or, when there is a document, the way to show it. */
  fetch: (view: DocumentView) => Promise<{ Error: string; show?: () => Promise<void> }>;
  failed: Wording;
  /** Where a wrong code has a message of its own. */
  wrongCode?: Wording;
}

export const payslip: ProtectedDocument = {
  name: "Payslip",
  selectionTitle: ["Bordro Seçimi", "Payslip Selection"],
  codeTitle: ["Bordro Güvenlik", "Payslip Security"],
  picture: money,
  askPin: ["PIN giriniz.", "Enter your PIN"],
  chooseFirst: [
    "Bordronuzu görüntülemeden önce lütfen güvenlik ayarları başlığı altından Pin veya Biyometrik doğrulama seçeneklerinden birini seçiniz.",
    "Before entering My Payroll module, please select PIN or Biometric verification options under security settings.",
  ],
  noBiometrics: "Kalto_Mobile.Payslip_Information_Page_2",
  notRecognised: [
    "Üzgünüz, kimliğinizi doğrulayamadık. Lütfen telefonunuzdaki biyometrik ayarlarını kontrol ediniz.",
    "Sorry, we couldn't authenticate you. Please check your biometric settings on your phone.",
  ],
  consent:
    "For ethical purposes, I accept that all informations are private and assure that I will not share with any other 3rd parties.",
  months: DS_PayslipList,
  noMonths: () => (currentProfile()?.EmploymentDate ? undefined : noFirstDay),
  fetch: fetching(server.documents.payslip, (PayslipResponse, DocumentView) =>
    PayslipResponse.PayslipPDF
      ? open("Kalto_Mobile.Payslip_Overview", { DocumentView, PayslipResponse })
      : open("Kalto_Mobile.Payslip_Information_Page", { PayslipResponse }),
  ),
  failed: [
    "Maaş bordronuz alınırken bir hata oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
    "An error occurred retrieving your payslip, please retry or try again at a later moment.",
  ],
};

const noFirstDay = [
  "İşe giriş tarihiniz kayıtlı olmadığı için bordrolarınız gösterilemiyor. Lütfen İnsan Kaynaklarına başvurunuz.",
  "Your payslips can't be shown, since your first day at work is not on record. Please contact Human Resources.",
] as const;

const salaryFailed = [
  "Ücret makbuzu alınırken bir hata oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
  "An error occurred retrieving your salary information, please retry or try again at a later moment.",
] as const;
const bonusFailed = [
  "Prim mektubu alınırken bir hata oluştu, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
  "An error occurred retrieving your bonus information, please retry or try again at a later moment.",
] as const;
const wrongCode = [
  "Tek seferlik doğrulama kodunuzu yanlış girdiniz.\nE002",
  "Invalid one time password.\nE002",
] as const;

export const salaryLetter: ProtectedDocument = {
  name: "Salary",
  selectionTitle: ["Ücret Mektubu Seçimi", "Salary Selection"],
  codeTitle: ["Ücret Mektubu Güvenlik", "Salary Security"],
  picture: letters,
  askPin: ["PIN giriniz", "Enter your PIN"],
  chooseFirst: [
    "Ücret mektubunuzu görüntülemeden önce lütfen güvenlik ayarları başlığı altından Pin veya Biyometrik doğrulama seçeneklerinden birini seçiniz.",
    "Before entering Pay Letter module, please select PIN or Biometric verification options under security settings.",
  ],
  noBiometrics: "Kalto_Mobile.Salary_Information_Page",
  notRecognised: ["Üzgünüz, kimliğinizi doğrulayamadık", "Sorry, we couldn't authenticate you\n"],
  consent:
    "Under ethical conciderations, I accept that all informations are private and assure that I will not share with any other 3rd parties.",
  months: () => DS_LetterMonths("Salary", salaryFailed),
  fetch: fetching(server.documents.salaryLetter, (SalaryResponse) =>
    open("Kalto_Mobile.Salary_Overview", { SalaryResponse }),
  ),
  failed: salaryFailed,
  wrongCode,
};

export const bonusLetter: ProtectedDocument = {
  name: "BonusLetter",
  selectionTitle: ["Prim Mektubu Seçimi", "Bonus Letter Selection"],
  codeTitle: ["Prim Mektubu Güvenlik", "Bonus Letter Security"],
  picture: letters,
  askPin: ["PIN'inizi giriniz.", "Enter your PIN."],
  chooseFirst: [
    "Prim mektubunuzu görüntülemeden önce lütfen güvenlik ayarları başlığı altından Pin veya Biyometrik doğrulama seçeneklerinden birini seçiniz.",
    "Before entering Bonus Letter module, please select PIN or Biometric verification options under security settings.",
  ],
  noBiometrics: "Kalto_Mobile.BonusLetter_Information_Page",
  notRecognised: ["Üzgünüz, kimliğinizi doğrulayamadık", "Sorry, we couldn't authenticate you"],
  consent:
    "Under ethical policies, I accept that all informations are private and assure that I will not share with any other 3rd parties.",
  months: () => DS_LetterMonths("BonusLetter", bonusFailed),
  fetch: fetching(server.documents.bonusLetter, (BonusLetterResponse, DocumentView) =>
    open("Kalto_Mobile.BonusLetter_Overview", { DocumentView, BonusLetterResponse }),
  ),
  failed: bonusFailed,
  wrongCode,
};

interface Asked {
  SelectedDate: string;
  OTPCode: string;
}

function fetching<T>(
  fetch: (asked: Asked) => Promise<{ Error: string; Response?: T }>,
  show: (response: T, view: DocumentView) => Promise<void>,
): ProtectedDocument["fetch"] {
  return async (view) => {
    const { SelectedDate, OTPCode } = view;
    const { Error, Response } = await fetch({ SelectedDate, OTPCode });
    return { Error, show: Response && (() => show(Response, view)) };
  };
}
