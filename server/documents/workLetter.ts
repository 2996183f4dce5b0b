/*
 * Gives a user a letter confirming their employment, as a PDF kept in the database. An account's
 * letter is brought again for as long as it is valid; after that `issue` draws a new one into the
 * same record. The action answers an empty string when a letter was brought, and otherwise the
 * reason why there is none.
 */
import { dayText, endOf, startOf } from "../../model/dates";
import { WorkLetter } from "../../model/documents";
import type { Row } from "../../model/entity";
import { type Employee, employeeOf } from "../company/company";
import { action, type Pair, type Session } from "../runtime/action";
import type { Db } from "../runtime/db";
import { drawFacts, drawFoot, grey, left, letterhead, right } from "./letterhead";

/** Brings the user's letter to the phone, a new one when the last has expired; answers why, when they can have none. */
export const workLetter = action({}, (_, session): string => {
  const { db, account, now } = session;
  const known = db.first(WorkLetter, { WorkLetter_Account: account.id });
  // The expiry itself still counts as valid. A letter without an expiry date is treated like an
  // expired one and replaced.
  if (known?.ExpiryDate && known.ExpiryDate >= now()) {
    session.bring(WorkLetter, [known]);
    return "";
  }
  // The first day matters only for a new letter, as a valid one has already been returned above.
  const person = employeeOf(session);
  if (!person.EmploymentDate) return session.say(noFirstDay);
  // Counted from the start of a day: someone who began on 1 January can have the letter from 31
  // January, at whatever hour.
  if (startOf("day", person.EmploymentDate, 30) > now()) return session.say(tooEarly);
  session.bring(WorkLetter, [issue(person, session, known)]);
  return "";
});

/** Writes a letter for the next 30 days, in place of the expired one. */
function issue(person: Row<Employee>, { db, account, now }: Session, expired?: Row<WorkLetter>): Row<WorkLetter> {
  // Read once, so that the period printed in the letter and the dates in the record agree.
  const today = now();
  const ExpiryDate = endOf("day", today, 30);
  // Drawn before the record is touched: its size is needed there, and if drawing fails, the old
  // letter stays as it was.
  const file = letterPdf(db, person, today, ExpiryDate);
  const values = {
    Name: "WorkPermissionLetter.PDF",
    HasContents: true,
    Size: file.length,
    changedDate: today,
    createdDate: today,
    ExpiryDate,
  };
  // An update keeps the id, and so the path of the file. The phone can tell the new letter from
  // the old by `changedDate`.
  const letter = expired
    ? db.update(WorkLetter, expired.id, values)
    : db.insert(WorkLetter, { ...values, WorkLetter_Account: account.id }, account.id);
  // The file is stored under the record's id, which a first letter has only after the insert.
  db.writeFile(WorkLetter, letter.id, file);
  return letter;
}

function letterPdf(db: Db, person: Row<Employee>, today: Date, lastDay: Date): Buffer {
  const { FullName, EmployeeNumber, Title, Site, EmploymentDate } = person;
  const paper = letterhead(db, person, ["Çalışma Belgesi", "Work permission letter"]);
  const since = dayText(EmploymentDate);
  const until = dayText(lastDay);
  // Six facts take two rows, so `y` is 130 + 2 × 36 = 202, and the text begins 32 below.
  let y = drawFacts(paper, 130, [
    [["Adı soyadı", "Name"], FullName],
    [["Sicil no", "Employee no."], EmployeeNumber],
    [["Geçerlilik", "Valid"], `${dayText(today)} - ${until}`],
    [["Görevi", "Position"], Title],
    [["İşyeri", "Workplace"], Site],
    [["İşe giriş", "Employed since"], since],
  ]);
  y += 32;
  for (const [opening, text, colour] of [
    [
      "İlgili makama,",
      `Yukarıda bilgileri bulunan çalışanımız ${FullName}, ${since} tarihinden bu yana şirketimizde görev yapmaktadır. Vardiya ve mesai saatlerinde, hafta sonu ve resmi tatiller dâhil, işyerine gidiş ve dönüşü görevinin gereğidir. Bu belge, çalışanımızın isteği üzerine düzenlenmiştir ve ${until} tarihine kadar geçerlidir.`,
      undefined,
    ],
    [
      "To whom it may concern,",
      `${FullName}, named above, has worked for our company since ${since}. Their duties require them to travel to and from the workplace for their shifts, weekends and public holidays included. This letter was issued at the employee's request and is valid until ${until}.`,
      grey,
    ],
  ] as const) {
    const letters = { size: 11, colour };
    paper.text(left, y, opening, { ...letters, bold: true });
    // A paragraph's height depends on names and dates, so `paragraph` answers where it ended and
    // the next part follows 20 below.
    y = paper.paragraph(left, y + 22, right - left, text, letters) + 20;
  }
  paper.text(left, y + 16, "İnsan Kaynakları", { size: 11, bold: true });
  paper.text(left, y + 30, "Human Resources", { size: 9, colour: grey });

  const foot = ["Elektronik ortamda düzenlenmiştir.", "Issued electronically."] as const;
  // The time of issue in milliseconds, written in base 36 to be short, gives a renewed letter a
  // number of its own.
  drawFoot(paper, foot, `${EmployeeNumber}-${today.getTime().toString(36).toUpperCase()}`);
  return paper.toPdf();
}

const noFirstDay: Pair = [
  "İşe giriş tarihiniz kayıtlı olmadığı için bu belge düzenlenemiyor. Lütfen İnsan Kaynaklarına başvurunuz.",
  "This letter can't be issued, since your first day at work is not on record. Please contact Human Resources.",
];
const tooEarly: Pair = [
  "Çalışma belgenizi işe girişinizden 30 gün sonra buradan alabilirsiniz. O zamana kadar İnsan Kaynakları size yardımcı olur.",
  "You can get this letter here 30 days after your first day at work. Until then, Human Resources will help you.",
];
