/*
 * Draws texts on a page and has pdf.js parse the bytes, so that the encoding and the width table
 * are checked against an independent reader. Inputs, expected strings and results are matched by
 * their order alone.
 */
import { getDocument } from "pdfjs-dist/legacy/build/pdf.mjs";
import { expect, test } from "vitest";
import { Paper, widthOf } from "./pdf";

/** What a viewer finds on the paper for each text. */
async function readBack(texts: readonly string[]) {
  const paper = new Paper("Test");
  texts.forEach((text, index) => void paper.text(0, 20 * index, text));
  const pdf = await getDocument({ data: new Uint8Array(paper.toPdf()), verbosity: 0 }).promise;
  const { items } = await (await pdf.getPage(1)).getTextContent();
  // Marked content has no str and line ends can come as empty strings; either would shift the
  // indexes that the test compares by.
  return items.flatMap((item) => ("str" in item && item.str ? [item] : []));
}

test("a paper shows each sign that its encoding has, any other letter without its mark, and knows their widths", async () => {
  const shown = {
    "Uzman – Satış (Işıl D’Angelo) \\ “Ğğ İı Şş” … 5 €": "Uzman – Satış (Işıl D’Angelo) \\ “Ğğ İı Şş” … 5 €",
    // As a Mac writes them.
    ["Şükrü Çağrı İpek".normalize("NFD")]: "Şükrü Çağrı İpek",
    "Čapek Əliyev Məmməd Łukasz Michał Đoković": "Capek Eliyev Memmed Lukasz Michal Dokovic",
    // Turkish letters have the places of Ý and þ.
    "Ýr þ 👍 Ж \u0081.": "Yr ? ? ? .",
    "Sanayi Cad.\nGebze": "Sanayi Cad. Gebze",
  };
  const read = await readBack(Object.keys(shown));
  expect(read.map(({ str }) => str)).toEqual(Object.values(shown));
  Object.keys(shown).forEach((text, index) => {
    // 10 is the size that Paper.text falls back to. The ratio must be less than 0.05 away from 1;
    // a missing item gives Infinity and fails.
    expect(widthOf(text, 10) / (read[index]?.width ?? 0)).toBeCloseTo(1, 1);
  });
});
