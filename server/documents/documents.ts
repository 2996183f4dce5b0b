/*
 * Serves a user's payslips, letters and appraisals as actions. For what tells of pay, the phone
 * first calls `sendCode`, which makes a code for one account and one kind of document and sends it
 * by SMS. The phone then asks for a month with that code, and `guarded` checks it before any
 * document is looked up. The data come from the sources in `payroll`, and the person is taken from
 * the session, never from the request.
 */
import * as v from "valibot";
import { payslipMonths } from "../../model/documents";
import type { Row } from "../../model/entity";
import { notConnected } from "../../model/notConnected";
import { phoneText } from "../../model/phone";
import { documentCodes } from "../company/codes";
import { type Employee, employeeOf } from "../company/company";
import { sendMessage } from "../company/gateway";
import { action, type Pair, type Session, text } from "../runtime/action";
import { bonusLettersOf, payrollOf, salaryLettersOf } from "./payroll";
import { payslipPdf } from "./payslipPdf";
import { performance, performancePeriods } from "./performance";
import { workLetter } from "./workLetter";

/** As the app's pages name them. */
const names = ["Payslip", "Salary", "BonusLetter"] as const;
/**
 * A new kind added to `names` won't compile until it has a source and a text for its SMS.
 */
type Name = (typeof names)[number];
const letters = { Salary: salaryLettersOf, BonusLetter: bonusLettersOf };
const sources = { Payslip: payrollOf, ...letters };

/** The user's payslips, letters and appraisals. */
export const documents = {
  /**
   * Whether the phone must recognise its user before it shows what they earn. That locks the phone only:
   * what guards the documents here is the code.
   */
  needsSecondFactor: action({}, () => true),

  /** The months of which the user has a letter. */
  months: action({ name: v.picklist(["Salary", "BonusLetter"]) }, async ({ name }, session) =>
    (await letters[name](session, employeeOf(session))).map(({ Year, Month }) => ({ Year, Month })),
  ),

  /** Sends the code that opens the user's documents of one kind for a while. */
  sendCode: action({ name: v.picklist(names) }, async ({ name }, session) => {
    // A refusal is an ordinary answer in the shape of a success, with `STATU` as a string and the
    // reason in the user's language.
    const refuse = (reason: Pair) => ({ STATU: "false", MESSAGE: session.say(reason), SENDEDPHONENUMBER: "" });
    // Comes before the code is made, so that nobody gets a code for documents that can't be
    // fetched.
    if (!sources[name].isConnected(session)) return refuse(notConnected);
    const { Phone } = employeeOf(session);
    // Without a phone number no code is made at all. With one, an empty result means that too many
    // were requested.
    const code = Phone && documentCodes.make(session.now(), session.account.id, name);
    const isSent = !!code && (await sendMessage(session, Phone, `${codeTexts[name]}: ${code}`));
    if (isSent) return { STATU: "true", MESSAGE: "", SENDEDPHONENUMBER: phoneText(Phone) };
    // A code that couldn't be delivered must not stay usable.
    if (code) documentCodes.cancel(session.account.id, name, code);
    // The order matters: without a number `code` is empty as well, and would otherwise be reported
    // as too many requests.
    return refuse(!Phone ? noPhone : code ? notSent : tooMany);
  }),

  payslip: guarded("Payslip", async (person, month, session) => {
    const { now, settings, say } = session;
    const months = payslipMonths(person.EmploymentDate, now(), settings["Kalto_Mobile.PayslipPublishingDay"]);
    // Months look like 202601 here. This check also lets the slices below rely on six digits, as
    // any other text is in no list and ends without a document.
    if (!months.includes(month)) return;
    const [year, number] = [Number(month.slice(0, 4)), Number(month.slice(4))];
    const pay = await payrollOf(session, person, year, number);
    return {
      Gross: pay.Gross,
      Net: pay.Net,
      PayslipPDF: pay.noPdf ? "" : payslipPdf(session.db, person, year, number, pay).toString("base64"),
      Message: pay.noPdf ? say(pay.noPdf) : "",
    };
  }),

  salaryLetter: guarded("Salary", async (person, month, session) => {
    // Letters are asked for as 2026-01, with a hyphen, unlike payslips.
    const letter = (await salaryLettersOf(session, person)).find(isOf(month));
    if (!letter) return;
    const { Year: EndYear, BET01, BET02, rate } = letter;
    // Locale tags need a hyphen: tr_TR would make `toLocaleString` throw, tr-TR doesn't.
    const DEGOR = rate.toLocaleString(session.language.replace("_", "-"));
    return { EmployeeName: person.FullName, EndYear, BET01, BET02, DEGOR };
  }),

  bonusLetter: guarded("BonusLetter", async (person, month, session) => {
    const letter = (await bonusLettersOf(session, person)).find(isOf(month));
    if (!letter) return;
    const { PreviousYear, rating, Amount } = letter;
    return { EmployeeName: person.FullName, PreviousYear, PERTX: session.say(rating), Amount };
  }),

  workLetter,
  performancePeriods,
  performance,
};

/** The document that was asked for, if there is one, or the error that kept it back. */
interface Answer<T> {
  /**
   * Empty when the code was right, even if there is no document for the month. In that case
   * `Response` is undefined.
   */
  Error: string;
  Response?: T;
}

/** An action that gives one of the user's documents, and only for the right code. */
function guarded<T>(
  name: Name,
  find: (person: Row<Employee>, month: string, session: Session) => Promise<T | undefined>,
) {
  return action(
    { SelectedDate: text, OTPCode: text },
    async ({ SelectedDate, OTPCode }, session): Promise<Answer<T>> => {
      // Set before the code is checked, so it holds for refused requests, too.
      session.isSecret = true;
      // The code is tied to the account and to `name`, so one for payslips opens no letter.
      const code = documentCodes.check(session.now(), session.account.id, name, OTPCode);
      if (code !== "valid") return { Error: code === "expired" ? "Şifrenin süresi doldu" : "Şifre yanlış" };
      return { Error: "", Response: await find(employeeOf(session), SelectedDate, session) };
    },
  );
}

const isOf =
  (month: string) =>
  ({ Year, Month }: { Year: string; Month: string }) =>
    `${Year}-${Month}` === month;

/**
 * Each text carries both languages, whatever the user's own. `sendCode` puts the code at the very
 * end.
 */
const codeTexts: Record<Name, string> = {
  Payslip: "KALTO+ bordro kodunuz / Your payslip code",
  Salary: "KALTO+ ücret mektubu kodunuz / Your salary letter code",
  BonusLetter: "KALTO+ prim mektubu kodunuz / Your bonus letter code",
};

const noPhone: Pair = ["Kayıtlı bir cep telefonu numaranız yok.", "You have no mobile phone number on record."];
const tooMany: Pair = [
  "Çok sayıda kod istediniz. Lütfen bir saat sonra tekrar deneyin.",
  "You have requested too many codes. Please try again in an hour.",
];
const notSent: Pair = ["SMS gönderilemedi.", "The SMS could not be sent."];
