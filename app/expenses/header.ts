import { launcher } from "../patterns/launcher";
import { Told } from "../runtime/flow";
import { withProgress } from "../runtime/messages";
import { change, create } from "../runtime/objects";
import { server } from "../runtime/server";
import { closePages, open } from "../runtime/stack";
import { type Losing, stayHere } from "../runtime/unsent";
import { ExpenseEntryViewModel, ExpenseRequest, type Item } from "./views";

/** Begins a new request. */
export const NAV_ExpenseFormMobile = launcher("Masraf Girişi", async () => {
  const answer = await server.expenses.formLoad();
  if (!answer.Statu) return reportAnswer(answer);
  const Request = create(ExpenseRequest, { ExpenseEntryFormLoadResponse: answer });
  const ParaBirimi = answer.Data.ParaBirimiList.find(isHome);
  const Header = create(ExpenseEntryViewModel, { Request, ParaBirimi });
  Request.Header = Header;
  await open(
    "Kalto_ExpenseEntry.PersonnelExpenseForm1_Mobile",
    { ExpenseEntryViewModel: Header },
    // Behind a new request, the way back would lead to the message that the last one has been received.
    { close: "Kalto_ExpenseEntry.PersonnelExpenseForm6_Mobile" },
  );
});

export const isHome = (currency: Item | undefined) => currency?.Text === "TL";

/** Shows why the back end has refused a request. */
export function reportAnswer({ Message }: { Message: string }): never {
  console.error(Message);
  throw new Told([Message, `ZELTA Error: ${Message}`]);
}

/** Clears what belongs to the old company first: it must not stay when the new one's data can't be fetched. */
export async function OCH_ExpenseCompanyMobile(company: Item, view: ExpenseEntryViewModel): Promise<void> {
  change(view, {
    FaturaSirketi: company,
    MasrafMerkeziObject: undefined,
    LokasyonObject: undefined,
    ExpenseEntryExpenseCenterResponse: undefined,
    PypVisibility: false,
  });
  const answer = await withProgress("", "loads", () =>
    server.expenses.expenseCenter({ FaturaSirketi: company.Value ?? "" }),
  );
  if (!answer.Statu) return reportAnswer(answer);
  const PypVisibility = answer.ExpenseCenterData.PypOgesi.length > 0;
  change(view, { ExpenseEntryExpenseCenterResponse: answer, PypVisibility });
  closePages("Kalto_ExpenseEntry.PersonnelExpenseForm1_SelectCompany", view);
}

/** Whether the company has locations to choose from. */
export const DS_ExpenseLokasyonObject = ({ ExpenseEntryExpenseCenterResponse: answer }: ExpenseEntryViewModel) =>
  answer?.ExpenseCenterData.LokasyonBilgisi[0];

/** What is still to be chosen of all that the saved lines have in common. */
export function SUB_ExpenseValidationPage1Mobile(view: ExpenseEntryViewModel) {
  const needed = ["FaturaSirketi", "MasrafMerkeziObject", "ParaBirimi"] as const;
  const location = DS_ExpenseLokasyonObject(view) ? (["LokasyonObject"] as const) : [];
  return [...needed, ...location].filter((at) => !view[at]);
}

export const fillAll = ["Lütfen tüm alanları doldurunuz.", "Please fill all the required fields."] as const;

/** What is lost when the request is left. */
export const savedLines = ({ Request: { Lines } }: ExpenseEntryViewModel): Losing | undefined =>
  Lines.length
    ? { text: ["Kaydettiğiniz harcamalar silinecek.", "Your saved expenses will be deleted."], stay: stayHere }
    : undefined;
