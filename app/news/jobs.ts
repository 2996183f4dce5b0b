import { parseDate } from "../../model/dates";
import { newId } from "../../model/id";
import { JobPosting } from "../../model/jobs";
import { contains } from "../patterns/contains";
import { launcher } from "../patterns/launcher";
import { saying } from "../runtime/flow";
import { formatDate } from "../runtime/format";
import { toast } from "../runtime/messages";
import { commit, create, find, forget, sortBy } from "../runtime/objects";
import { server } from "../runtime/server";
import { open } from "../runtime/stack";
import { JobPostingSearchViewModal } from "./views";

export const NAV_InternalAds = launcher("İç İlanlar", () => open("Kalto_Mobile.JobPostings_Overview"));

/** Brings the open positions. What the phone has stays until the new ones are there, and when they don't come. */
export async function OL_JobPostings(): Promise<void> {
  try {
    const open = await server.jobs.reload();
    await forget(find(JobPosting, ({ id }) => !open.includes(id)));
  } catch (error) {
    console.error(error, "An error occured refreshing jobpostings overview.");
    toast(["İlanlar güncellenemedi.", "The job postings could not be updated."]);
  }
}

export const DS_JobPostingSearchViewModel = () => create(JobPostingSearchViewModal);

/** Searches for four letters or more, since fewer find nearly everything; an empty box shows all again. */
export async function OCH_JobPosting_Search(view: JobPostingSearchViewModal): Promise<void> {
  const { length } = view.Search.trim();
  if (!length || length > 3) await commit(view);
}

/** The positions for which one can still apply tomorrow, newest first. */
export function DS_JobPosting({ Search }: JobPostingSearchViewModal): JobPosting[] {
  const text = Search.trim();
  const now = new Date();
  const found = find(JobPosting, ({ SearchString, ApplicationEndDate }) => {
    const end = parseDate(ApplicationEndDate, "dd.MM.yyyy");
    return (!text || contains(SearchString, text)) && !!end && end >= now;
  });
  const newest = sortBy(found, ({ JobPostingId }) => JobPostingId, "down");
  return sortBy(newest, ({ SortingDate }) => SortingDate, "down");
}

export async function ACT_ApplyToJobPosting({ JobPostingId }: JobPosting): Promise<void> {
  const id = unanswered.get(JobPostingId) ?? newId();
  unanswered.set(JobPostingId, id);
  const JobApplicationRequest = { id, JobApplicationDate: formatDate(new Date(), "yyyyMMdd"), JobPostingId };
  const JobApplicationResponse = await server.jobs
    .apply({ JobApplicationRequest })
    .catch(
      saying(
        [
          "İş başvurusu yapılamadı, lütfen tekrar deneyin veya daha sonra tekrar deneyin.",
          "Couldn't apply for job, please retry or try again at a later moment.",
        ],
        async (text) => toast(text),
      ),
    );
  const { Message } = await server.jobs.message({ JobApplicationResponse });
  unanswered.delete(JobPostingId);
  toast(Message);
}

/** The applications of which the user has yet to hear, by their postings: another tap is no second application. */
const unanswered = new Map<number, string>();
