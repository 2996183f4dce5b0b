/** The number at the start of a text, with a point for the decimals; nothing when it begins with none. */
export function parseDecimal(text: string): number | undefined {
  const value = Number.parseFloat(text);
  return Number.isFinite(value) ? value : undefined;
}
