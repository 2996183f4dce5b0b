/*
 * Carries an expense request from its shared choices to sending. The header view holds what all
 * lines share and the totals; each line is a view of its own, tied to the header by their common
 * Request, whose Lines array is the list of saved lines. Starting a line fetches its choices,
 * saving checks it, fetches its budget and puts it into Lines, and sending turns the saved values
 * into the server's items. Whatever changes Lines, the currency or the rate must call setTotals
 * afterwards, since the totals are stored and don't follow by themselves.
 */
import { attributesOf } from "../../model/entity";
import { amountTypes, vehicleNeeds } from "../../model/expenses";
import { parseDecimal, type TaxedAmount, totalsOf } from "../../model/money";
import { sendOnce } from "../patterns/sendOnce";
import { Told } from "../runtime/flow";
import { formatDate } from "../runtime/format";
import { fail, withProgress } from "../runtime/messages";
import { change, create, sortBy } from "../runtime/objects";
import { stack } from "../runtime/openPages";
import { server } from "../runtime/server";
import { closePages, leavePages, open } from "../runtime/stack";
import { valid, warnAt } from "../runtime/validation";
import { fillAll, isHome, reportAnswer, SUB_ExpenseValidationPage1Mobile } from "./header";
import { type Budget, type Expense, type ExpenseEntryExpenseModel, ExpenseEntryViewModel, type Item } from "./views";

/**
 * Used both to open the page and to find it among the open ones, so the two can't drift apart.
 */
const overview = "Kalto_ExpenseEntry.PersonnelExpenseForm4_Mobile";

/** Leads on from the choices that all lines share: to the saved lines, once there are some. */
export async function NAV_ExpenseFormPage2Mobile(header: ExpenseEntryViewModel): Promise<void> {
  const missing = SUB_ExpenseValidationPage1Mobile(header);
  if (missing.length) return warnAt(header, missing, fillAll);
  // Nothing is fetched on this path, because NAV_ExpenseFormPage3Mobile loads the details when the
  // line is begun.
  if (!header.Request.Lines.length)
    return open("Kalto_ExpenseEntry.PersonnelExpenseForm2_Mobile", { ExpenseEntryViewModel: header });
  // The currency may be another one by now.
  await loadDetail(header);
  // Comes after loadDetail, so the page shows totals at the rate of the currency now chosen.
  await showLines(header);
}

/** Begins a line. */
export async function NAV_ExpenseFormPage3Mobile(header: ExpenseEntryViewModel): Promise<void> {
  await loadDetail(header);
  const { Request, ExpenseEntryExpenseCenterResponse, ExpenseEntryFormLoadDetailResponse, PypVisibility } = header;
  const { FaturaSirketi, MasrafMerkeziObject, ParaBirimi, LokasyonObject } = header;
  // Takes over the shared choices and the fetched lists, since the list pages read them from the
  // view they are given. Request lets saving find the header and the other lines. The header's
  // totals are left behind.
  const line = create(ExpenseEntryViewModel, {
    Request,
    ExpenseEntryExpenseCenterResponse,
    ExpenseEntryFormLoadDetailResponse,
    PypVisibility,
    FaturaSirketi,
    MasrafMerkeziObject,
    ParaBirimi,
    LokasyonObject,
  });
  await open("Kalto_ExpenseEntry.PersonnelExpenseForm3_Mobile", { ExpenseEntryViewModel: line });
}

/** Fetches what can be chosen for a line, and today's exchange rate. */
async function loadDetail(header: ExpenseEntryViewModel): Promise<void> {
  const answer = await withProgress("", "loads", () =>
    server.expenses.formLoadDetail({ ParaBirimi: codeOf(header.ParaBirimi) }),
  );
  // reportAnswer throws, so a refusal leaves the header's earlier details and totals as they were.
  if (!answer.Statu) return reportAnswer(answer);
  // Liras need no rate, so theirs isn't looked at. For another currency the totals can't be worked
  // out without one, and stopping here keeps the header unchanged.
  if (!isHome(header.ParaBirimi) && !parseDecimal(answer.KurObject.ForexBuy))
    throw new Told(["Bu para biriminin kuru alınamadı.", "There is no exchange rate for this currency."]);
  // Must be set before setTotals, which takes the rate from it.
  header.ExpenseEntryFormLoadDetailResponse = answer;
  setTotals(header);
}

/** Opens a copy, so that going back without saving leaves the line as it was. */
export async function ACT_ExpenseEditExpenseMobile({ ExpenseEntryViewModel: line }: Expense): Promise<void> {
  // Copies attribute by attribute, one level deep: the copy still shares the Request. It also has
  // the same Expense object, by which saving later finds the line to replace.
  const values = attributesOf(ExpenseEntryViewModel).map(({ name }) => [name, line[name as keyof typeof line]]);
  const copy = create(ExpenseEntryViewModel, Object.fromEntries(values));
  await open("Kalto_ExpenseEntry.PersonnelExpenseForm3_Mobile", { ExpenseEntryViewModel: copy });
}

export function OCH_ExpenseIsRent(view: ExpenseEntryViewModel): void {
  // Each way clears what belongs to the other: a rental drops the plate, and ending it drops the
  // firm and the number of days.
  change(view, view.isRent ? { PlakaObject: undefined } : { Firm: "", RentTime: undefined });
}

/** What keeps a line from being complete. */
function SUB_ExpenseValidationPage3Mobile(view: ExpenseEntryViewModel) {
  const needed = ["BelgeTuruObject", "DocumentDate", "SerialNumber", "OrderNumber", "HarcamaTuruObject"] as const;
  const others = ["TutarTipObject", "KDVOran", "Amount", "Description", "Firm"] as const;
  // Just one of the two is on the form at a time, so just that one can be asked for.
  const vehicleField = view.isRent ? ("RentTime" as const) : ("PlakaObject" as const);
  const vehicle = view.HarcamaTuruObject?.HarcamaTuruTypeValue === vehicleNeeds.needed ? [vehicleField] : [];
  // A rental of 0 days is an answer, so RentTime is missing only when undefined. The other fields
  // count as missing when empty.
  const isSet = (at: keyof ExpenseEntryViewModel) => (at === "RentTime" ? view[at] !== undefined : !!view[at]);
  return [...needed, ...others, ...vehicle].filter((at) => !isSet(at));
}

/** The values that can't be right, each with what to say of it. */
function wrongValues({ DocumentDate, ExpenseTypeVisibility, isRent, RentTime = 0 }: ExpenseEntryViewModel) {
  // Compares with the present moment, time of day included.
  const isToCome = !!DocumentDate && DocumentDate > new Date();
  // A missing RentTime counts as 0 here and is left to the check for missing fields. So -1 is
  // wrong, 0 is accepted, and a hidden field is not judged.
  const isNoRental = ExpenseTypeVisibility && isRent && RentTime < 0;
  return [...(isToCome ? [dayToCome] : []), ...(isNoRental ? [noRental] : [])];
}

/**
 * The attribute to mark, then the text to show; saving reads the pair by these positions.
 */
const dayToCome = [
  "DocumentDate",
  ["Belge tarihi bugünden sonra olamaz.", "The document date can't be in the future."],
] as const;
const noRental = [
  "RentTime",
  ["Kiralama süresi 0'dan az olamaz.", "The rental can't be shorter than 0 days."],
] as const;

/** Saves a line, all of it or nothing. */
export async function NAV_ExpenseFormPage4Mobile(view: ExpenseEntryViewModel): Promise<void> {
  valid(view);
  const missing = SUB_ExpenseValidationPage3Mobile(view);
  const wrong = wrongValues(view);
  // Missing fields decide the message, even when a value is wrong too. With no firm and -1 rental
  // days, the user reads fillAll, but both fields are marked.
  const problem = missing.length ? fillAll : wrong[0]?.[1];
  if (problem) return warnAt(view, [...missing, ...wrong.map(([at]) => at)], problem);

  const { Request, HarcamaTuruObject, BelgeTuruObject, DocumentDate } = view;
  const { Header } = Request;
  // Taken before the budget is fetched, so the totals, the budget and the stored values all rest
  // on the same input.
  const saved = savedValues(view);
  // No rate is passed, so the amount of a single line stays in its own currency, unlike the
  // header's totals.
  const totals = totalsOf([taxed(saved)]);
  if (!Header || !totals)
    return void (await fail(["Tutar veya KDV oranı okunamadı.", "The amount or the VAT rate can't be read."]));
  // Fetched before the view or the request is changed, so a failure here leaves both untouched.
  const figures = await withProgress("", "loads", () =>
    server.expenses.budget({
      FaturaSirketi: codeOf(Header.FaturaSirketi),
      MasrafMerkezi: codeOf(Header.MasrafMerkeziObject),
      HarcamaTuru: saved.ExpenseType,
    }),
  );
  const ExpenseType = HarcamaTuruObject?.Text ?? "";
  // Must be read before the change below replaces it. It is undefined for a new line; for an
  // edited copy it is the Expense of the line in the list.
  const before = view.Expense;
  change(view, {
    ExpenseEntryExpenseModel: saved,
    Budget: { ...figures, ExpenseType },
    Expense: {
      DocumentDate,
      DocumentType: BelgeTuruObject?.Text ?? "",
      ExpenseType,
      TotalAmount: totals.gross,
      ExpenseEntryViewModel: view,
    },
  });
  // An edited line takes the place of the old one, a new line goes to the end. Editing the second
  // of three keeps it second, and so keeps its number when sent.
  Request.Lines = before
    ? Request.Lines.map((line) => (line.Expense === before ? view : line))
    : [...Request.Lines, view];
  // Sums up Request.Lines, so it has to follow the assignment above.
  setTotals(Header);
  await showLines(Header);
}

export function ACT_ExpenseDeleteMobile(expense: Expense, header: ExpenseEntryViewModel): Promise<void> {
  const { Request } = header;
  // Compares the objects themselves, so of two lines with equal values just the chosen one goes.
  Request.Lines = Request.Lines.filter(({ Expense }) => Expense !== expense);
  setTotals(header);
  return leavePages();
}

/** One budget for each expense type, as the first line of it has it. */
export function DS_ExpenseBudgetList({ Request }: ExpenseEntryViewModel): Budget[] {
  const budgets = Request.Lines.flatMap(({ Budget }) => Budget ?? []);
  // Keeps a budget when no earlier one has its type. For types A, B, A the third finds place 0
  // instead of its own place 2 and is dropped.
  return budgets.filter((own, place) => budgets.findIndex((one) => one.ExpenseType === own.ExpenseType) === place);
}

/**
 * The order by date is for display; sending goes by the order of Request.Lines.
 */
export const DS_ExpenseList = ({ Request }: ExpenseEntryViewModel): Expense[] =>
  sortBy(
    Request.Lines.flatMap(({ Expense }) => Expense ?? []),
    ({ DocumentDate }) => DocumentDate,
  );

export async function ACT_ExpenseSendExpenseMobile(header: ExpenseEntryViewModel): Promise<void> {
  const { Request } = header;
  const asked = {
    Header: {
      Faturasirketi: codeOf(header.FaturaSirketi),
      Masrafmerkezi: codeOf(header.MasrafMerkeziObject),
      Parabirimi: codeOf(header.ParaBirimi),
      Lokasyon: codeOf(header.LokasyonObject),
      Faturasirketi_Text: nameOf(header.FaturaSirketi),
      Masrafmerkezi_Text: nameOf(header.MasrafMerkeziObject),
      Parabirimi_Text: nameOf(header.ParaBirimi),
      Lokasyon_Text: nameOf(header.LokasyonObject),
    },
    KALEMBilgisi: Request.Lines.flatMap(({ ExpenseEntryExpenseModel: saved }) => saved ?? []).map(toItem),
  };
  const send = () => sendOnce(Request, (Form) => server.expenses.sendExpense({ Form, ...asked }));
  const answer = await withProgress("", "sends", send);
  // The page is closed first, because reportAnswer throws and nothing after it would run.
  if (!answer.Statu) {
    closePages("Kalto_ExpenseEntry.PersonnelExpenseForm5_Mobile", header);
    return reportAnswer(answer);
  }
  await open("Kalto_ExpenseEntry.PersonnelExpenseForm6_Mobile", {}, { close: header });
}

/**
 * `place` is the index from map and starts at 0, so the first item is sent as "1". Numbers are
 * given anew at each sending, so a deleted line leaves no gap.
 */
const toItem = (saved: ExpenseEntryExpenseModel, place: number) => ({
  KalemNo: String(place + 1),
  BelgeTarihi: formatDate(saved.DocumentDate, "yyyy-MM-dd"),
  SeriNo: saved.SerialNumber,
  SiraNo: saved.OrderNumber,
  BelgeTuru: saved.DocumentType,
  HarcamaTuru: saved.ExpenseType,
  PlakaBilgisi: saved.PlakaBilgisi,
  AlindigiFirma: saved.Firm,
  KiralikAracGunSuresi: saved.KiralikAracGunSuresi,
  Tutar: saved.Amount,
  TutarTip: saved.AmountType,
  KDVOran: saved.KDV,
  Aciklama: saved.Description,
  PYPOgesi: saved.PYPOgesi,
  BelgeTuru_T: saved.DocumentTypeName,
  HarcamaTuru_T: saved.ExpenseTypeName,
  PlakaBilgisi_T: saved.PlakaBilgisiName,
  TutarTip_T: saved.AmountTypeName,
  KDVOran_T: saved.KDVName,
});

/** The values to send; fields that the form hides are sent empty. */
function savedValues(view: ExpenseEntryViewModel): ExpenseEntryExpenseModel {
  const { DocumentDate, SerialNumber, OrderNumber, Firm, Description, ExpenseTypeVisibility, isRent } = view;
  // Changing the expense type hides the plate but doesn't clear it, so a plate picked earlier
  // could still be on the view. This keeps it out of what is sent.
  const plate = ExpenseTypeVisibility && !isRent ? view.PlakaObject : undefined;
  return {
    DocumentDate,
    SerialNumber,
    OrderNumber,
    Firm,
    Description,
    DocumentType: codeOf(view.BelgeTuruObject),
    DocumentTypeName: nameOf(view.BelgeTuruObject),
    ExpenseType: codeOf(view.HarcamaTuruObject),
    ExpenseTypeName: nameOf(view.HarcamaTuruObject),
    PlakaBilgisi: codeOf(plate),
    PlakaBilgisiName: nameOf(plate),
    KiralikAracGunSuresi: ExpenseTypeVisibility && isRent ? String(view.RentTime ?? "") : "",
    Amount: String(view.Amount),
    AmountType: codeOf(view.TutarTipObject),
    AmountTypeName: nameOf(view.TutarTipObject),
    KDV: codeOf(view.KDVOran),
    KDVName: nameOf(view.KDVOran),
    PYPOgesi: view.PypVisibility ? codeOf(view.PypObject) : "",
  };
}

const taxed = ({ Amount, AmountType, KDV }: ExpenseEntryExpenseModel): TaxedAmount => ({
  amount: Amount,
  vat: KDV,
  includesVat: AmountType === amountTypes.withVat,
});

/**
 * Prefers the code and falls back to the text: an item with just the text "TL" gives "TL". An
 * empty code is kept as it is, and no item at all gives an empty string.
 */
const codeOf = (item: Item | undefined) => item?.Value ?? item?.Text ?? "";
const nameOf = (item: Item | undefined) => item?.Text ?? "";

/** The totals of the saved lines, in liras whatever the currency. */
function setTotals(header: ExpenseEntryViewModel): void {
  const { Request, ParaBirimi, ExpenseEntryFormLoadDetailResponse: answer } = header;
  const saved = Request.Lines.flatMap(({ ExpenseEntryExpenseModel: saved }) => saved ?? []);
  // Passes a rate just for a foreign currency. When totalsOf gives no result, all three totals are
  // cleared, so no old sum stays on show.
  const totals = totalsOf(saved.map(taxed), isHome(ParaBirimi) ? undefined : answer?.KurObject.ForexBuy);
  change(header, { TotalAmount: totals?.gross, TotalAmountWithoutKDV: totals?.net, KDVAmount: totals?.vat });
}

/**
 * Shows the saved lines: goes back to their page when it is open already, so that it never lies there twice. Step 2
 * shows none, so nobody comes back to it.
 */
async function showLines(header: ExpenseEntryViewModel): Promise<void> {
  const close = [
    "Kalto_ExpenseEntry.PersonnelExpenseForm2_Mobile",
    "Kalto_ExpenseEntry.PersonnelExpenseForm3_Mobile",
  ] as const;
  // Either way the pages of step 2 and of the line form are closed. When the page of saved lines
  // is already open beneath them, closing them is enough to show it.
  if (stack.peek().some(({ name }) => name === overview)) closePages(close);
  else await open(overview, { ExpenseEntryViewModel: header }, { close });
}
