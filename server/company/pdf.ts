/**
 * A page of paper (A4), drawn piece by piece. Positions are in points from its top left corner; a text's is the
 * start of its baseline.
 *
 *     const paper = new Paper("Payslip");
 *     paper.text(56, 72, "March 2026", { size: 18, bold: true });
 *     paper.toPdf();
 */
export class Paper {
  private readonly drawn: string[] = [];

  /** Viewers show the title above the document. */
  constructor(private readonly title: string) {}

  /** Answers where the text ends. */
  text(x: number, y: number, text: string, letters: Letters = {}): number {
    const { size: wanted = 10, bold, colour = ink, right, within = Number.POSITIVE_INFINITY } = letters;
    const size = Math.min(wanted, within / widthOf(text, 1, bold));
    const width = widthOf(text, size, bold);
    const start = right ? x - width : x;
    this.drawn.push(
      `${paint(colour)} BT /${bold ? "F2" : "F1"} ${size.toFixed(2)} Tf ${place(start, y)} Td (${encode(text)}) Tj ET`,
    );
    return start + width;
  }

  /** A text over as many lines as it needs; answers where the next one may begin. */
  paragraph(x: number, y: number, width: number, text: string, letters: Letters & { size: number }): number {
    let line = "";
    for (const word of text.split(" ")) {
      const longer = line ? `${line} ${word}` : word;
      if (widthOf(longer, letters.size, letters.bold) > width) {
        this.text(x, y, line, letters);
        y += letters.size * 1.5;
        line = word;
      } else line = longer;
    }
    this.text(x, y, line, letters);
    return y + letters.size * 1.5;
  }

  /** A filled box; a very low one is a line. */
  box(x: number, y: number, width: number, height: number, colour: string): void {
    this.drawn.push(`${paint(colour)} ${place(x, y + height)} ${width} ${height} re f`);
  }

  toPdf(): Buffer {
    const content = this.drawn.join("\n");
    const font = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding 7 0 R >>`;
    const objects = [
      "<< /Type /Catalog /Pages 2 0 R /ViewerPreferences << /DisplayDocTitle true >> >>",
      "<< /Type /Pages /Kids [3 0 R] /Count 1 >>",
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 ${height}] /Contents 4 0 R /Resources << /Font << /F1 5 0 R /F2 6 0 R >> >> >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
      font("Helvetica"),
      font("Helvetica-Bold"),
      `<< /Type /Encoding /BaseEncoding /WinAnsiEncoding /Differences [${turkish.map(([, code, name]) => `${code} /${name}`).join(" ")}] >>`,
      `<< /Title <feff${Buffer.from(this.title, "utf16le").swap16().toString("hex")}> >>`,
    ];
    let file = "%PDF-1.4\n";
    const offsets = objects.map((object, index) => {
      const offset = file.length;
      file += `${index + 1} 0 obj\n${object}\nendobj\n`;
      return offset;
    });
    const table = offsets.map((offset) => `${String(offset).padStart(10, "0")} 00000 n \n`).join("");
    const size = objects.length + 1;
    const trailer = `trailer << /Size ${size} /Root 1 0 R /Info 8 0 R >>\nstartxref\n${file.length}\n%%EOF`;
    return Buffer.from(`${file}xref\n0 ${size}\n0000000000 65535 f \n${table}${trailer}`, "latin1");
  }
}

export interface Letters {
  size?: number;
  bold?: boolean;
  /** As #rrggbb. */
  colour?: string;
  /** Whether the text ends at its position instead of beginning there. */
  right?: boolean;
  /** The room that the text has. Where it needs more, its letters get smaller. */
  within?: number;
}

/** A plain document: a title and lines of text. */
export function makePdf(title: string, lines: readonly string[]): Buffer {
  const paper = new Paper(title);
  paper.text(56, 72, title, { size: 18 });
  paper.box(56, 86, 483, 1, "#dbdbdb");
  lines.forEach((line, index) => paper.text(56, 114 + index * 20, line, { size: 11 }));
  return paper.toPdf();
}

const height = 842;
const ink = "#0a1326";

/** PDF counts from the bottom. */
const place = (x: number, y: number) => `${x.toFixed(2)} ${(height - y).toFixed(2)}`;

const paint = (colour: string) =>
  `${[1, 3, 5].map((at) => (Number.parseInt(colour.slice(at, at + 2), 16) / 255).toFixed(3)).join(" ")} rg`;

/** How wide the letters are, in thousandths of their size; a letter with a mark is as wide as without. All others: 556. */
const widths: Record<number, string> = {
  222: "ijlı‘’‚",
  278: " !,./:;[]\\ftI",
  333: "()-r“”„",
  500: "ckszvxyJ",
  611: "FTZ",
  667: "&ABEKPSVXY",
  722: "CDHNRUw",
  778: "GOQ",
  833: "mM",
  889: "%",
  944: "W",
  1000: "—…‰™Œ",
};

const letters = new Map(
  Object.entries(widths).flatMap(([width, same]) => [...same].map((letter) => [letter, Number(width)])),
);

/** Bold letters are about a tenth wider, bold digits are not. */
export function widthOf(text: string, size: number, bold = false): number {
  const plain = [...shown(text).normalize("NFD").replace(/\p{M}/gu, "")];
  const sum = plain.reduce((sum, letter) => {
    const width = letters.get(letter) ?? 556;
    return sum + width + (bold && /[a-zı]/.test(letter) ? 55 : 0);
  }, 0);
  return (sum * size) / 1000;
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

const signs = Array.from({ length: 256 }, (_, code) => String.fromCharCode(code));
signs.splice(128, 32, ..."€\u0081‚ƒ„…†‡ˆ‰Š‹Œ\u008dŽ\u008f\u0090‘’“”•–—˜™š›œ\u009džŸ");
for (const [letter, code] of turkish) signs[code] = letter;

/** All that the document can show, with the byte that stands for it. */
const bytes = new Map(signs.map((sign, code) => [sign, String.fromCharCode(code)]));

/** Letters whose mark is a part of them, and those that stand in for them. */
const plain: Record<string, string> = { Ə: "E", ə: "e", Ł: "L", ł: "l", Đ: "D", đ: "d" };

/** The text as the document shows it: a letter that it lacks goes without its mark, any other sign becomes a "?". */
const shown = (text: string) =>
  text
    .normalize("NFC")
    .replace(/\s/g, " ")
    .replace(/[\p{M}\p{C}]/gu, "")
    .replace(/[^ -~]/gu, (sign) => {
      const letter = bytes.has(sign) ? sign : (plain[sign] ?? sign.normalize("NFD").charAt(0));
      return bytes.has(letter) ? letter : "?";
    });

const encode = (text: string) =>
  shown(text)
    .replace(/[^ -~]/g, (sign) => bytes.get(sign) ?? sign)
    .replace(/[\\()]/g, "\\$&");
