/*
 * Runs `totalsOf` over two tables: one compares gross, net and VAT in hundredths, the other
 * expects undefined for input that gives no totals.
 */
import { expect, test } from "vitest";
import { hundredths, totalsOf } from "./money";

const line = (amount: string, vat: string, includesVat: boolean) => ({ amount, vat, includesVat });
const with18 = line("118", "0,18", true);
const plus8 = line("50", "0.08", false);

// Expected are gross, net, VAT. Three times 0.01 with 20% VAT is 0.025 net, so 3; dividing each
// line first would cut the sum to just under 0.025, so 2.
test.each([
  ["VAT within and on top", [with18, plus8], "1", [17200, 15000, 2200]],
  ["another currency", [with18, plus8], "38,5", [662200, 577500, 84700]],
  ["one line deleted", [plus8], "1", [5400, 5000, 400]],
  ["rounded only in the end", [line("100", "0.18", true)], "38.5", [385000, 326271, 58729]],
  ["half cents that add up", [line("10.05", "0.20", true)], "1", [1005, 838, 167]],
  ["cents that come to half a one without VAT", Array(3).fill(line("0.01", "0.20", true)), "1", [3, 3, 0]],
  ["a half cent in another currency", [line("0.10", "0.20", true)], "38.46", [385, 321, 64]],
  ["money given back", [line("-11.80", "0.18", true)], "1", [-1180, -1000, -180]],
])("totals: %s", (_, lines, rate, expected) => {
  const totals = totalsOf(lines, rate);
  expect(totals && [totals.gross, totals.net, totals.vat].map(hundredths)).toEqual(expected);
});

// The empty rate is passed on purpose: the default "1" replaces only undefined, so "" reaches the
// parser and fails there.
test.each([
  ["no lines", [], "1"],
  ["an amount that may be a thousand", [line("1.250", "0.18", true)], "1"],
  ["a VAT rate in words", [line("10", "%18", true)], "1"],
  ["no exchange rate", [with18], ""],
])("no totals: %s", (_, lines, rate) => expect(totalsOf(lines, rate)).toBeUndefined());
