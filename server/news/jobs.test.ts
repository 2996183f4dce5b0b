/*
 * Runs the job actions against one demo server: a signed-in applicant applies and uploads CVs, and
 * the checks look at the answers, the stored rows and the messages in undelivered. The tests share
 * that server and run in order, so what the first has stored and sent is still there in the
 * second.
 */
import { expect, test } from "vitest";
import { newId } from "../../model/id";
import { JobPosting } from "../../model/jobs";
import { undelivered } from "../company/gateway";
import { startDemo } from "../testing";
import { CV, JobApplication } from "./jobs";

const server = await startDemo();
const [mehmet, kemal] = await Promise.all([server.signIn("mehmet"), server.signIn("kemal")]);

/** What human resources have got, oldest first. */
const applications = () =>
  undelivered
    .filter(({ to }) => to === "applications@kalto.example")
    .map(({ text, files }) => [text, files] as const)
    .reverse();

test("an application counts once, and only until the last day is over", async () => {
  const [open, last, over] = server.db.all(JobPosting) as [JobPosting, JobPosting, JobPosting];
  // isOpen goes by the server's clock, not by the date in the request, so the expected results
  // hold only while that clock stands on 2 March 2026.
  server.db.update(JobPosting, last.id, { ApplicationEndDate: "02.03.2026" });
  server.db.update(JobPosting, over.id, { ApplicationEndDate: "01.03.2026" });
  const apply = async ({ JobPostingId }: { JobPostingId: number }, id = newId()) => {
    const JobApplicationRequest = { id, JobApplicationDate: "20260302", JobPostingId };
    const answer = await mehmet.jobs.message({
      JobApplicationResponse: await mehmet.jobs.apply({ JobApplicationRequest }),
    });
    return answer.MessageType;
  };
  const first = newId();
  // Behind these answers stand Accepted, Accepted again for the same id, Known for a new id,
  // Accepted, Closed and Closed: message turns both Known and Closed into Error.
  expect([
    await apply(open, first),
    // Sent again, because the answer got lost.
    await apply(open, first),
    await apply(open),
    await apply(last),
    await apply(over),
    await apply({ JobPostingId: 1 }),
  ]).toEqual(["Success", "Success", "Error", "Success", "Error", "Error"]);
  expect(server.db.all(JobApplication).map((row) => row.JobApplication_JobPosting)).toEqual([open.id, last.id]);
  // The file lists are empty because cvOf finds no CV yet, so the uploads must come after this
  // test.
  await expect.poll(applications).toEqual([
    [expect.stringMatching(new RegExp(`${open.PositionName}.*Mehmet Kaya`, "s")), []],
    [expect.stringContaining(last.PositionName), []],
  ]);
});

test("a CV is a PDF or Word file by its contents, and the newest one counts", async () => {
  const upload = (start: string, { size = 1000, FileName = "../cv.pdf", phone = mehmet } = {}) => {
    const file = Buffer.alloc(size);
    file.write(start, "latin1");
    return phone.jobs.uploadCV({ HasContents: true, FileName, Base64: file.toString("base64") });
  };
  const refused = [
    await upload("<html>%PDF-"),
    await upload("PK\x03\x04 xl/workbook.xml"),
    await upload("%PDF-", { size: 10 * 1024 * 1024 + 1 }),
  ];
  expect([refused, server.db.all(CV)]).toEqual([[false, false, false], []]);
  await expect(upload("%PDF-", { phone: kemal })).rejects.toMatchObject({ code: "forbidden" });

  // Exactly 10 MiB still passes, while one byte more was refused above. A byte order mark and a
  // line break may precede the PDF mark.
  expect([
    await upload("%PDF-1.7", { size: 10 * 1024 * 1024 }),
    await upload("\xef\xbb\xbf\r\n%PDF-1.4"),
    await upload("{\\rtf1\\ansi"),
    await upload("PK\x03\x04 word/", { FileName: "new.docx" }),
  ]).toEqual([true, true, true, true]);
  // uploadCV updates the row it finds, so four uploads leave one row with the last name.
  const [kept, ...others] = server.db.all(CV);
  expect([kept?.FileName, others]).toEqual(["new.docx", []]);
  expect(server.db.readFile(CV, kept?.id ?? "")?.toString("latin1", 0, 2)).toBe("PK");
  const type = "application/vnd.openxmlformats-officedocument.wordprocessingml.document";
  await expect.poll(() => applications().at(-1)?.[1]).toMatchObject([{ name: "new.docx", type }]);
});
