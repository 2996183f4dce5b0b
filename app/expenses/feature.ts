/*
 * Registers the expense pages by name with the parameters each one takes, and the start that opens
 * the first of them. The page code and the start's code are loaded through dynamic imports, so
 * this module pulls in little itself.
 */
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { Expense, ExpenseEntryViewModel } from "./views";

/**
 * Carries a type alone, so one value can serve all the pages that take just the view.
 */
const view = params<{ ExpenseEntryViewModel: ExpenseEntryViewModel }>();

export const pages = chunk(() => import("./pages"), {
  "Kalto_ExpenseEntry.PersonnelExpenseForm1_Mobile": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectCompany": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectExpenseCenter": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectCurrency": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectPYP": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectLocation": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectDocumentType": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectExpenseType": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectLicensePlate": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectAmountType": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_SelectVAT": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm2_Mobile": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm3_Mobile": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm4_Mobile": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm5_Mobile": view,
  "Kalto_ExpenseEntry.PersonnelExpenseForm5_DeleteMobile": params<{
    /**
     * Deleting needs the header too, for its list of lines and its totals.
     */
    ExpenseEntryViewModel: ExpenseEntryViewModel;
    Expense: Expense;
  }>(),
  "Kalto_ExpenseEntry.PersonnelExpenseForm6_Mobile": noParams,
});

defineStarts({ NAV_ExpenseFormMobile: async () => (await import("./header")).NAV_ExpenseFormMobile() });

/**
 * An interface can't extend a `typeof` expression directly, hence this alias.
 */
type Own = typeof pages;
/**
 * Merges these names into the shared Pages type, so that other modules can use them with checked
 * parameters.
 */
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
