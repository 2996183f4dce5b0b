/*
 * Works out which half-years somebody gets an appraisal for, and draws one as a PDF only when its
 * toPdf is called. A half-year is a single running number, which gives its dates, its marks and
 * its code in the foot. Nothing is stored: marks follow from that number and the employee number,
 * so the same appraisal comes out alike each time.
 */
import { dayText, endOf, startOf } from "../../model/dates";
import type { Row } from "../../model/entity";
import { Employee } from "../company/company";
import type { Pair } from "../runtime/action";
import type { Db } from "../runtime/db";
import type { Appraisal } from "./appraisals";
import { drawFacts, drawFoot, drawPair, grey, left, letterhead, red, right, rule } from "./letterhead";

/** Those of the half-years in which somebody has worked here from the first to the last day, six at most. */
export function demoAppraisals(db: Db, person: Row<Employee>, today: Date): Appraisal[] {
  const appraisals: Appraisal[] = [];
  // Two numbers per year, even for January to June and odd for July to December. August 2024 gives
  // 2024 * 2 + 1 = 4049, so the loop runs from 4048, the first half of 2024, down to 4043, the
  // second half of 2021.
  const thisHalf = startOf("year", today).getFullYear() * 2 + Number(today.getMonth() >= 6);
  for (let number = thisHalf - 1; number >= thisHalf - 6; number--) {
    const first = new Date(Math.floor(number / 2), (number % 2) * 6);
    // Earlier halves start earlier still, so the first that fails ends the search. Joining on the
    // very first day counts as a full half; without an employment date the list stays empty.
    if (!person.EmploymentDate || first < startOf("day", person.EmploymentDate)) break;
    const period = { BEGDA: dayText(first), ENDDA: dayText(endOf("month", startOf("month", first, 5))) };
    appraisals.push({ ...period, toPdf: () => appraisalPdf(db, person, { ...period, number }) });
  }
  return appraisals;
}

interface Period {
  BEGDA: string;
  ENDDA: string;
  /** Half-years since the year 0, by which the marks differ. */
  number: number;
}

function appraisalPdf(db: Db, person: Row<Employee>, { BEGDA, ENDDA, number }: Period): Buffer {
  const paper = letterhead(db, person, ["Performans Değerlendirmesi", "Performance appraisal"]);
  let y = drawFacts(paper, 130, [
    [["Adı soyadı", "Name"], person.FullName],
    [["Sicil no", "Employee no."], person.EmployeeNumber],
    [["Dönem", "Period"], `${BEGDA} - ${ENDDA}`],
    [["Görevi", "Position"], person.Title],
    [["Bölümü", "Department"], person.Team],
    [["Değerlendiren", "Appraised by"], db.get(Employee, person.Manager)?.FullName ?? ""],
  ]);
  // Marks run from 3 to 5, as the remainder is 0 to 2. Employee 1001 in half-year 4048 gets 4, 5,
  // 3, 4 and 5. The employee number must be numeric, or the marks become NaN.
  const marks = criteria.map((_, index) => 3 + ((Number(person.EmployeeNumber) + number * (index + 2)) % 3));
  for (const [index, criterion] of criteria.entries()) {
    const mark = marks[index] ?? 0;
    y += 30;
    drawPair(paper, left, y, criterion, { size: 11 });
    // One box per possible mark, the first ones red: a mark of 4 leaves just the fifth in the pale
    // colour.
    for (let step = 0; step < highest; step++) paper.box(330 + step * 30, y - 9, 26, 10, step < mark ? red : rule);
    paper.text(right, y, `${mark} / ${highest}`, { size: 11, bold: true, right: true });
    paper.box(left, y + 11, right - left, 0.5, rule);
  }
  const average = marks.reduce((all, mark) => all + mark, 0) / marks.length;
  // An average of exactly 4 already counts as above. The marks 4, 5, 3, 4, 5 average 4.2.
  const [result, about, aboutEnglish] = average >= 4 ? results.above : results.met;
  y += 44;
  paper.box(left, y, right - left, 46, "#fdeef0");
  paper.box(left, y, 4, 46, red);
  drawPair(paper, left + 20, y + 28, result, { size: 13, bold: true });
  paper.text(right - 18, y + 30, average.toLocaleString("tr", { maximumFractionDigits: 1 }), {
    size: 19,
    bold: true,
    right: true,
  });
  // Paragraph returns where its text ended, so the English follows however many lines the Turkish
  // takes.
  y = paper.paragraph(left, y + 74, right - left, about, { size: 11 });
  paper.paragraph(left, y + 4, right - left, aboutEnglish, { size: 9, colour: grey });
  // Employee number, year and half: 1001 in half-year 4048 gives "1001-2024-1".
  drawFoot(paper, smallPrint, `${person.EmployeeNumber}-${BEGDA.slice(-4)}-${1 + (number % 2)}`);
  return paper.toPdf();
}

const highest = 5;
const criteria: Pair[] = [
  ["İş güvenliği", "Safety"],
  ["İş kalitesi", "Quality of work"],
  ["Verimlilik", "Productivity"],
  ["Devamlılık", "Attendance"],
  ["Ekip çalışması", "Teamwork"],
];

const results = {
  above: [
    ["Beklentilerin üzerinde", "Above expectations"],
    "Bu dönemdeki emeğiniz ekibinize örnek oldu. Teşekkür ederiz.",
    "Your work in this period was an example to your team. Thank you.",
  ],
  met: [
    ["Beklentileri karşılıyor", "Meets expectations"],
    "Bu dönemdeki hedeflerinize ulaştınız. Gelişim alanlarınızı amirinizle birlikte planlayabilirsiniz.",
    "You have reached your goals for this period. Plan with your supervisor where you want to improve.",
  ],
} satisfies Record<string, [Pair, string, string]>;

const smallPrint: Pair = [
  "Bu belge elektronik ortamda düzenlenmiştir. İçeriği kişiye özeldir.",
  "Issued electronically. Personal and confidential.",
];
