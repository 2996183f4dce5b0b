import { expect, test } from "vitest";
import { fileNameOf } from "./documents";

test.each([
  ["Teklif", "pdf", "Teklif.pdf"],
  ["Teklif", "application/pdf", "Teklif.pdf"],
  ["Teklif.PDF", "pdf", "Teklif.PDF"],
  ["Teklif 12.03", "PDF", "Teklif 12.03.pdf"],
  ["Kuzey San.Tic", " docx ", "Kuzey San.Tic.docx"],
  ["Ekler.docx", "application/msword", "Ekler.docx"],
  ["../../Library/x", "pdf", "x.pdf"],
  ["C:\\Temp\\plan.docx", "", "plan.docx"],
  ["", "pdf", "document.pdf"],
])("a document %j of the kind %j becomes the file %j", (Name, _type, file) => {
  expect(fileNameOf({ Name, _type })).toBe(file);
});
