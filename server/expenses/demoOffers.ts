/*
 * Builds the lists, exchange rates and budgets from which the demo's expense forms are filled and
 * checked. The lists are fixed, while the budgets are worked out at each call from a table per
 * expense type and a share per centre. Their keys have to match the `budget` that a line of a
 * request gets: company, centre and type, parted by spaces.
 */
import { amountTypes, vehicleNeeds } from "../../model/expenses";
import { firms } from "../company/company";
import type { Item, Offers } from "./offers";

/**
 * Only `budgets` depends on the date; the rest is one object that all calls share, so nobody may
 * change it.
 */
export const demoOffers = (now: Date): Offers => ({ ...offers, budgets: budgetsIn(now.getFullYear()) });

/**
 * For "2000 2010" and "TAX" the share 0.5 gives 30000 a year, of which 10750 are spent in 2026 and
 * nothing in any other year.
 */
const budgetsIn = (year: number): Offers["budgets"] =>
  Object.fromEntries(
    Object.entries(shares).flatMap(([center, share]) =>
      budgets.map(([type, budget, spent]) => [
        `${center} ${type}`,
        [budget * share, year === firstYear ? spent * share : 0] as const,
      ]),
    ),
  );

/** The year in which the app has come, and money had been spent before. */
const firstYear = 2026;

/** What an expense centre may spend on each type in a year, and what it had spent before. Meals are nearly used up. */
const budgets: [type: string, budget: number, spent: number][] = [
  ["TAX", 60000, 21500],
  ["FOD", 40000, 39200],
  ["HTL", 250000, 96000],
  ["GAS", 180000, 74250],
  ["PRK", 30000, 8800],
];
/** How large the budgets of a centre are beside these. */
const shares = { "1000 1010": 1, "1000 1020": 2, "2000 2010": 0.5, "2000 2020": 1.5, "3000 3010": 0.25 };

/**
 * Codes written as numbers come out as strings, 1010 as "1010", which is how a request sends them.
 */
const items = (texts: Record<string, string>): Item[] =>
  Object.entries(texts).map(([Value, Text]) => ({ Value, Text }));
/**
 * Without a `Value`, the text itself is what a request sends, such as "0,10".
 */
const texts = (...all: string[]): Item[] => all.map((Text) => ({ Text }));

/**
 * A company with no locations is asked for none, but an empty list of projects or plates refuses
 * whatever is sent for it.
 */
const offers: Omit<Offers, "budgets"> = {
  general: {
    FaturaSirketleri: items(firms),
    ParaBirimiList: items({ TRY: "TL", USD: "USD", EUR: "EUR" }),
    KDVOranList: texts("0", "0,01", "0,10", "0,20"),
    TutarTip: items({ [amountTypes.withVat]: "KDV dahil", [amountTypes.withoutVat]: "KDV hariç" }),
  },
  rates: { USD: "38.5", EUR: "44.75" },
  centers: {
    1000: {
      LokasyonBilgisi: items({ IST: "İstanbul", ANK: "Ankara" }),
      MasrafMerkezi: items({ 1010: "Ürün Geliştirme", 1020: "Satış ve Pazarlama" }),
      PypOgesi: texts("P-2026-01 Fuar", "P-2026-02 Yeni ürün"),
      PlakaBilgisi: texts("34 KLT 101", "34 KLT 102"),
    },
    2000: {
      LokasyonBilgisi: [],
      MasrafMerkezi: items({ 2010: "Montaj", 2020: "Lojistik" }),
      PypOgesi: [],
      PlakaBilgisi: texts("41 KLT 201", "16 KLT 202"),
    },
    3000: {
      LokasyonBilgisi: [],
      MasrafMerkezi: items({ 3010: "Danışmanlık" }),
      PypOgesi: texts("P-2026-07 Veri ambarı"),
      PlakaBilgisi: texts("35 QDX 301"),
    },
  },
  lineItems: {
    BelgeTuruList: items({ F: "Fatura", S: "Fiş", M: "Serbest meslek makbuzu" }),
    HarcamaTuruList: [
      { Value: "TAX", Text: "Taksi ve toplu taşıma", HarcamaTuruTypeValue: vehicleNeeds.none },
      { Value: "FOD", Text: "Yemek", HarcamaTuruTypeValue: vehicleNeeds.none },
      { Value: "HTL", Text: "Konaklama", HarcamaTuruTypeValue: vehicleNeeds.none },
      { Value: "GAS", Text: "Akaryakıt", HarcamaTuruTypeValue: vehicleNeeds.needed },
      { Value: "PRK", Text: "Otopark ve köprü", HarcamaTuruTypeValue: vehicleNeeds.possible },
    ],
  },
};
