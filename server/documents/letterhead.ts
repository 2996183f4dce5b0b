import type { Row } from "../../model/entity";
import { type Employee, firms, siteOf } from "../company/company";
import { type Letters, Paper, widthOf } from "../company/pdf";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";

/*
 * The paper on which the company writes to its people. All of it is in Turkish with the English in
 * grey beside it, whatever the reader's language: banks, landlords and consulates ask for it, too.
 */

export const left = 48;
export const right = 547;
export const grey = "#6c717e";
export const red = "#eb1b2e";
export const rule = "#dcdde0";

/** A page with the employer's head, and a title at its right. */
export function letterhead(db: Db, person: Row<Employee>, [title, english]: Pair): Paper {
  const paper = new Paper(title);
  paper.box(0, 0, 595, 6, red);
  paper.text(left, 58, "KALTO+", { size: 22, bold: true, colour: red });
  paper.text(left, 78, firms[person.FirmCode] ?? "", { bold: true });
  paper.text(left, 91, siteOf(db, person)?.Address ?? "", { size: 8.5, colour: grey, within: right - left });
  paper.text(right, 58, title, { size: 17, bold: true, right: true });
  paper.text(right, 73, english, { size: 9, colour: grey, right: true });
  paper.box(left, 108, right - left, 0.8, rule);
  return paper;
}

/** Values below small labels in both languages, three in a row. Answers the `y` where the next thing may begin. */
export function drawFacts(paper: Paper, y: number, facts: readonly (readonly [Pair, string])[]): number {
  facts.forEach(([[label, english], value], index) => {
    const [x, line] = [left + (index % 3) * 172, y + Math.floor(index / 3) * 36];
    paper.text(x, line, `${label} · ${english}`, { size: 7.5, colour: grey });
    paper.text(x, line + 14, value, { size: 10.5, within: 155 });
  });
  return y + Math.ceil(facts.length / 3) * 36;
}

/** A text with the English after it, if there is room for both. */
export function drawPair(paper: Paper, x: number, y: number, [turkish, english]: Pair, letters: Letters = {}): void {
  const start = paper.text(x, y, turkish, letters) + 5;
  const size = Math.min(7.5, 0.75 * (letters.size ?? 10));
  if (letters.within && start + widthOf(english, size) > x + letters.within) return;
  paper.text(start, y, english, { size, colour: letters.colour ?? grey });
}

/** The small print at the foot, with the document's number. */
export function drawFoot(paper: Paper, [turkish, english]: Pair, number: string): void {
  const small = { size: 8, colour: grey };
  paper.box(left, 772, right - left, 0.8, rule);
  paper.text(left, 788, turkish, small);
  paper.text(left, 800, english, small);
  paper.text(right, 788, number, { ...small, right: true });
}
