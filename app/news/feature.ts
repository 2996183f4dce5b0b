/*
 * Declares the news and job pages with the parameters each one takes. The app's entry loads this
 * at once, but the pages' own code comes through the `import()` when it is needed, which is why
 * the views are imported as types only.
 */
import type { JobPosting } from "../../model/jobs";
import type { AnnouncementCacheMobile, CampaignCacheMobile } from "../../model/news";
import { defineStarts } from "../patterns/starts";
import { chunk, noParams, params } from "../runtime/pages";
import type { AnnouncementView, CampaignView, CommentCacheMobile } from "./views";

export const pages = chunk(() => import("./pages"), {
  "Kalto_Mobile.Announcement_Overview": params<{ AnnouncementView: AnnouncementView }>(),
  "Kalto_Mobile.Announcement_View": params<{ Announcement: AnnouncementCacheMobile }>(),
  "Kalto_Mobile.Announcement_Search": params<{ AnnouncementView: AnnouncementView }>(),
  "Kalto_Mobile.Campaign_Overview": params<{ CampaignView: CampaignView }>(),
  "Kalto_Mobile.Campaign_View": params<{ Campaign: CampaignCacheMobile }>(),
  "Kalto_Mobile.Campaign_Search": params<{ CampaignView: CampaignView }>(),
  "Kalto_Mobile.Campaign_Comment": params<{ Comment: CommentCacheMobile }>(),
  "Kalto_Mobile.JobPostings_Home": noParams,
  "Kalto_Mobile.JobPostings_Overview": noParams,
  "Kalto_Mobile.JobPosting_View": params<{ JobPosting: JobPosting }>(),
});

defineStarts({ NAV_InternalAdsHome: "Kalto_Mobile.JobPostings_Home" });

/**
 * An interface can extend a named type but not a `typeof` expression, hence the alias. Merging it
 * into Pages makes the names and parameters above known to the whole program.
 */
type Own = typeof pages;
declare module "../runtime/pages" {
  interface Pages extends Own {}
}
