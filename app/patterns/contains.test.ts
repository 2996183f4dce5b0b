/*
 * Runs the search over a table of texts, parts and expected answers, one test per row.
 */
import { expect, test } from "vitest";
import { contains } from "./contains";

// "%" isn't found in "25 indirim", so it is no wildcard; an empty part is found in "Servis" but
// not in an empty text.
test.each([
  ["Servis saatleri", "SERVIS", true],
  ["ŞEHİR TURU", "şehir", true],
  ["Yaza indirim", "İNDİRİM", true],
  ["Diş sağlığı", "DIS SAGLIGI", true],
  ["İstanbul", "Istanbul", true],
  ["Fuel and more", "more fuel", false],
  ["Şehir turu", "Şehir", true],
  ["Gebze'nin servisleri", "gebze’nin", true],
  ["Gebze’nin servisleri", "gebze'nin", true],
  ["%25 indirim_~", "5 i", true],
  ["%25 indirim_~", "m_~", true],
  ["25 indirim", "%", false],
  ["Servis", " Servis", false],
  ["Servis", "", true],
  ["", "", false],
])("%j holds %j: %s", (text, part, holds) => {
  expect(contains(text, part)).toBe(holds);
});
