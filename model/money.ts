/** An exact decimal number: a whole number of 10^-18ths. Money is never a floating-point number, and only totals are rounded. */
export type Decimal = bigint;

/** An amount as it was entered, with its VAT rate as a fraction: "0,18". */
export interface TaxedAmount {
  amount: string;
  vat: string;
  includesVat: boolean;
}

interface Totals {
  gross: Decimal;
  net: Decimal;
  vat: Decimal;
}

/** Reads "," and "." alike as the decimal separator; undefined for anything that is not plainly one number. */
export function parseDecimal(text: string, decimals = places): Decimal | undefined {
  const [, sign, whole, fraction = ""] = /^(-?)(\d{1,20})(?:[.,](\d+))?$/.exec(text.trim()) ?? [];
  if (whole === undefined || fraction.length > decimals) return undefined;
  return BigInt(`${sign}${whole}${fraction.padEnd(places, "0")}`);
}

/** In hundredths, rounded half away from zero. */
export function hundredths(value: Decimal): number {
  const half = value < 0n ? -cent / 2n : cent / 2n;
  return Number((value + half) / cent);
}

/**
 * The totals in the home currency; `rate` is what one unit of the amounts' currency costs. Undefined without
 * amounts, and when a text is no number. Amounts have two decimals at most: "1.250" may be meant as a thousand.
 */
export function totalsOf(amounts: readonly TaxedAmount[], rate = "1"): Totals | undefined {
  const price = parseDecimal(rate);
  if (!amounts.length || price === undefined) return undefined;
  let all = 0n;
  /** The net sum as a fraction: divided one by one, amounts with VAT would lose the half cents that they add up to. */
  let [above, below] = [0n, 1n];
  for (const { amount, vat, includesVat } of amounts) {
    const [entered, part] = [parseDecimal(amount, 2), parseDecimal(vat)];
    if (entered === undefined || part === undefined || part < 0n) return undefined;
    const home = times(entered, price);
    const share = includesVat ? one + part : one;
    all += includesVat ? home : times(home, one + part);
    above = above * share + home * one * below;
    below *= share;
  }
  const rounded = (value: Decimal) => BigInt(hundredths(value)) * cent;
  const [gross, net] = [rounded(all), rounded(above / below)];
  // Of the rounded ones: people add up what they see.
  return { gross, net, vat: gross - net };
}

const places = 18;
const one = 10n ** BigInt(places);
const cent = one / 100n;

const times = (a: Decimal, b: Decimal): Decimal => (a * b) / one;
