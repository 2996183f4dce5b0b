import * as v from "valibot";
import type { LanguageCode } from "../../model/account";
import { endOf, parseDate } from "../../model/dates";
import { date, Entity, one, type Row, stored } from "../../model/entity";
import { cvTypes, JobPosting, largestCV } from "../../model/jobs";
import { applicants } from "../../model/roles";
import { Employee, employeeOf } from "../company/company";
import { type EnclosedFile, report } from "../company/reports";
import { action, base64, id } from "../runtime/action";
import type { Db } from "../runtime/db";
import { kindOf } from "../runtime/files";

/** That somebody wants a position. */
export class JobApplication extends Entity {
  static stored = stored<JobApplication>("Kalto_VarnelServices.JobApplication", "server");
  /** The day on the applicant's phone, yyyyMMdd. */
  JobApplicationDate = "";
  JobApplication_JobPosting = one(() => JobPosting);
  JobApplication_Employee = one(() => Employee);
}

/** Somebody's CV; its file lies beside it. */
export class CV extends Entity {
  static stored = stored<CV>("Kalto_Web.CV", "server");
  /** As the phone named it: anything may stand there, so it must never be used as a path. */
  FileName = "";
  UploadedOn = date();
  CV_Employee = one(() => Employee);
}

const JobApplicationRequest = v.strictObject({
  /** That of an earlier try whose answer got lost, or a new one. */
  id,
  JobApplicationDate: v.pipe(v.string(), v.regex(/^\d{8}$/)),
  JobPostingId: v.number(),
});
const results = ["Accepted", "Known", "Closed"] as const;
type JobApplicationResponse = { Result: (typeof results)[number] };

export const jobs = {
  /** Brings all postings and answers their ids: any other that the phone holds is gone. */
  reload: action({}, (_, { db, bring }) => {
    const postings = db.all(JobPosting);
    bring(JobPosting, postings);
    return postings.map(({ id }) => id);
  }),

  apply: action(
    { JobApplicationRequest },
    ({ JobApplicationRequest: request }, session): JobApplicationResponse => {
      const { db, now } = session;
      const posting = db.first(JobPosting, { JobPostingId: request.JobPostingId });
      if (!posting) return { Result: "Closed" };
      const person = employeeOf(session).id;
      const own = { JobApplication_JobPosting: posting.id, JobApplication_Employee: person };
      const known = db.first(JobApplication, own);
      if (known) return { Result: known.id === request.id ? "Accepted" : "Known" };
      if (!isOpen(posting, now())) return { Result: "Closed" };
      db.insert(JobApplication, { ...own, id: request.id, JobApplicationDate: request.JobApplicationDate });
      const { PositionName, Firm, City } = posting;
      const what = `İç ilan başvurusu: ${PositionName}, ${Firm}, ${City} (${posting.JobPostingId})`;
      report(session, "ApplicationMailbox", what, { files: cvOf(db, person) });
      return { Result: "Accepted" };
    },
    applicants,
  ),

  /** What to tell the applicant. */
  message: action(
    { JobApplicationResponse: v.strictObject({ Result: v.picklist(results) }) },
    ({ JobApplicationResponse: { Result } }, { language }) => ({
      MessageType: Result === "Accepted" ? ("Success" as const) : ("Error" as const),
      Message: messages[Result][language],
    }),
  ),

  /** Stores the user's CV in place of an earlier one; false when the file is too large or of another kind. */
  uploadCV: action(
    { HasContents: v.boolean(), FileName: v.pipe(v.string(), v.maxLength(255)), Base64: base64 },
    ({ HasContents, FileName, Base64 }, session) => {
      const { db, now } = session;
      const bytes = Buffer.from(Base64, "base64");
      if (!HasContents || bytes.length > largestCV || !cvTypes.includes(kindOf(bytes))) return false;
      const CV_Employee = employeeOf(session).id;
      const values = { FileName, UploadedOn: now() };
      const known = db.first(CV, { CV_Employee });
      const { id } = known ? db.update(CV, known.id, values) : db.insert(CV, { ...values, CV_Employee });
      db.writeFile(CV, id, bytes);
      report(session, "ApplicationMailbox", "Özgeçmiş", { files: cvOf(db, CV_Employee), about: id });
      return true;
    },
    applicants,
  ),
};

const cvOf = (db: Db, CV_Employee: string): EnclosedFile[] =>
  db.all(CV, { CV_Employee }).map(({ id, FileName }) => ({ of: CV, id, name: FileName }));

const messages: Record<JobApplicationResponse["Result"], Record<LanguageCode, string>> = {
  Accepted: {
    tr_TR: "Başvurunuz alındı. İnsan Kaynakları ekibimiz en kısa sürede sizi arayacak.",
    en_US: "We have your application. Our Human Resources team will call you soon.",
  },
  Known: {
    tr_TR: "Bu ilana daha önce başvurdunuz.",
    en_US: "You have already applied for this position.",
  },
  Closed: {
    tr_TR: "Bu ilan için başvuru süresi doldu.",
    en_US: "This position is no longer open for applications.",
  },
};

/** Applications are taken until the end of the last day. */
function isOpen({ ApplicationEndDate }: Row<JobPosting>, now: Date): boolean {
  const last = parseDate(ApplicationEndDate, "dd.MM.yyyy");
  return !!last && now <= endOf("day", last);
}
