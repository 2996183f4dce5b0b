/*
 * Declares the document pages with the parameters each one takes, and the starts that lead to
 * them. Nothing heavy loads with it: `./pages`, `./unlock` and `./workLetter` are imported inside
 * functions, so they are fetched when one of those runs. The types given here become part of
 * `Pages`, so the code that defines a page and the code that opens it must agree with them.
 */
import type { PdfViewerContext } from "../device/viewerCopies";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, pagesNamed, params } from "../runtime/pages";
import type { Answer } from "../runtime/server";
import type { DocumentView } from "./view";

/** The documents that tell what somebody earns, as the names of their pages have them. */
export type DocumentName = "Payslip" | "Salary" | "BonusLetter";
/**
 * `NonNullable` lets the overview page read the answer without a check, so whoever opens it must
 * first have made sure that there is one.
 */
type PayslipResponse = NonNullable<Answer<"documents", "payslip">["Response"]>;

/** The pages that each of them has. */
const pagesOf = <Name extends DocumentName>(name: Name) =>
  pagesNamed(`Kalto_Mobile.${name}`, {
    _Ask_PIN: noParams,
    _Info_Page: noParams,
    Selection: noParams,
    _OTP: params<{ DocumentView: DocumentView }>(),
  });

const pdf = params<{ PdfViewerContext: PdfViewerContext }>();

/**
 * The spreads yield names such as `Kalto_Mobile.Payslip_OTP` but `Kalto_Mobile.PayslipSelection`,
 * where no underscore comes in between. `protectedPages.tsx` and `unlock.ts` build the same names
 * from templates, so a key changed here must change there too.
 */
export const pages = chunk(() => import("./pages"), {
  ...pagesOf("Payslip"),
  ...pagesOf("Salary"),
  ...pagesOf("BonusLetter"),
  "Kalto_Mobile.Payslip_Information_Page_2": noParams,
  "Kalto_Mobile.Salary_Information_Page": noParams,
  "Kalto_Mobile.BonusLetter_Information_Page": noParams,
  "Kalto_Mobile.Payslip_Overview": params<{ DocumentView: DocumentView; PayslipResponse: PayslipResponse }>(),
  "Kalto_Mobile.Payslip_Information_Page": params<{ PayslipResponse: PayslipResponse }>(),
  "Kalto_Mobile.Payslip_View": pdf,
  "Kalto_Mobile.Salary_Overview": params<{
    SalaryResponse: NonNullable<Answer<"documents", "salaryLetter">["Response"]>;
  }>(),
  "Kalto_Mobile.BonusLetter_Overview": params<{
    DocumentView: DocumentView;
    BonusLetterResponse: NonNullable<Answer<"documents", "bonusLetter">["Response"]>;
  }>(),
  "Kalto_Mobile.WorkPermissionLetter": pdf,
  "Kalto_Performance.BlueCollarPerformanceSelection": noParams,
  "Kalto_Performance.BlueCollarPerformance_View": pdf,
});

defineStarts({
  NAV_BonusLetter: async () => (await import("./unlock")).NAV_BonusLetter(),
  NAV_Salary: async () => (await import("./unlock")).NAV_Salary(),
  NAV_Payslip: async () => (await import("./unlock")).NAV_Payslip(),
  NAV_BlueCollarPerformance: "Kalto_Performance.BlueCollarPerformanceSelection",
  NAV_ViewWorkPermissionLetter_2: async () => (await import("./workLetter")).NAV_ViewWorkPermissionLetter_2(),
});

/**
 * An interface cannot extend `typeof pages` directly, hence this alias. The merge exists for the
 * type checker alone and adds nothing at run time.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
