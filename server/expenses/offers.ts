import type { VehicleNeed } from "../../model/expenses";
import { fromCompany } from "../company/fromCompany";
import { demoOffers } from "./demoOffers";

/** Something to choose. Where it has no code (`Value`), its text is the code. */
export interface Item {
  Text: string;
  Value?: string;
}

export const codeOf = ({ Text, Value }: Item) => Value ?? Text;

/** What the back end for expenses offers everybody. */
export interface Offers {
  general: Record<"FaturaSirketleri" | "ParaBirimiList" | "KDVOranList" | "TutarTip", Item[]>;
  /** The choices that belong to a company, by its code. */
  centers: Readonly<Record<string, Center | undefined>>;
  lineItems: {
    BelgeTuruList: Item[];
    HarcamaTuruList: (Item & { HarcamaTuruTypeValue: VehicleNeed })[];
  };
  /** What one unit of a currency costs in liras, by its code. */
  rates: Readonly<Record<string, string | undefined>>;
  /**
   * This year's budgets, and what was spent of them before this app, in liras. Each has the codes of its company, expense
   * centre and expense type as its key: "1000 1010 TAX".
   */
  budgets: Readonly<Record<string, readonly [budget: number, spent: number] | undefined>>;
}

export type Center = Record<"LokasyonBilgisi" | "MasrafMerkezi" | "PypOgesi" | "PlakaBilgisi", Item[]>;

export const offersOf = fromCompany("expenses", { demo: ({ now }): Offers => demoOffers(now()) });
