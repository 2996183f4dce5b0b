import { Entity, one } from "../../model/entity";
import { CampaignCacheMobile, type CampaignCategory } from "../../model/news";

/** What the user searches and how; shared by the announcement pages and the search of the landing page. */
export class AnnouncementView extends Entity {
  Search = "";
  SortOrder: "Ascending" | "Descending" = "Descending";
  BottomSheetToggle = false;
  SearchPage: "Search_in_people" | "Search_in_announcements" | "Search_in_campaigns" | "" = "";
}

export class CampaignView extends Entity {
  /** Empty for all of them. */
  Category: CampaignCategory | "" = "";
  Search = "";
}

/** Feedback on a campaign while it is being written. */
export class CommentCacheMobile extends Entity {
  Text = "";
  CommentCacheMobile_CampaignCacheMobile = one(() => CampaignCacheMobile);
}

export class JobPostingSearchViewModal extends Entity {
  Search = "";
}
