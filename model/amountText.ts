import type { LanguageCode } from "./account";

/** How amounts are written everywhere: "1.250,00 TL"; where no currency belongs, "1.250,00". */
export function amountText(amount: number, language: LanguageCode, currency = "TL"): string {
  const form = { minimumFractionDigits: 2, maximumFractionDigits: 2 };
  return `${amount.toLocaleString(language.replace("_", "-"), form)} ${currency}`.trimEnd();
}
