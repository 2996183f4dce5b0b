/*
 * Describes in one table what can be picked from a list on the expense forms, and stores what was
 * picked. Each entry is keyed by the attribute of the view that receives the item, and names its
 * page, its texts and where its list comes from. The pages and form rows are built from this
 * table, and their taps end in pick, which writes the item to the view and leaves the page. A
 * company takes its own path, because other lists depend on it.
 */
import { vehicleNeeds } from "../../model/expenses";
import { change } from "../runtime/objects";
import { leavePages } from "../runtime/stack";
import type { Wording } from "../runtime/texts";
import { OCH_ExpenseCompanyMobile } from "./header";
import type { ExpenseEntryViewModel, Item } from "./views";

interface Choice {
  /** The page on which it is chosen: `Kalto_ExpenseEntry.PersonnelExpense…`. */
  page: string;
  label: Wording;
  prompt: Wording;
  /**
   * Gives undefined while the answer that holds the list has not been fetched.
   */
  among: (view: ExpenseEntryViewModel) => readonly Item[] | undefined;
  /** What else the choice changes. */
  sets?: (item: Item) => Partial<ExpenseEntryViewModel>;
}

const general = ({ Request }: ExpenseEntryViewModel) => Request.ExpenseEntryFormLoadResponse?.Data;
/**
 * Belongs to the chosen company: OCH_ExpenseCompanyMobile clears it before it fetches the new one.
 */
const center = (view: ExpenseEntryViewModel) => view.ExpenseEntryExpenseCenterResponse?.ExpenseCenterData;
const detail = (view: ExpenseEntryViewModel) => view.ExpenseEntryFormLoadDetailResponse?.FormDetailData;

/** All that is chosen from a list, by the attribute that holds it. */
export const choices = {
  FaturaSirketi: {
    page: "Form1_SelectCompany",
    label: ["Fatura Şirketi", "Billing Company"],
    prompt: ["Şirket seçiniz.", "Select company."],
    among: (view) => general(view)?.FaturaSirketleri,
  },
  MasrafMerkeziObject: {
    page: "Form1_SelectExpenseCenter",
    label: ["Masraf Merkezi", "Expense Center"],
    prompt: ["Masraf merkezi seçiniz.", "Select expense center."],
    among: (view) => center(view)?.MasrafMerkezi,
  },
  ParaBirimi: {
    page: "Form1_SelectCurrency",
    label: ["Para Birimi", "Currency"],
    prompt: ["Para birimi seçiniz.", "Select currency."],
    among: (view) => general(view)?.ParaBirimiList,
  },
  LokasyonObject: {
    page: "Form2_SelectLocation",
    label: ["Lokasyon", "Location"],
    prompt: ["Lokasyon seçiniz.", "Select location."],
    // When this list is empty, DS_ExpenseLokasyonObject finds nothing, so the form shows no
    // location row and doesn't ask for one.
    among: (view) => center(view)?.LokasyonBilgisi,
  },
  BelgeTuruObject: {
    page: "Form2_SelectDocumentType",
    label: ["Belge Türü", "Document Type"],
    prompt: ["Belge türü seçiniz.", "Select document type."],
    among: (view) => detail(view)?.BelgeTuruList,
  },
  HarcamaTuruObject: {
    page: "Form2_SelectExpenseType",
    label: ["Harcama Türü", "Expense Type"],
    prompt: ["Harcama türü seçiniz.", "Select expense type."],
    among: (view) => detail(view)?.HarcamaTuruList,
    // Shows the vehicle fields for each type but `none`. Validation insists on them just for
    // `needed`.
    sets: ({ HarcamaTuruTypeValue }) => ({ ExpenseTypeVisibility: HarcamaTuruTypeValue !== vehicleNeeds.none }),
  },
  PlakaObject: {
    page: "Form2_SelectLicensePlate",
    label: ["Plaka Bilgisi", "License Plate"],
    prompt: ["Plaka seçiniz.", "Select license plate."],
    among: (view) => center(view)?.PlakaBilgisi,
    // A plate and a rental exclude each other, so picking a plate ends the rental.
    sets: () => ({ isRent: false }),
  },
  TutarTipObject: {
    page: "Form2_SelectAmountType",
    label: ["Tutar Tipi", "Amount Type"],
    prompt: ["Tutar tipi seçiniz.", "Select amount type."],
    among: (view) => general(view)?.TutarTip,
  },
  KDVOran: {
    page: "Form2_SelectVAT",
    label: ["KDV Oranı", "VAT Rate"],
    prompt: ["KDV oranı seçiniz.", "Select VAT rate."],
    among: (view) => general(view)?.KDVOranList,
  },
  PypObject: {
    page: "Form1_SelectPYP",
    label: ["PYP Ögesi", "WBS Element"],
    prompt: ["PYP ögesi seçiniz.", "Select WBS element."],
    // The same list decides PypVisibility when the company is picked.
    among: (view) => center(view)?.PypOgesi,
  },
} as const satisfies Record<string, Choice>;

export type Chosen = keyof typeof choices;

/** The flows `OCH_Expense…Mobile` in one; only choosing a company does more. */
export async function pick(at: Chosen, item: Item, view: ExpenseEntryViewModel): Promise<void> {
  // Returns here because that flow fetches data and closes its own page.
  if (at === "FaturaSirketi") return OCH_ExpenseCompanyMobile(item, view);
  // The wider type lets `sets` be read from entries that don't have it.
  const { sets }: Choice = choices[at];
  // Writes the item and its side effects in one change. A picked plate gives PlakaObject and
  // isRent: false; without `sets` the spread adds nothing.
  change(view, { [at]: item, ...sets?.(item) });
  await leavePages();
}
