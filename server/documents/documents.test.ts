/*
 * Exercises the document actions through signed-in phones of a demo server, and draws some
 * payslips directly to look at the bytes of the PDF. The tests share one server, and with it the
 * database, the clock and the log from which SMS codes are read. Whatever a test leaves behind is
 * therefore seen by those after it, and a test that moves the clock ends by setting it back to
 * `start`.
 */
import { expect, test } from "vitest";
import { Profile } from "../../model/account";
import { dayText } from "../../model/dates";
import { WorkLetter } from "../../model/documents";
import { Employee } from "../company/company";
import { sendRequest } from "../company/leaveRequests";
import { widthOf } from "../company/pdf";
import { StoredTask } from "../company/task";
import { startDemo, type TestPhone } from "../testing";
import { demoPayroll } from "./demoPayroll";
import type { Line } from "./payroll";
import { payslipPdf } from "./payslipPdf";

const server = await startDemo();
const [mehmet, ayse] = [await server.signIn("mehmet"), await server.signIn("ayse")];
const start = server.now();
/**
 * Counts from `start`, not from the last call, so `after(14)` following `after(13)` moves on by
 * one minute and `after(0)` goes back to the beginning.
 */
const after = (minutes: number) => server.setTime(new Date(start.getTime() + minutes * 60_000));

/**
 * Reads the code from the newest log line, so nothing else may be logged between the sending and
 * the reading. The message has to end in the five digits; if it doesn't, the result is an empty
 * string, which the actions refuse.
 */
async function codeFor(phone: TestPhone, name: "Payslip" | "Salary" | "BonusLetter") {
  expect(await phone.documents.sendCode({ name })).toMatchObject({ STATU: "true" });
  return /\d{5}$/.exec(server.log.at(-1) ?? "")?.[0] ?? "";
}
/**
 * Raises the last digit by one and wraps around, so 12345 becomes 12346 and 12349 becomes 12340.
 * The result has the right form but never equals the code.
 */
const wrong = (code: string) => code.replace(/.$/, (digit) => String((Number(digit) + 1) % 10));

test("a code opens its owner's documents of one kind, within its time and tries", async () => {
  const OTPCode = await codeFor(ayse, "Payslip");
  const asked = { SelectedDate: "202601", OTPCode };
  // Fits the texts for a wrong and for an expired code alike. Compared with `toEqual`, it also
  // demands that no `Response` came along.
  const refused = { Error: expect.stringContaining("Şifre") };
  expect(await ayse.documents.payslip({ ...asked, OTPCode: "" })).toEqual(refused);
  // A payslip code doesn't open a salary letter, and below it doesn't open the payslips of another
  // account. The code still works afterwards, so these attempts haven't used it up.
  expect(await ayse.documents.salaryLetter({ ...asked, SelectedDate: "2026-01" })).toEqual(refused);
  expect(await mehmet.documents.payslip(asked)).toEqual(refused);
  after(13);
  expect(await ayse.documents.payslip(asked)).toMatchObject({ Error: "", Response: { Message: "" } });
  // The code may be used again a minute after its first use at 13 minutes. At 15 minutes it is
  // over.
  after(14);
  expect(await ayse.documents.payslip(asked)).toMatchObject({ Error: "" });
  after(15);
  expect(await ayse.documents.payslip(asked)).toEqual(refused);
  after(0);

  // It stays typed on its page, and soon opens nothing more.
  const used = { ...asked, OTPCode: await codeFor(ayse, "Payslip") };
  expect(await ayse.documents.payslip(used)).toMatchObject({ Error: "" });
  after(2);
  expect(await ayse.documents.payslip(used)).toEqual(refused);
  after(0);

  // After five wrong guesses even the right code is refused, though no time has passed.
  const guessed = await codeFor(ayse, "Payslip");
  for (let tries = 0; tries < 5; tries++) await ayse.documents.payslip({ ...asked, OTPCode: wrong(guessed) });
  expect(await ayse.documents.payslip({ ...asked, OTPCode: guessed })).toEqual(refused);
});

test("a payslip tells what the letters promised; the first lies on paper, and none comes before its day", async () => {
  const OTPCode = await codeFor(ayse, "Payslip");
  // One code serves for the payslips of all the months below.
  const payslip = async (SelectedDate: string) => (await ayse.documents.payslip({ SelectedDate, OTPCode })).Response;
  const [latest] = await ayse.documents.months({ name: "Salary" });
  expect(latest).toEqual({ Year: "2026", Month: "01" });
  const letter = await ayse.documents.salaryLetter({ SelectedDate: "2026-01", OTPCode: await codeFor(ayse, "Salary") });
  const { Gross = 0, Net = 0, PayslipPDF = "" } = (await payslip("202601")) ?? {};
  expect(Gross).toBe(letter.Response?.BET02);
  // Latin-1 turns each byte into one character, so plain text can be searched for in the PDF. The
  // brackets around a text are those of a PDF string.
  const paper = Buffer.from(PayslipPDF, "base64").toString("latin1");
  expect(paper).toMatch(/^%PDF/);
  expect(paper).toContain(`(${Net.toLocaleString("tr", { minimumFractionDigits: 2 })} TL)`);

  const bonus = { SelectedDate: "2025-04", OTPCode: await codeFor(ayse, "BonusLetter") };
  const { Amount = 0 } = (await ayse.documents.bonusLetter(bonus)).Response ?? {};
  // April's pay is that of March plus the bonus, so the letter's amount has to turn up in the
  // payslip. The sum is of fractions, hence no exact comparison.
  expect((await payslip("202504"))?.Gross).toBeCloseTo(((await payslip("202503"))?.Gross ?? 0) + Amount);

  expect(await payslip("202203")).toMatchObject({ PayslipPDF: "", Message: expect.stringContaining("elden") });
  // The month before the first, a month not yet published and something that is no month are all
  // answered without a document, not with an error.
  expect([await payslip("202202"), await payslip("202602"), await payslip("x")]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test("a payslip tells the day of the payment only where payroll does", () => {
  const person = server.db.first(Employee, { FullName: "Ayşe Demir" });
  if (!person) throw new Error("Ayşe is gone");
  const pay = demoPayroll(server.db, person, 2026, 1);
  // Called without a date, this overwrites `pay.paidOn` with undefined, since the property comes
  // after the spread.
  const isDated = (paidOn?: Date) => payslipPdf(server.db, person, 2026, 1, { ...pay, paidOn }).includes("Paid on");
  expect([isDated(pay.paidOn), isDated()]).toEqual([true, false]);
});

test("a phone abroad offers the payslips of the same months", () => {
  const first = server.db.all(Employee).find(({ FullName }) => FullName === "Ayşe Demir")?.EmploymentDate;
  const known = Number(server.db.first(Profile, { FullName: "Ayşe Demir" })?.EmploymentDate);
  // Moving the instant by ten hours either way stands for reading it in another time zone. Both
  // results fall on the same day only if the stored time is near noon: 12:00 gives 02:00 and
  // 22:00, while midnight would slip to the day before.
  const [west, east] = [-10, 10].map((hours) => new Date(known + hours * 3_600_000));
  expect([dayText(west), dayText(east)]).toEqual([dayText(first), dayText(first)]);
});

test("unpaid leave lowers the pay of its month, and no other leave does", async () => {
  // In February mehmet was away for a day without pay, and for hours; in January on annual leave.
  server.setTime("2026-03-06T09:00");
  // The clock has to be in March by now, because February's payslip isn't offered at `start`.
  const phone = await server.signIn("mehmet");
  const leave = await phone.leave.search({
    BeginDateHistory: new Date(2026, 0),
    EndDateHistory: new Date(2026, 1, 28),
  });
  const approved = leave.filter(({ Status }) => Status === "5").map(({ ATEXT }) => ATEXT);
  expect(approved).toEqual(["Yurt içi", "Günlük", "Saatlik"]);
  const OTPCode = await codeFor(phone, "Payslip");
  const payslip = async (SelectedDate: string) => (await phone.documents.payslip({ SelectedDate, OTPCode })).Response;
  const [january, february] = [await payslip("202601"), await payslip("202602")];
  const workdays = 24;
  // One whole day and a quarter for the hours make 1.25 of 24 workdays, so February pays about
  // 94.8% of January.
  expect(february?.Gross).toBeCloseTo((january?.Gross ?? 0) * (1 - 1.25 / workdays), 1);
  const paper = Buffer.from(february?.PayslipPDF ?? "", "base64").toString("latin1");
  expect(paper).toContain("(Unpaid leave)");
  server.setTime(start);

  const person = server.db.first(Employee, { FullName: "Ayşe Demir" });
  if (!person) throw new Error("Ayşe is gone");
  // 7 of 21 days of work.
  const away = { Type: "0900", StartDate: new Date(2026, 0, 5), EndDate: new Date(2026, 0, 13) };
  // Enters the request as already approved, since only that counts for the pay.
  const { id } = sendRequest(server.db, person, away, { Approver: "", SentOn: start, CompletedAction: "approve" });
  // A third of the workdays is missing, so a third of the 30 insured days is, too: 30 - 30 × 7 /
  // 21 = 20.
  expect(demoPayroll(server.db, person, 2026, 1).insuredDays).toBe(20);
  // Withdrawn again, as later tests draw on the same person's January.
  server.db.update(StoredTask, id, { CompletedAction: "withdraw" });
});

test("the work permission letter is its owner's, and a new one comes when it has expired", async () => {
  // Somebody who signs in anew each time: a letter is valid for longer than a session.
  const fetchLetter = async () => {
    const phone = await server.signIn("mehmet");
    expect(await phone.documents.workLetter()).toBe("");
    return phone.brought(WorkLetter).map(({ id, ExpiryDate, changedDate }) => ({
      path: `file/Kalto_Web.WorkLetter/${id}`,
      ExpiryDate,
      changedDate,
    }));
  };
  const [letter = { path: "", ExpiryDate: undefined }] = await fetchLetter();
  expect(await (await mehmet.request("GET", letter.path)).text()).toContain("(Mehmet Kaya)");
  expect((await ayse.request("GET", letter.path)).status).toBe(404);

  // The last moment of validity still counts: the same letter comes, unchanged. One millisecond
  // later it is replaced.
  server.setTime(letter.ExpiryDate ?? "");
  expect(await fetchLetter()).toEqual([letter]);
  const later = new Date(Number(letter.ExpiryDate) + 1);
  server.setTime(later);
  const [next] = await fetchLetter();
  expect(Number(next?.ExpiryDate)).toBeGreaterThan(Number(later));
  // By this the phone knows that the file it has kept is the old one.
  expect(next?.changedDate).toEqual(later);
  server.setTime(start);

  const deniz = await server.signIn("deniz");
  expect(await deniz.documents.workLetter()).toContain("30 days after your first day");
  const person = server.db.all(Employee).find(({ FullName }) => FullName === "Deniz Yıldız");
  // Takes the first day off the record to reach the other refusal. No letter may have been brought
  // in either case.
  server.db.update(Employee, person?.id ?? "", { EmploymentDate: undefined });
  expect(await deniz.documents.workLetter()).toContain("your first day at work is not on record");
  expect(deniz.brought(WorkLetter)).toEqual([]);
});

test("a worker gets the appraisals of whole half-years that are over, and nobody else's", async () => {
  const [mehmet, ayse] = [await server.signIn("mehmet"), await server.signIn("ayse")];
  const periods = await mehmet.documents.performancePeriods();
  const [latest = { BEGDA: "", ENDDA: "" }] = periods;
  expect([periods.length, latest]).toEqual([6, { BEGDA: "01.07.2025", ENDDA: "31.12.2025" }]);
  const { EX_RETURN } = await mehmet.documents.performance({ PerformanceViewModel: latest });
  expect(Buffer.from(EX_RETURN, "base64").toString("latin1")).toContain("(Mehmet Kaya)");
  // A half-year that is still running is refused like one that doesn't exist.
  const running = { BEGDA: "01.01.2026", ENDDA: "30.06.2026" };
  await expect(mehmet.documents.performance({ PerformanceViewModel: running })).rejects.toMatchObject({
    code: "missing",
  });
  await expect(ayse.documents.performancePeriods()).rejects.toMatchObject({ code: "forbidden" });
});

test("no text of a payslip lies over another, however many lines it has and however long their names are", () => {
  const person = server.db.first(Employee, { FullName: "Ayşe Demir" }) ?? expect.fail();
  // Names grow from nothing to 39 repetitions and amounts up to 39 million, so long names meet
  // wide amounts in low rows.
  const lines = Array.from({ length: 40 }, (_, place): Line => [["Prim ".repeat(place), "Bonus"], 1_000_000 * place]);
  const pay = { ...demoPayroll(server.db, person, 2026, 1), earnings: lines, deductions: lines };
  const paper = payslipPdf(server.db, { ...person, Title: "Uzman ".repeat(12) }, 2026, 1, pay).toString("latin1");
  // Picks font, size, position and text out of the PDF's drawing commands. Font 2 is measured as
  // bold, and the width gives the end of each text.
  const texts = [...paper.matchAll(/F(\d) (\S+) Tf (\S+) (\S+) Td \((.*)\) Tj/g)].map(
    ([, font, size, x, y, text = ""]) => {
      const end = Number(x) + widthOf(text, Number(size), font === "2");
      return { text, start: Number(x), end, y: Number(y) };
    },
  );
  const isCovered = ({ start, end, y }: (typeof texts)[number]) =>
    texts.some((other) => other.y === y && start < other.start && other.start < end);
  expect(texts.filter(isCovered)).toEqual([]);
  const foot = texts.findIndex(({ text }) => text.startsWith("Bu bordro"));
  // In a PDF `y` grows upwards, so the lowest text drawn before the foot must have a greater `y`
  // than the foot.
  expect(Math.min(...texts.slice(0, foot).map(({ y }) => y))).toBeGreaterThan(texts[foot]?.y ?? 0);
});
