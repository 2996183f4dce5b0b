import { date, Entity, stored } from "./entity";

/** What a CV may be: PDF, or Word of either age. */
export const cvTypes = [
  "application/pdf",
  "application/msword",
  "application/vnd.openxmlformats-officedocument.wordprocessingml.document",
];

/** In bytes. */
export const largestCV = 10 * 1024 * 1024;

/** An open position within the group. */
export class JobPosting extends Entity {
  static stored = stored<JobPosting>("Kalto_Web.JobPosting", "down", { few: true });
  JobPostingId = 0;
  PositionName = "";
  Firm = "";
  City = "";
  /** Days as texts, dd.MM.yyyy. */
  ApplicationBeginDate = "";
  ApplicationEndDate = "";
  SortingDate = date();
  /** What a search looks in, in small letters. */
  SearchString = "";
  ContactPersonName = "";
  Description = "";
  /** Spelt as the recruiting system spells it. */
  Qalification = "";
}
