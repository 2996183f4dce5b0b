/** A plain one-page document: a title and lines of text. Enough for the demo company's papers. */
export function makePdf(title: string, lines: readonly string[]): Buffer {
  const text = [
    `BT /F1 18 Tf 56 770 Td (${encode(title)}) Tj ET`,
    "0.86 0.86 0.86 RG 56 756 m 539 756 l S",
    ...lines.map((line, index) => `BT /F1 11 Tf 56 ${728 - index * 20} Td (${encode(line)}) Tj ET`),
  ].join("\n");
  const objects = [
    "<< /Type /Catalog /Pages 2 0 R >>",
    "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
    "<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>",
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    "<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding 6 0 R >>",
    `<< /Type /Encoding /BaseEncoding /WinAnsiEncoding /Differences [${turkish.map(([, code, name]) => `${code} /${name}`).join(" ")}] >>`,
  ];
  let file = "%PDF-1.4\n";
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  const table = offsets.map((offset) => `${String(offset).padStart(10, "0")} 00000 n \n`).join("");
  const size = objects.length + 1;
  const trailer = `trailer << /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  return Buffer.from(`${file}xref\n0 ${size}\n0000000000 65535 f \n${table}${trailer}`, "latin1");
}

/** The letters that the document's base encoding lacks, at the places of letters that Turkish doesn't use. */
const turkish = [
  ["Ğ", 208, "Gbreve"],
  ["İ", 221, "Idotaccent"],
  ["Ş", 222, "Scedilla"],
  ["ğ", 240, "gbreve"],
  ["ı", 253, "dotlessi"],
  ["ş", 254, "scedilla"],
] as const;

const encode = (text: string) =>
  [...text]
    .map((letter) => String.fromCharCode(turkish.find(([known]) => known === letter)?.[1] ?? letter.charCodeAt(0)))
    .map((letter) => (letter.charCodeAt(0) > 255 ? "?" : letter))
    .join("")
    .replace(/[\\()]/g, "\\$&");
