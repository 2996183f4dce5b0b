import { Entity } from "../../model/entity";
import { currentProfile } from "../patterns/current";
import { reasonFor } from "../runtime/flow";
import { inform } from "../runtime/messages";
import { change, create, sortBy } from "../runtime/objects";
import { type Answer, server } from "../runtime/server";
import { open } from "../runtime/stack";
import type { Wording } from "../runtime/texts";

/** The months with their captions, in the order of their numbers. */
export const salesBonusMonths = {
  January: ["Ocak", "January"],
  February: ["Şubat", "February"],
  March: ["Mart", "March"],
  April: ["Nisan", "April"],
  May: ["Mayıs", "May"],
  June: ["Haziran", "June"],
  July: ["Temmuz", "July"],
  August: ["Ağustos", "August"],
  September: ["Eylül", "September"],
  October: ["Ekim", "October"],
  November: ["Kasım", "November"],
  December: ["Aralık", "December"],
} satisfies Record<string, Wording>;
type SalesBonusMonth = keyof typeof salesBonusMonths;

/** A visit to the bonus score. All its pages share it, so each shows the year that was chosen last. */
export class SalesBonusViewModel extends Entity {
  /** The month whose total and items are shown. */
  Month: SalesBonusMonth | "" = "January";
  /** The years to choose from, the newest first. */
  Years: readonly SelectableYear[] = [];
  SelectableYear: SelectableYear | undefined = undefined;
  /** How far the score of the chosen year has come. */
  State: "loading" | "failed" | "none" | "there" = "loading";
  Year: Year | undefined = undefined;
  /** Why there is none, where it has failed. */
  Failure = loadFailed;
}

interface SelectableYear {
  Text: string;
}

interface Year {
  Average: string;
  /** In the order of the year. */
  Months: readonly Month[];
}

interface Month {
  /** Missing where the server has sent a number that no month has. */
  Name?: SalesBonusMonth;
  Total: number;
  Items: AnsweredYear["Months"][number]["Items"];
}
type AnsweredYear = NonNullable<Answer<"bonus", "score">["Year"]>;

/** Opens the score of this year, with all years since the user's first to choose from. */
export async function NAV_SalesBonusOverview(): Promise<void> {
  const current = new Date().getFullYear();
  const first = currentProfile()?.EmploymentDate?.getFullYear() ?? current;
  const Years = Array.from({ length: Math.max(0, current - first + 1) }, (_, ago) => ({ Text: String(current - ago) }));
  const view = create(SalesBonusViewModel, { Years, SelectableYear: Years[0] });
  await DS_SalesBonus(view);
  await open("Kalto_SalesBonusMobile.SalesBonus_Overview", { SalesBonusViewModel: view });
}

export async function OCH_SalesBonusAfterSelect(year: SelectableYear, view: SalesBonusViewModel): Promise<void> {
  view.SelectableYear = year;
  await DS_SalesBonus(view);
  // The user may have gone back and chosen another year: only the last choice opens its page.
  if (view.SelectableYear === year)
    await open("Kalto_SalesBonusMobile.SalesBonus_Overview", { SalesBonusViewModel: view });
}

/** Loads the chosen year. The old figures go at once: they would pass for those of the new year. */
export async function DS_SalesBonus(view: SalesBonusViewModel): Promise<void> {
  const { SelectableYear } = view;
  change(view, { State: "loading", Year: undefined });
  if (!SelectableYear) return;
  // An answer that comes after another year was chosen is dropped.
  const settle = (found: Partial<Pick<SalesBonusViewModel, "State" | "Year" | "Failure">>) => {
    if (view.SelectableYear === SelectableYear) change(view, found);
  };
  let answer: Answer<"bonus", "score">;
  try {
    answer = await server.bonus.score({ YEAR: Number(SelectableYear.Text) });
  } catch (error) {
    console.warn(error);
    settle({ State: "failed", Failure: reasonFor(error, loadFailed) });
    return void (await inform(view.Failure));
  }
  if (answer.ISSUCCESS !== "Success" || !answer.Year) {
    console.error(answer.MESSAGE);
    return settle({ State: "none" });
  }
  const { MONTHAVG, Months } = answer.Year;
  const ordered = sortBy(Months, ({ MONTHNUMERIC }) => MONTHNUMERIC);
  // Calls made at the same moment travel in one request.
  const totals = await Promise.all(ordered.map((Items) => server.bonus.monthTotal({ Items }))).catch((error) => {
    settle({ State: "failed" });
    throw error;
  });
  const months = ordered.map(({ MONTHNUMERIC, Items }, index) => ({
    Name: names[Number(MONTHNUMERIC) - 1],
    Total: totals[index] ?? 0,
    Items,
  }));
  settle({ State: "there", Year: { Average: MONTHAVG, Months: months } });
}

const loadFailed: Wording = ["Verileriniz alınırken bir sorun oluştu.", "An error ocurred while retrieving your data."];

/** The chosen month, if the year has it. */
export const DS_SalesBonusMonthTotal = ({ Year, Month }: SalesBonusViewModel): Month | undefined =>
  Month ? Year?.Months.find(({ Name }) => Name === Month) : undefined;

/** What the chosen month's total is made of. */
export const DS_SalesBonusMonthItems = (view: SalesBonusViewModel): Month["Items"] =>
  sortBy(DS_SalesBonusMonthTotal(view)?.Items ?? [], ({ KEY }) => KEY).filter(({ KEY }) => KEY !== "Total");

const names = Object.keys(salesBonusMonths) as SalesBonusMonth[];
