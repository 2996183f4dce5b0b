import { expect, test } from "vitest";
import { JobPosting } from "../../model/jobs";
import { startDemo } from "../testing";
import { CV, JobApplication } from "./jobs";

const server = await startDemo();
const [mehmet, kemal] = await Promise.all([server.signIn("mehmet"), server.signIn("kemal")]);

test("an application counts once, and only until the last day is over", async () => {
  const [open, last, over] = server.db.all(JobPosting) as [JobPosting, JobPosting, JobPosting];
  server.db.update(JobPosting, last.id, { ApplicationEndDate: "02.03.2026" });
  server.db.update(JobPosting, over.id, { ApplicationEndDate: "01.03.2026" });
  const apply = async ({ JobPostingId }: { JobPostingId: number }) => {
    const JobApplicationRequest = { JobApplicationDate: "20260302", JobPostingId };
    const answer = await mehmet.jobs.message({
      JobApplicationResponse: await mehmet.jobs.apply({ JobApplicationRequest }),
    });
    return answer.MessageType;
  };
  expect([
    await apply(open),
    await apply(open),
    await apply(last),
    await apply(over),
    await apply({ JobPostingId: 1 }),
  ]).toEqual(["Success", "Error", "Success", "Error", "Error"]);
  expect(server.db.all(JobApplication).map((row) => row.JobApplication_JobPosting)).toEqual([open.id, last.id]);
});

test("a CV is a PDF or Word file by its contents, and the newest one counts", async () => {
  const upload = (start: string, { size = 1000, FileName = "../cv.pdf", phone = mehmet } = {}) => {
    const file = Buffer.alloc(size);
    file.write(start, "latin1");
    return phone.jobs.uploadCV({ HasContents: true, FileName, Base64: file.toString("base64") });
  };
  const refused = [
    await upload("<html>"),
    await upload("PK\x03\x04 xl/workbook.xml"),
    await upload("%PDF-", { size: 10 * 1024 * 1024 + 1 }),
  ];
  expect([refused, server.db.all(CV)]).toEqual([[false, false, false], []]);
  await expect(upload("%PDF-", { phone: kemal })).rejects.toMatchObject({ code: "forbidden" });

  expect([await upload("%PDF-1.7"), await upload("PK\x03\x04 word/", { FileName: "new.docx" })]).toEqual([true, true]);
  const [kept, ...others] = server.db.all(CV);
  expect([kept?.FileName, others]).toEqual(["new.docx", []]);
  expect(server.db.readFile(CV, kept?.id ?? "")?.toString("latin1", 0, 2)).toBe("PK");
});
